/*
 * Checks the fatty liver calculators through rows of inputs, expected value, warning level and
 * sometimes a result line or part of an error. In the point scores "*" fills every question, and a
 * named answer beside it overrides that.
 */
import { testing } from '#/tools/kit/testing';
import { FATTY_LIVER } from './fattyLiver';

const { cases } = testing(FATTY_LIVER);

cases('nafld_fibrosis', [
  ['age=40 wt=100 ht=200 ast=40 alt=40 plt=200 alb=40', -2.09, 'ok', 'BMI：25'],
  ['age=41 wt=100 ht=200 ast=40 alt=40 plt=200 alb=40 dm=1', -0.93, 'warn'],
  ['age=61 wt=100 ht=200 ast=80 alt=40 plt=200 alb=40 dm=1', 0.8, 'high'],
  ['age=40 wt=100 ht=200 ast=40 alt=0 plt=200 alb=40', { error: '不能为0' }],
]);

cases('nas', [
  ['*=0 balloon=2', '2', 'ok', 'S0 + I0 + B2'],
  ['*=1', '3', 'info'],
  ['*=1 steatosis=3', '5', 'warn'],
]);

cases('fni', [
  ['ast=45 hba1c=6.2 hdl=40', '0.564', 'high'],
  ['ast=30 hba1c=5.5 hdl=50', '0.167', 'warn'],
  ['ast=30 hba1c=5.5 hdl=0', { error: '请输入 AST' }],
]);

cases('fli', [
  ['tg=150 bmi=28 ggt=40 waist=95', '64.7', 'high'],
  ['tg=100 bmi=24 ggt=25 waist=85', '23.1', 'ok'],
  ['tg=100 bmi=9000 ggt=25 waist=85', '100.0', 'high'],
  ['tg=100 bmi=24 ggt=25', { error: '请输入 TG' }],
]);

// The second and third rows both display 36.0, but 8 + 28.04 = 36.04 is above the limit while 8 +
// 24 + 2 + 2 is exactly on it.
cases('hsi', [
  ['alt=45 ast=30 bmi=28 sex=m dm=0', '40.0', 'high', 'ALT/AST：1.50'],
  ['alt=30 ast=30 bmi=28.04 sex=m dm=0', '36.0', 'high'],
  ['alt=30 ast=30 bmi=24 sex=f dm=2', '36.0', 'warn'],
  ['alt=30 ast=30 bmi=21 sex=m dm=0', '29.0', 'ok'],
  ['alt=30 ast=30 bmi=21 dm=0', { error: '性别与糖尿病' }],
]);

cases('bard', [
  ['*=0 dm=1', '1', 'ok'],
  ['*=0 aar=2', '2', 'warn'],
]);
