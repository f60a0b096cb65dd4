/*
 * Checks the totals and levels of the three TIA scores at their band limits, and the ABCD²
 * subtotal inside ABCD3-I.
 */
import { expect, test } from 'vitest';
import { testing } from '#/tools/kit/testing';
import { TRANSIENT_ISCHAEMIC_ATTACK } from './transientIschaemicAttack';

const { cases, tool } = testing(TRANSIENT_ISCHAEMIC_ATTACK);

// Stenosis alone scores 2 but gives warn, while a dual TIA with age scores 3 and stays ok. "*=1
// *=2" leaves each item at its highest answer.
cases('abcd3i', [
  ['*=0 age=1 dual=2', '3', 'ok', 'subtotal：1/7'],
  ['*=0 sten=2', '2', 'warn', '当日由卒中专科评估'],
  ['*=0 dual=2 dwi=2', '4', 'warn'],
  ['*=0 clinical=2 dual=2 sten=2 dwi=2', '8', 'high'],
  ['*=1 *=2', '13', 'high', 'subtotal：7/7'],
]);

// Covers the whole range, from -3 with vertigo alone to 23.
cases('canadian_tia', [
  ['*=0 vertigo=-3', '-3', 'ok'],
  ['*=0 apt=3 gait=1', '4', 'warn'],
  ['*=0 apt=3 dbp=3 af=2', '8', 'warn'],
  ['*=0 *=3', '9', 'high'],
  ['*=0 *=1 *=2 *=3', '23', 'high'],
]);

const abcd2 = tool('abcd2');

test.each([
  ['10200', 3, 'ok', '低危（0–3）'],
  ['00220', 4, 'warn', '中危（4–5）'],
  ['10220', 5, 'warn', '中危（4–5）'],
  ['11220', 6, 'high', '高危（6–7）'],
])('the ABCD² score has the right total and risk: answers %s, total %d', (points, value, level, risk) => {
  // Destructuring the string gives one digit to each item, in the order of the form.
  const [age, bp, cl, dur, dm] = points;
  expect(abcd2.compute({ age, bp, cl, dur, dm })).toMatchObject({
    primary: { value },
    level,
    lines: expect.arrayContaining([expect.objectContaining({ v: risk })]),
  });
});
