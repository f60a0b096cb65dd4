/**
 * Rounds to `digits` decimals, halves upward; shown in its shortest form, as "7".
 *
 * Binary noise can take a half away: 0.145 × 100 is 14.499999999999998, and 6.95 may arrive as 6.949999999999999. So
 * the decimal point is moved both by multiplying and in the number's text, and the larger result counts.
 */
export function round(value: number, digits = 0): number {
  const scale = 10 ** digits;
  const [number, exponent = '0'] = String(value).split('e');
  const shifted = Number(`${number}e${Number(exponent) + digits}`);
  return Math.round(Math.max(value * scale, shifted)) / scale + 0;
}

/**
 * The text with exactly `digits` decimals, as "7.0". It goes by the binary value, so 1.45 reads "1.4"; where a source
 * takes this half upward too, write `fixed(round(value, 1), 1)`.
 */
export function fixed(value: number, digits: number): string {
  return value.toFixed(digits);
}

/** Rounds to the nearest multiple of `step`, halves upward. */
export function roundTo(value: number, step: number): number {
  return round(round(value / step) * step, 9);
}
