const DECIMAL = /^[+-]?(?:\d+\.?\d*|\.\d+)$/;

/** A number, or a text that is wholly a decimal number. Anything else is NaN, which fails every comparison. */
export function decimal(value: unknown): number {
  const number = typeof value === 'string' && DECIMAL.test(value.trim()) ? Number(value) : value;
  return typeof number === 'number' && Number.isFinite(number) ? number : Number.NaN;
}

/** Inclusive. */
export type Bounds = readonly [low: number, high: number];

/** What a patient can have: years, kg, µmol/L and mmHg. */
export const PLAUSIBLE = {
  age: [0, 120],
  weight: [0.3, 350],
  cr: [10, 3000],
  sbp: [30, 300],
  dbp: [10, 200],
} as const satisfies Record<string, Bounds>;

/** An implausible value counts as not entered; it is never clamped. */
export function valueWithin(value: unknown, [low, high]: Bounds): number | undefined {
  const number = decimal(value);
  return number >= low && number <= high ? number : undefined;
}

/** The record without the members that have no value. */
export function withoutUndefined<T extends object>(record: T): T {
  return Object.fromEntries(Object.entries(record).filter(([, value]) => value !== undefined)) as T;
}
