/**
 * Removes the small errors of binary numbers: 135 − 102.8 − 20.2 becomes 12, not 12.000000000000004. Use it before you
 * compare a computed value with a limit.
 */
export function denoise(value: number): number {
  // 0.1 + 0.2 − 0.3 gives 5.6e-17. Rounding to 12 digits would not turn this number into 0.
  return Math.abs(value) < 1e-12 ? 0 : Number(value.toPrecision(12));
}

/**
 * Rounds to `digits` decimals, halves upward.
 *
 * `value * scale` can be slightly too small: 0.145 × 100 gives 14.499999999999998, which would be rounded down. Moving
 * the decimal point in the number's text gives 14.5. The function uses the larger of the two numbers. An error in
 * `value` itself stays: 0.15 × 9 gives 1.3499999999999999, which becomes 1.3. To avoid this, call `denoise` first.
 */
export function round(value: number, digits = 0): number {
  const scale = 10 ** digits;
  const [digitsOfValue, exponent = '0'] = String(value).split('e');
  const shiftedInText = Number(`${digitsOfValue}e${Number(exponent) + digits}`);
  const rounded = Math.round(Math.max(value * scale, shiftedInText)) / scale;
  return rounded + 0; // Turns −0 into 0.
}

/** Writes exactly `digits` decimals, and 0 without a minus. 1.45 becomes "1.4": in binary, it is slightly smaller. */
export function fixed(value: number, digits: number): string {
  return value.toFixed(digits).replace(/^-(?=[0.]+$)/, '');
}

/** Rounds halves upward and writes exactly `digits` decimals: 1.45 becomes "1.5", and 7 becomes "7.0". */
export function roundThenPad(value: number, digits: number): string {
  return fixed(round(value, digits), digits);
}

/** Writes a number as short as possible, without an exponent: 75.3 − 18.1 gives "57.2", not "57.199999999999996". */
export function shortestText(value: number): string {
  const text = String(denoise(value));
  const [, sign, firstDigit, decimals = '', exponent] = /^(-?)(\d)(?:\.(\d+))?e-(\d+)$/.exec(text) ?? [];
  if (!exponent) return text;
  const zeros = '0'.repeat(Number(exponent) - 1);
  return `${sign}0.${zeros}${firstDigit}${decimals}`;
}

/** Writes a number with its sign. 0 gets "+". Without `digits`, the text is as short as possible. */
export function signedText(value: number, digits?: number): string {
  const text = digits === undefined ? shortestText(value) : fixed(denoise(value), digits);
  return text.startsWith('-') ? text : `+${text}`;
}

/** Rounds to the nearest multiple of `step`, halves upward. */
export function roundTo(value: number, step: number): number {
  return round(round(value / step) * step, 9);
}

const ADULT_FROM_KG = 40;

/**
 * Rounds a dose to a multiple of `step`. If the result is 0, or more than a tenth away from a child's dose, a smaller
 * step is used: the next lower power of ten. Below 40 kg, and without a weight, a patient counts as a child.
 */
export function roundDose(dose: number, step: number, weightKg = 0): number {
  const rounded = roundTo(denoise(dose), step);
  const change = denoise(Math.abs(rounded - dose) / dose);
  const isTooCoarse = rounded === 0 || (weightKg < ADULT_FROM_KG && change > 0.1);
  const canBeFiner = dose > 0 && step > 1e-9;
  if (!isTooCoarse || !canBeFiner) return rounded;
  const nextLowerPowerOfTen = 10 ** (Math.ceil(denoise(Math.log10(step))) - 1);
  return roundDose(dose, nextLowerPowerOfTen, weightKg);
}
