import { clamp } from '#/core/values/numbers';
import { type ArticleChild, type ArticleNode, childrenOf, classTest, descendants, isTag, parseHtml } from './htmlTree';
import { clean, inline, isDropped, textOf } from './inlineText';

type TextKind = 'p' | 'h2' | 'h3' | 'h4' | 'one' | 'warn' | 'note' | 'quote' | 'pre';

export type ArticleBlock =
  | { t: TextKind; text: string }
  | { t: 'li'; text: string; mark: string; depth: number }
  | { t: 'table'; rows: readonly (readonly string[])[]; head: boolean }
  | { t: 'img'; src: string; caption?: string; ocr?: string }
  | { t: 'fold'; title: string; blocks: readonly ArticleBlock[] };

type Reading = (node: ArticleNode, depth: number) => ArticleBlock[];

const MAX_SPAN = 50;

const block = (t: TextKind, text: string): ArticleBlock[] => (text ? [{ t, text }] : []);
const as =
  (t: TextKind): Reading =>
  node =>
    block(t, textOf(node, t === 'pre'));
const nothing: Reading = () => [];
const without = (node: ArticleNode, ...tags: string[]) => node.kids.filter(kid => !isTag(kid, ...tags));
const emptied = (node: ArticleNode) => ({ ...node, kids: [] });
const addressOf = ({ attrs }: ArticleNode) => attrs.get('src') || attrs.get('data-src');

function walk(children: readonly ArticleChild[], depth: number): ArticleBlock[] {
  return children.flatMap(child => {
    if (typeof child === 'string') return block('p', textOf(child));
    if (isDropped(child)) return [];
    return BY_TAG.get(child.tag)?.(child, depth) ?? walk(child.kids, depth);
  });
}

const section: Reading = (node, depth) => {
  const [title] = childrenOf(node, 'h2');
  const heading = textOf(title);
  // The screen shows the key points from the item itself.
  if (heading === '要点') return [];
  const body = walk(
    node.kids.filter(kid => kid !== title),
    depth,
  );
  return body.length > 0 ? [...block('h2', heading), ...body] : [];
};

/** What a list's item holds as blocks of their own, below its text. */
const BELOW_ITEM = ['ul', 'ol', 'details', 'table'];

const list: Reading = (node, depth) =>
  childrenOf(node, 'li').flatMap((item, n): ArticleBlock[] => {
    const text = textOf({ ...item, kids: item.kids.map(kid => (isTag(kid, ...BELOW_ITEM) ? emptied(kid) : kid)) });
    const inner = walk(childrenOf(item, ...BELOW_ITEM), depth + 1);
    return text ? [{ t: 'li', text, mark: node.tag === 'ol' ? `${n + 1}.` : '•', depth }, ...inner] : inner;
  });

const figure: Reading = node => {
  const images = descendants(node, 'img', 'figcaption', 'details');
  const caption = textOf(childrenOf(node, 'figcaption')[0]);
  if (images.length === 0) return block('note', caption);
  const [details] = childrenOf(node, 'details');
  const ocr =
    details &&
    clean(
      without(details, 'summary')
        .map(kid => inline(kid, true))
        .join('\n'),
    );
  return images.flatMap((image): ArticleBlock[] => {
    const src = addressOf(image);
    const below = image === images.at(-1) && { caption: caption || undefined, ocr: ocr || undefined };
    return src ? [{ t: 'img', src, ...below }] : [];
  });
};

const picture: Reading = node => {
  const src = addressOf(node);
  return src ? [{ t: 'img', src, caption: node.attrs.get('alt') || undefined }] : [];
};

const fold: Reading = node => {
  const [summary] = childrenOf(node, 'summary');
  const blocks = walk(
    node.kids.filter(kid => kid !== summary),
    0,
  );
  return blocks.length > 0 ? [{ t: 'fold', title: textOf(summary) || '展开', blocks }] : [];
};

/** A cell that spans rows or columns is repeated in each: else its neighbours would slide under the wrong heading. */
const table: Reading = node => {
  const found = descendants(node, 'tr');
  if (!found[0]) return [];
  const rows = found.map((): string[] => []);
  found.forEach((row, top) => {
    let left = 0;
    for (const cell of childrenOf(row, 'td', 'th')) {
      const span = (name: string) => clamp(Number.parseInt(cell.attrs.get(name) ?? '', 10) || 1, 1, MAX_SPAN);
      while (rows[top]![left] !== undefined) left++;
      for (const covered of rows.slice(top, top + span('rowspan'))) {
        for (let n = 0; n < span('colspan'); n++) covered[left + n] = textOf(cell);
      }
    }
  });
  return [
    {
      t: 'table',
      rows: rows.map(row => Array.from(row, cell => cell ?? '')),
      head: childrenOf(found[0], 'th').length > 0,
    },
  ];
};

const CONCLUSION_LABEL = /^\*\*(?:一句话(?:结论|总结|概括)?|(?:核心)?结论)[:：]?\*\*[:：]?\s*/;

/** Without its bold label, which the screen supplies. Any other bold word is part of the conclusion, even the first. */
const conclusion: Reading = node => block('one', textOf(node).replace(CONCLUSION_LABEL, ''));

const BY_CLASS: readonly (readonly [(node: ArticleNode) => boolean, Reading])[] = [
  [classTest('agd-one'), conclusion],
  [classTest('agd-warn'), as('warn')],
  [classTest('agd-attr', 'agd-lic', 'agd-ftfig'), as('note')],
  [classTest('agd-ocr'), as('pre')],
  [classTest('agd-full-h'), nothing],
];

const box: Reading = (node, depth) => BY_CLASS.find(([fits]) => fits(node))?.[1](node, depth) ?? walk(node.kids, depth);

const isBasis = classTest('agd-basis');

const BY_TAG: ReadonlyMap<string, Reading> = new Map(
  Object.entries<Reading>({
    section,
    h1: nothing,
    h2: as('h2'),
    h3: as('h3'),
    h4: as('h4'),
    h5: as('h4'),
    h6: as('h4'),
    p: node => block(isBasis(node) ? 'note' : 'p', textOf(node)),
    blockquote: as('quote'),
    pre: as('pre'),
    ul: list,
    ol: list,
    figure,
    img: picture,
    details: fold,
    table,
    div: box,
    span: box,
    aside: box,
    article: box,
    main: box,
  }),
);

/** The article of a page of the site, from its title to its action bar or closing note; null when it has none. */
export function parseWebArticle(html: string): ArticleBlock[] | null {
  const start = html.indexOf('<h1');
  const end = ['class="agd-act"', 'class="agd-note"'].map(marker => html.indexOf(marker, start)).find(at => at >= 0);
  if (start < 0 || end === undefined) return null;
  const blocks = walk(parseHtml(html.slice(start, html.lastIndexOf('<', end))), 0);
  return blocks.length > 0 ? blocks : null;
}
