/**
 * Limits and adds numbers. If the limits cross, `highest` wins.
 */
export function clamp(value: number, lowest: number, highest: number): number {
  return Math.min(Math.max(value, lowest), highest);
}

export const sum = (values: readonly number[]) => values.reduce((total, value) => total + value, 0);
