import { withCriticalValues } from '#/bedside/critical/withCriticalValues';
import { liveResult } from '#/tools/form/calculation';
import { type FormState, typedValues } from '#/tools/form/formState';
import { withCautions } from '#/tools/kit/result';
import type { CalcSuccess, ClinicalTool } from '#/tools/types';
import type { WardPatient } from '#/workbench/patients/patient';
import { patientPerson } from '#/workbench/patients/patientSafety';
import { formMeasurementTime, staleTimeText } from './measurementTime';
import { patientResult } from './patientResult';
import type { AskedPerson } from './prefillFor';
import { kidneyCaveat } from './suitability';
import { formDescribesOtherPerson } from './toolPrefill';

type ResultInForm = {
  /** Null while the form is empty or has an error. */
  result: CalcSuccess | null;
  /** What the doctor has to correct in the form. */
  error: string | undefined;
  /** The patient, if the result is the patient's own. Null if the values may be another person's. */
  subject: WardPatient | null;
  /** True if the doctor has typed another age or sex than the patient's. */
  isOtherPerson: boolean;
  /** Why the tool's kidney formula misleads for this person. Empty if the formula is right. */
  caveat: string;
  /** When the patient's values were measured, if that is a while ago. Otherwise empty. */
  time: string;
};

/**
 * Calculates a form and decides whose result it is. Only the patient's own result warns of the patient's allergies, and
 * only this result may be saved in the patient's timeline.
 */
export function resultInForm(
  tool: ClinicalTool,
  form: FormState,
  patient: WardPatient | null,
  kidneysInLink: AskedPerson,
): ResultInForm {
  const { values } = form;
  const computed = liveResult(tool, values);
  const found = computed?.error === undefined ? computed : null;

  // The doctor looks up a drug in a reference table. A drug doesn't say that the values are another person's.
  const isReferenceTable = found?.lines.some(({ general }) => general);
  const mayBeOtherPerson = form.emptied && !isReferenceTable;
  const isOtherPerson = patient !== null && formDescribesOtherPerson(tool.key, typedValues(form), patient);
  const subject = mayBeOtherPerson || isOtherPerson ? null : patient;

  const person = { ...(subject && patientPerson(subject)), ...(!mayBeOtherPerson && kidneysInLink) };
  const caveat = kidneyCaveat(tool.key, person);
  const measured = patient && formMeasurementTime(tool.key, patient, form);
  const about = {
    error: computed?.error,
    subject,
    isOtherPerson,
    caveat,
    time: measured ? staleTimeText(measured) : '',
  };
  if (!found) return { ...about, result: null };

  const result =
    subject && measured
      ? patientResult(tool, values, found, subject, person, measured)
      : withCriticalValues(tool, values, found);
  return { ...about, result: withCautions(result, { when: caveat !== '', text: caveat }) };
}
