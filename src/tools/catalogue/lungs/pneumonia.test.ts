/*
 * Checks the CURB-65 total, result level and missing-answer message on compact answer strings.
 */
import { testing } from '#/tools/kit/testing';
import { PNEUMONIA } from './pneumonia';

const { cases } = testing(PNEUMONIA);

cases('curb65', [
  ['*=0', 0, 'ok'],
  ['*=0 age=1', 1, 'ok', '处置参考：低危'],
  ['*=0 age=1 c=1', 2, 'warn'],
  ['*=1 u=0 bp=0', 3, 'high'],
  ['*=0 rr=', { error: '请完成全部 5 项' }],
]);
