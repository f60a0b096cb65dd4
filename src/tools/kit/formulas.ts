/** The natural logarithm. */
export const log = Math.log;

/**
 * The points of the first row [from, below, points] that holds the value, else 0. Rows may stand in any order; open
 * ends are infinite, and an inclusive upper limit is written as a bound raised by 0.0001.
 */
export function rng(value: number, rows: readonly (readonly [from: number, below: number, points: number])[]): number {
  return rows.find(([from, below]) => from <= value && value < below)?.[2] ?? 0;
}
