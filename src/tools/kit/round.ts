/**
 * Rounds to `digits` decimals, halves upward. The product is first cut to 15 significant digits:
 * 14.5 × 0.01 is 0.14499999999999999 in binary and must still give 0.15.
 */
export function round(value: number, digits = 0): number {
  const scale = 10 ** digits;
  return Math.round(Number((value * scale).toPrecision(15))) / scale + 0;
}

/** The decimal text with exactly `digits` decimals, as `toFixed` rounds it. */
export function fixed(value: number, digits: number): string {
  return value.toFixed(digits);
}

/** Rounds to the nearest multiple of `step`, halves upward. */
export function roundTo(value: number, step: number): number {
  return round(value / step) * step;
}
