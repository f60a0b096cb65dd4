import { expect, test } from 'vitest';
import { CALLED_PERSON } from './personName';

test.each([
  ['张建华能出院吗', true],
  ['田七能用吗', false],
  ['冷沉淀怎么输', false],
])('%s calls somebody: %s', (question, calls) => expect(new RegExp(CALLED_PERSON).test(question)).toBe(calls));
