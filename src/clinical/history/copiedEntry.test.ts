/*
 * Checks when a copied entry gets a date line in front of its text: from the next calendar day on,
 * unless the entry is a note or a consultation.
 */
import { expect, it } from 'vitest';
import { historyTextToCopy } from './copiedEntry';

const emr = '数值最早测于：19:20';

it.each([
  ['a result before midnight', 'egfr', 55, emr],
  ['a result after midnight', 'egfr', 65, `01-03 23:00\n${emr}`],
  ['a result of the year before', 'egfr', 365 * 24 * 60, `2026-01-03 23:00\n${emr}`],
  ['a note, which has its own time', 'workbench', 65, emr],
  ['a consultation, which has its own time', 'agent:cardio', 65, emr],
])('copies %s', (_, toolKey, minutesLater, text) => {
  const entry = { id: '1', toolKey, toolName: '', summary: '', at: new Date(2026, 0, 3, 23).getTime(), emr };
  // Minutes beyond 59 roll over: 55 gives 23:55 on 3 January, 65 gives 00:05 on 4 January.
  expect(historyTextToCopy(entry, new Date(2026, 0, 3, 23, minutesLater).getTime())).toBe(text);
});
