/*
 * Checks shock class, the four-item transfusion score and the weighted transfusion score. Many
 * cases sit exactly on a limit, since some limits include their own value and others do not.
 */
import { testing } from '#/tools/kit/testing';
import { TRAUMATIC_HAEMORRHAGE } from './traumaticHaemorrhage';

const { cases } = testing(TRAUMATIC_HAEMORRHAGE);

// The first four cases hold the other signs at class I, so heart rate alone moves the class; the
// later ones do the same for pressure, urine and mental state.
cases('atls_shock', [
  ['*=1 hr=100 sbp=90', 'Class I', 'info'],
  ['*=1 hr=120 sbp=90', 'Class II', 'warn', '估计失血：【待更新】'],
  ['*=1 hr=140 sbp=90', 'Class III', 'high'],
  ['*=1 hr=141 sbp=90', 'Class IV', 'high'],
  ['*=1 hr=80 sbp=89', 'Class III', 'high'],
  ['*=1 hr=80 sbp=120 uop=4', 'Class IV', 'high'],
  ['*=1 hr=80 sbp=120 mental=2', 'Class II', 'warn'],
  ['hr=80', { error: '请填写心率' }],
  ['hr=80 sbp=120 mental=1', { error: '请选择意识' }],
]);

cases('abc_mtp', [
  ['*=0 fast=1', '1 分', 'info', '继续观察'],
  ['*=0 sbp=1', '1 分', 'warn', '注意：收缩压低', /继续评估与监测\n性能/],
  ['*=0 fast=1 hr=1', '2 分', 'high'],
]);

// The second case sits on three lower limits at once: 1 for pressure, 6 for Hb and 1 for base
// excess make 8.
cases('tash', [
  ['*=0 sbp=120 hr=120 hb=12 be=-2', '0 分', 'info'],
  ['*=0 sbp=100 hr=80 hb=7 be=-6', '8 分', 'info'],
  ['*=0 sbp=75 hr=80 hb=13 be=0', '4 分', 'warn', '注意：收缩压低'],
  ['*=0 sbp=120 hr=121 hb=9 be=-10', '9 分', 'warn'],
  ['*=3 sex=0 sbp=99 hr=130 hb=10 be=0', '15 分', 'warn'],
  ['*=3 sex=1 sbp=99 hr=130 hb=11 be=-3', '16 分', 'high'],
  ['sex=1 fast=3 fx=6 sbp=90 hr=130 hb=6 be=-12', '28 分', 'high'],
  ['sbp=90 hr=130 hb=6 be=-12', { error: '请完成性别' }],
]);
