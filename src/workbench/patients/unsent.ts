import { operations, workbench } from '#/workbench/document/workbench';
import { byId } from '#/workbench/document/workbenchDoc';
import { duePresets } from '#/workbench/reminders/due';
import type { Unsent } from './patient';

const unsentOf = (id: string): Unsent => byId(workbench.document.get().patients, id)?.unsent ?? {};

/** Keeps what stands in a patient's boxes. Saved by itself, a note would be charted in pieces. */
export const keepUnsent = (id: string, typed: Unsent) =>
  operations.updatePatient(id, { unsent: { ...unsentOf(id), ...typed } });

/** Chooses when to remind of the to-do; the same choice again takes it back. */
export function chooseReminder(id: string, key: string): void {
  const reminder = key === unsentOf(id).reminder ? '' : key;
  void keepUnsent(id, { reminder, chosenAt: reminder && String(Date.now()) });
}

/** "明早" is the morning after the choice, however late the to-do is sent. */
function dueOf({ reminder, chosenAt }: Unsent, now = Date.now()): number | undefined {
  const dueFrom = (time: number) => duePresets(time).find(({ key }) => key === reminder)?.at ?? 0;
  return [Number(chosenAt), now].map(dueFrom).find(due => due > now);
}

/** Puts the note on the timeline. */
export function sendNote(id: string): void {
  const text = unsentOf(id).note?.trim();
  if (!text) return;
  void keepUnsent(id, { note: '' });
  void operations.logEvent({ pid: id, kind: 'note', title: '病情记录', text });
}

/** Adds the to-do. False when the phone won't remind of it as chosen. */
export async function sendTask(id: string): Promise<boolean> {
  const unsent = unsentOf(id);
  const { task = '' } = unsent;
  if (!task.trim()) return true;
  void keepUnsent(id, { task: '', reminder: '', chosenAt: '' });
  return operations.addTask(id, task, dueOf(unsent));
}
