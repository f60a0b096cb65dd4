import { isThisShift } from '#/core/time/thisShift';
import { currentPatient, type WorkbenchDoc } from '#/workbench/document/workbenchDoc';

type Calculation = { toolKey?: string; at: number };

/** The keys of the tools with a result saved in this shift; with a current patient, saved for that patient. */
export function calculatedTools(history: readonly Calculation[], wb: WorkbenchDoc, now: number) {
  const patient = currentPatient(wb);
  const saved = patient
    ? wb.events.flatMap(({ pid, kind, ref, at }) => (pid === patient.id && kind === 'calc' ? { toolKey: ref, at } : []))
    : history;
  return new Set(saved.filter(({ at }) => isThisShift(at, now)).map(({ toolKey }) => toolKey));
}
