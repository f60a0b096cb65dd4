import { mayBeAWord, nameInAlias } from '#/core/text/knownName';
import { inFigures } from '#/workbench/patients/age';
import { inCare, type WardPatient } from '#/workbench/patients/patient';

const BED = /加?\d+(?=\s*号?床(?![旁位边头]))/g;

/** 12 of "12床", and 加3 of "加3床", which isn't 3床. */
export const bedsIn = (text: string): string[] => inFigures(text).match(BED) ?? [];

/** 产4 of a bed that is called so. */
const LABEL = /[A-Za-z\u4e00-\u9fa5]*\d+/;

/** Whether a question speaks of a patient, by bed or name. */
export function isCalled({ alias }: WardPatient, question: string): boolean {
  const name = nameInAlias(alias);
  if (name && !mayBeAWord(name) && question.includes(name)) return true;
  const label = bedsIn(alias)[0] ?? LABEL.exec(alias)?.[0];
  if (!label) return false;
  return /^加?\d+$/.test(label)
    ? bedsIn(question).includes(label)
    : new RegExp(`(?<!\\d)${label}(?!\\d)`).test(question);
}

/** Whether a question is about patients of the ward, none of whom is the one that is ticked. */
export function callsNeighbour(
  question: string,
  ticked: WardPatient | null,
  patients: readonly WardPatient[],
): boolean {
  const called = patients.filter(patient => inCare(patient) && isCalled(patient, question));
  return called.length > 0 && !called.some(({ id }) => id === ticked?.id);
}

/** Whether a question names other beds than the patient's, be they on the ward or not. */
export function callsOtherBed(question: string, { alias }: WardPatient): boolean {
  const beds = bedsIn(question);
  return beds.length > 0 && !beds.includes(bedsIn(alias)[0] ?? /\d+/.exec(alias)?.[0] ?? '');
}
