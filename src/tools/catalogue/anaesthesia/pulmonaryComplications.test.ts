/*
 * Checks ARISCAT on both sides of its cut-offs, 25 and 26, then 44 and 45, plus the oxygen caution
 * and an unanswered item.
 */
import { testing } from '#/tools/kit/testing';
import { PULMONARY_COMPLICATIONS } from './pulmonaryComplications';

const { cases } = testing(PULMONARY_COMPLICATIONS);

cases('ariscat', [
  ['*=0 spo2=8 resp=17', '25 分', 'ok'],
  ['*=0 spo2=24', '24 分', 'warn', '先查明原因并优化', /低危.*\n并发症/],
  ['*=0 age=3 duration=23', '26 分', 'warn'],
  ['*=0 age=16 resp=17 anemia=11', '44 分', 'warn'],
  ['*=0 age=3 spo2=8 anemia=11 duration=23', '45 分', 'high'],
  ['*=0 age=', { error: '请完成 7 项' }],
]);
