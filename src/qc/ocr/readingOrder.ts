import type { OcrLine } from './protocol';

type Placed = Pick<OcrLine, 'x0' | 'cy' | 'h'>;

export const onOneRow = (a: Placed, b: Placed) => Math.abs(a.cy - b.cy) < Math.min(a.h, b.h) / 2;

/** Sorts by insertion. The built-in sort fails if the order is contradictory, such as a > b > c > a. */
function sortContradictoryOrder<Item>(items: readonly Item[], comesAfter: (a: Item, b: Item) => boolean): Item[] {
  const sorted: Item[] = [];
  for (const item of items) {
    let position = sorted.length;
    while (position > 0 && comesAfter(sorted[position - 1]!, item)) position--;
    sorted.splice(position, 0, item);
  }
  return sorted;
}

/** Sorts lines top to bottom and left to right. On a tilted page, A may come before B, B before C, but C before A. */
export const inReadingOrder = <Line extends Placed>(lines: readonly Line[]) =>
  sortContradictoryOrder(lines, (a, b) => (onOneRow(a, b) ? a.x0 > b.x0 : a.cy > b.cy));
