import { HOUR } from '#/core/time/durations';
import { isInCare, type WardPatient } from '#/workbench/patients/patient';
import { isOfLastDay } from '#/workbench/patients/valueTimes';
import { VITALS } from '#/workbench/patients/vitals';
import { WARNING_SIGNS } from './measurementTime';
import { isSuitableForPatient } from './suitability';

/** The morning's round hears of the signs that the evening's handoff would lack. */
const AHEAD_MS = 10 * HOUR;

/**
 * What is said of the signs without which the warning scores are gone, or will be before the next round. Those that were
 * `retyped` are about to be saved, and one that was never measured can't be outdated.
 */
export function agingSignsHint(
  patient: WardPatient,
  retyped: Readonly<Record<string, string>>,
  now = Date.now(),
): string {
  if (!isInCare(patient) || !isSuitableForPatient('news2', patient)) return '';
  // Without these there never was a warning score, and there is none to be lost.
  if (!WARNING_SIGNS.qsofa?.every(key => patient.vitals[key])) return '';
  const signs = VITALS.filter(({ key }) => WARNING_SIGNS.news2?.includes(key) && patient.vitals[key]);
  const aging = signs.filter(({ key }) => !retyped[key] && !isOfLastDay(patient.vitalsAt[key], now + AHEAD_MS));
  if (aging.length === 0) return '';
  const names = aging.length === signs.length ? '体征' : aging.map(({ label }) => label).join('、');
  return `${names}未更新，满一天不计分；复测没变也请重填。`;
}
