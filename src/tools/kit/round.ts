/**
 * A computed value without its binary noise: 135 − 102.8 − 20.2 is 12, not 12.000000000000004. Whatever is computed
 * passes through here before it meets a threshold.
 */
export function denoise(value: number): number {
  // Where a difference should be 0, the noise is all there is, and no count of digits would clear it.
  return Math.abs(value) < 1e-12 ? 0 : Number(value.toPrecision(12));
}

/**
 * Rounds to `digits` decimals, halves upward; shown in its shortest form, as "7".
 *
 * Moving the decimal point can take a half away (0.145 × 100 is 14.499999999999998), so it is moved both by
 * multiplying and in the number's text, and the larger result counts. Noise that the value brings along may still
 * cost the half: 0.15 × 9 gives 1.3.
 */
export function round(value: number, digits = 0): number {
  const scale = 10 ** digits;
  const [number, exponent = '0'] = String(value).split('e');
  const shifted = Number(`${number}e${Number(exponent) + digits}`);
  return Math.round(Math.max(value * scale, shifted)) / scale + 0;
}

/** The text with exactly `digits` decimals, as "7.0". It goes by the binary value, so 1.45 reads "1.4"; 0 has no minus. */
export function fixed(value: number, digits: number): string {
  return value.toFixed(digits).replace(/^-(?=[0.]+$)/, '');
}

/** Rounds halves upward, then pads with zeros: 1.45 reads "1.5", and −0.04 "0.0". */
export function roundThenPad(value: number, digits: number): string {
  return fixed(round(value, digits), digits);
}

/** The shortest text, without binary noise and without an exponent for small values: 75.3 − 18.1 reads "57.2". */
export function shortest(value: number): string {
  const text = String(denoise(value));
  const [, sign, first, rest = '', places] = /^(-?)(\d)(?:\.(\d+))?e-(\d+)$/.exec(text) ?? [];
  return places ? `${sign}0.${'0'.repeat(Number(places) - 1)}${first}${rest}` : text;
}

/** With "+" from 0 upward and "-" below: in the shortest form, or with exactly `digits` decimals. */
export function signed(value: number, digits?: number): string {
  const text = digits === undefined ? shortest(value) : fixed(denoise(value), digits);
  return text.startsWith('-') ? text : `+${text}`;
}

/** Rounds to the nearest multiple of `step`, halves upward. */
export function roundTo(value: number, step: number): number {
  return round(round(value / step) * step, 9);
}

const ADULT_FROM_KG = 40;

/**
 * Rounds a dose to `step`, but to the next lower power of ten for as long as that would make it 0 or, below an
 * adult's weight, move it by more than a tenth. Without a weight the tenth always holds.
 */
export function roundDose(dose: number, step: number, weightKg = 0): number {
  const rounded = roundTo(denoise(dose), step);
  const coarse = rounded === 0 || (weightKg < ADULT_FROM_KG && denoise(Math.abs(rounded - dose) / dose) > 0.1);
  if (!(dose > 0 && coarse && step > 1e-9)) return rounded;
  return roundDose(dose, 10 ** (Math.ceil(denoise(Math.log10(step))) - 1), weightKg);
}
