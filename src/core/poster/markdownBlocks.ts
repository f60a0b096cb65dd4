import { cellsOf, headingOf, isRule, listItemOf, quoteOf } from '#/core/markdown/lineForms';
import { headingLevels } from './headingLevels';
import type { PosterBlock } from './payload';

/** Neither blank nor a rule nor the edge of a code block. */
const isDrawn = (line: string) => Boolean(line) && !isRule(line) && !line.trimStart().startsWith('```');

/** The table that begins at a line, and how many lines it takes. */
function tableAt(lines: readonly string[], start: number): { length: number; rows: string[][]; head: boolean } {
  const rows: string[][] = [];
  let head = false;
  let end = start;
  for (let cells = cellsOf(lines[end]!); cells; cells = end < lines.length ? cellsOf(lines[end]!) : null) {
    if (cells.length) rows.push(cells);
    else if (rows.length === 1) head = true;
    end++;
  }
  return { length: end - start, rows, head };
}

/** The blocks of a Markdown text, for a long image. */
export function markdownBlocks(text = ''): PosterBlock[] {
  const lines = text
    .replace(/\r/g, '')
    .split('\n')
    .map(line => line.trimEnd());
  const levelOf = headingLevels(lines.flatMap(line => headingOf(line)?.marks ?? []));
  const blocks: PosterBlock[] = [];

  for (let index = 0; index < lines.length; index++) {
    const line = lines[index]!;
    if (!isDrawn(line)) continue;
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
