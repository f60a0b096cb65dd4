import type { SpecValues } from '#/core/specialtyPacks/types';
import { daysSince } from '#/core/time/time';
import { weeksAndDaysIn, weeksText } from '#/core/values/gestation';
import { babyAgeText } from './age';
import type { WardPatient } from './patient';
import { patientMaternity } from './patientSafety';

/** The fields that count on by themselves, and so have no time on the day on which they were typed. */
export const AGES: readonly string[] = ['agem', 'ga'];

const LONGEST_PREGNANCY_WEEKS = 43;

/** The 孕周 counts on until the birth; as typed where it can't be read. */
function weeksToday(patient: WardPatient, now: number): string | undefined {
  const { ga = '' } = patient.spec;
  const typed = weeksAndDaysIn(ga) ?? (/^\s*\d{1,2}\s*$/.test(ga) ? Number(ga) : Number.NaN);
  const weeks = typed + daysSince(patient.vitalsAt.ga, now) / 7;
  return patientMaternity(patient) === 'preg' && weeks < LONGEST_PREGNANCY_WEEKS ? weeksText(weeks) : ga;
}

/** The specialty's values as they are today: ages go on. */
export function specToday(patient: WardPatient, now = Date.now()): SpecValues {
  const { spec } = patient;
  return {
    ...spec,
    ...(spec.agem && { agem: babyAgeText(patient, now) }),
    ...(spec.ga && { ga: weeksToday(patient, now) }),
  };
}
