/**
 * Rounds to `digits` decimals, halves upward. For a text that keeps all its decimals, as "3.0", write
 * `round(x, 1).toFixed(1)`.
 */
export function round(value: number, digits = 0): number {
  const scale = 10 ** digits;
  return Math.round(value * scale) / scale + 0;
}

/** Rounds to the nearest multiple of `step`, halves upward. */
export function roundTo(value: number, step: number): number {
  return round(round(value / step) * step, 9);
}
