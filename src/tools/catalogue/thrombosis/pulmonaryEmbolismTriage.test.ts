/*
 * Checks the three embolism scores around their limits, including the Bova case where low blood
 * pressure raises a 2-point result from ok to warn.
 */
import { testing } from '#/tools/kit/testing';
import { PULMONARY_EMBOLISM_TRIAGE } from './pulmonaryEmbolismTriage';

const { cases } = testing(PULMONARY_EMBOLISM_TRIAGE);

cases('hestia', [
  ['*=0', 0, 'ok', '无任一标准', '可考虑门诊治疗。', '复发 2.0%'],
  ['c1=1', 1, 'high', '1 · 不宜门诊治疗，应住院', '有 1 项阳性：应住院治疗。', /社会支持。$/],
  ['*=1', 11, 'high'],
]);

cases('bova', [
  ['trop=2', 2, 'ok'],
  ['sbp=2', 2, 'warn', '注意：收缩压 ≤100 mmHg'],
  ['trop=2 hr=1', 3, 'warn'],
  ['trop=2 rvd=2', 4, 'warn'],
  ['trop=2 rvd=2 hr=1', 5, 'high', 'Ⅲ级(高危)'],
]);

cases('simplified_geneva', [
  ['*=0 age=1', '1', 'ok'],
  ['*=0 hr=2', '2', 'warn', 'Non-high'],
  ['*=0 hr=2 age=1 hemo=1 palp=1', '5', 'high', 'CTPA'],
]);
