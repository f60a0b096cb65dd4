/** An element of a page. The phone has no HTML parser, and the site's articles need only this much of one. */
export type ArticleNode = { tag: string; attrs: ReadonlyMap<string, string>; kids: ArticleChild[] };

export type ArticleChild = ArticleNode | string;

const RAW_TEXT = new Set(['script', 'style', 'svg', 'noscript', 'template']);
const VOID = new Set(['img', 'br', 'hr', 'source', 'input', 'meta', 'link', 'wbr', 'col']);
const NAMED: Readonly<Record<string, string>> = {
  nbsp: ' ',
  ensp: ' ',
  emsp: ' ',
  thinsp: ' ',
  lt: '<',
  gt: '>',
  le: '≤',
  ge: '≥',
  ne: '≠',
  asymp: '≈',
  plusmn: '±',
  minus: '−',
  times: '×',
  divide: '÷',
  middot: '·',
  bull: '•',
  deg: '°',
  permil: '‰',
  sup2: '²',
  sup3: '³',
  frac12: '½',
  micro: 'µ',
  mu: 'μ',
  alpha: 'α',
  beta: 'β',
  gamma: 'γ',
  delta: 'δ',
  Delta: 'Δ',
  kappa: 'κ',
  lambda: 'λ',
  larr: '←',
  rarr: '→',
  uarr: '↑',
  darr: '↓',
  ndash: '–',
  mdash: '—',
  hellip: '…',
  lsquo: '‘',
  rsquo: '’',
  ldquo: '“',
  rdquo: '”',
  quot: '"',
  apos: "'",
  amp: '&',
  reg: '®',
  copy: '©',
};
const ENTITY = new RegExp(`&(?:#[xX]([\\da-fA-F]+)|#(\\d+)|(${Object.keys(NAMED).join('|')}));`, 'g');

/**
 * A comment, an end tag, a start tag, or text; a "<" that begins no tag is text, as in "<6 mm". A tag without its
 * end is given up at the next "<": each read to the article's end, a few thousand of them would freeze the phone.
 */
const TOKEN = /<!--[\s\S]*?-->|<\/([a-z][\w-]*)\s*>|<([a-z][\w-]*)((?:[^<>"']|"[^"]*"|'[^']*')*?)(\/?)>|([^<]+|<)/gi;
const ATTRIBUTE = /([\w:-]+)(?:\s*=\s*(?:"([^"]*)"|'([^']*)'|(\S+)))?/g;

/** Throws at a number that is no character. */
const decode = (text: string) =>
  text.replace(ENTITY, (_, hex, decimal, name) =>
    name ? NAMED[name]! : String.fromCodePoint(hex ? Number.parseInt(hex, 16) : Number(decimal)),
  );

const attributesOf = (text: string) =>
  new Map(
    Array.from(text.matchAll(ATTRIBUTE), ([, name, double, single, bare]) => [
      name!.toLowerCase(),
      decode(double ?? single ?? bare ?? ''),
    ]),
  );

function afterEndTag(html: string, tag: string, from: number): number {
  const end = new RegExp(`</${tag}[^>]*>?`, 'gi');
  end.lastIndex = from;
  return end.test(html) ? end.lastIndex : html.length;
}

/** No element closes by itself; an end tag closes all that was opened inside its element, a stray one nothing. */
export function parseHtml(html: string): ArticleChild[] {
  const root: ArticleNode = { tag: 'root', attrs: new Map(), kids: [] };
  const open = [root];
  const tokens = new RegExp(TOKEN);
  for (let token = tokens.exec(html); token; token = tokens.exec(html)) {
    const [, ended, started, attributes = '', selfClosed, text] = token;
    const { kids } = open.at(-1)!;
    if (text) kids.push(decode(text));
    else if (ended) {
      const depth = open.map(({ tag }) => tag).lastIndexOf(ended.toLowerCase());
      if (depth > 0) open.length = depth;
    } else if (started) {
      const tag = started.toLowerCase();
      if (RAW_TEXT.has(tag)) {
        tokens.lastIndex = afterEndTag(html, tag, tokens.lastIndex);
        continue;
      }
      const node = { tag, attrs: attributesOf(attributes), kids: [] };
      kids.push(node);
      if (!selfClosed && !VOID.has(tag)) open.push(node);
    }
  }
  return root.kids;
}

export const isTag = (child: ArticleChild, ...tags: string[]): child is ArticleNode & { tag: string } =>
  typeof child !== 'string' && tags.includes(child.tag);

export const childrenOf = (node: ArticleNode, ...tags: string[]) => node.kids.filter(kid => isTag(kid, ...tags));

/** Tests for any of the class names; a hyphen ends a name, so "agd-note-x" is an "agd-note". */
export function classTest(...names: string[]): (node: ArticleNode) => boolean {
  const pattern = new RegExp(`\\b(?:${names.join('|')})\\b`);
  return node => pattern.test(node.attrs.get('class') ?? '');
}

/** The elements of a tag at any depth, looking neither into them nor into the `skipped` tags. */
export function descendants(node: ArticleNode, tag: string, ...skipped: string[]): ArticleNode[] {
  return node.kids.flatMap(kid => {
    if (typeof kid === 'string' || skipped.includes(kid.tag)) return [];
    return kid.tag === tag ? [kid] : descendants(kid, tag, ...skipped);
  });
}
