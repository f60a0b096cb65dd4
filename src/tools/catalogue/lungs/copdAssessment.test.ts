/*
 * Checks the COPD tools on both sides of their limits and with incomplete answers.
 */
import { testing } from '#/tools/kit/testing';
import { COPD_ASSESSMENT } from './copdAssessment';

const { cases } = testing(COPD_ASSESSMENT);

cases('mmrc', [
  ['g=1', '1 级', 'ok', '症状较轻'],
  ['g=2', '2 级', 'info', '症状负担较重'],
  ['g=4', '4 级', 'high'],
  ['g=', { error: '请选择' }],
]);

// The grade comes from the exact value: 79.6 is grade 2 although it is displayed as 80%.
cases('gold_grade', [
  ['fev1=80', 'GOLD 1 级（轻度）', 'ok'],
  ['fev1=79.6', 'GOLD 2 级（中度）', 'info', 'FEV1%pred：80%'],
  ['fev1=30', 'GOLD 3 级（重度）', 'warn'],
  ['fev1=29.9', 'GOLD 4 级（极重度）', 'high'],
  ['fev1=0', { error: '请填写' }],
]);

cases('gold_abe', [
  ['exac=high symp=low', 'E 组', 'high', '症状：低('],
  ['exac=low symp=high', 'B 组', 'warn'],
  ['*=low', 'A 组', 'ok'],
  ['exac=high', { error: '请选择' }],
]);

// In the second case, FEV1, walk and dyspnoea give 1 point each and the BMI none, so the index is
// 3.
cases('bode', [
  ['fev1=65 walk=350 mmrc=0 bmi=21', 1, 'ok'],
  ['fev1=55 walk=320 mmrc=1 bmi=23', 3, 'info', '≈67%'],
  ['fev1=36 walk=150 mmrc=1 bmi=23', 5, 'warn'],
  ['fev1=35.9 walk=149 mmrc=3 bmi=18', 10, 'high'],
  ['fev1=55 walk=320 bmi=23', { error: '请完整填写' }],
]);

cases('decaf', [
  ['dyspnea=1', 1, 'ok'],
  ['dyspnea=0 acid=1', 1, 'warn', '注意：酸血症'],
  ['dyspnea=2', 2, 'warn'],
  ['dyspnea=2 acid=1', 3, 'high'],
  ['*=1 dyspnea=2', 6, 'high'],
  ['af=1', { error: '请选择呼吸困难分级' }],
]);

// The starred value fills the fields not named: seven answers of 1 and one of 2 make 9.
cases('cat_copd', [
  ['*=1 c1=2', 9, 'ok'],
  ['*=1 c1=3', 10, 'warn'],
  ['*=2 c1=5 c2=3', 20, 'warn'],
  ['*=3 c1=0', 21, 'high', ' · 高影响'],
  ['*=4 c1=3', 31, 'high', '极高影响'],
]);
