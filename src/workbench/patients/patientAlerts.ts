import { criticalHits } from '#/bedside/critical/criticalHits';
import type { CriticalHit } from '#/bedside/critical/criticalValues';
import { FORM_FIELDS } from '#/core/specialtyPacks/specialtyPacks';
import { specNumber } from '#/core/specialtyPacks/specialtyValues';
import { remembered } from '#/core/state/remembered';
import { HOUR } from '#/core/time/durations';
import { patientAge } from './age';
import type { WardPatient } from './patient';
import { patientNumbers, patientTimes, patientWithoutParams } from './patientParams';
import { patientPerson } from './patientSafety';
import { isStillAlarming, olderPressureHalf, savedAt, staleTimePrefix } from './valueTimes';

/** Fields that no score asks for, and that have critical limits all the same. */
const ALERTED_FIELDS = ['fhr', 'blood', 'bili', 'fbg', 'ppg'].flatMap(key => FORM_FIELDS.get(key) ?? []);

/** Without a glucose that was measured again since, under whatever name. */
export function alertOnlyValues(patient: WardPatient) {
  const { spec, vitalsAt } = patient;
  const { glu: newest = 0 } = patientTimes(patient);
  const fields = ALERTED_FIELDS.filter(
    field => !('param' in field && field.param === 'glu' && (vitalsAt[field.key] ?? 0) < newest),
  );
  const values = fields.map(field => [field.key, specNumber(field, spec[field.key])]);
  // The first 48 hours don't end at the second midnight.
  return { ...Object.fromEntries(values), ageAtBili: patientAge(patient, vitalsAt.bili, true) };
}

/** What the critical limits are held against. */
export const alertParams = (patient: WardPatient) => ({
  ...patientNumbers(patient),
  ...alertOnlyValues(patient),
  ...patientPerson(patient),
});

const timedHits = remembered((patient: WardPatient) => {
  const times = patientTimes(patient);
  return criticalHits(alertParams(patient)).map(hit => ({ ...hit, at: savedAt(times, hit.key) }));
}, HOUR / 4);

/** Critical values first, then warnings; an older one stands behind its time. */
export const patientAlerts = (patient: WardPatient, now = Date.now()): (CriticalHit & { at: number })[] =>
  timedHits(patient).map(hit => ({ ...hit, text: staleTimePrefix(hit.at, now) + hit.text }));

const isCritical = ({ level }: CriticalHit) => level === 'critical';

/** What calls for somebody now. */
export const criticalAlerts = (patient: WardPatient, now = Date.now()) =>
  patientAlerts(patient, now).filter(hit => isCritical(hit) && isStillAlarming(hit.key, hit.at, now));

/** What the values saved since then raise by themselves: beside a diastolic pressure of now, an earlier systolic one is no news. */
export function criticalAlertsSince(patient: WardPatient, since: number) {
  const older = olderPressureHalf(patient.vitalsAt);
  return criticalAlerts(older ? patientWithoutParams(patient, [older]) : patient).filter(({ at }) => at >= since);
}

/** When the last of the critical values was saved, however long ago; 0 without any. */
export const lastCriticalAt = (patient: WardPatient): number =>
  Math.max(
    0,
    ...timedHits(patient)
      .filter(isCritical)
      .map(({ at }) => at),
  );
