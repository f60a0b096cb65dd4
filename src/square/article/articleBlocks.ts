import { clamp } from '#/core/values/numbers';
import { type ArticleChild, type ArticleNode, childrenOf, classTest, descendants, isTag, parseHtml } from './htmlTree';
import { cleanLineBreaks, inlineMarkdown, isDropped, textOf } from './inlineText';

type TextKind = 'p' | 'h2' | 'h3' | 'h4' | 'one' | 'warn' | 'note' | 'quote' | 'pre';

export type ArticleBlock =
  | { t: TextKind; text: string }
  | { t: 'li'; text: string; mark: string; depth: number }
  | { t: 'table'; rows: readonly (readonly string[])[]; head: boolean }
  | { t: 'img'; src: string; caption?: string; ocr?: string }
  | { t: 'fold'; title: string; blocks: readonly ArticleBlock[] };

/** Turns an element of the page into blocks. `depth` is the number of lists around the element. */
type BlockReader = (node: ArticleNode, depth: number) => ArticleBlock[];

const MAX_SPAN = 50;

const textBlock = (t: TextKind, text: string): ArticleBlock[] => (text ? [{ t, text }] : []);
const readAs =
  (t: TextKind): BlockReader =>
  node =>
    textBlock(t, textOf(node, t === 'pre'));
const skip: BlockReader = () => [];
const withoutChildren = (node: ArticleNode) => ({ ...node, kids: [] });
const pictureAddressOf = ({ attrs }: ArticleNode) => attrs.get('src') || attrs.get('data-src');

function readChildren(children: readonly ArticleChild[], depth = 0): ArticleBlock[] {
  return children.flatMap(child => {
    if (typeof child === 'string') return textBlock('p', textOf(child));
    if (isDropped(child)) return [];
    return READERS_BY_TAG.get(child.tag)?.(child, depth) ?? readChildren(child.kids, depth);
  });
}

const readSection: BlockReader = (node, depth) => {
  const [title] = childrenOf(node, 'h2');
  const heading = textOf(title);
  // Skips the web page's key points (要点), because the screen already shows them above the article.
  const isAlreadyOnScreen = heading === '要点';
  if (isAlreadyOnScreen) return [];
  const body = readChildren(
    node.kids.filter(kid => kid !== title),
    depth,
  );
  return body.length > 0 ? [...textBlock('h2', heading), ...body] : [];
};

/** These elements inside a list item become blocks of their own below the item's text. */
const BLOCKS_BELOW_ITEM = ['ul', 'ol', 'details', 'table'];

/** Returns the item's own text without nested lists and tables. An emptied list still separates the words around it. */
function textWithoutBlocks(item: ArticleNode): string {
  const kids = item.kids.map(kid => (isTag(kid, ...BLOCKS_BELOW_ITEM) ? withoutChildren(kid) : kid));
  return textOf({ ...item, kids });
}

const readList: BlockReader = (node, depth) =>
  childrenOf(node, 'li').flatMap((item, index): ArticleBlock[] => {
    const text = textWithoutBlocks(item);
    const blocksBelow = readChildren(childrenOf(item, ...BLOCKS_BELOW_ITEM), depth + 1);
    if (!text) return blocksBelow;
    return [{ t: 'li', text, mark: node.tag === 'ol' ? `${index + 1}.` : '•', depth }, ...blocksBelow];
  });

/** Returns the text that was recognised in a picture, which the page has in a `details` element. */
function recognisedText(details: ArticleNode): string {
  const lines = details.kids.filter(kid => !isTag(kid, 'summary')).map(kid => inlineMarkdown(kid, true));
  return cleanLineBreaks(lines.join('\n'));
}

const readFigure: BlockReader = node => {
  const skippedTags = ['figcaption', 'details'];
  const images = descendants(node, 'img', skippedTags);
  const caption = textOf(childrenOf(node, 'figcaption')[0]);
  if (images.length === 0) return textBlock('note', caption);
  const [details] = childrenOf(node, 'details');
  const ocr = details && recognisedText(details);
  return images.flatMap((image): ArticleBlock[] => {
    const src = pictureAddressOf(image);
    const textsBelow = image === images.at(-1) && { caption: caption || undefined, ocr: ocr || undefined };
    return src ? [{ t: 'img', src, ...textsBelow }] : [];
  });
};

const readPicture: BlockReader = node => {
  const src = pictureAddressOf(node);
  return src ? [{ t: 'img', src, caption: node.attrs.get('alt') || undefined }] : [];
};

const readFold: BlockReader = node => {
  const [summary] = childrenOf(node, 'summary');
  const blocks = readChildren(node.kids.filter(kid => kid !== summary));
  return blocks.length > 0 ? [{ t: 'fold', title: textOf(summary) || '展开', blocks }] : [];
};

const spanOf = ({ attrs }: ArticleNode, direction: 'rowspan' | 'colspan') =>
  clamp(Number.parseInt(attrs.get(direction) ?? '', 10) || 1, 1, MAX_SPAN);

/** Repeats a cell in each row and column that it spans. Otherwise the next cells would move under a wrong heading. */
const readTable: BlockReader = node => {
  const rowNodes = descendants(node, 'tr');
  if (!rowNodes[0]) return [];
  const rows = rowNodes.map((): string[] => []);
  rowNodes.forEach((rowNode, rowIndex) => {
    let freeColumn = 0;
    for (const cell of childrenOf(rowNode, 'td', 'th')) {
      while (rows[rowIndex]![freeColumn] !== undefined) freeColumn++;
      for (const spannedRow of rows.slice(rowIndex, rowIndex + spanOf(cell, 'rowspan'))) {
        for (let n = 0; n < spanOf(cell, 'colspan'); n++) spannedRow[freeColumn + n] = textOf(cell);
      }
    }
  });
  const rowsWithoutGaps = rows.map(row => Array.from(row, text => text ?? ''));
  return [{ t: 'table', rows: rowsWithoutGaps, head: childrenOf(rowNodes[0], 'th').length > 0 }];
};

const CONCLUSION_LABEL = /^\*\*(?:一句话(?:结论|总结|概括)?|(?:核心)?结论)[:：]?\*\*[:：]?\s*/;

/** Removes the bold label "conclusion" (结论), because the screen adds its own. Other bold words at the start stay. */
const readConclusion: BlockReader = node => textBlock('one', textOf(node).replace(CONCLUSION_LABEL, ''));

const READERS_BY_CLASS: readonly (readonly [hasClass: (node: ArticleNode) => boolean, BlockReader])[] = [
  [classTest('agd-one'), readConclusion],
  [classTest('agd-warn'), readAs('warn')],
  [classTest('agd-attr', 'agd-lic', 'agd-ftfig'), readAs('note')],
  [classTest('agd-ocr'), readAs('pre')],
  [classTest('agd-full-h'), skip],
];

const readBox: BlockReader = (node, depth) => {
  const reader = READERS_BY_CLASS.find(([hasClass]) => hasClass(node))?.[1];
  return reader ? reader(node, depth) : readChildren(node.kids, depth);
};

const isSourceNote = classTest('agd-basis');

const READERS_BY_TAG: ReadonlyMap<string, BlockReader> = new Map(
  Object.entries<BlockReader>({
    section: readSection,
    h1: skip,
    h2: readAs('h2'),
    h3: readAs('h3'),
    h4: readAs('h4'),
    h5: readAs('h4'),
    h6: readAs('h4'),
    p: node => textBlock(isSourceNote(node) ? 'note' : 'p', textOf(node)),
    blockquote: readAs('quote'),
    pre: readAs('pre'),
    ul: readList,
    ol: readList,
    figure: readFigure,
    img: readPicture,
    details: readFold,
    table: readTable,
    div: readBox,
    span: readBox,
    aside: readBox,
    article: readBox,
    main: readBox,
  }),
);

/** Reads the article of a web page, from its title to its buttons or closing note. Returns null if there is none. */
export function parseWebArticle(html: string): ArticleBlock[] | null {
  const start = html.indexOf('<h1');
  const endMarker = ['class="agd-act"', 'class="agd-note"']
    .map(marker => html.indexOf(marker, start))
    .find(index => index >= 0);
  if (start < 0 || endMarker === undefined) return null;
  const startOfMarkedTag = html.lastIndexOf('<', endMarker);
  const blocks = readChildren(parseHtml(html.slice(start, startOfMarkedTag)));
  return blocks.length > 0 ? blocks : null;
}
