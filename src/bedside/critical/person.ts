import type { SafetyRecord } from '#/bedside/safety/safetyRecord';

// In years. The adults' limits hold from the end of childhood on, their formulas only from 18 on.
export const FIRST_DAY_BELOW_YEARS = 1 / 365;
export const NEWBORN_BELOW_YEARS = 28 / 365;
export const INFANT_BELOW_YEARS = 1;
export const CHILD_BELOW_YEARS = 14;
export const ADULT_AGE = 18;

/** Before a birth, or in the weeks after it. */
export type Maternity = 'preg' | 'post';

/** Whose values they are, as far as limits and scores depend on it. */
export type Person = {
  /** In years. Somebody at the children's agent has a child's, though nobody has typed it. */
  age?: number;
  renal?: SafetyRecord['renal'];
  /** The creatinine is on its way up, and says too little of the kidneys. */
  rising?: boolean;
  maternity?: Maternity;
  preterm?: boolean;
  /** The weeks of pregnancy at which somebody was born. */
  birthWeeks?: number;
};
