/** Returns a function that turns a text's heading depths into levels 1 to 3. The highest heading gets level 1. */
export function headingLevels(depths: Iterable<number>): (depth: number) => number {
  const used = [...new Set(depths)].sort((a, b) => a - b);
  return depth => Math.min(3, used.indexOf(depth) + 1);
}
