import { countCjk } from '#/qc/rules/wording';
import type { OcrLine } from './protocol';
import { onOneRow } from './readingOrder';

/** The boxes of one row of text, left to right. */
export type Row = { boxes: OcrLine[]; cy: number; text: string };

/** Returns the median height of the longer lines. All distances on the page are measured in this height. */
export function typicalHeight(lines: readonly OcrLine[]): number {
  const heights = lines.filter(({ text }) => countCjk(text) >= 6).map(({ h }) => h);
  return heights.sort((a, b) => a - b)[Math.floor(heights.length / 2)] || 24;
}

/** Returns the left edge at which most sentences begin. This edge separates the report from the panels beside it. */
export function leftAnchor(lines: readonly OcrLine[], lineHeight: number): number | undefined {
  const longLines = lines.filter(({ text }) => countCjk(text) >= 8);
  const shortSentences = lines.filter(({ text }) => countCjk(text) >= 3 && /[。；？?]$/.test(text.trim()));
  const sentences = longLines.length > 0 ? longLines : shortSentences;
  const leftEdges = sentences.map(({ x0 }) => x0).sort((a, b) => a - b);
  const maxIndent = 3 * lineHeight;
  const beginsAt = (edge: number) => (x: number) => x >= edge - lineHeight && x <= edge + maxIndent;
  const sentenceCounts = leftEdges.map(edge => leftEdges.filter(beginsAt(edge)).length);
  return leftEdges[sentenceCounts.indexOf(Math.max(...sentenceCounts))];
}

/** Returns the rows that begin near the left edge of the report. A row ends at the first wide gap. */
export function rows(lines: readonly OcrLine[], reportLeft: number, lineHeight: number): Row[] {
  const startsRow = ({ x0 }: OcrLine) => x0 >= reportLeft - 1.5 * lineHeight && x0 <= reportLeft + 4 * lineHeight;
  const furtherRight = lines.filter(line => !startsRow(line)).sort((a, b) => a.x0 - b.x0);
  return lines
    .filter(startsRow)
    .map(start => {
      const boxes = [start];
      for (const next of furtherRight.filter(line => onOneRow(line, start) && line.x0 > start.x0)) {
        const gap = next.x0 - boxes.at(-1)!.x1;
        if (gap > 3 * lineHeight) break;
        boxes.push(next);
      }
      return { boxes, cy: start.cy, text: boxes.map(({ text }) => text).join('') };
    })
    .sort((a, b) => a.cy - b.cy);
}
