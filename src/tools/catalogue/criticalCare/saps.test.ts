/*
 * Checks scores next to the mortality limits of 10% and 30%, the low-pressure caution and a blank
 * answer.
 */
import { testing } from '#/tools/kit/testing';
import { SAPS } from './saps';

const { cases } = testing(SAPS);

cases('saps2', [
  ['*=0 gcs=26 k=3b', '29', 'ok', '9.7%'],
  ['*=0 age=18 wbc=12', '30', 'info', '10.6%'],
  ['*=0 sbp=13', '13', 'warn', '注意：收缩压低'],
  ['*=0 gcs=26 chronic=17', '43', 'warn', '30.6%'],
  ['*=0 k=', { error: 'SAPS II' }],
]);
