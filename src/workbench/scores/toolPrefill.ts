import { prefillText } from '#/tools/prefill/fillSlots';
import type { ToolValues } from '#/tools/types';
import type { WardPatient } from '#/workbench/patients/patient';
import { derivedInputs } from './derivedInputs';
import { fillableSlots, patientFiller } from './patientFiller';
import { suitsPatient } from './suitability';

/** The values with which a tool opens for a patient, as JSON; empty when there are none. Loads no calculator. */
export function toolPrefill(toolKey: string, patient: WardPatient | null | undefined): string {
  if (!patient || !suitsPatient(toolKey, patient)) return '';
  return prefillText(derivedInputs(toolKey, patient)?.v ?? patientFiller(patient)(fillableSlots(toolKey)));
}

/** Whether what was typed into a tool's form gives another age or sex than the patient's. */
export function describesAnother(toolKey: string, typed: ToolValues, patient: WardPatient): boolean {
  const slots = fillableSlots(toolKey).filter(({ param }) => param === 'age' || param === 'sex');
  return Object.entries(patientFiller(patient)(slots)).some(([key, own]) => typed[key] && typed[key] !== own);
}
