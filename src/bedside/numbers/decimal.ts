const DECIMAL = /^[+-]?(?:\d+\.?\d*|\.\d+)$/;

/** Returns a number, or the number that a text consists of. Anything else gives NaN, which fails every comparison. */
export function decimal(value: unknown): number {
  const number = typeof value === 'string' && DECIMAL.test(value.trim()) ? Number(value) : value;
  return typeof number === 'number' && Number.isFinite(number) ? number : Number.NaN;
}

/** Both ends belong to the range. */
export type Bounds = readonly [low: number, high: number];

/** Possible values of a patient: age in years, weight in kg, creatinine in µmol/L, blood pressure in mmHg. */
export const PLAUSIBLE = {
  age: [0, 120],
  weight: [0.3, 350],
  cr: [10, 3000],
  sbp: [30, 300],
  dbp: [10, 200],
} as const satisfies Record<string, Bounds>;

/** Returns a value as a number if it lies within the bounds. Any other value counts as not entered. */
export function valueWithin(value: unknown, [low, high]: Bounds): number | undefined {
  const number = decimal(value);
  return number >= low && number <= high ? number : undefined;
}

export function withoutUndefined<T extends object>(record: T): T {
  return Object.fromEntries(Object.entries(record).filter(([, value]) => value !== undefined)) as T;
}
