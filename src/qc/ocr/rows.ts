import { countCjk } from '#/qc/rules/wording';
import type { OcrLine } from './protocol';
import { onOneRow } from './readingOrder';

/** The boxes of one row of text, left to right. */
export type Row = { boxes: OcrLine[]; text: string };

/** Returns the median height of the longer lines. All distances on the page are measured in this height. */
export function typicalHeight(lines: readonly OcrLine[]): number {
  const heights = lines.filter(({ text }) => countCjk(text) >= 6).map(({ h }) => h);
  return heights.sort((a, b) => a - b)[Math.floor(heights.length / 2)] || 24;
}

/** Returns the lines that are sentences for sure: long ones, or short ones with a full stop if no line is long. */
function sentencesAmong(lines: readonly OcrLine[]): OcrLine[] {
  const longLines = lines.filter(({ text }) => countCjk(text) >= 8);
  if (longLines.length > 0) return longLines;
  return lines.filter(({ text }) => countCjk(text) >= 3 && /[。；？?]$/.test(text.trim()));
}

/** Returns the left edge at which most sentences begin. This edge separates the report from the panels beside it. */
export function leftAnchor(lines: readonly OcrLine[], lineHeight: number): number | undefined {
  const leftEdges = sentencesAmong(lines).map(({ x0 }) => x0);
  const [maxOutdent, maxIndent] = [lineHeight, 3 * lineHeight];
  const countSentencesAt = (edge: number) =>
    leftEdges.filter(x => x >= edge - maxOutdent && x <= edge + maxIndent).length;
  const [mostCommonEdge] = leftEdges.sort((a, b) => countSentencesAt(b) - countSentencesAt(a) || a - b);
  return mostCommonEdge;
}

/** Returns the rows that begin near the left edge of the report. A row ends at the first wide gap. */
export function rows(lines: readonly OcrLine[], reportLeft: number, lineHeight: number): Row[] {
  const startsRow = ({ x0 }: OcrLine) => x0 >= reportLeft - 1.5 * lineHeight && x0 <= reportLeft + 4 * lineHeight;
  const furtherRight = lines.filter(line => !startsRow(line)).sort((a, b) => a.x0 - b.x0);
  return lines
    .filter(startsRow)
    .sort((a, b) => a.cy - b.cy)
    .map(start => {
      const boxes = [start];
      for (const next of furtherRight.filter(line => onOneRow(line, start) && line.x0 > start.x0)) {
        const gap = next.x0 - boxes.at(-1)!.x1;
        if (gap > 3 * lineHeight) break;
        boxes.push(next);
      }
      return { boxes, text: boxes.map(({ text }) => text).join('') };
    });
}
