import { operations, workbench } from '#/workbench/document/workbench';
import { byId } from '#/workbench/document/workbenchDoc';
import type { WardPatient } from './patient';

/** What was typed into a form since it was last saved. */
export type Edits = Readonly<Record<string, string>>;

/** The member of the record that a form edits, and what saving it writes on the timeline, and says. */
export type DraftForm = {
  field: 'spec' | 'vitals';
  title: string;
  text: (saved: WardPatient) => string;
  done: string;
};

/** Lays the edits on the record as it is now, which another screen may have changed; false when it is gone. */
export function applyEdits(id: string, { field, title, text }: DraftForm, edits: Edits): boolean {
  const patient = byId(workbench.document.get().patients, id);
  if (!patient) return false;
  const keys = Object.keys(edits);
  if (keys.length === 0) return true;
  const times = Object.fromEntries(keys.map(key => [key, edits[key] ? Date.now() : undefined]));
  const changes = {
    [field]: { ...patient[field], ...edits },
    ...(field === 'vitals' && { vitalsAt: { ...patient.vitalsAt, ...times } }),
  };
  void operations.updatePatient(id, changes);
  const summary = text({ ...patient, ...changes });
  if (summary) void operations.logEvent({ pid: id, kind: 'vitals', title, text: summary });
  return true;
}

/** How each form on a screen saves what was changed in it. */
export const openDrafts = new Set<() => void>();

/** Before a record is copied, calculated with or asked about: the doctor takes what is in the boxes to be in it. */
export function saveDrafts(): void {
  for (const save of openDrafts) save();
}
