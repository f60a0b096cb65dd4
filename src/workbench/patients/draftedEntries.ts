import { withEditTimes } from '#/core/values/times';
import { operations, storedPatient } from '#/workbench/document/workbench';
import { duePresets } from '#/workbench/reminders/due';
import type { DraftedEntries } from './patient';

function draftsOf(id: string) {
  const patient = storedPatient(id);
  return { unsent: patient?.unsent ?? {}, typedAt: patient?.vitalsAt ?? {} };
}

/** Stores a note or to-do while the doctor types it. The timeline doesn't show an unfinished text. */
export function saveDraftedEntries(id: string, typed: DraftedEntries) {
  const { unsent, typedAt } = draftsOf(id);
  return operations.updatePatient(id, {
    unsent: { ...unsent, ...typed },
    vitalsAt: withEditTimes(typedAt, typed, Date.now()),
  });
}

/** Adds the drafted note to the timeline with the time of typing, which may be hours ago. */
export function addDraftedNote(id: string): void {
  const { unsent, typedAt } = draftsOf(id);
  const text = unsent.note?.trim();
  if (!text) return;
  void saveDraftedEntries(id, { note: '' });
  void operations.logEvent({ pid: id, kind: 'note', title: '病情记录', text, at: typedAt.note });
}

/** Adds the drafted to-do, and then schedules the chosen reminder. Resolves to false if the phone refused that. */
export async function addDraftedTaskAndScheduleReminder(id: string): Promise<boolean> {
  const { unsent, typedAt } = draftsOf(id);
  const { task = '', reminder } = unsent;
  if (!task.trim()) return true;
  void saveDraftedEntries(id, { task: '', reminder: '' });
  const now = Date.now();
  const dueIfChosenAt = (time: number) => duePresets(time).find(({ key }) => key === reminder)?.at ?? 0;
  // "明早" (tomorrow morning) counts from the day on which the doctor chose it. If that morning is past, the next one.
  const dueAsChosen = dueIfChosenAt(typedAt.reminder ?? now);
  const nextDue = dueIfChosenAt(now);
  const due = [dueAsChosen, nextDue].find(time => time > now);
  return operations.addTask(id, task, due, typedAt.task);
}
