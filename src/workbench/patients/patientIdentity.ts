import { safetyFilled } from '#/bedside/safety/safetyRecord';
import { clamp } from '#/core/values/numbers';
import type { WorkbenchDoc } from '#/workbench/document/workbenchDoc';
import { type AgeSource, patientAge } from './age';
import type { WardPatient } from './patient';

/** By which a record tells one patient from the next. A baby's age grows, so it is kept as it was typed. */
export type PatientIdentity = { aged: AgeSource; sex: WardPatient['sex'] };

/** Whether a record tells more than who the patient is. */
function holdsMore({ id, safety, vitals, spec, o2 }: WardPatient, { tasks, events }: WorkbenchDoc): boolean {
  const hasValue = Object.values({ ...vitals, ...spec }).some(Boolean);
  return safetyFilled(safety) || hasValue || o2 !== '' || [...tasks, ...events].some(({ pid }) => pid === id);
}

/** Whose the values in a record are, by the age and sex that it had when they came. */
export function identityOfValues(
  before: PatientIdentity,
  patient: WardPatient,
  doc: WorkbenchDoc,
  editing: boolean,
): PatientIdentity {
  const { sex } = patient;
  if (!holdsMore(patient, doc)) return { aged: patient, sex };
  // An age that follows the values is known once it is typed to its end: "8" may become 82.
  if (editing) return before;
  return { aged: patientAge(before.aged) === undefined ? patient : before.aged, sex: before.sex || sex };
}

/** A child of 1 is so until the second birthday, and none other than one of 22 months. */
function yearsApart(one: number, other: number): number {
  const exact = Math.abs(one - other);
  const whole = Math.abs(Math.floor(one) - Math.floor(other));
  return [one, other].some(Number.isInteger) ? Math.min(exact, whole) : exact;
}

/** A newborn's days are often corrected. */
const LEAST_APART = 0.1;
const MOST_APART = 2;

/** Whether a record that says this now was typed over for somebody else. */
export function isDifferentPatient(owner: PatientIdentity, patient: WardPatient): boolean {
  const { sex } = patient;
  const [before = Number.NaN, age = Number.NaN] = [owner.aged, patient].map(aged => patientAge(aged));
  const otherSex = owner.sex !== '' && sex !== '' && sex !== owner.sex;
  return otherSex || yearsApart(before, age) >= clamp(before / 2, LEAST_APART, MOST_APART);
}
