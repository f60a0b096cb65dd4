import { decimal } from '#/bedside/numbers/decimal';
import { safetyFilled } from '#/bedside/safety/safetyRecord';
import type { WorkbenchDoc } from '#/workbench/document/workbenchDoc';
import type { WardPatient } from './patient';

/** By which a record tells one patient from the next. */
export type Who = Pick<WardPatient, 'age' | 'sex'>;

/** Whether a record tells more than who the patient is. */
function holdsMore({ id, safety, vitals, spec, o2 }: WardPatient, { tasks, events }: WorkbenchDoc): boolean {
  const hasValue = Object.values({ ...vitals, ...spec }).some(Boolean);
  return safetyFilled(safety) || hasValue || o2 !== '' || [...tasks, ...events].some(({ pid }) => pid === id);
}

/** Whose the values in a record are, by the age and sex that it had when they came. */
export function ownerOf(before: Who, patient: WardPatient, doc: WorkbenchDoc, editing: boolean): Who {
  const { age, sex } = patient;
  if (!holdsMore(patient, doc)) return { age, sex };
  // An age that follows the values is known once it is typed to its end: "8" may become 82.
  return editing ? before : { age: before.age || age, sex: before.sex || sex };
}

const YEARS_APART = 2;

/** Whether a record that says this now was typed over for somebody else. */
export function isSomebodyElse(owner: Who, { age, sex }: Who): boolean {
  const before = decimal(owner.age);
  const apart = Math.abs(decimal(age) - before);
  const otherSex = owner.sex !== '' && sex !== '' && sex !== owner.sex;
  return otherSex || (apart > 0 && apart >= Math.min(YEARS_APART, before / 2));
}
