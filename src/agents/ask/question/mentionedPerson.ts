import { ADULT_AGE, CHILD_BELOW_YEARS, type Person } from '#/bedside/critical/person';
import type { WardPatient } from '#/workbench/patients/patient';
import { describeFromText } from './agesAndWeights';
import { announcesNextPatient, namedPatientsIn } from './bedsAndNames';
import type { Description } from './description';
import { normalizeQuestion } from './normalizeQuestion';

export type MentionedPerson = Description & {
  /** True if the question announces another patient: "下一位，头晕" (the next patient, dizzy). */
  isNewPatient?: boolean;
};

const EMPTY_WARD: readonly WardPatient[] = [];

/**
 * Reads whom a question is about. It reads "13床宝宝八个月，８公斤，女，妈妈 30 岁" in three steps:
 *
 * 1. It normalizes the text: 八 and ８ become 8.
 * 2. It looks for a bed, a name or a word for another person: here the child of the woman in bed 13.
 * 3. It looks for an age, a sex, a weight and weeks of pregnancy: here a girl of 8 months with 8 kg. The mother's age
 *    is ignored.
 *
 * Only common wordings are understood. The result is shown above the question box, where one tap corrects it.
 */
export function readMentionedPerson(question: string, ward = EMPTY_WARD): MentionedPerson {
  const text = normalizeQuestion(question);
  return { identity: namedPatientsIn(text, ward), isNewPatient: announcesNextPatient(text), ...describeFromText(text) };
}

/**
 * True if a question is about a child: by its exact age, else by the patient's age, else by a word such as 孩子 (child).
 */
export function isAboutChild(question: string, { age: patientYears }: Person): boolean {
  const statedAges = readMentionedPerson(question).age ?? [];
  const isExact = statedAges.length > 0 && statedAges.every(([from, to]) => to - from <= 1);
  if (!isExact && patientYears !== undefined) return patientYears < CHILD_BELOW_YEARS;
  if (statedAges.length === 0) return question.includes('孩子');
  return statedAges.every(([from, to]) => from < CHILD_BELOW_YEARS && to <= ADULT_AGE);
}
