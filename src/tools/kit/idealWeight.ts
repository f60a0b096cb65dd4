import type { ResultLine, ToolValues } from '#/tools/types';
import { number } from './fields';
import { num } from './read';
import { cautionLineIf } from './result';

/** The Devine formula is only for people of at least five feet. */
const DEVINE_FROM_CM = 152.4;

/** Returns the ideal weight in kg by the Devine formula. For people below five feet the result is too low. */
export function devineWeight(heightCm: number, female: boolean): number {
  return (female ? 45.5 : 50) + 2.3 * (heightCm / 2.54 - 60);
}

/** The Devine formula, but people below five feet get the ideal weight for five feet. */
export function devineWeightWithFloor(heightCm: number, female: boolean): number {
  return devineWeight(Math.max(heightCm, DEVINE_FROM_CM), female);
}

/** An optional field for the age. The warnings below need it to tell short adults from children. */
export const OPTIONAL_AGE = number('age', '年龄（选填）', { unit: '岁', param: 'age', optional: true });

const mayBeChild = (age: string | undefined) => !(num(age) >= 18);

export function adultsOnlyCaution(heightCm: number, v: ToolValues): ResultLine[] {
  return cautionLineIf(heightCm < DEVINE_FROM_CM && mayBeChild(v.age), '成人公式，不适用于儿童');
}

/** Warns that the tool used a height of five feet, because the patient is shorter. */
export function cautionIfTooShort(heightCm: number, age: string | undefined): ResultLine[] {
  const resultTooHigh = '身高 <152.4 cm 时理想体重按 152.4 cm 计，结果会偏高';
  return cautionLineIf(heightCm < DEVINE_FROM_CM, mayBeChild(age) ? `${resultTooHigh}；不适用于儿童` : resultTooHigh);
}

export const BELOW_IDEAL_WEIGHT = '实际体重低于理想体重，此时校正体重比实际体重还高，不宜用它算剂量';
