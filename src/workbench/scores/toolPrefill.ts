import { prefillText } from '#/tools/prefill/fillSlots';
import type { ToolValues } from '#/tools/types';
import type { WardPatient } from '#/workbench/patients/patient';
import { derivedInputs } from './derivedInputs';
import { doseNumbers } from './doseNumbers';
import { createPatientFiller, fillableSlots } from './patientFiller';
import { isSuitableForPatient } from './suitability';

/** The values with which a tool opens for a patient, as JSON; empty when there are none. Loads no calculator. */
export function toolPrefill(toolKey: string, patient: WardPatient | null | undefined): string {
  if (!patient || !isSuitableForPatient(toolKey, patient)) return '';
  const derived = derivedInputs(toolKey, patient);
  if (derived) return prefillText(derived.v);
  // A plan that bans a drug by the eGFR would else be told without its ban.
  const egfr = doseNumbers(patient).eGFR || undefined;
  return prefillText(createPatientFiller(patient, { egfr })(fillableSlots(toolKey)));
}

/** Whether what was typed into a tool's form gives another age or sex than the patient's. */
export function formDescribesOtherPerson(toolKey: string, typed: ToolValues, patient: WardPatient): boolean {
  const slots = fillableSlots(toolKey).filter(({ param }) => param === 'age' || param === 'sex');
  return Object.entries(createPatientFiller(patient)(slots)).some(([key, own]) => typed[key] && typed[key] !== own);
}
