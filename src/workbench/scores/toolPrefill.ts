import { prefillText } from '#/tools/prefill/fillSlots';
import type { ToolValues } from '#/tools/types';
import type { WardPatient } from '#/workbench/patients/patient';
import { derivedInputs } from './derivedInputs';
import { doseNumbers } from './doseNumbers';
import { createPatientFiller, fillableSlots } from './patientFiller';
import { isSuitableForPatient } from './suitability';

/**
 * Returns the patient's values for a calculator as JSON, or an empty text. Leaves out a "no" that the app only assumes,
 * so that the doctor answers the question. Does not load the calculator itself.
 */
export function toolPrefill(toolKey: string, patient: WardPatient | null | undefined): string {
  if (!patient || !isSuitableForPatient(toolKey, patient)) return '';
  const derived = derivedInputs(toolKey, patient);
  if (derived) {
    const { v: answers, keysWhoseNoMayBeWrong = [] } = derived;
    const isSure = ([key, answer]: [string, string]) => answer !== '0' || !keysWhoseNoMayBeWrong.includes(key);
    return prefillText(Object.fromEntries(Object.entries(answers).filter(isSure)));
  }
  // Adds the eGFR, because some treatment plans need it to show that a low eGFR forbids a drug.
  const egfr = doseNumbers(patient).eGFR || undefined;
  return prefillText(createPatientFiller(patient, { egfr })(fillableSlots(toolKey)));
}

/** True if the doctor has typed another age or sex than the patient's into a calculator. */
export function formDescribesOtherPerson(toolKey: string, typed: ToolValues, patient: WardPatient): boolean {
  const slots = fillableSlots(toolKey).filter(({ param }) => param === 'age' || param === 'sex');
  return Object.entries(createPatientFiller(patient)(slots)).some(([key, own]) => typed[key] && typed[key] !== own);
}
