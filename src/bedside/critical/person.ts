import type { SafetyRecord } from '#/bedside/safety/safetyRecord';

/** Before a birth, or in the weeks after it. */
export type Maternity = 'preg' | 'post';

/** Whose values they are, as far as limits and scores depend on it. */
export type Person = {
  /** In years. Somebody at the children's agent has a child's, though nobody has typed it. */
  age?: number;
  renal?: SafetyRecord['renal'];
  maternity?: Maternity;
  preterm?: boolean;
};
