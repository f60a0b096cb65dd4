/*
 * Checks the HEART and TIMI scores on both sides of each change of risk level: 3 to 4 and 6 to 7,
 * then 2 to 3 and 4 to 5.
 */
import { expect, test } from 'vitest';
import { CHEST_PAIN } from '#/tools/catalogue/chestPain';

const [heart, timi] = CHEST_PAIN;

test.each([
  ['21000', 3, 'ok', /^低危/],
  ['22000', 4, 'warn', /^中危/],
  ['22200', 6, 'warn', /^中危/],
  ['22210', 7, 'high', /^高危/],
])('HEART of %s is %d', (points, value, level, risk) => {
  // Destructuring a string yields its characters, so '22210' gives the five answers in order,
  // adding up to 7.
  const [h, e, a, rf, t] = points;
  expect(heart?.compute({ h, e, a, rf, t })).toMatchObject({
    primary: { value },
    level,
    lines: [{ v: expect.stringMatching(risk) }],
  });
});

test.each([
  ['1100000', 2, 'ok', '低危（0–2）'],
  ['1110000', 3, 'warn', '中危（3–4）'],
  ['1111000', 4, 'warn', '中危（3–4）'],
  ['1111100', 5, 'high', '高危（5–7）'],
])('TIMI of %s is %d', (points, value, level, risk) => {
  const [age, rf, cad, asa, angina, st, marker] = points;
  expect(timi?.compute({ age, rf, cad, asa, angina, st, marker })).toMatchObject({
    primary: { value },
    level,
    lines: [{ v: risk }],
  });
});
