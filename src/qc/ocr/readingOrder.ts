import type { OcrLine } from './protocol';

type Placed = Pick<OcrLine, 'x0' | 'cy' | 'h'>;

export const onOneRow = (a: Placed, b: Placed) => Math.abs(a.cy - b.cy) < Math.min(a.h, b.h) / 2;

/** Sorts lines from top to bottom and left to right. The built-in sort fails on a tilted page, where rows overlap. */
export function inReadingOrder<Line extends Placed>(lines: readonly Line[]): Line[] {
  const comesAfter = (a: Line, b: Line) => (onOneRow(a, b) ? a.x0 > b.x0 : a.cy > b.cy);
  const ordered: Line[] = [];
  for (const line of lines) {
    let at = ordered.length;
    while (at > 0 && comesAfter(ordered[at - 1]!, line)) at--;
    ordered.splice(at, 0, line);
  }
  return ordered;
}
