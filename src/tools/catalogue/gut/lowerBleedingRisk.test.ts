/*
 * Checks oakland around its limit of 8, the caution for low blood pressure and the refusal of a
 * retired code.
 */
import { testing } from '#/tools/kit/testing';
import { LOWER_BLEEDING_RISK } from './lowerBleedingRisk';

const { cases } = testing(LOWER_BLEEDING_RISK);

// The fourth row has only 8 points yet expects warn. In the last row, 13 is the code no longer
// offered.
cases('oakland', [
  ['*=0 sbp=0a', '0', 'ok'],
  ['*=0 age=1 hr=1 sbp=2a hb=4a', '8', 'ok'],
  ['*=1 hb=0', '8', 'ok', '可考虑门诊管理'],
  ['*=0 sbp=3 hr=3', '8', 'warn', /注意：收缩压 <90.*\n阈值/],
  ['*=1 hb=0 hr=2', '9', 'warn', '倾向住院'],
  ['*=1 age=2 prev=0 hr=2 sbp=2 hb=13a', '23', 'warn'],
  ['*=1 age=2 hr=3 sbp=3 hb=22', '35', 'warn'],
  [{ age: '2', sex: '1', prev: '0', dre: '1', hr: '2', sbp: '2', hb: '13' }, { error: 'Oakland' }],
]);
