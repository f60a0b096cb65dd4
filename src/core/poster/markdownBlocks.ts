import { cellsOf, headingOf, isRule, listItemOf, quoteOf } from '#/core/markdown/lineForms';
import { headingLevels } from './headingLevels';
import type { PosterBlock } from './payload';

/** False for an empty line, a horizontal rule, and the first and last line of a code block. */
const hasContent = (line: string) => Boolean(line) && !isRule(line) && !line.trimStart().startsWith('```');

/** Reads the table that begins at line `start`. `length` is the number of its lines. */
function tableAt(lines: readonly string[], start: number): { length: number; rows: string[][]; head: boolean } {
  const rows: string[][] = [];
  let head = false;
  let end = start;
  for (; end < lines.length; end++) {
    const cells = cellsOf(lines[end]!);
    if (!cells) break;
    const isSeparator = cells.length === 0;
    if (!isSeparator) rows.push(cells);
    else if (rows.length === 1) head = true;
  }
  return { length: end - start, rows, head };
}

/** Turns a Markdown text into the blocks of a tall picture for sharing. */
export function markdownBlocks(text = ''): PosterBlock[] {
  const lines = text
    .replace(/\r/g, '')
    .split('\n')
    .map(line => line.trimEnd());
  const levelOf = headingLevels(lines.flatMap(line => headingOf(line)?.marks ?? []));
  const blocks: PosterBlock[] = [];

  for (let index = 0; index < lines.length; index++) {
    const line = lines[index]!;
    if (!hasContent(line)) continue;
    const heading = headingOf(line);
    const item = listItemOf(line);
    const quote = quoteOf(line);
    if (heading) blocks.push({ t: 'h', lv: levelOf(heading.marks), text: heading.text });
    else if (cellsOf(line)) {
      const { length, rows, head } = tableAt(lines, index);
      if (rows.length) blocks.push({ t: 'table', rows, head });
      index += length - 1;
    } else if (item) blocks.push({ t: 'li', text: item.text, mark: item.mark, depth: item.nested ? 1 : 0 });
    else if (quote !== null) blocks.push({ t: 'quote', text: quote });
    else blocks.push({ t: 'p', text: line.trim() });
  }
  return blocks;
}
