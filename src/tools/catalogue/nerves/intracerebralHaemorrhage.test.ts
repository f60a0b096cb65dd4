/*
 * Covers the six haemorrhage cards, mainly at the values where a level or a piece of advice
 * changes.
 */
import { testing } from '#/tools/kit/testing';
import { INTRACEREBRAL_HAEMORRHAGE } from './intracerebralHaemorrhage';

const { cases } = testing(INTRACEREBRAL_HAEMORRHAGE);

cases('ich_score', [
  ['*=0 ivh=1', 1, 'info', '：13%'],
  ['*=0 gcs=2', 2, 'warn', '：26%'],
  ['*=0 gcs=2 vol=1', 3, 'high', '：72%'],
  ['*=1 gcs=2', 6, 'high', '：100%'],
  ['*=0 ivh=', { error: '请完成各项选择' }],
]);

cases('abc2', [
  ['a=3 b=3 c=2', 9, 'info'],
  ['a=4 b=5 c=1', 10, 'warn'],
  ['a=4 b=3 c=5', 30, 'high'],
  ['a=4 b=3 c=0', { error: '请填写三个' }],
]);

// Size has no answer worth 0, so `*=0` leaves it unanswered and must give the error.
cases('spetzler_martin', [
  ['*=0 size=2', '2 级', 'ok'],
  ['*=1', '3 级', 'warn'],
  ['*=1 size=2', '4 级', 'high'],
  ['*=0', { error: '请完成 3 项选择' }],
]);

cases('func', [
  ['*=0 vol=4', '4', 'high'],
  ['*=0 vol=4 cog=1', '5', 'warn'],
  ['*=2 cog=0', '8', 'ok'],
]);

// Only one ventricle is filled in here, which shows that the others count as 0.
cases('graeb', [
  ['lat_l=3', '3', 'ok', 'L/R：3 / 0'],
  ['lat_l=2 lat_r=2', '4', 'warn', '4th：0 / 0'],
  ['*=2', '8', 'high'],
]);

// The regular expressions check the order of the lines as well as their text. The pressures sit on
// and just beside 220, 150 and 90.
cases('ich_management', [
  ['sbp=220.1 *=1', '控压 + 抗凝逆转', 'high', '管理：收缩压>220', /抗凝逆转（紧急）：.*\n手术（急诊）：/],
  ['sbp=220 surgical=1', '控压 + 神外评估', 'high', '管理：收缩压 150–220'],
  ['sbp=150', '平稳控压 + 支持', 'high', /大幅波动\n一般/],
  ['sbp=149.9', '平稳控压 + 支持', 'high', '管理：收缩压<150'],
  ['sbp=90', '平稳控压 + 支持', 'high'],
  ['sbp=85', '纠正低血压 + 支持', 'high', '先纠正低血压'],
  ['sbp=85 anticoag=1', '纠正低血压 + 抗凝逆转', 'high'],
  ['anticoag=1', { error: '请填写收缩压' }],
]);
