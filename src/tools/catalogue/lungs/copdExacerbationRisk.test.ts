/*
 * Pins the published score, level and risk text of both COPD scores at their band edges, with one
 * incomplete BAP-65 form.
 */
import { testing } from '#/tools/kit/testing';
import { COPD_EXACERBATION_RISK } from './copdExacerbationRisk';

const { cases } = testing(COPD_EXACERBATION_RISK);

// The last case picks every highest answer: five 1s, four 2s and one 3 make 16.
cases('ottawa_copd', [
  ['*=0', '0', 'ok', '~2.2%'],
  ['*=0 hb=3', '3', 'warn', '~12.5%'],
  ['*=0 *=2 cxr=1', '9', 'high', '~85.2%'],
  ['*=1 *=2 *=3', '16', 'high', '~91.4%'],
]);

cases('bap65', [
  ['*=0', '0', 'ok', /Class I\n/],
  ['*=0 age65=1', '1', 'info', /Class II\n/],
  ['*=0 ams=1', '1', 'warn', 'Class III'],
  ['*=0 ams=1 bun=1', '2', 'high', 'Class IV'],
  ['*=1 age65=0', '3', 'high', 'Class V'],
  ['bun=1', { error: 'BAP-65' }],
]);
