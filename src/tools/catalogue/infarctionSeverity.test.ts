/*
 * Each Killip class must give its own headline, level and risk word.
 */
import { expect, test } from 'vitest';
import { INFARCTION_SEVERITY } from '#/tools/catalogue/infarctionSeverity';

const [killip] = INFARCTION_SEVERITY;

test.each([
  ['1', 'I 级', 'ok', '较低'],
  ['2', 'II 级', 'warn', '中等'],
  ['3', 'III 级', 'high', '高'],
  ['4', 'IV 级', 'high', '很高'],
])('Killip class %s', (c, value, level, risk) => {
  // The array must match in length too, so a second line in the result would fail.
  expect(killip?.compute({ c })).toMatchObject({ primary: { value, unit: '' }, level, lines: [{ v: risk }] });
});
