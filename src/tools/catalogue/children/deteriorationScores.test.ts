/*
 * Checks the warning score with its override and optional extras, and the coma scale at its band
 * limits.
 */
import { testing } from '#/tools/kit/testing';
import { DETERIORATION_SCORES } from './deteriorationScores';

const { cases } = testing(DETERIORATION_SCORES);

// `*=1` skips the two extras, which offer no 1. The empty `behaviour=` takes that answer away
// again.
cases('pews', [
  ['*=0 behaviour=2', '2 分', 'ok', '呼吸 0 = 2 分'],
  ['*=1', '3 分', 'warn'],
  ['*=0 respiratory=3', '3 分', 'high', '（存在单项=3）'],
  ['*=1 nebs=2', '5 分', 'high'],
  ['*=1 respiratory=0 nebs=2 vomit=2', '6 分', 'high', '+ 附加 4 = 6 分'],
  ['*=0 behaviour=', { error: '请完成行为' }],
]);

cases('peds_gcs', [
  ['eye=2 verbal=2 motor=4', '8 分（E2V2M4）', 'high', '（E2 V2 M4）→ 重度'],
  ['*=3', '9 分（E3V3M3）', 'warn'],
  ['*=4', '12 分（E4V4M4）', 'warn'],
  ['*=4 motor=5', '13 分（E4V4M5）', 'info'],
]);
