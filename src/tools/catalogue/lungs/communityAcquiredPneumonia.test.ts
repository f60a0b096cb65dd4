/*
 * Checks the pneumonia tools at their limits, along with the cautions that accompany low scores.
 */
import { testing } from '#/tools/kit/testing';
import { COMMUNITY_ACQUIRED_PNEUMONIA } from './communityAcquiredPneumonia';

const { cases } = testing(COMMUNITY_ACQUIRED_PNEUMONIA);

// Low blood pressure, confusion or fast breathing alone scores 1 but must give warn, whereas age
// alone stays at ok.
cases('curb65', [
  ['*=0', 0, 'ok'],
  ['*=0 age=1', 1, 'ok', '处置参考：低危'],
  ['*=0 bp=1', 1, 'warn', /注意：收缩压 <90.*\n评分/],
  ['*=0 c=1', 1, 'warn', /注意：新发意识改变.*\n评分/],
  ['*=0 rr=1', 1, 'warn', '注意：呼吸 ≥30 次/分'],
  ['*=0 age=1 u=1', 2, 'warn', /：2\n处置参考：中危/],
  ['*=0 age=1 c=1', 2, 'warn', /注意：新发意识改变.*\n评分/],
  ['*=1 u=0 bp=0', 3, 'high'],
  ['*=0 rr=', { error: '请完成全部 5 项' }],
]);

cases('cap_disposition', [
  ['curb65=0 minor=3', '收住 ICU（重症 CAP）', 'high', '严重度：重症 CAP'],
  ['curb65=1 major=1', '收住 ICU（重症 CAP）', 'high'],
  ['curb65=3 minor=2', '住院（普通病房，评估是否需 ICU）', 'warn'],
  ['curb65=2', '建议住院或密切观察', 'info'],
  ['curb65=1 comorbid=1', '可门诊治疗', 'ok', 'CURB-65 1 分', '有合并症：'],
  ['curb65=0', '可门诊治疗', 'ok', '阿莫西林', '注意：低氧'],
  ['major=1', { error: '请填写 CURB-65 评分（0–5）' }],
]);

// Answers are given as points: one major factor (2) and one minor (1) make 3, just below the limit
// of 4.
cases('drip', [
  ['*=0 tube=2 acid=1', '3', 'ok'],
  ['*=0 tube=2 ltc=2', '4', 'warn'],
]);
