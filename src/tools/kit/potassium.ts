import type { Caution } from './result';

/** What a potassium in mmol/L asks for, whatever the tool computes from it. */
export const potassiumEmergencies = (potassium: number): Caution[] => [
  { when: potassium >= 6.5, level: 'high', text: '高钾急症：先做心电图并处理' },
  { when: potassium < 2.5, level: 'high', text: '心电监护下静脉补钾' },
];
