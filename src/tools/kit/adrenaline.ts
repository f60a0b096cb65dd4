import { roundDose } from './round';

export const adrenalineByWeight = (weightKg: number): number => roundDose(0.01 * weightKg, 0.01, weightKg);

const CHILD_LIMIT_MG = 0.3;
const ADULT_LIMIT_MG = 0.5;

/**
 * Returns the highest dose of adrenaline for one injection into the muscle, and a hint if another limit may be right.
 * If the age is unknown (NaN), the weight decides which limit applies.
 */
export function adrenalineLimit(weightKg: number, age: number, calculatedMg: number): { cap: number; hint?: string } {
  const isAgeKnown = !Number.isNaN(age);
  const needsAdultLimit = isAgeKnown ? age >= 12 : weightKg > 50;
  if (needsAdultLimit) return { cap: ADULT_LIMIT_MG };
  if (isAgeKnown)
    return { cap: CHILD_LIMIT_MG, hint: weightKg >= 50 ? '体型已接近成人，由临床医生判断是否按 0.5 mg' : undefined };
  return {
    cap: CHILD_LIMIT_MG,
    hint: weightKg >= 30 ? `若 ≥12 岁或已进入青春期，上限 0.5 mg（计算值 ${calculatedMg} mg）` : undefined,
  };
}
