import { HOUR } from '#/core/time/durations';
import { isInCare, type WardPatient } from '#/workbench/patients/patient';
import { isOfLastDay } from '#/workbench/patients/valueTimes';
import { VITALS } from '#/workbench/patients/vitals';
import { WARNING_SIGNS } from './measurementTime';
import { isSuitableForPatient } from './suitability';

/** Warns ten hours before the signs are too old, so that somebody can measure them in the morning round. */
const WARN_AHEAD_MS = 10 * HOUR;

/** Asks for new vital signs if the old ones are, or soon will be, too old for the warning scores. Otherwise empty. */
export function agingSignsHint(
  patient: WardPatient,
  retyped: Readonly<Record<string, string>>,
  now = Date.now(),
): string {
  if (!isInCare(patient) || !isSuitableForPatient('news2', patient)) return '';
  // qSOFA needs the fewest signs. If these are missing, no warning score can be calculated.
  const hasWarningScore = WARNING_SIGNS.qsofa?.every(key => patient.vitals[key]);
  if (!hasWarningScore) return '';
  const signs = VITALS.filter(({ key }) => WARNING_SIGNS.news2?.includes(key) && patient.vitals[key]);
  const outdated = signs.filter(({ key }) => !retyped[key] && !isOfLastDay(patient.vitalsAt[key], now + WARN_AHEAD_MS));
  if (outdated.length === 0) return '';
  const names = outdated.length === signs.length ? '体征' : outdated.map(({ label }) => label).join('、');
  return `${names}较久没更新，满一天后不再计分；复测没变也请重填。`;
}
