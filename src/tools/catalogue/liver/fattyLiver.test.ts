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
