/*
 * Pins LACE totals of 4, 5 and 10 to their bands; a blank answer is refused.
 */
import { testing } from '#/tools/kit/testing';
import { READMISSION_RISK } from './readmissionRisk';

const { cases } = testing(READMISSION_RISK);

cases('lace', [
  ['*=0 los=4', '4', 'ok'],
  ['*=0 charlson=5', '5', 'warn'],
  ['*=0 los=7 acuity=3', '10', 'high'],
  ['*=0 ed=', { error: '请完成' }],
]);
