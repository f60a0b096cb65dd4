import { testing } from '#/tools/kit/testing';
import { HEART_FAILURE_ASSESSMENT } from './heartFailureAssessment';

const { cases } = testing(HEART_FAILURE_ASSESSMENT);

cases('nyha', [
  ['cls=1', 'Ⅰ 级', 'ok'],
  ['cls=3', 'Ⅲ 级', 'warn', '症状：明显受限'],
  ['cls=', { error: '请选择活动耐量分级' }],
]);

cases('h2fpef', [
  ['bmi=30 age=61', 1, 'ok'],
  ['bmi=30.1 age=60', 2, 'warn'],
  ['*=1 bmi=25 age=50', 6, 'high'],
  ['*=1 bmi=35 age=70', 9, 'high'],
  ['bmi=30', { error: '请填写 BMI 与年龄' }],
]);

cases('hfa_peff', [
  ['bio=1', '1', 'ok'],
  ['func=2', '2', 'warn'],
  ['*=2 morph=1', '5', 'high'],
]);
