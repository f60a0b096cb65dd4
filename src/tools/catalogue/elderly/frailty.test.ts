/*
 * Tests the band edges, answers left blank, and the highest Charlson sum: `*=1 *=2 *=3 *=6` leaves
 * each item at its largest value, 33 in all.
 */
import { testing } from '#/tools/kit/testing';
import { FRAILTY } from './frailty';

const { cases } = testing(FRAILTY);

cases('cfs', [
  ['cfs=3', '3 级', 'ok'],
  ['cfs=4', '4 级', 'info', '脆弱前期'],
  ['cfs=6', '6 级', 'warn', '轻-中度衰弱'],
  ['cfs=7', '7 级', 'high'],
]);

cases('sarc_f', [
  ['*=0 walk=2 falls=1', 3, 'ok'],
  ['*=1 falls=0', 4, 'high'],
  ['*=1 falls=', { error: '请完成 5 项' }],
]);

cases('charlson', [
  ['*=0', 0, 'ok', '：12%'],
  ['*=0 renal=2', 2, 'info'],
  ['*=0 liver=3', 3, 'warn'],
  ['*=0 liver=3 dm=2', 5, 'high'],
  ['*=1 *=2 *=3 *=6', 33, 'high'],
  ['*=1', { error: '请完成各项选择' }],
]);
