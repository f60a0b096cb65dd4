/*
 * Covers the verdicts of the three limb rules and their limits. Ankle signs without pain give no
 * X-ray, ottawa_knee needs all five answers, and for pittsburgh_knee the ages 12 and 50 are not at
 * risk by themselves.
 */
import { testing } from '#/tools/kit/testing';
import { LIMB_RADIOGRAPHY_RULES } from './limbRadiographyRules';

const { cases } = testing(LIMB_RADIOGRAPHY_RULES);

cases('ottawa_ankle', [
  ['pain=1 weight=1', '建议踝关节 X 线', 'warn'],
  ['*=1 pain=0', '按规则可不拍片', 'ok'],
  ['*=0 pain=1', '按规则可不拍片', 'ok'],
]);

cases('ottawa_knee', [
  ['*=0', '无需 X 线', 'ok'],
  ['*=0 fibula=1', '需 X 线', 'warn', '1 / 5'],
  ['fibula=1', { error: '请完成 5 项评估' }],
]);

cases('pittsburgh_knee', [
  ['mech=1 age=12 walk=0', '按本规则可不拍片', 'ok'],
  ['mech=1 age=50 walk=1', '建议膝关节 X 线', 'warn', '>50：否'],
  ['mech=1 age=50.1 walk=0', '建议膝关节 X 线', 'warn'],
  ['mech=1 age=0 walk=0', '建议膝关节 X 线', 'warn'],
  ['mech=0 age=30 walk=1', '规则不适用（非钝性创伤/跌倒）', 'info'],
  ['mech=1 walk=0', { error: '请填写机制' }],
]);
