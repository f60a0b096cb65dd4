import { ADULT_AGE, INFANT_BELOW_YEARS } from '#/bedside/critical/person';
import { SPEC_PATHS } from '#/core/agents/registry/specialtyPaths';
import { CHILDBEARING, type Description } from './description';

/** Asks with which step of a specialty's path the patient goes on. */
export const treeQuestion = (title: string): string => `${title}。请按分层给出下一步，并说明依据。`;

const QUESTIONS = SPEC_PATHS.flatMap(({ trees }) => trees.map(({ title }) => treeQuestion(title)));

/** Word for word: with somebody's age typed before it, it is that person's. */
export const isTreeQuestion = (question: string): boolean => QUESTIONS.includes(question);

const MEANT_FOR: readonly (readonly [words: RegExp, Description])[] = [
  [/孕|产后/, { age: [CHILDBEARING], sex: ['F'] }],
  [/婴儿/, { age: [[0, INFANT_BELOW_YEARS]] }],
  [/儿童/, { age: [[0, ADULT_AGE]] }],
];

/** For whom a path is, by its title. "孕 20 周后血压高" is asked of a woman in her 34th week, too. */
export const intendedPatient = (question: string): Description =>
  MEANT_FOR.find(([words]) => words.test(question))?.[1] ?? {};

/** Questions, one below the other, without the titles of paths: their figures are nobody's values. */
export const withoutTreeQuestions = (questions: string): string =>
  questions
    .split('\n')
    .filter(question => !isTreeQuestion(question))
    .join('\n');
