/*
 * Checks scores at their cut-offs, and input that must be refused.
 */
import { testing } from '#/tools/kit/testing';
import { ALCOHOL_AND_TOBACCO } from './alcoholAndTobacco';

const { cases } = testing(ALCOHOL_AND_TOBACCO);

// The same 3 points are positive for F but not for M.
cases('auditc', [
  ['*=1 sex=F', 3, 'warn', '筛查阳性'],
  ['*=1 sex=M', 3, 'ok'],
  ['*=1 q1=2 sex=M', 4, 'warn'],
  ['*=1', { error: '请完成 3 题与性别' }],
]);

// 15 / 20 × 27 is 20.25, shown as 20.3.
cases('pack_years', [
  ['cigs=0 years=10', 0, 'ok'],
  ['cigs=15 years=27', 20.3, 'warn'],
  ['cigs=20 years=30', 30, 'high'],
  ['cigs=-1 years=30', { error: '请填写每日支数' }],
]);

cases('cage', [
  ['*=0', 0, 'ok'],
  ['eye=1', 1, 'info', '<2 项'],
  ['cut=1 eye=1', 2, 'warn'],
]);

cases('smast_g', [
  ['*=0 tremor=1', '1', 'ok'],
  ['*=0 q1=1 concern=1', '2', 'warn'],
]);

// In the last case, first adds 2 and the other five items 1 each.
cases('fagerstrom', [
  ['*=0 cpd=2', '2', 'ok'],
  ['*=0 first=3', '3', 'info'],
  ['*=1 ill=0', '5', 'warn'],
  ['*=1 first=2', '7', 'high'],
]);
