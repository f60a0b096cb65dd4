import { copyText } from '#/core/controls';
import { appStore } from '#/core/store/appStore';
import { loadRegistry } from '#/tools/catalogue/loadRegistry';
import { workbench } from '#/workbench/document/workbench';
import { byId } from '#/workbench/document/workbenchDoc';
import { addDraftedNote, addDraftedTaskAndScheduleReminder } from './draftedEntries';
import { saveDrafts } from './drafts';
import { progressNote, sbarText, wardHandoff } from './handoff';
import { isInCare } from './patient';
import { patientLabel } from './patientLabel';

const loadCalculatorsForScores = () => loadRegistry().catch(() => {});

/** Saves what the doctor has typed for these patients, and returns the stored data of all patients. */
async function saveTypedAndGetDocument(ids: readonly string[]) {
  saveDrafts();
  for (const id of ids) {
    addDraftedNote(id);
    void addDraftedTaskAndScheduleReminder(id);
  }
  await loadCalculatorsForScores();
  return workbench.document.get();
}

export async function copyWardHandoff() {
  const patientsInCare = workbench.document.get().patients.filter(isInCare);
  await copyText(wardHandoff(await saveTypedAndGetDocument(patientsInCare.map(patient => patient.id))));
}

export async function copySbar(id: string) {
  const { patients, events, tasks } = await saveTypedAndGetDocument([id]);
  const patient = byId(patients, id);
  if (patient) await copyText(sbarText(patient, events, tasks), 'SBAR 交班已复制');
}

/** Copies a draft of the progress note to the clipboard, and saves it in the history of calculations and notes. */
export async function copyProgressNote(id: string) {
  const { patients, events, tasks } = await saveTypedAndGetDocument([id]);
  const patient = byId(patients, id);
  if (!patient) return;
  const emr = progressNote(patient, events, tasks);
  if (!(await copyText(emr, '病程草稿已复制，请核对后粘贴'))) return;
  const summary = `${patientLabel(patient)} ${patient.dx.slice(0, 30)}`;
  await appStore.operations.addHistory({ toolKey: 'workbench', toolName: '病程记录草稿', summary, emr });
}
