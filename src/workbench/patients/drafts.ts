import { joinNonEmpty } from '#/core/text/joinTexts';
import { operations, storedPatient } from '#/workbench/document/workbench';
import { wrapIfNotEmpty } from '#/workbench/wording';
import { safetyAndOxygenAfterEdits } from './changeForm';
import { newPatient, type WardPatient } from './patient';
import { timesAfterRecordEdit } from './valueTimes';

const CLEARED_TEXT = '已清空';

/** The values typed into a form since it was last saved. */
export type Edits = Readonly<Record<string, string>>;

/** A form for one `field` of the record. The timeline gets `title` and `text`. The doctor sees `done` after saving. */
export type DraftForm = {
  field: 'spec' | 'vitals';
  /** The inputs of the form. Only number inputs have the lower bound `lo`. */
  entries: readonly { key: string; label: string; lo?: number }[];
  title: string;
  text: (typed: WardPatient) => string;
  done: string;
};

/** Describes the edits for the timeline. Leaves out unchanged values, because an earlier timeline entry shows them. */
function editsText({ field, entries, text }: DraftForm, patient: WardPatient, edits: Edits): string {
  const typed = { ...newPatient(patient.id, 0, patient.specId), [field]: edits };
  const cleared = entries.filter(({ key }) => edits[key] === '' && patient[field][key]);
  return joinNonEmpty('，', [text(typed), ...cleared.map(({ label }) => `${label} ${CLEARED_TEXT}`)]);
}

/** Saves the edits in the patient's present record, and logs them in the timeline. False if the patient was removed. */
export function applyEdits(id: string, form: DraftForm, edits: Edits): boolean {
  const { field, title } = form;
  const patient = storedPatient(id);
  if (!patient) return false;
  if (Object.keys(edits).length === 0) return true;
  void operations.updatePatient(id, {
    ...safetyAndOxygenAfterEdits(patient, edits),
    [field]: { ...patient[field], ...edits },
    vitalsAt: timesAfterRecordEdit(patient.vitalsAt, patient[field], edits, Date.now()),
  });
  const text = editsText(form, patient, edits);
  if (text) void operations.logEvent({ pid: id, kind: 'vitals', title, text });
  return true;
}

/** Returns the notice after an automatic save. The doctor should check the values, because one may be half typed. */
export function autosaveNotice(entries: DraftForm['entries'], edits: Edits): string {
  const written = entries.flatMap(({ key, label }) => {
    const value = key.startsWith('flag_') && edits[key] ? '已勾选' : edits[key];
    return value === undefined ? [] : `${label} ${value || CLEARED_TEXT}`;
  });
  return `已自动保存${wrapIfNotEmpty('，请核对：', written.join('，'))}`;
}

/** For each open form, a function that saves its changes. */
export const draftSavers = new Set<() => unknown>();

/** Saves all open forms. Call this before using a record, because the doctor expects the typed values to be in it. */
export function saveDrafts(): void {
  for (const save of draftSavers) save();
}
