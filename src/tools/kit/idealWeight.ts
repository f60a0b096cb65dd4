import type { ResultLine } from '#/tools/types';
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

/** Few adults are so short. A taller child has about the weight that the formula gives. */
export function adultsOnly(heightCm: number): ResultLine[] {
  return cautionIf(heightCm < 140, '成人公式，不适用于儿童');
}

/** For a tool that computes with the floor. */
export function heightRaised(heightCm: number): ResultLine[] {
  return cautionIf(heightCm < DEVINE_FROM_CM, '身高 <152.4 cm 时理想体重按 152.4 cm 计，结果会偏高；不适用于儿童');
}

export const BELOW_IDEAL_WEIGHT = '实际体重低于理想体重，校正体重高于实际体重，不宜据此给药';
