/*
 * Checks BISAP around its band edges; each digit of a row's string answers one input, so '11100'
 * means three points.
 */
import { expect, test } from 'vitest';
import { ACUTE_PANCREATITIS } from '#/tools/catalogue/acutePancreatitis';

const [bisap] = ACUTE_PANCREATITIS;

test.each([
  ['10000', 1, 'ok', '0–2 分：风险相对较低'],
  ['11000', 2, 'warn', '0–2 分：风险相对较低'],
  ['11100', 3, 'high', '≥3 分：重症与死亡风险明显升高'],
])('BISAP of %s is %d', (points, value, level, hint) => {
  const [bun, ms, sirs, age, pe] = points;
  expect(bisap?.compute({ bun, ms, sirs, age, pe })).toMatchObject({ primary: { value }, level, lines: [{ v: hint }] });
});
