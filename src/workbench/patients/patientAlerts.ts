import { criticalHits } from '#/bedside/critical/criticalHits';
import type { CriticalHit } from '#/bedside/critical/criticalValues';
import { PLAUSIBLE, valueWithin } from '#/bedside/numbers/decimal';
import { FORM_FIELDS } from '#/core/specialtyPacks/specialtyPacks';
import { specNumber } from '#/core/specialtyPacks/specialtyValues';
import { memoizeByObject } from '#/core/state/memoize';
import { HOUR } from '#/core/time/durations';
import { patientAge } from './age';
import type { WardPatient } from './patient';
import { patientNumbers, patientTimes, patientWithoutParams } from './patientParams';
import { patientPerson } from './patientSafety';
import { isStillAlarming, olderPressureHalf, savedAt, staleTimePrefix } from './valueTimes';

const FASTING_AND_POSTPRANDIAL_GLUCOSE = ['fbg', 'ppg'];
/** Fields that only alerts use, because no score asks for them: fetal heart rate, blood loss, bilirubin and glucose. */
const ALERT_ONLY_FIELDS = ['fhr', 'blood', 'bili', ...FASTING_AND_POSTPRANDIAL_GLUCOSE].flatMap(
  key => FORM_FIELDS.get(key) ?? [],
);

/** Returns the values that only alerts use. A fasting or postprandial glucose is left out if a newer glucose exists. */
export function alertOnlyValues(patient: WardPatient) {
  const { spec, vitals, vitalsAt } = patient;
  const { glu: newestGlucoseAt = 0 } = patientTimes(patient);
  const hasNewerGlucose = (key: string) =>
    FASTING_AND_POSTPRANDIAL_GLUCOSE.includes(key) && (vitalsAt[key] ?? 0) < newestGlucoseAt;
  const fields = ALERT_ONLY_FIELDS.filter(({ key }) => !hasNewerGlucose(key));
  const values = fields.map(field => [field.key, specNumber(field, spec[field.key])]);
  // In the first 48 hours of life, the limits for bilirubin change by the hour, so the age must be exact to the hour.
  const ageWhenBilirubinWasMeasured = patientAge(patient, vitalsAt.bili, 'exact to the hour');
  return {
    ...Object.fromEntries(values),
    ageAtBili: ageWhenBilirubinWasMeasured,
    // Also a diastolic pressure above the systolic one. The doctor may have swapped the two, and in pregnancy, such a
    // high pressure may be an emergency.
    dbp: valueWithin(vitals.dbp, PLAUSIBLE.dbp),
  };
}

export const alertParams = (patient: WardPatient) => ({
  ...patientNumbers(patient),
  ...alertOnlyValues(patient),
  ...patientPerson(patient),
});

const timedHits = memoizeByObject((patient: WardPatient) => {
  const times = patientTimes(patient);
  return criticalHits(alertParams(patient)).map(hit => ({ ...hit, at: savedAt(times, hit.key) }));
}, HOUR / 4);

/** Returns the patient's alerts, critical ones first. An old value begins with its time: "[08:00] K⁺ 6.9 mmol/L". */
export const patientAlerts = (patient: WardPatient, now = Date.now()): (CriticalHit & { at: number })[] =>
  timedHits(patient).map(hit => ({ ...hit, text: staleTimePrefix(hit.at, now) + hit.text }));

const isCritical = ({ level }: CriticalHit) => level === 'critical';

export const criticalAlerts = (patient: WardPatient, now = Date.now()) =>
  patientAlerts(patient, now).filter(hit => isCritical(hit) && isStillAlarming(hit.key, hit.at, now));

/** Returns new critical alerts. A new diastolic pressure doesn't repeat the alert for an old systolic pressure. */
export function criticalAlertsSince(patient: WardPatient, since: number) {
  const olderHalf = olderPressureHalf(patient.vitalsAt);
  const withNewerHalf = olderHalf ? patientWithoutParams(patient, [olderHalf]) : patient;
  return criticalAlerts(withNewerHalf).filter(({ at }) => at >= since);
}

/** Returns the time of the newest critical value that wasn't measured again. 0 if there is none. */
export function unrepeatedCriticalValueAt(patient: WardPatient): number {
  const hits = timedHits(patient).filter(isCritical);
  return Math.max(0, ...hits.map(({ at }) => at));
}
