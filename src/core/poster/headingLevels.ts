/** Turns heading depths as the source has them into levels 1 to 3, the shallowest one used being level 1. */
export function headingLevels(depths: Iterable<number>): (depth: number) => number {
  const used = [...new Set(depths)].sort((a, b) => a - b);
  return depth => Math.min(3, used.indexOf(depth) + 1);
}
