import { ADULT_AGE, CHILD_BELOW_YEARS, type Person } from '#/bedside/critical/person';
import type { WardPatient } from '#/workbench/patients/patient';
import { describeFromText } from './agesAndWeights';
import { announcesNextPatient, namedPatientsIn } from './bedsAndNames';
import type { Description } from './description';
import { normalizeQuestion } from './normalizeQuestion';

export type MentionedPerson = Description & {
  /** Whoever was asked about before, this is the next one. */
  begins?: boolean;
};

const NOBODY: readonly WardPatient[] = [];

/**
 * Whom a question surely speaks of. "13床宝宝八个月，８公斤，女，妈妈 30 岁" is read in three steps:
 *
 * 1. It is written plainly, in half width and with 8 for 八.
 * 2. It calls somebody, by a bed, a name or a word for others: here the child of the woman in bed 13.
 * 3. It describes them, by an age, a sex, a weight or weeks: here a girl of 8 months with 8 kg. Her mother's age is left out.
 *
 * Only plain forms are read. What errs stands above the question box, where a tap corrects it: it needs no pattern of its own.
 */
export function readMentionedPerson(question: string, ward = NOBODY): MentionedPerson {
  const text = normalizeQuestion(question);
  return { called: namedPatientsIn(text, ward), begins: announcesNextPatient(text), ...describeFromText(text) };
}

/** By the age that the question names, else by the patient's; where there is neither, any child will do. */
export function isAboutChild(question: string, { age }: Person): boolean {
  const said = readMentionedPerson(question).age ?? [];
  const isNamed = said.length > 0 && said.every(([from, to]) => to - from <= 1);
  if (!isNamed && age !== undefined) return age < CHILD_BELOW_YEARS;
  return said.length > 0
    ? said.every(([from, to]) => from < CHILD_BELOW_YEARS && to <= ADULT_AGE)
    : question.includes('孩子');
}
