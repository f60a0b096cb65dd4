import { withEditTimes } from '#/core/values/times';
import { operations, workbench } from '#/workbench/document/workbench';
import { byId } from '#/workbench/document/workbenchDoc';
import { duePresets } from '#/workbench/reminders/due';
import type { DraftedEntries } from './patient';

function unsentOf(id: string) {
  const patient = byId(workbench.document.get().patients, id);
  return { unsent: patient?.unsent ?? {}, at: patient?.vitalsAt ?? {} };
}

/** Keeps what stands in a patient's boxes. Saved by itself, a note would be charted in pieces. */
export function saveDraftedEntries(id: string, typed: DraftedEntries) {
  const { unsent, at } = unsentOf(id);
  return operations.updatePatient(id, {
    unsent: { ...unsent, ...typed },
    vitalsAt: withEditTimes(at, typed, Date.now()),
  });
}

/** Puts the note on the timeline, where it was typed: the handoff may send it hours later. */
export function addDraftedNote(id: string): void {
  const { unsent, at } = unsentOf(id);
  const text = unsent.note?.trim();
  if (!text) return;
  void saveDraftedEntries(id, { note: '' });
  void operations.logEvent({ pid: id, kind: 'note', title: '病情记录', text, at: at.note });
}

/** Adds the to-do. False when the phone won't remind of it as chosen. */
export async function addDraftedTask(id: string): Promise<boolean> {
  const { unsent, at } = unsentOf(id);
  const { task = '', reminder } = unsent;
  if (!task.trim()) return true;
  void saveDraftedEntries(id, { task: '', reminder: '' });
  const now = Date.now();
  const dueFrom = (time: number) => duePresets(time).find(({ key }) => key === reminder)?.at ?? 0;
  // "明早" is the morning after the choice, however late the to-do is sent.
  const due = [at.reminder ?? now, now].map(dueFrom).find(time => time > now);
  return operations.addTask(id, task, due, at.task);
}
