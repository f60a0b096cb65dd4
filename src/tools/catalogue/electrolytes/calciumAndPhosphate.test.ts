import { expect, test } from 'vitest';
import { testing } from '#/tools/kit/testing';
import { CALCIUM_AND_PHOSPHATE } from './calciumAndPhosphate';

const { cases, tool } = testing(CALCIUM_AND_PHOSPHATE);

cases('ca_phos', [
  ['ca=2.3 p=1.5', 3.45, 'info', '43 mg²/dL²'],
  ['ca=2.3 p=0', { error: '请填写血钙' }],
]);

cases('ca_p_product', [
  ['ca=9.2 phos=5.5', '50.6', 'ok'],
  ['ca=10 phos=5.5', '55.0', 'warn'],
  ['ca=10 phos=7', '70.0', 'high'],
  ['ca=10', { error: 'Enter calcium' }],
]);

const corrCa = tool('corr_ca');

test('calcium is corrected to an albumin of 40 g/L', () => {
  expect(corrCa.compute({ ca: '2.1', alb: '30' })).toMatchObject({ primary: { value: 2.3 }, level: 'info' });
  expect(corrCa.compute({ ca: '2.1', alb: '0' })).toEqual({ error: '请填写血总钙与白蛋白' });
});
