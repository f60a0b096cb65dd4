/*
 * Checks the calcium tools, above all that a dangerous calcium raises the level whatever the main
 * result says.
 */
import { expect, test } from 'vitest';
import { testing } from '#/tools/kit/testing';
import { CALCIUM_AND_PHOSPHATE } from './calciumAndPhosphate';

const { cases, tool } = testing(CALCIUM_AND_PHOSPHATE);

cases('ca_phos', [
  ['ca=2.3 p=1.5', 3.45, 'info', '43 mg²/dL²'],
  ['ca=3.9 p=1', 3.9, 'high', '按高钙危象处理'],
  ['ca=2.3 p=0', { error: '请填写血钙' }],
]);

// A calcium of 16 mg/dL is 4 mmol/L, so the result is 'high' although a product of 32 alone would
// be 'ok'.
cases('ca_p_product', [
  ['ca=9.2 phos=5.5', '50.6', 'ok'],
  ['ca=16 phos=2', '32.0', 'high', '按高钙危象处理'],
  ['ca=10 phos=5.5', '55.0', 'warn'],
  ['ca=10 phos=7', '70.0', 'high'],
  ['ca=10', { error: 'Enter calcium' }],
]);

// The caution follows the corrected calcium: 3.3 becomes 3.5 and triggers it, and 1.75 is just
// high enough to avoid the low one.
cases('corr_ca', [
  ['ca=3.3 alb=30', 3.5, 'high', '注意：血钙 ≥3.5 mmol/L：按高钙危象处理'],
  ['ca=1.55 alb=30', 1.75, 'info'],
  ['ca=1.54 alb=30', 1.74, 'high', '查离子钙与心电图，有症状即静脉补钙'],
]);

const corrCa = tool('corr_ca');

test('the calcium calculator corrects the calcium to an albumin of 40 g/L, and refuses an albumin of 0', () => {
  expect(corrCa.compute({ ca: '2.1', alb: '30' })).toMatchObject({ primary: { value: 2.3 }, level: 'info' });
  expect(corrCa.compute({ ca: '2.1', alb: '0' })).toEqual({ error: '请填写血总钙与白蛋白' });
});
