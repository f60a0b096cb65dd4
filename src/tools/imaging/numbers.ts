import { denoise, fixed, signedText } from '#/tools/kit/round';

/** Shown in place of a value that can't be calculated. */
export const DASH = '—';

export function ratio(dividend: number, divisor: number): number {
  return divisor > 0 ? denoise(dividend / divisor) : Number.NaN;
}

export function fixedOrDash(value: number, digits: number): string {
  return Number.isFinite(value) ? fixed(value, digits) : DASH;
}

/** Writes a fraction as "29.5%". */
export function percent(fraction: number): string {
  return `${fixedOrDash(fraction * 100, 1)}%`;
}

/** Writes a relative change as "+6.7%". */
export function percentChange(fraction: number): string {
  return Number.isFinite(fraction) ? `${signedText(fraction * 100, 1)}%` : DASH;
}
