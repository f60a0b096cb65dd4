import { router } from 'expo-router';
import { operations, workbench } from '#/workbench/document/workbench';
import { byId } from '#/workbench/document/workbenchDoc';
import { saveDrafts } from '#/workbench/patients/drafts';
import type { WardPatient } from '#/workbench/patients/patient';
import { toolPrefill } from './toolPrefill';

/** Opens a tool with what the patient has for it. */
export function openToolFor(key: string, patient: WardPatient | null): void {
  const v = toolPrefill(key, patient);
  router.push({ pathname: '/tool/[key]', params: v ? { key, v } : { key } });
}

/** From a patient's own record: the patient becomes the current one, so that the result returns to this timeline. */
export function openToolFromRecord(key: string, patientId: string): void {
  saveDrafts();
  void operations.setActive(patientId);
  openToolFor(key, byId(workbench.document.get().patients, patientId));
}
