import { ADULT_AGE, INFANT_BELOW_YEARS } from '#/bedside/critical/person';
import { SPEC_PATHS } from '#/core/agents/registry/specialtyPaths';
import { CHILDBEARING_AGES, type Description } from './description';

/** Returns the ready-made question for a specialty's decision tree. It asks for the patient's next step. */
export const treeQuestion = (title: string): string => `${title}。请按分层给出下一步，并说明依据。`;

const TREE_QUESTIONS = SPEC_PATHS.flatMap(({ trees }) => trees.map(({ title }) => treeQuestion(title)));

/** True for the ready-made question about a decision tree, but not if the doctor has added words such as an age. */
export const isTreeQuestion = (question: string): boolean => TREE_QUESTIONS.includes(question);

const INTENDED_PATIENTS: readonly (readonly [titleWords: RegExp, Description])[] = [
  [/孕|产后/, { age: [CHILDBEARING_AGES], sex: ['F'] }],
  [/婴儿/, { age: [[0, INFANT_BELOW_YEARS]] }],
  [/儿童/, { age: [[0, ADULT_AGE]] }],
];

/**
 * Describes the patients for whom a decision tree is written. Weeks in the title are ignored, because the tree "孕 20
 * 周后血压高" (high blood pressure after week 20) is also for a woman in week 34.
 */
export const intendedPatient = (question: string): Description =>
  INTENDED_PATIENTS.find(([titleWords]) => titleWords.test(question))?.[1] ?? {};

/** Removes ready-made questions about decision trees: the 20 in "孕 20 周后" (after week 20) isn't the patient's week. */
export const withoutTreeQuestions = (questions: string): string =>
  questions
    .split('\n')
    .filter(question => !isTreeQuestion(question))
    .join('\n');
