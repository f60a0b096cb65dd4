/*
 * Checks the exercise tools at their limits and with mixed or missing input.
 */
import { testing } from '#/tools/kit/testing';
import { EXERCISE_TESTING } from './exerciseTesting';

const { cases } = testing(EXERCISE_TESTING);

// Scores of 4.9 and −10.1 are displayed as 5 and −10 but belong to the next worse band.
cases('duke_treadmill', [
  ['time=10 st=1 angina=0', 5, 'ok'],
  ['time=9.9 st=1 angina=0', 5, 'warn'],
  ['time=8 st=2 angina=2', -10, 'warn'],
  ['time=7 st=-4 angina=0', -13, 'high'],
  ['time=7.9 st=2 angina=2', -10, 'high'],
  ['time=7 st=2', { error: '请填写运动时间' }],
]);

cases('rate_pressure', [
  ['hr=125 sbp=200', 25000, 'ok'],
  ['hr=126 sbp=200', 25200, 'warn'],
  ['hr=0 sbp=120', { error: '请填写心率与收缩压' }],
]);

cases('hr_max', [
  ['age=50', '173', 'info', 'age)：170', '70% HRmax：121', '85% HRmax：147'],
  ['age=50 formula=fox', '170', 'info', 'Fox HRmax', '85% HRmax：145'],
  ['age=120.5', { error: '有效年龄' }],
]);

// One intensity is given as a fraction and the other as a percentage.
cases('karvonen', [
  ['hr_rest=60 hr_max=180 lo=0.5 hi=85', '120–162', 'ok', '50–85% HRR'],
  ['hr_rest=60 hr_max=180 lo=50 hi=101', { error: 'Intensities' }],
  ['hr_rest=60 hr_max=60 lo=50 hi=85', { error: 'Enter resting' }],
]);

// The second row shows 4.0 METs but is 'high', because the unrounded value is about 3.97.
cases('dasi', [
  ['*=2.75 *=1.75 *=5.50 *=8.00 *=2.70 *=3.50 *=4.50 *=5.25 *=6.00 *=7.50', '58.20', 'ok', '34.6 mL', 'METs：9.9'],
  ['*=0 *=2.75 *=1.75 *=2.70', '9.95', 'high', 'METs：4.0'],
  ['*=0 *=8.00', '16.00', 'warn'],
  ['*=0 a10=', { error: '12 项' }],
]);
