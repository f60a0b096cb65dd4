/*
 * Checks that a copied result starts with its calculation date once the day has changed, while
 * texts with their own date stay unaltered.
 */
import { expect, it } from 'vitest';
import { historyTextToCopy } from './historyTextToCopy';

const emr = '最早的数值测于：19:20';

it.each([
  ['a result copied on the same day', 'egfr', 55, emr],
  ['a result copied on the next day', 'egfr', 65, `01-03 23:00\n${emr}`],
  ['a result copied a year later', 'egfr', 365 * 24 * 60, `2026-01-03 23:00\n${emr}`],
  ['a progress note, which contains its date', 'workbench', 65, emr],
  ['a consultation, which contains its date', 'agent:cardio', 65, emr],
])(
  'a saved result that is copied on a later day begins with the date of the calculation: %s',
  (_, toolKey, minutesLater, text) => {
    // Month 0 is January. Saving at 23:00 lets 65 minutes cross midnight, although far less than
    // 24 hours have passed.
    const entry = { id: '1', toolKey, toolName: '', summary: '', at: new Date(2026, 0, 3, 23).getTime(), emr };
    expect(historyTextToCopy(entry, new Date(2026, 0, 3, 23, minutesLater).getTime())).toBe(text);
  },
);
