const CHILD_CAP_MG = 0.3;
const ADULT_CAP_MG = 0.5;

/** The most that one injection into the muscle may be. Without an age, the weight stands in for it. */
export function doseCap(weight: number, age: number, calculated: number): { cap: number; hint?: string } {
  if (age >= 12) return { cap: ADULT_CAP_MG };
  if (age < 12)
    return { cap: CHILD_CAP_MG, hint: weight >= 50 ? '体型已接近成人，由临床医生判断是否按 0.5 mg' : undefined };
  if (weight > 50) return { cap: ADULT_CAP_MG };
  return {
    cap: CHILD_CAP_MG,
    hint: weight >= 30 ? `若 ≥12 岁或已进入青春期，上限 0.5 mg（计算值 ${calculated} mg）` : undefined,
  };
}
