/*
 * Checks four D-dimer strategies, mainly at the cutoffs themselves, where a result equal to the
 * cutoff must not count as below it.
 */
import { testing } from '#/tools/kit/testing';
import { D_DIMER_STRATEGIES } from './dDimerStrategies';

const { cases } = testing(D_DIMER_STRATEGIES);

// Age 50.5 rounds to 51 and gives 510; the negative result is treated as not entered, so only the
// cutoff is shown.
cases('age_adjusted_ddimer', [
  ['age=50', '500', 'info', '标准 500'],
  ['age=50.5 ddimer=-1', '510', 'info', '×10'],
  ['age=72 ddimer=719', '低于切点', 'ok'],
  ['age=72 ddimer=720', '达到/超过切点', 'warn'],
  ['age=120.5', { error: '有效年龄' }],
]);

cases('four_peps', [
  ['*=0 age=-1', '-1', 'ok', 'Very low'],
  ['*=0', '0', 'info', '1000 ng/mL'],
  ['*=0 likely=5', '5', 'info'],
  ['*=0 *=3', '6', 'warn', 'age-adjusted'],
  ['*=0 *=3 likely=5 sex=2', '13', 'high'],
]);

// The pattern expects the D-dimer value without a unit, directly followed by a line that starts
// with YEARS.
cases('years', [
  ['*=0 ddimer=999', 'PE unlikely — ruled out by YEARS', 'ok', /D-dimer：999\nYEARS/],
  ['*=0 ddimer=1000', 'Imaging indicated', 'warn'],
  ['*=0 likely=1 ddimer=500', 'Imaging indicated', 'warn', '1/3', '500 ng/mL FEU'],
  ['*=0 ddimer=', { error: 'YEARS' }],
  ['*=0 ddimer=-5', { error: 'YEARS' }],
]);

// The 17-year-old with high pretest probability shows that the age check comes before the pretest
// branch.
cases('age_ddimer', [
  ['age=49.9 dd=499 pretest=low_int', '500', 'ok', '<50 → use 500'],
  ['age=72.5 dd=724 pretest=low_int', '725', 'ok', 'age × 10'],
  ['age=80 dd=800 pretest=low_int', '800', 'warn', 'At/above'],
  ['age=80 dd=0 pretest=high', 'Not for exclusion', 'high'],
  ['age=17 dd=100 pretest=high', { error: '请输入有效年龄' }],
  ['age=60 dd=100', { error: '验前路径' }],
]);
