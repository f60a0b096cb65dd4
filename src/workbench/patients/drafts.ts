import { retimed } from '#/core/values/times';
import { operations, workbench } from '#/workbench/document/workbench';
import { byId } from '#/workbench/document/workbenchDoc';
import { framed } from '#/workbench/wording';
import type { WardPatient } from './patient';

/** What was typed into a form since it was last saved. */
export type Edits = Readonly<Record<string, string>>;

/** The member of the record that a form edits, and what saving it writes on the timeline, and says. */
export type DraftForm = {
  field: 'spec' | 'vitals';
  /** Its boxes and choices. */
  entries: readonly { key: string; label: string }[];
  title: string;
  text: (saved: WardPatient) => string;
  done: string;
};

/** Lays the edits on the record as it is now, which another screen may have changed; false when it is gone. */
export function applyEdits(id: string, { field, title, text }: DraftForm, edits: Edits): boolean {
  const patient = byId(workbench.document.get().patients, id);
  if (!patient) return false;
  if (Object.keys(edits).length === 0) return true;
  const changes = {
    [field]: { ...patient[field], ...edits },
    vitalsAt: retimed(patient.vitalsAt, edits, Date.now()),
  };
  void operations.updatePatient(id, changes);
  const summary = text({ ...patient, ...changes });
  if (summary) void operations.logEvent({ pid: id, kind: 'vitals', title, text: summary });
  return true;
}

/** What a saving that nobody asked for has written: the doctor may have been called away in the middle of a number. */
export function unaskedText({ entries }: DraftForm, edits: Edits): string {
  const written = entries.flatMap(({ key, label }) => (key in edits ? `${label} ${edits[key] || '已清空'}` : []));
  return `已自动保存${framed('，请核对：', written.join('，'))}`;
}

/** How each form on a screen saves what was changed in it. */
export const openDrafts = new Set<() => unknown>();

/** Before a record is copied, calculated with or asked about: the doctor takes what is in the boxes to be in it. */
export function saveDrafts(): void {
  for (const save of openDrafts) save();
}
