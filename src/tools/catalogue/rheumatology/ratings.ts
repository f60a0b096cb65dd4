import { entireNumber } from '#/tools/kit/read';
import { denoise } from '#/tools/kit/round';
import type { ToolValues } from '#/tools/types';

/** A joint count, a visual scale or a CRP. Outside 0 to `highest` it is NaN, and so is the index built on it. */
export function rating(text: string | undefined, highest: number): number {
  const value = entireNumber(text);
  return value >= 0 && value <= highest ? value : Number.NaN;
}

/** From the highest value of each, by input key. */
export function sumOfRatings(highest: Readonly<Record<string, number>>, values: ToolValues): number {
  return denoise(Object.entries(highest).reduce((sum, [key, limit]) => sum + rating(values[key], limit), 0));
}
