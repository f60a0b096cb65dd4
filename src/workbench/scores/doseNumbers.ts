import { overestimates, safetyContext } from '#/bedside/safety/safetyContext';
import { DAY } from '#/core/time/durations';
import type { DoseNumbers } from '#/tools/screen/ownRows';
import type { WardPatient } from '#/workbench/patients/patient';
import { patientParams } from '#/workbench/patients/patientParams';
import { patientSafety } from '#/workbench/patients/patientSafety';

/** What a table of doses is read by for this patient. Nothing is said of kidneys that the creatinine doesn't show. */
export function doseNumbers(patient: WardPatient, rising = false, now = Date.now()): DoseNumbers {
  const params = patientParams(patient, now);
  const context = safetyContext(patientSafety(patient), params);
  const { egfr, crcl } = rising || overestimates(context) ? {} : context;
  // Rounded down, so that no dose is for better kidneys than the patient's.
  const whole = (estimate?: number) => (context.renal === 'dialysis' ? 0 : estimate && Math.floor(estimate));
  const isOfToday = (patient.vitalsAt.inr ?? now) >= now - DAY;
  return { CrCl: whole(crcl), eGFR: whole(egfr), INR: isOfToday ? Number(params.inr) || undefined : undefined };
}
