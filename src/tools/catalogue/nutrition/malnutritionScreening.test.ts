import { testing } from '#/tools/kit/testing';
import { MALNUTRITION_SCREENING } from './malnutritionScreening';

const { cases } = testing(MALNUTRITION_SCREENING);

cases('must', [
  ['*=0 wt=57.9 ht=170', 0, 'ok', '20（计 0 分）'],
  ['*=0 wt=57.8 ht=170', 1, 'warn'],
  ['*=0 wt=47.36 ht=160 loss=1', 2, 'high', '18.5（计 1 分）'],
  ['*=2 wt=40 ht=170', 6, 'high'],
  ['wt=60 ht=170', { error: '请完整填写各项' }],
]);
