/*
 * Checks four stroke screening tools at the points where their verdict changes, including the
 * ROSIER warning for a focal sign that a low total would hide.
 */
import { testing } from '#/tools/kit/testing';
import { STROKE_RECOGNITION } from './strokeRecognition';

const { cases } = testing(STROKE_RECOGNITION);

cases('rosier', [
  ['*=-1 arm=1', -1, 'warn', '总分：-1\n注意：新发局灶体征'],
  ['*=-1', -2, 'ok', '卒中可能性低\n'],
  ['*=0', 0, 'ok', '不能完全排除'],
  ['face=1', 1, 'high', '启动卒中通道('],
]);

// Both cutoffs are exclusive: a diastolic pressure of 130 gives 0.1 × 130 - 12 = 1 and stays
// equivocal, while 131 gives 1.1.
cases('siriraj', [
  ['*=0 dbp=130', '1', 'info'],
  ['*=0 dbp=131', '1.1', 'high', 'hemorrhage'],
  ['*=0 dbp=110', '-1', 'info'],
  ['*=0 dbp=109', '-1.1', 'warn', 'infarction'],
  ['*=1 loc=2 dbp=100', '4', 'high'],
  ['*=0 dbp=201', { error: '合理的舒张压' }],
  ['*=0', { error: '请完成全部' }],
]);

cases('lapss', [
  ['*=1', 'Positive', 'high'],
  ['*=1 asym=0', 'Negative', 'ok', 'Asymmetry：Absent'],
  ['*=1 gluc=0', 'Screen incomplete / not eligible', 'info'],
  ['*=0 asym=', { error: '请完成全部' }],
]);

cases('cpss', [
  ['*=0', '0', 'ok'],
  ['*=0 arm=1', '1', 'warn', 'Positive'],
  ['*=1 arm=0', '2', 'high'],
]);
