/*
 * Checks the eAG tool through its `compute`: rounding in both units, a percent sign in the input
 * and a negative result.
 */
import { expect, test } from 'vitest';
import { AVERAGE_GLUCOSE } from '#/tools/catalogue/averageGlucose';

const [eag] = AVERAGE_GLUCOSE;

test.each([
  ['7.0', 8.6, '154 mg/dL'],
  ['7.2%', 8.9, '160 mg/dL'],
  ['6', 7, '125 mg/dL'],
  ['1.5', -0.2, '-4 mg/dL'],
])('an HbA1c of %s is %d mmol/L', (a1c, value, mgdl) => {
  expect(eag?.compute({ a1c })).toMatchObject({ primary: { value }, lines: [{ v: mgdl }] });
});
