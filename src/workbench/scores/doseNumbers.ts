import { ADULT_AGE } from '#/bedside/critical/person';
import { safetyContext } from '#/bedside/safety/safetyContext';
import type { WardPatient } from '#/workbench/patients/patient';
import { patientParams } from '#/workbench/patients/patientParams';
import { patientPerson, patientSafety } from '#/workbench/patients/patientSafety';
import type { DoseNumbers } from './patientRows';
import { kidneyCaveat } from './suitability';

/** Returns the numbers that choose a row in a table of doses, without CrCl and eGFR if they would mislead. */
export function doseNumbers(patient: WardPatient, person = patientPerson(patient)): DoseNumbers {
  if (person.age !== undefined && person.age < ADULT_AGE) return {};
  if (person.renal === 'dialysis') return { CrCl: 0, eGFR: 0 };
  const clearanceCaveat = kidneyCaveat('crcl', person);
  if (clearanceCaveat) return { clearanceCaveat };
  const { weight = 0, crcl, egfr } = safetyContext(patientSafety(patient), patientParams(patient));
  // Rounds down, because rounding up could choose a dose for better kidneys than the patient's.
  const roundDown = (estimate?: number) => estimate && Math.floor(estimate);
  // The formula for CrCl contains the weight, so obesity makes CrCl too high. Patients of up to 80 kg are excluded: if
  // they are young, their CrCl may be far above a very low eGFR, too.
  const isOverestimated = weight > 80 && egfr && crcl && egfr < 60 && crcl > 1.5 * egfr;
  if (isOverestimated) return { eGFR: roundDown(egfr), clearanceCaveat: 'CrCl 远高于 eGFR，多因肥胖' };
  return { CrCl: roundDown(crcl), eGFR: roundDown(egfr) };
}
