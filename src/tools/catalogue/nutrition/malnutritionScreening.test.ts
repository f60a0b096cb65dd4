import { testing } from '#/tools/kit/testing';
import { MALNUTRITION_SCREENING } from './malnutritionScreening';

const { cases } = testing(MALNUTRITION_SCREENING);

cases('must', [
  ['*=0 wt=57.9 ht=170', 0, 'ok', '20（计 0 分）'],
  ['*=0 wt=57.8 ht=170', 1, 'warn'],
  ['*=0 wt=47.36 ht=160 loss=1', 2, 'high', '18.5（计 1 分）'],
  ['*=2 wt=40 ht=170', 6, 'high'],
  ['wt=60 ht=170', { error: '请完整填写各项' }],
  ['wt=70 ht=170 loss=0 acute=2', 2, 'high'],
]);

cases('nrs2002', [
  ['*=1 age70=0', '2', 'ok'],
  ['*=1', '3', 'high'],
  ['nutr=3 sev=2 age70=0', '5', 'high'],
]);

cases('nri', [
  ['alb=3.5 cw=60 uw=70', '88.9', 'warn', 'moderate', '0.857'],
  ['alb=4 cw=70 uw=70', '102.5', 'ok'],
  ['alb=3.837 cw=70 uw=70', '100.0', 'warn', 'mild'],
  ['alb=2 cw=70 uw=70', '72.1', 'high'],
  ['alb=4 cw=70 uw=0', { error: '请输入白蛋白' }],
]);

cases('pons', [
  ['*=0 bmi=18.5', '0', 'ok'],
  ['*=0 bmi=18.4', '1', 'high', '1 (BMI <18.5)'],
  ['*=1 bmi=19.9', '4', 'high', '1 (BMI <20)'],
  ['*=0 bmi=5', { error: 'plausible BMI' }],
  ['*=0 alb= bmi=22', { error: 'Enter age band' }],
]);
