import { testing } from '#/tools/kit/testing';
import { EXERCISE_TESTING } from './exerciseTesting';

const { cases } = testing(EXERCISE_TESTING);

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
