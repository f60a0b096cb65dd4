/*
 * Tests the copied handoff text and the choice of duty checklists. Hours and dates are fixed and
 * in local time, so the results depend neither on the clock nor on the time zone of the computer.
 */
import { expect, test } from 'vitest';
import { HOUR } from '#/core/time/durations';
import { dutyListsFor, getDutyList } from '#/workbench/dutyLists/dutyLists';
import { quickHandoffText } from './quickHandoffText';

test('the handoff text for the next shift leaves out finished to-dos', () => {
  const item = (bed: string, text: string, done = false) => ({ id: text, bed, text, done, at: 0 });
  // Covers the forms of a bed: "12" and "12床" both give 12床, and an empty bed gives no place. The
  // finished item takes no number, so the rest count 1 to 3.
  const items = [item('12', '复查血钾'), item('3', '追 CT 报告', true), item('', '家属沟通'), item('12床', '追痰培养')];
  const now = new Date(2026, 0, 3, 9, 5).getTime();
  expect(quickHandoffText(items, 'pathology', now)).toBe(
    '【交班待办】01-03 09:05\n1. 12床 复查血钾\n2. 家属沟通\n3. 12床 追痰培养',
  );
  // The same bed stays a bare 12 here, because the specialty decides whether 床 is added.
  expect(quickHandoffText(items, 'nucmed', now)).toContain('1. 12 复查血钾');
});

test.each([
  ['3', 72, '3床 停肝素（1/4 21:00 记）'],
  ['3', 17, '3床 停肝素（04:00 记）'],
  ['3', 15, '3床 停肝素'],
  ['', 72, '停肝素'],
])(
  'the handoff shows when a to-do for a bed was written, if it comes from an earlier shift: bed "%s", %d hours ago, %s',
  (bed, hours, line) => {
    // Counting back from 21:00 on 7 January, 72 hours give the 4th, so the date is shown. 17 hours
    // give 04:00 on the same day, so the time is enough, and 15 hours give 06:00, which gets no
    // note. Without a bed there is no note even after 72 hours.
    const now = new Date(2026, 0, 7, 21).getTime();
    const item = { id: '', bed, text: '停肝素', done: false, at: now - hours * HOUR };
    expect(quickHandoffText([item], 'general', now)).toBe(`【交班待办】01-07 21:00\n1. ${line}`);
  },
);

test('the app shows radiologists a day checklist during the day and a night checklist during the night', () => {
  // The hours lie on both sides of each change: 8 is the first hour of the day list and 17 the
  // last.
  expect([7, 8, 17, 18].map(dutyListsFor('imaging')!.suggest)).toEqual([
    'img-night',
    'img-day',
    'img-day',
    'img-night',
  ]);
  expect(getDutyList('img-contrast')?.siblings.map(list => list.id)).toEqual(['img-night', 'img-day', 'img-followup']);
  // A specialty without lists and an unknown list id both give `null` instead of throwing.
  expect([dutyListsFor('nucmed'), getDutyList('yeban')]).toEqual([null, null]);
});
