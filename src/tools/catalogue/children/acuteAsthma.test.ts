/*
 * Checks PRAM totals and levels, including severe signs that outweigh the sum: `air=3` alone gives
 * 3 points but the level 'high'.
 */
import { testing } from '#/tools/kit/testing';
import { ACUTE_ASTHMA } from './acuteAsthma';

const { cases } = testing(ACUTE_ASTHMA);

cases('pram', [
  ['*=0', '0 分', 'ok'],
  ['*=0 air=2 wheeze=1', '3 分', 'info', '多可门诊处理'],
  ['*=0 air=3', '3 分', 'high', '注意：SpO₂ <92% 或几乎无气流', '处理方向：重度'],
  ['*=0 suprasternal=2 scalene=2', '4 分', 'warn'],
  ['*=2 spo2=0 air=1', '7 分', 'warn'],
  ['*=2 scalene=0 air=1', '7 分', 'high', '不宜门诊'],
  ['*=2 scalene=0', '8 分', 'high'],
  ['*=0 spo2=', { error: '请完成 5 项' }],
]);
