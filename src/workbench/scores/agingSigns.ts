import { HOUR } from '#/core/time/durations';
import type { Edits } from '#/workbench/patients/drafts';
import { isInCare, type WardPatient } from '#/workbench/patients/patient';
import { isOfLastDay } from '#/workbench/patients/valueTimes';
import { VITALS } from '#/workbench/patients/vitals';
import { WARNING_SIGNS } from './measurementTime';
import { isSuitableForPatient } from './suitability';

/** Warns ten hours before the vital signs are too old, so that somebody can measure them in the morning round. */
const WARN_AHEAD_MS = 10 * HOUR;

/** Asks for new vital signs if the old ones are, or soon will be, too old for the warning scores. Otherwise empty. */
export function agingSignsHint(patient: WardPatient, unsavedEdits: Edits, now = Date.now()): string {
  if (!isInCare(patient) || !isSuitableForPatient('news2', patient)) return '';
  const { qsofa: signsOfSmallestScore, news2: signsOfLargestScore } = WARNING_SIGNS;
  const canCalculateAnyScore = signsOfSmallestScore?.every(key => patient.vitals[key]);
  if (!canCalculateAnyScore) return '';
  const recordedSigns = VITALS.filter(({ key }) => signsOfLargestScore?.includes(key) && patient.vitals[key]);
  const agingSigns = recordedSigns.filter(
    ({ key }) => !unsavedEdits[key] && !isOfLastDay(patient.vitalsAt[key], now + WARN_AHEAD_MS),
  );
  if (agingSigns.length === 0) return '';
  const areAllAging = agingSigns.length === recordedSigns.length;
  const names = areAllAging ? '体征' : agingSigns.map(({ label }) => label).join('、');
  return `${names}较久没更新，满一天后不再计分；复测没变也请重填。`;
}
