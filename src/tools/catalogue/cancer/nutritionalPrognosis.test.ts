import { testing } from '#/tools/kit/testing';
import { NUTRITIONAL_PROGNOSIS } from './nutritionalPrognosis';

const { cases } = testing(NUTRITIONAL_PROGNOSIS);

cases('mgps', [
  ['crp=10 alb=20', 0, 'ok'],
  ['crp=10.10 alb=35', 1, 'warn', '10.1 mg/L'],
  ['crp=10.1 alb=34.9', 2, 'high'],
  ['crp=10', { error: '请填写 CRP' }],
]);

cases('pni', [
  ['alb=40 lymph=1.8', 49, 'ok'],
  ['alb=40 lymph=1', 45, 'warn'],
  ['alb=40 lymph=0', 40, 'warn'],
  ['alb=34.9 lymph=1', 39.9, 'high'],
  ['alb=40 lymph=-1', { error: '请填写白蛋白' }],
]);
