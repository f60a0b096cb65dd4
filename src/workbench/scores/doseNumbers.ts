import { safetyContext } from '#/bedside/safety/safetyContext';
import { round } from '#/tools/kit/round';
import type { WardPatient } from '#/workbench/patients/patient';
import { patientParams } from '#/workbench/patients/patientParams';
import { patientPerson, patientSafety } from '#/workbench/patients/patientSafety';
import { isOfLastDay } from '#/workbench/patients/valueTimes';
import type { DoseNumbers } from './patientRows';
import { kidneyCaveat } from './suitability';

/** Returns the numbers that choose a row in a table of doses, without CrCl and eGFR if they would mislead. */
export function doseNumbers(patient: WardPatient, person = patientPerson(patient)): DoseNumbers {
  const params = patientParams(patient);
  const INR = isOfLastDay(patient.vitalsAt.inr, Date.now()) && params.inr ? round(Number(params.inr), 1) : undefined;
  if (person.renal === 'dialysis') return { CrCl: 0, eGFR: 0, INR };
  const clearanceCaveat = kidneyCaveat('crcl', person);
  if (clearanceCaveat) return { INR, clearanceCaveat };
  const { crcl, egfr } = safetyContext(patientSafety(patient), params);
  // Rounds down, because rounding up could choose a dose for better kidneys than the patient's.
  const roundDown = (estimate?: number) => estimate && Math.floor(estimate);
  return { CrCl: roundDown(crcl), eGFR: roundDown(egfr), INR };
}
