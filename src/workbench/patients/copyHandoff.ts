import { copyText } from '#/core/controls';
import { appStore } from '#/core/store/appStore';
import { loadRegistry } from '#/tools/catalogue/loadRegistry';
import { workbench } from '#/workbench/document/workbench';
import { byId } from '#/workbench/document/workbenchDoc';
import { saveDrafts } from './drafts';
import { progressNote, sbarText, wardHandoff } from './handoff';
import { patientLabel } from './patient';

/** The document, once its patients can be scored; a handoff without scores is still better than none. */
async function scorable() {
  saveDrafts();
  await loadRegistry().catch(() => {});
  return workbench.document.get();
}

export const copyWardHandoff = async () => copyText(wardHandoff(await scorable()));

export async function copySbar(id: string) {
  const { patients, events, tasks } = await scorable();
  const patient = byId(patients, id);
  if (patient) await copyText(sbarText(patient, events, tasks), 'SBAR 交班已复制');
}

/** The draft is kept among the calculation records too. */
export async function copyProgressNote(id: string) {
  const { patients, events, tasks } = await scorable();
  const patient = byId(patients, id);
  if (!patient) return;
  const emr = progressNote(patient, events, tasks);
  if (!(await copyText(emr, '病程草稿已复制，请核对后粘贴'))) return;
  const summary = `${patientLabel(patient)} ${patient.dx.slice(0, 30)}`;
  await appStore.operations.addHistory({ toolKey: 'workbench', toolName: '病程记录草稿', summary, emr });
}
