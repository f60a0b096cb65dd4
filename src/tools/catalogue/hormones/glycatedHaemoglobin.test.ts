/*
 * Checks HbA1c and CGM glucose conversions at rounding and band edges. The two HbA1c tools are
 * called directly through compute, while cases covers one eag refusal and the GMI tool.
 */
import { expect, test } from 'vitest';
import { testing } from '#/tools/kit/testing';
import { GLYCATED_HAEMOGLOBIN } from './glycatedHaemoglobin';

const { cases, tool } = testing(GLYCATED_HAEMOGLOBIN);
const glucoseA1c = tool('glucose_a1c');
const eag = tool('eag');

// 5.69 and 5.7 both display 117 mg/dL yet fall in different bands, so the entered HbA1c must be
// classified, not the rounded glucose.
test.each([
  ['5', '97 mg/dL（5.4 mmol/L）', 'ok', '正常范围'],
  ['5.69', '117 mg/dL（6.5 mmol/L）', 'ok', '正常范围'],
  ['5.7', '117 mg/dL（6.5 mmol/L）', 'warn', '糖尿病前期范围(5.7–6.4%)'],
  ['6.49', '140 mg/dL（7.7 mmol/L）', 'warn', '糖尿病前期范围(5.7–6.4%)'],
  ['6.5', '140 mg/dL（7.7 mmol/L）', 'high', '糖尿病范围(≥6.5%，需复查确认)'],
  ['7', '154 mg/dL（8.5 mmol/L）', 'high', '糖尿病范围(≥6.5%，需复查确认)'],
])('an HbA1c is converted to a mean glucose and classified: %s %%, mean glucose %s', (a1c, value, level, text) => {
  // toMatchObject also compares array length, so the empty objects pin the result at four lines.
  expect(glucoseA1c.compute({ a1c })).toMatchObject({ primary: { value }, level, lines: [{ v: text }, {}, {}, {}] });
});

test.each(['', '0', '1', '-7', 'x'])('a missing or impossible HbA1c is refused: "%s"', a1c => {
  expect(glucoseA1c.compute({ a1c })).toEqual({ error: '请填写 HbA1c(%)' });
});

test.each([
  ['7.0', 8.6, '154 mg/dL'],
  ['7.2%', 8.9, '160 mg/dL'],
  ['6', 7, '125 mg/dL'],
])('an HbA1c is converted to a mean glucose in mmol/L and mg/dL: %s %%, %d mmol/L', (a1c, value, mgdl) => {
  expect(eag.compute({ a1c })).toMatchObject({ primary: { value }, lines: [{ v: mgdl }] });
});

cases('eag', [['a1c=1.5', { error: '请填写 HbA1c（%）' }]]);

// 8.5 is accepted as mmol/L but refused as mg/dL, where it is below 40.
cases('gmi', [
  ['mean_g=154', '7.0', 'info', '154 mg/dL (8.5 mmol/L)', '53 mmol/mol'],
  ['unit=mmol mean_g=8.5', '7.0', 'info', '153 mg/dL'],
  ['mean_g=8.5', { error: '核对数值与单位' }],
]);
