import { goRef } from '#/core/navigation/goRef';
import { operations } from '#/workbench/document/workbench';
import { saveDrafts } from '#/workbench/patients/drafts';

/** The patient becomes the current one, so that the tool fills itself and its result returns to this timeline. */
export function openToolFromRecord(key: string, patientId: string): void {
  saveDrafts();
  void operations.setActive(patientId);
  goRef('tool', key);
}
