import type { Person } from '#/bedside/critical/person';
import { safetyContext } from '#/bedside/safety/safetyContext';
import { round } from '#/tools/kit/round';
import type { WardPatient } from '#/workbench/patients/patient';
import { patientParams } from '#/workbench/patients/patientParams';
import { patientPerson, patientSafety } from '#/workbench/patients/patientSafety';
import { isOfLastDay } from '#/workbench/patients/valueTimes';
import type { DoseNumbers } from './patientRows';
import { kidneyCaveat } from './suitability';

/** What a table of doses is read by for this patient. Nothing is said of kidneys that the creatinine doesn't show. */
export function doseNumbers(
  patient: WardPatient,
  person: Person = patientPerson(patient),
  now = Date.now(),
): DoseNumbers {
  const params = patientParams(patient, now);
  const INR = isOfLastDay(patient.vitalsAt.inr, now) && params.inr ? round(Number(params.inr), 1) : undefined;
  if (person.renal === 'dialysis') return { CrCl: 0, eGFR: 0, INR };
  const misleads = kidneyCaveat('crcl', person);
  if (misleads) return { INR, misleads };
  const { crcl, egfr } = safetyContext(patientSafety(patient), params);
  // Rounded down, so that no dose is for better kidneys than the patient's.
  const whole = (estimate?: number) => estimate && Math.floor(estimate);
  return { CrCl: whole(crcl), eGFR: whole(egfr), INR };
}
