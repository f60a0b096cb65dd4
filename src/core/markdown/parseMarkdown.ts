import { cellsOf, headingOf, isRule, listItemOf, quoteOf } from './lineForms';

/** One line of a Markdown text. */
export type LineBlock =
  | { kind: 'space' }
  | { kind: 'heading'; marks: number; text: string }
  | { kind: 'row'; cells: string[] }
  | { kind: 'item'; mark: string; nested: boolean; text: string }
  | { kind: 'quote' | 'paragraph'; text: string };

/** The blocks of a Markdown text, in pages. When the text gets longer, full pages stay the same objects. */
export type ParsedMarkdown = { unfinishedLine: string; pages: readonly (readonly LineBlock[])[] };

const PAGE_LENGTH = 64;

export const EMPTY_MARKDOWN: ParsedMarkdown = { unfinishedLine: '', pages: [] };

function readLine(source: string): LineBlock {
  const line = source.trimEnd();
  if (!line || isRule(line)) return { kind: 'space' };
  const heading = headingOf(line);
  if (heading) return { kind: 'heading', ...heading };
  const cells = cellsOf(line);
  if (cells) return { kind: 'row', cells };
  const item = listItemOf(line);
  const hasMarkdownBullet = item?.bullet !== '•';
  if (item && hasMarkdownBullet) return { kind: 'item', mark: item.mark, nested: item.nested, text: item.text };
  const quote = quoteOf(line);
  return quote === null ? { kind: 'paragraph', text: line } : { kind: 'quote', text: quote };
}

/** Splits a text into pages, but never within a table. While the text arrives, its last line may become a table row. */
function splitIntoPages(blocks: readonly LineBlock[]): LineBlock[][] {
  const isRow = (index: number) => blocks[index]?.kind === 'row';
  const mayBecomeRow = (index: number) => index === blocks.length - 1;
  const splitsTable = (index: number) => isRow(index - 1) && (isRow(index) || mayBecomeRow(index));
  const pages: LineBlock[][] = [];
  for (let start = 0, end = 0; start < blocks.length; start = end) {
    end = start + PAGE_LENGTH;
    while (splitsTable(end)) end++;
    pages.push(blocks.slice(start, end));
  }
  return pages;
}

/** Adds the next piece of a text. The last line so far is read again, because the new piece may continue that line. */
export function readNextPiece({ unfinishedLine, pages }: ParsedMarkdown, piece: string): ParsedMarkdown {
  const lines = (unfinishedLine + piece.replace(/\r/g, '')).split('\n');
  const fullPages = pages.slice(0, -1);
  const lastPage = pages.at(-1) ?? [];
  const lastPageWithoutUnfinishedLine = lastPage.slice(0, -1);
  const newPages = splitIntoPages([...lastPageWithoutUnfinishedLine, ...lines.map(readLine)]);
  return { unfinishedLine: lines.at(-1)!, pages: [...fullPages, ...newPages] };
}
