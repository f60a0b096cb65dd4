/**
 * Rounds to `digits` decimals, halves upward. The product is first cut to 15 significant digits:
 * 14.5 × 0.01 is 0.14499999999999999 in binary and must still give 0.15. For a text that keeps all its decimals,
 * as "3.0", write `round(x, 1).toFixed(1)`.
 */
export function round(value: number, digits = 0): number {
  const scale = 10 ** digits;
  return Math.round(Number((value * scale).toPrecision(15))) / scale + 0;
}

/** Rounds to the nearest multiple of `step`, halves upward. */
export function roundTo(value: number, step: number): number {
  return round(round(value / step) * step, 9);
}
