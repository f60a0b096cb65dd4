import { router } from '#/core/navigation/router';
import { screenRoute } from '#/core/site/sitePaths';
import { operations, storedPatient } from '#/workbench/document/workbench';
import { saveDrafts } from '#/workbench/patients/drafts';
import { isInCare } from '#/workbench/patients/patient';

/** Opens a calculator with the patient's values. Results are saved for the same patient, even after a discharge. */
export function openToolFromRecord(key: string, pid: string): void {
  saveDrafts();
  const patient = storedPatient(pid);
  const isDischarged = patient !== null && !isInCare(patient);
  if (!isDischarged) void operations.setActive(pid);
  // A discharged patient can't be the current one, so the route contains the patient's id.
  router.push(screenRoute('tool', key, isDischarged ? { pid } : {}));
}
