import { entireNumber } from '#/tools/kit/read';
import { denoise } from '#/tools/kit/round';
import type { ToolValues } from '#/tools/types';

/** Returns a joint count, a scale or a CRP as a number, or NaN if it is not from 0 to `highest`. */
export function rating(text: string | undefined, highest: number): number {
  const value = entireNumber(text);
  return value >= 0 && value <= highest ? value : Number.NaN;
}

/** Returns the sum of the ratings. `highest` contains the highest allowed rating for each input key. */
export function sumOfRatings(highest: Readonly<Record<string, number>>, values: ToolValues): number {
  return denoise(Object.entries(highest).reduce((sum, [key, limit]) => sum + rating(values[key], limit), 0));
}
