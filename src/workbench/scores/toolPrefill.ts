import { prefillText } from '#/tools/prefill/fillSlots';
import type { ToolValues } from '#/tools/types';
import type { WardPatient } from '#/workbench/patients/patient';
import { derivedInputs } from './derivedInputs';
import { doseNumbers } from './doseNumbers';
import { fillableSlots, patientFiller } from './patientFiller';
import { suitsPatient } from './suitability';

/** The values with which a tool opens for a patient, as JSON; empty when there are none. Loads no calculator. */
export function toolPrefill(toolKey: string, patient: WardPatient | null | undefined): string {
  if (!patient || !suitsPatient(toolKey, patient)) return '';
  const derived = derivedInputs(toolKey, patient);
  if (derived) return prefillText(derived.v);
  // A plan that bans a drug by the eGFR would else be told without its ban.
  const egfr = doseNumbers(patient).eGFR || undefined;
  return prefillText(patientFiller(patient, { egfr })(fillableSlots(toolKey)));
}

/** Whether what was typed into a tool's form gives another age or sex than the patient's. */
export function describesAnother(toolKey: string, typed: ToolValues, patient: WardPatient): boolean {
  const slots = fillableSlots(toolKey).filter(({ param }) => param === 'age' || param === 'sex');
  return Object.entries(patientFiller(patient)(slots)).some(([key, own]) => typed[key] && typed[key] !== own);
}
