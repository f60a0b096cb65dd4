import type { SafetyRecord } from '#/bedside/safety/safetyRecord';

// Ages in years. From 14 on, a pulse or a blood pressure is judged as in adults. Formulas for adults hold from 18 on.
export const FIRST_DAY_BELOW_YEARS = 1 / 365;
export const NEWBORN_BELOW_YEARS = 28 / 365;
export const INFANT_BELOW_YEARS = 1;
export const CHILD_BELOW_YEARS = 14;
export const ADULT_AGE = 18;

/** A pressure of CO₂ in the arteries, in mmHg. Adults with a higher one may retain CO₂. */
export const CO2_RETENTION_ABOVE = 50;

/** "preg" is a pregnant woman, "post" a woman in the weeks after giving birth. */
export type Maternity = 'preg' | 'post';

/** The facts about a patient that decide which limits and scores apply. */
export type Person = {
  /** In years. If a child's age wasn't typed, the app assumes an age. */
  age?: number;
  renal?: SafetyRecord['renal'];
  /** True if the creatinine is rising. The kidneys are then worse than the creatinine suggests. */
  rising?: boolean;
  maternity?: Maternity;
  /** True if the lungs remove too little CO₂, as in COPD. Too much oxygen then harms the patient. */
  retainsCo2?: boolean;
  preterm?: boolean;
  /** The length of the pregnancy, in weeks, when the patient was born. */
  birthWeeks?: number;
};
