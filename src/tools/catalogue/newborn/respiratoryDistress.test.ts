/*
 * Steps both scores across their band limits, then checks that a grave sign lifts a low Downes
 * total.
 */
import { testing } from '#/tools/kit/testing';
import { RESPIRATORY_DISTRESS } from './respiratoryDistress';

const { cases } = testing(RESPIRATORY_DISTRESS);

cases('silverman', [
  ['*=0', '0 分', 'ok', '轻度呼吸窘迫'],
  ['*=0 upper=2 lower=1', '3 分', 'info'],
  ['*=1 upper=0', '4 分', 'warn'],
  ['*=1 upper=2', '6 分', 'warn'],
  ['*=1 upper=2 grunt=2', '7 分', 'high'],
  ['*=2 nares=', { error: '请完成 5 项' }],
]);

// 7 is still warn and 8 is high. With cyanosis=2 the explanation must follow the score line
// directly, without the mild advice.
cases('downes', [
  ['*=0', '0 分', 'ok', '无窘迫'],
  ['*=1 rr=0', '4 分', 'info'],
  ['*=1', '5 分', 'warn', '处理方向：处置按现行指南'],
  ['*=1 rr=2 grunt=2', '7 分', 'warn'],
  ['*=0 cyanosis=2', '2 分', 'high', '注意：吸 40% 氧仍发绀', /轻度.*\n说明/],
  ['*=0 rr=2', '2 分', 'warn', '不按轻度处理'],
  ['*=1 air=2', '6 分', 'high', '立即呼吸支持'],
  ['*=2 rr=0', '8 分', 'high'],
]);
