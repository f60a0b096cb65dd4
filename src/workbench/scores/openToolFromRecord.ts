import { goRef } from '#/core/navigation/goRef';
import { router } from '#/core/navigation/router';
import { screenRoute } from '#/core/site/sitePaths';
import { operations, workbench } from '#/workbench/document/workbench';
import { byId } from '#/workbench/document/workbenchDoc';
import { saveDrafts } from '#/workbench/patients/drafts';
import { isInCare } from '#/workbench/patients/patient';

/**
 * The patient becomes the current one, so that the tool fills itself and its result returns to this timeline. Who has left
 * the ward takes nobody's place there: the route says whose values these are.
 */
export function openToolFromRecord(key: string, pid: string): void {
  saveDrafts();
  const patient = byId(workbench.document.get().patients, pid);
  if (patient && !isInCare(patient)) {
    router.push(screenRoute('tool', key, { pid }));
  } else {
    void operations.setActive(pid);
    goRef('tool', key);
  }
}
