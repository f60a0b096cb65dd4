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

/** Reads the next piece of a text and again the line before the piece, because the piece may continue that line. */
export function readNextPiece({ unfinishedLine, pages }: ParsedMarkdown, piece: string): ParsedMarkdown {
  const lines = (unfinishedLine + piece.replace(/\r/g, '')).split('\n');
  const lastPage = pages.at(-1) ?? [];
  const finishedBlocks = lastPage.slice(0, -1);
  const blocksFromLastPage = [...finishedBlocks, ...lines.map(readLine)];
  const isRow = (index: number) => blocksFromLastPage[index]?.kind === 'row';
  // The last line may still get longer and become a table row.
  const mayBecomeRow = (index: number) => index === blocksFromLastPage.length - 1;
  const splitsTable = (index: number) => isRow(index - 1) && (isRow(index) || mayBecomeRow(index));
  const newPages: LineBlock[][] = [];
  for (let start = 0, end = 0; start < blocksFromLastPage.length; start = end) {
    end = start + PAGE_LENGTH;
    while (splitsTable(end)) end++;
    newPages.push(blocksFromLastPage.slice(start, end));
  }
  return { unfinishedLine: lines.at(-1)!, pages: [...pages.slice(0, -1), ...newPages] };
}
