/*
 * Checks the four tools with rows that hold the answers, the expected value and level, and in some
 * rows a piece of text or an error. In the answers, *= fills all inputs and later pairs override
 * it, so *=2 wt=-1 totals 5 × 2 − 1 = 9.
 */
import { testing } from '#/tools/kit/testing';
import { INJURED_CHILD } from './injuredChild';

const { cases } = testing(INJURED_CHILD);

cases('ped_trauma_score', [
  ['*=-1', '-6', 'high'],
  ['*=1 size=-1 airway=-1 sbp=-1', '0', 'high'],
  ['*=1 size=2 airway=2', '8', 'warn', '≤8 —'],
  ['*=2 skel=-1', '9', 'ok'],
  ['*=2 cns=-1', '9', 'warn', '均按重伤处理'],
  ['*=2 sbp=1 cns=1', '10', 'warn', '均按重伤处理'],
  ['*=2 size=1 sbp=1 cns=1', '9', 'ok', '血压：收缩压低于 70＋2×年龄 mmHg 即为低血压'],
  ['*=2 sbp=1', '11', 'warn', '注意：收缩压低于 70＋2×年龄 mmHg 即为低血压'],
]);

cases('big_score', [
  ['bd=0 inr=1 gcs=15', '2.5', 'info'],
  ['bd=6 inr=1.2 gcs=12', '12.0', 'info'],
  ['bd=-8 inr=1.2 gcs=12', { error: '请输入碱缺失' }],
  ['bd=6 inr=1.2 gcs=2', { error: '请输入碱缺失' }],
]);

// Totals 9 and 8, and 0 and −1, lie on either side of a band limit. The rows with warn at 9 to 11
// show that a caution lifts the level above the ok that the total alone would give.
cases('pts', [
  ['*=2 wt=-1', '9', 'ok'],
  ['*=2 wt=-1 fx=1', '8', 'warn'],
  ['*=-1 wt=2 fx=2', '0', 'warn'],
  ['*=-1 wt=2 fx=1', '-1', 'high'],
  ['*=2 airway=-1', '9', 'warn', '均按重伤处理'],
  ['*=2 sbp=1 cns=1', '10', 'warn', '均按重伤处理'],
  ['*=2 wt=1 sbp=1 cns=1', '9', 'ok', '血压：收缩压低于'],
  ['*=2 sbp=1', '11', 'warn', '注意：收缩压低于'],
  ['*=2 cns=', { error: 'Select all six' }],
]);

cases('pediatric_trauma', [
  ['*=2 wt=-1', '9', 'ok'],
  ['*=2 wt=-1 fx=1', '8', 'warn'],
  ['*=-1', '-6', 'high'],
  ['*=2 sbp=-1', '9', 'warn', '均按重伤处理'],
  ['*=2 wt=1 airway=1 cns=1', '9', 'warn', '均按重伤处理'],
  ['*=2 cns=1 fx=1', '10', 'ok'],
  ['*=2 sbp=1', '11', 'warn', '注意：收缩压低于'],
]);
