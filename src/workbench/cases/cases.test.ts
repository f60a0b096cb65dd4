/*
 * Checks the figures, the grouping, the texts and the reminder times of follow-up cases. The tests
 * build cases from `newCase` with just the fields that matter, and pass a fixed moment wherever
 * the result depends on the time.
 */
import { expect, test } from 'vitest';
import { DAY } from '#/core/time/durations';
import { caseDuePresets, duePresets, dueText } from '#/workbench/reminders/due';
import { caseLibrary, caseStats, searchCases } from './caseStats';
import { caseAsk, caseSummary } from './caseTexts';
import { caseLabels, type FollowupCase, newCase, VERIFY_KINDS } from './followupCase';

/**
 * Ten past midnight on the last day of January, local time, so that the reminder tests cross both
 * a day and a month boundary.
 */
const NOW = new Date(2026, 0, 31, 0, 10).getTime();
const open = (fields: Partial<FollowupCase>) => ({ ...newCase('c', 0), ...fields });
const closed = (fields: Partial<FollowupCase>) => open({ status: 'closed', ...fields });

test('a partly correct diagnosis counts as half in the rate of correct diagnoses', () => {
  // The due times sit on either side of the limits: one just past, one just inside three days, one
  // exactly at three days and so outside, and one missing. The partial case was closed in January
  // 2025, which shows that `monthClosed` also compares the year. The unrated case counts as closed
  // but not in the rate: (100 + 50) / 2 = 75.
  const cases = [
    ...[NOW - 1, NOW + 3 * DAY - 1, NOW + 3 * DAY, undefined].map(due => open({ due })),
    closed({ outcome: 'match', closedAt: NOW }),
    closed({ outcome: 'partial', closedAt: NOW - 365 * DAY }),
    closed({}),
  ];
  expect(caseStats(cases, NOW)).toMatchObject({ open: 4, overdue: 1, dueSoon: 1, closed: 3, rate: 75, monthClosed: 1 });
  expect(caseStats([closed({})]).rate).toBeNull();
});

test("the case library lists the doctor's own subspecialties first, then the subspecialties with the most cases", () => {
  // The two cases without a sub-specialty form `other`, which beats x by two to one. The open case
  // in y must not create a group.
  const cases = ['x', 'a', '', '', 'b'].map(sub => closed({ sub }));
  expect(caseLibrary([...cases, open({ sub: 'y' })], ['b', 'a']).map(group => group.sub)).toEqual([
    'b',
    'a',
    'other',
    'x',
  ]);
  expect(searchCases([open({ modality: 'CT' }), open({ findings: 'ct' }), open({})], ' CT ')).toHaveLength(2);
});

test("the app puts the doctor's entries about a case into the case's summary and into the question to an AI agent", () => {
  const record = open({ age: '58', sex: 'F', modality: 'CT', impression: '腺癌', verify: '病理', outcome: 'miss' });
  expect(caseSummary(record, '胸部')).toBe(
    '【影像病例 · 胸部】58岁女，CT\n影像诊断：腺癌\n随访方式：病理\n影像-结果对照：不符',
  );
  expect(caseAsk(record)).toMatch(/^58岁女，CT。我的诊断：腺癌。请给出/);
  // The text of more than 1500 characters must arrive uncut. Its final line break is trimmed away,
  // and neither the full stop nor the question mark gets another full stop after it.
  const findings = `${'胰头肿块。'.repeat(300)}包绕肠系膜上动脉。\n`;
  expect(caseAsk({ ...record, findings, impression: '胰腺癌？' })).toContain(
    '胰头肿块。包绕肠系膜上动脉。我的诊断：胰腺癌？请给出',
  );
  expect(caseLabels('nucmed').verify).toBe(VERIFY_KINDS);
});

test('during a night shift, a reminder for "tomorrow morning" means the coming morning, even after midnight', () => {
  // Thirty days after 31 January 2026 is 2 March, since that February has 28 days.
  expect(dueText(caseDuePresets(NOW)[3]!.at, NOW)).toBe('3/2 09:00');
  expect(duePresets(NOW).map(({ at }) => dueText(at, NOW))).toEqual(['00:40', '01:10', '02:10', '04:10', '08:00']);
  // Takes the last preset, the morning one. At 4:00 it still means the same day, and from 5:00 on
  // the next day.
  const morning = (hour: number) => dueText(duePresets(new Date(2026, 0, 31, hour).getTime()).at(-1)!.at, NOW);
  expect([4, 5, 22].map(morning)).toEqual(['08:00', '2/1 08:00', '2/1 08:00']);
});
