import { PATIENT_FORMS } from '#/generated/catalogueSummaries';
import { prefillText } from '#/tools/prefill/fillSlots';
import type { WardPatient } from '#/workbench/patients/patient';
import { derivedInputs } from './derivedInputs';
import { patientFiller } from './patientFiller';
import { suitsPatient } from './suitability';

/** The values with which a tool opens for a patient, as JSON; empty when there are none. Loads no calculator. */
export function toolPrefill(toolKey: string, patient: WardPatient | null | undefined): string {
  if (!patient || !suitsPatient(toolKey, patient)) return '';
  const slots = PATIENT_FORMS.find(form => form.key === toolKey)?.slots ?? [];
  return prefillText(derivedInputs(toolKey, patient)?.v ?? patientFiller(patient)(slots));
}
