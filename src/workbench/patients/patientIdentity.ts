import { safetyFilled } from '#/bedside/safety/safetyRecord';
import { clamp } from '#/core/values/numbers';
import type { WorkbenchDoc } from '#/workbench/document/workbenchDoc';
import { type AgeSource, patientAge } from './age';
import type { WardPatient } from './patient';

/** The age and sex of a patient. The age is kept with the time of typing, because a baby's age grows. */
export type PatientIdentity = { recordWithAge: AgeSource; sex: WardPatient['sex'] };

function hasValuesOrEvents({ id, safety, vitals, spec, o2 }: WardPatient, { tasks, events }: WorkbenchDoc): boolean {
  const hasValue = Object.values({ ...vitals, ...spec }).some(Boolean);
  return safetyFilled(safety) || hasValue || o2 !== '' || [...tasks, ...events].some(({ pid }) => pid === id);
}

export function identityWhenValuesWereTyped(
  lastIdentity: PatientIdentity,
  patient: WardPatient,
  doc: WorkbenchDoc,
  isDoctorStillTyping: boolean,
): PatientIdentity {
  const isRecordEmpty = !hasValuesOrEvents(patient, doc);
  if (isRecordEmpty) return { recordWithAge: patient, sex: patient.sex };
  // Waits until the age is complete, because an age of "8" may still become 82.
  if (isDoctorStillTyping) return lastIdentity;
  const wasAgeMissing = patientAge(lastIdentity.recordWithAge) === undefined;
  return {
    recordWithAge: wasAgeMissing ? patient : lastIdentity.recordWithAge,
    sex: lastIdentity.sex || patient.sex,
  };
}

/** Returns the difference of two ages in years. A typed age may be rounded down: "1" may mean 22 months. */
function yearsApart(one: number, other: number): number {
  const exactYears = Math.abs(one - other);
  const fullYears = Math.abs(Math.floor(one) - Math.floor(other));
  return [one, other].some(Number.isInteger) ? Math.min(exactYears, fullYears) : exactYears;
}

/** An age that changes by half must be another patient's. From 4 years on, a change of 2 years is enough. */
const MIN_YEARS_APART = 0.1; // Smaller changes are ignored, because the ages of newborns are often corrected.
const MAX_YEARS_APART = 2;

/** True if the doctor has changed the age or sex so much that the older values must be another patient's. */
export function isDifferentPatient(identity: PatientIdentity, patient: WardPatient): boolean {
  const { sex } = patient;
  const hasOtherSex = identity.sex !== '' && sex !== '' && sex !== identity.sex;
  const [ageOfValues, ageNow] = [patientAge(identity.recordWithAge), patientAge(patient)];
  if (hasOtherSex || ageOfValues === undefined || ageNow === undefined) return hasOtherSex;
  const smallestSuspiciousChange = clamp(ageOfValues / 2, MIN_YEARS_APART, MAX_YEARS_APART);
  return yearsApart(ageOfValues, ageNow) >= smallestSuspiciousChange;
}
