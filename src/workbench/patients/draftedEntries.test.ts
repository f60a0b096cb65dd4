/*
 * Checks that drafts saved at one faked time and added at a later one keep the earlier time, and
 * that a reminder counts from the later time once its own has passed.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { operations, workbench } from '#/workbench/document/workbench';
import { addDraftedNote, addDraftedTaskAndScheduleReminder, saveDraftedEntries } from './draftedEntries';

afterEach(() => void vi.useRealTimers());

/**
 * Month 0 is January, and the hours are in the local time zone.
 */
const at = (day: number, hour: number, minute = 0) => new Date(2026, 0, day, hour, minute).getTime();

// "4h" chosen at 23:00 is due at 03:00, but "30m" would be due at 23:30, before the sending at
// 06:00, so it becomes 06:30.
test.each([
  ['tomorrow morning', 'am', at(8, 23), at(9, 6), at(9, 8)],
  ['exception, this morning is already over', 'am', at(8, 23), at(9, 9), at(10, 8)],
  ['in 4 hours', '4h', at(8, 23), at(8, 23, 30), at(9, 3)],
  ['exception, the 30 minutes are already over', '30m', at(8, 23), at(9, 6), at(9, 6, 30)],
])(
  'a reminder comes at the time that the doctor chose, even if the to-do is saved later: %s',
  async (_, key, chosen, sent, due) => {
    // Only `Date` is faked, so real timers still run during the `await` below.
    vi.useFakeTimers({ now: chosen, toFake: ['Date'] });
    const id = operations.addPatient();
    void saveDraftedEntries(id, { task: '复查血钾', reminder: key });
    vi.setSystemTime(sent);
    await addDraftedTaskAndScheduleReminder(id);
    expect(workbench.document.get().tasks.at(-1)).toMatchObject({ pid: id, due, at: chosen });
  },
);

test('a note that is added to the timeline hours later has the time when it was typed', () => {
  vi.useFakeTimers({ now: at(9, 0, 10), toFake: ['Date'] });
  const id = operations.addPatient();
  void saveDraftedEntries(id, { note: '转复后血压 96/55' });
  vi.setSystemTime(at(9, 6));
  void operations.logEvent({ pid: id, kind: 'note', title: '病情记录', text: '尿量 40 mL/h', at: at(9, 5) });
  addDraftedNote(id);
  // The array also fixes the order: the draft comes last, as it was added last, despite its
  // earlier time.
  expect(workbench.document.get().events.filter(({ pid }) => pid === id)).toMatchObject([
    { text: '尿量 40 mL/h' },
    { text: '转复后血压 96/55', at: at(9, 0, 10) },
  ]);
});
