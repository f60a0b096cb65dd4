import type { ResultLine, ToolValues } from '#/tools/types';
import { number } from './fields';
import { num } from './read';
import { cautionIf } from './result';

/** Five feet, where the Devine formula begins. */
const DEVINE_FROM_CM = 152.4;

/** The ideal weight in kg. It falls steeply below five feet, down to no weight at all. */
export function devineWeight(heightCm: number, female: boolean): number {
  return (female ? 45.5 : 50) + 2.3 * (heightCm / 2.54 - 60);
}

/** The same, but whoever is shorter than five feet gets the weight of five feet. */
export function devineWeightWithFloor(heightCm: number, female: boolean): number {
  return devineWeight(Math.max(heightCm, DEVINE_FROM_CM), female);
}

/** Tells a short adult from a child, for the cautions below. */
export const AGE_OF_THE_SHORT = number('age', '年龄（选填）', { unit: '岁', param: 'age', optional: true });

const maybeChild = ({ age }: ToolValues) => !(num(age) >= 18);

export function adultsOnly(heightCm: number, v: ToolValues): ResultLine[] {
  return cautionIf(heightCm < DEVINE_FROM_CM && maybeChild(v), '成人公式，不适用于儿童');
}

/** For a tool that computes with the floor. */
export function heightRaised(heightCm: number, v: ToolValues): ResultLine[] {
  const tooHigh = '身高 <152.4 cm 时理想体重按 152.4 cm 计，结果会偏高';
  return cautionIf(heightCm < DEVINE_FROM_CM, maybeChild(v) ? `${tooHigh}；不适用于儿童` : tooHigh);
}

export const BELOW_IDEAL_WEIGHT = '实际体重低于理想体重，校正体重高于实际体重，不宜据此给药';
