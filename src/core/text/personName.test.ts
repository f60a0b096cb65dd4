import { expect, test } from 'vitest';
import { PERSON_IN_QUESTION } from './personName';

test.each([
  ['张建华能出院吗', true],
  ['田七能用吗', false],
  ['冷沉淀怎么输', false],
  ['晚上老解小便，血糖高吗', false],
  ['现在戴面罩血氧88，要插管吗', false],
  ['老关胸痛', true],
])('recognises whether a question mentions a person by name: %s (%s)', (question, mentionsPerson) =>
  expect(new RegExp(PERSON_IN_QUESTION).test(question)).toBe(mentionsPerson),
);
