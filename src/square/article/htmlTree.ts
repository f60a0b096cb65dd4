/** An element of a web page. This small parser is enough for the site's articles, and React Native has none. */
export type ArticleNode = { tag: string; attrs: ReadonlyMap<string, string>; kids: ArticleChild[] };

export type ArticleChild = ArticleNode | string;

const SKIPPED_TAGS = new Set(['script', 'style', 'svg', 'noscript', 'template']);
const TAGS_WITHOUT_END = new Set(['img', 'br', 'hr', 'source', 'input', 'meta', 'link', 'wbr', 'col']);
const NAMED_ENTITIES: Readonly<Record<string, string>> = {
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
const ENTITY = new RegExp(`&(?:#[xX]([\\da-fA-F]+)|#(\\d+)|(${Object.keys(NAMED_ENTITIES).join('|')}));`, 'g');

/**
 * Matches a comment, an end tag, a start tag, or text. A "<" that doesn't begin a tag is text, as in "<6 mm". A tag
 * without a ">" ends at the next "<". Otherwise a few thousand unclosed tags would freeze the phone.
 */
const TOKEN = /<!--[\s\S]*?-->|<\/([a-z][\w-]*)\s*>|<([a-z][\w-]*)((?:[^<>"']|"[^"]*"|'[^']*')*?)(\/?)>|([^<]+|<)/gi;
const ATTRIBUTE = /([\w:-]+)(?:\s*=\s*(?:"([^"]*)"|'([^']*)'|(\S+)))?/g;

/** Throws if a numeric entity is no valid character. */
const decodeEntities = (text: string) =>
  text.replace(ENTITY, (_, hex, decimal, name) =>
    name ? NAMED_ENTITIES[name]! : String.fromCodePoint(hex ? Number.parseInt(hex, 16) : Number(decimal)),
  );

const attributesOf = (text: string) =>
  new Map(
    Array.from(text.matchAll(ATTRIBUTE), ([, name, doubleQuoted, singleQuoted, unquoted]) => [
      name!.toLowerCase(),
      decodeEntities(doubleQuoted ?? singleQuoted ?? unquoted ?? ''),
    ]),
  );

function indexAfterEndTag(html: string, tag: string, from: number): number {
  const end = new RegExp(`</${tag}[^>]*>?`, 'gi');
  end.lastIndex = from;
  return end.test(html) ? end.lastIndex : html.length;
}

/** Parses HTML. An end tag also closes the open elements inside its element. A stray end tag is ignored. */
export function parseHtml(html: string): ArticleChild[] {
  const root: ArticleNode = { tag: 'root', attrs: new Map(), kids: [] };
  const openNodes = [root];
  const tokens = new RegExp(TOKEN);
  for (let token = tokens.exec(html); token; token = tokens.exec(html)) {
    const [, endTag, startTag, attributes = '', selfClosing, text] = token;
    const { kids } = openNodes.at(-1)!;
    if (text) kids.push(decodeEntities(text));
    else if (endTag) {
      const depth = openNodes.map(({ tag }) => tag).lastIndexOf(endTag.toLowerCase());
      if (depth > 0) openNodes.length = depth;
    } else if (startTag) {
      const tag = startTag.toLowerCase();
      if (SKIPPED_TAGS.has(tag)) {
        tokens.lastIndex = indexAfterEndTag(html, tag, tokens.lastIndex);
        continue;
      }
      const node = { tag, attrs: attributesOf(attributes), kids: [] };
      kids.push(node);
      if (!selfClosing && !TAGS_WITHOUT_END.has(tag)) openNodes.push(node);
    }
  }
  return root.kids;
}

export const isTag = (child: ArticleChild, ...tags: string[]): child is ArticleNode & { tag: string } =>
  typeof child !== 'string' && tags.includes(child.tag);

export const childrenOf = (node: ArticleNode, ...tags: string[]) => node.kids.filter(kid => isTag(kid, ...tags));

/** Returns a test for elements that have one of the classes. "agd-note" also matches the class "agd-note-x". */
export function classTest(...names: string[]): (node: ArticleNode) => boolean {
  const pattern = new RegExp(`\\b(?:${names.join('|')})\\b`);
  return node => pattern.test(node.attrs.get('class') ?? '');
}

/** Finds the elements with a tag at any depth. Doesn't search inside found elements and `skippedTags`. */
export function descendants(node: ArticleNode, tag: string, skippedTags: readonly string[] = []): ArticleNode[] {
  return node.kids.flatMap(kid => {
    if (typeof kid === 'string' || skippedTags.includes(kid.tag)) return [];
    return kid.tag === tag ? [kid] : descendants(kid, tag, skippedTags);
  });
}
