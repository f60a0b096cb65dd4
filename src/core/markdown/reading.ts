import { cellsOf, headingOf, isRule, listItemOf, quoteOf } from './lineForms';

/** What one line of Markdown shows. */
export type LineBlock =
  | { kind: 'space' }
  | { kind: 'heading'; marks: number; text: string }
  | { kind: 'row'; cells: string[] }
  | { kind: 'item'; mark: string; nested: boolean; text: string }
  | { kind: 'quote' | 'paragraph'; text: string };

/** A text read into one block a line. Pages that are full never change again while the text grows. */
export type ParsedMarkdown = { lastLine: string; pages: readonly (readonly LineBlock[])[] };

const PAGE_LENGTH = 64;

export const EMPTY_MARKDOWN: ParsedMarkdown = { lastLine: '', pages: [] };

function readLine(source: string): LineBlock {
  const line = source.trimEnd();
  if (!line || isRule(line)) return { kind: 'space' };
  const heading = headingOf(line);
  if (heading) return { kind: 'heading', ...heading };
  const cells = cellsOf(line);
  if (cells) return { kind: 'row', cells };
  const item = listItemOf(line);
  if (item && item.bullet !== '•') return { kind: 'item', mark: item.mark, nested: item.nested, text: item.text };
  const quote = quoteOf(line);
  return quote === null ? { kind: 'paragraph', text: line } : { kind: 'quote', text: quote };
}

/** Reads a text's next piece: only the line that it continues and those that it adds. */
export function readNextPiece({ lastLine, pages }: ParsedMarkdown, piece: string): ParsedMarkdown {
  const lines = (lastLine + piece.replace(/\r/g, '')).split('\n');
  const blocks = [...(pages.at(-1) ?? []).slice(0, -1), ...lines.map(readLine)];
  const next = [...pages];
  let page = Math.max(0, pages.length - 1);
  for (let start = 0, end = 0; start < blocks.length; start = end) {
    end = start + PAGE_LENGTH;
    // A table stays on its page, also while its next row is still being written.
    while (blocks[end - 1]?.kind === 'row' && (blocks[end]?.kind === 'row' || end === blocks.length - 1)) end++;
    next[page++] = blocks.slice(start, end);
  }
  return { lastLine: lines.at(-1)!, pages: next };
}
