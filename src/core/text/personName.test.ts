import { expect, test } from 'vitest';
import { PERSON_IN_QUESTION } from './personName';

test.each([
  ['张建华能出院吗', true],
  ['田七能用吗', false],
  ['冷沉淀怎么输', false],
])('recognises whether a question mentions a person by name: %s (%s)', (question, mentionsPerson) =>
  expect(new RegExp(PERSON_IN_QUESTION).test(question)).toBe(mentionsPerson),
);
