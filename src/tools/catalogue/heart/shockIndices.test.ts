/*
 * Tests six haemodynamic indices, mostly with pairs of inputs on either side of a band edge and
 * one input that must be refused.
 */
import { testing } from '#/tools/kit/testing';
import { SHOCK_INDICES } from './shockIndices';

const { cases } = testing(SHOCK_INDICES);

// 89.9 / 100 is shown as 0.9 but graded as 0.899, so it stays `ok`.
cases('shock_index', [
  ['hr=49 sbp=100', 0.49, 'info'],
  ['hr=89.9 sbp=100', 0.9, 'ok'],
  ['hr=90 sbp=100', 0.9, 'warn'],
  ['hr=90 sbp=90', 1, 'high'],
  ['hr=90 sbp=0', { error: '请填写心率与收缩压' }],
]);

// A pressure of 120/60 gives a mean of 80, which puts 104 exactly on 1.3. A diastolic of -60 makes
// the mean 0.
cases('mod_shock_index', [
  ['hr=104 sbp=120 dbp=60', 1.3, 'ok', 'MAP：80 mmHg'],
  ['hr=105 sbp=120 dbp=60', 1.31, 'high'],
  ['hr=56 sbp=120 dbp=60', 0.7, 'ok'],
  ['hr=55 sbp=120 dbp=60', 0.69, 'warn'],
  ['hr=60 sbp=125 dbp=80', 0.63, 'warn', '心率相对慢或血压高'],
  ['hr=80 sbp=120 dbp=-60', { error: '请填写心率' }],
]);

// Age 6.5 already uses the limit for the next age group.
cases('sipa', [
  ['age=6 hr=122 sbp=100', '1.22', 'ok'],
  ['age=6 hr=123 sbp=100', '1.23', 'high'],
  ['age=6.5 hr=101 sbp=100', '1.01', 'high'],
  ['age=12 hr=100 sbp=100', '1', 'ok'],
  ['age=13 hr=91 sbp=100', '0.91', 'high', '>0.9'],
  ['age=3 hr=120 sbp=90', { error: '4–16 岁' }],
]);

cases('age_shock_index', [
  ['age=18 hr=80 sbp=120', '12', 'ok'],
  ['age=60 hr=100 sbp=120', '50', 'warn', '0.83'],
  ['age=70 hr=100 sbp=100', '70', 'high'],
  ['age=25 hr=140 sbp=80', '43.8', 'warn', 'Cue：休克指数 ≥0.9'],
  ['age=25 hr=90 sbp=100', '22.5', 'warn'],
  ['age=25 hr=89 sbp=100', '22.3', 'ok'],
  ['age=17 hr=100 sbp=100', { error: '有效成年年龄' }],
]);

// 80 × 2.99 / 451 is 0.5304, which rounds to 0.53 and gets the warning.
cases('cardiac_power', [
  ['map=80 co=3', '0.532', 'info'],
  ['map=80 co=2.99', '0.53', 'warn'],
  ['map=80 co=0', { error: '请输入 MAP' }],
]);

cases('dsi', [
  ['hr=70 dbp=70', '1.00', 'ok'],
  ['hr=75 dbp=50', '1.50', 'warn', '75 / 50'],
  ['hr=100 dbp=50', '2.00', 'warn'],
  ['hr=100.1 dbp=50', '2.00', 'high'],
  ['hr=0 dbp=50', { error: '请输入有效心率' }],
]);
