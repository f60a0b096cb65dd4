import { testing } from '#/tools/kit/testing';
import { SHOCK_INDICES } from './shockIndices';

const { cases } = testing(SHOCK_INDICES);

cases('shock_index', [
  ['hr=49 sbp=100', 0.49, 'info'],
  ['hr=89.9 sbp=100', 0.9, 'ok'],
  ['hr=90 sbp=100', 0.9, 'warn'],
  ['hr=90 sbp=90', 1, 'high'],
  ['hr=90 sbp=0', { error: '请填写心率与收缩压' }],
]);

cases('mod_shock_index', [
  ['hr=104 sbp=120 dbp=60', 1.3, 'ok', 'MAP：80 mmHg'],
  ['hr=105 sbp=120 dbp=60', 1.31, 'high'],
  ['hr=56 sbp=120 dbp=60', 0.7, 'ok'],
  ['hr=55 sbp=120 dbp=60', 0.69, 'warn'],
  ['hr=80 sbp=120 dbp=-60', { error: '请填写心率' }],
]);
