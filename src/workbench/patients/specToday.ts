import type { SpecValues } from '#/core/specialtyPacks/types';
import { daysSince } from '#/core/time/time';
import { weeksAndDaysIn, weeksText } from '#/core/values/gestation';
import { babyAgeText } from './age';
import type { WardPatient } from './patient';
import { patientMaternity } from './patientSafety';

/** The fields that the app increases day by day: a baby's age (月龄) and the week of pregnancy (孕周). */
export const COUNTED_FIELDS: readonly string[] = ['agem', 'ga'];

const LONGEST_PREGNANCY_WEEKS = 43;

/** Returns today's week of pregnancy. After the birth, or if the week can't be read, it stays as it was typed. */
function weeksToday(patient: WardPatient, now: number): string | undefined {
  const { ga = '' } = patient.spec;
  const typed = weeksAndDaysIn(ga) ?? (/^\s*\d{1,2}\s*$/.test(ga) ? Number(ga) : Number.NaN);
  const weeks = typed + daysSince(patient.vitalsAt.ga, now) / 7;
  return patientMaternity(patient) === 'preg' && weeks < LONGEST_PREGNANCY_WEEKS ? weeksText(weeks) : ga;
}

export function specToday(patient: WardPatient, now = Date.now()): SpecValues {
  const { spec } = patient;
  return {
    ...spec,
    ...(spec.agem && { agem: babyAgeText(patient, now) }),
    ...(spec.ga && { ga: weeksToday(patient, now) }),
  };
}
