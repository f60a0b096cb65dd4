import { joinNonEmpty } from '#/core/text/joinTexts';
import { operations, workbench } from '#/workbench/document/workbench';
import { byId } from '#/workbench/document/workbenchDoc';
import { wrapIfNotEmpty } from '#/workbench/wording';
import { statesAfterAnswers } from './changeForm';
import { newPatient, type WardPatient } from './patient';
import { timesAfterRecordEdit } from './valueTimes';

const CLEARED = '已清空';

/** What was typed into a form since it was last saved. */
export type Edits = Readonly<Record<string, string>>;

/** The member of the record that a form edits, and what saving it writes on the timeline, and says. */
export type DraftForm = {
  field: 'spec' | 'vitals';
  /** Its boxes and choices; those for a number have its bounds. */
  entries: readonly { key: string; label: string; lo?: number }[];
  title: string;
  text: (typed: WardPatient) => string;
  done: string;
};

/** What the edits say, as if nothing else were known of the patient: what was typed before has its own entry. */
function editsText({ field, entries, text }: DraftForm, patient: WardPatient, edits: Edits): string {
  const typed = { ...newPatient(patient.id, 0, patient.specId), [field]: edits };
  const cleared = entries.filter(({ key }) => edits[key] === '' && patient[field][key]);
  return joinNonEmpty('，', [text(typed), ...cleared.map(({ label }) => `${label} ${CLEARED}`)]);
}

/** Lays the edits on the record as it is now, which another screen may have changed; false when it is gone. */
export function applyEdits(id: string, form: DraftForm, edits: Edits): boolean {
  const { field, title } = form;
  const patient = byId(workbench.document.get().patients, id);
  if (!patient) return false;
  if (Object.keys(edits).length === 0) return true;
  void operations.updatePatient(id, {
    ...statesAfterAnswers(patient, edits),
    [field]: { ...patient[field], ...edits },
    vitalsAt: timesAfterRecordEdit(patient.vitalsAt, patient[field], edits, Date.now()),
  });
  const text = editsText(form, patient, edits);
  if (text) void operations.logEvent({ pid: id, kind: 'vitals', title, text });
  return true;
}

/** What a saving that nobody asked for has written: the doctor may have been called away in the middle of a number. */
export function autosaveNotice(entries: DraftForm['entries'], edits: Edits): string {
  const written = entries.flatMap(({ key, label }) => {
    const value = key.startsWith('flag_') && edits[key] ? '已勾选' : edits[key];
    return value === undefined ? [] : `${label} ${value || CLEARED}`;
  });
  return `已自动保存${wrapIfNotEmpty('，请核对：', written.join('，'))}`;
}

/** How each form on a screen saves what was changed in it. */
export const draftSavers = new Set<() => unknown>();

/** Before a record is copied, calculated with or asked about: the doctor takes what is in the boxes to be in it. */
export function saveDrafts(): void {
  for (const save of draftSavers) save();
}
