import type { Caution } from './result';

/** Limits in mmol/L. A potassium is critical below `low`, and from `high` on. */
export const CRITICAL_POTASSIUM = { low: 2.8, high: 6.2 };

/** In mmol/L. At this limit and below, patients need intravenous potassium. Below it, the low potassium is 重度 (severe). */
const URGENT_UP_TO = 2.5;

/** Returns the cautions for a critical potassium, in mmol/L. */
export const potassiumCautions = (potassium: number): Caution[] => [
  { when: potassium >= CRITICAL_POTASSIUM.high, level: 'high', text: '高钾急症：先做心电图并处理' },
  {
    when: potassium <= URGENT_UP_TO,
    level: 'high',
    text: `${potassium < URGENT_UP_TO ? '重度' : '中度'}低钾：心电监护下静脉补钾，确认有尿、查镁`,
  },
  {
    when: potassium > URGENT_UP_TO && potassium < CRITICAL_POTASSIUM.low,
    level: 'high',
    text: '中度低钾，但已达危急值：先做心电图；有心电图改变或肌无力等症状才静脉补钾，否则口服；确认有尿、查镁',
  },
];
