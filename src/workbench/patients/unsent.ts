import { operations, workbench } from '#/workbench/document/workbench';
import { byId } from '#/workbench/document/workbenchDoc';
import { duePresets } from '#/workbench/reminders/due';
import type { Unsent } from './patient';

const unsentOf = (id: string): Unsent => byId(workbench.document.get().patients, id)?.unsent ?? {};

/** Keeps what stands in a patient's boxes. Saved by itself, a note would be charted in pieces. */
export const keepUnsent = (id: string, typed: Unsent) =>
  operations.updatePatient(id, { unsent: { ...unsentOf(id), ...typed } });

/** Puts the note on the timeline. */
export function sendNote(id: string): void {
  const text = unsentOf(id).note?.trim();
  if (!text) return;
  void keepUnsent(id, { note: '' });
  void operations.logEvent({ pid: id, kind: 'note', title: '病情记录', text });
}

/** Adds the to-do. False when the phone won't remind of it as chosen. */
export async function sendTask(id: string): Promise<boolean> {
  const { task = '', reminder } = unsentOf(id);
  if (!task.trim()) return true;
  void keepUnsent(id, { task: '', reminder: '' });
  return operations.addTask(id, task, duePresets().find(preset => preset.key === reminder)?.at);
}
