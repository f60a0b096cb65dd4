import { isThisShift } from '#/core/time/thisShift';
import { currentPatient, type WorkbenchDoc } from '#/workbench/document/workbenchDoc';

type SavedResult = { toolKey?: string; at: number };

/** Returns the calculators with a result saved in this shift. If there is a current patient, only for this patient. */
export function calculatedTools(history: readonly SavedResult[], wb: WorkbenchDoc, now: number) {
  const patient = currentPatient(wb);
  const saved = patient
    ? wb.events.flatMap(({ pid, kind, ref, at }) => (pid === patient.id && kind === 'calc' ? { toolKey: ref, at } : []))
    : history;
  return new Set(saved.filter(({ at }) => isThisShift(at, now)).map(({ toolKey }) => toolKey));
}
