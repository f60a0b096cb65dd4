import type { Caution } from './result';

/** Limits in mmol/L. A potassium is critical below `low`, and from `high` on. */
export const CRITICAL_POTASSIUM = { low: 2.8, high: 6.2 };

/** Returns the cautions for a critical potassium, in mmol/L. */
export const potassiumCautions = (potassium: number): Caution[] => [
  { when: potassium >= CRITICAL_POTASSIUM.high, level: 'high', text: '高钾急症：先做心电图并处理' },
  {
    when: potassium < CRITICAL_POTASSIUM.low,
    level: 'high',
    text: '重度低钾：心电监护下静脉补钾，确认有尿、查镁',
  },
];
