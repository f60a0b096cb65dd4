import { testing } from '#/tools/kit/testing';
import { ACUTE_ASTHMA } from './acuteAsthma';

const { cases } = testing(ACUTE_ASTHMA);

cases('pram', [
  ['*=0', '0 分', 'ok'],
  ['*=0 air=3', '3 分', 'info'],
  ['*=0 suprasternal=2 scalene=2', '4 分', 'warn'],
  ['*=2 scalene=0 air=1', '7 分', 'warn'],
  ['*=2 scalene=0', '8 分', 'high'],
  ['*=0 spo2=', { error: '请完成 5 项' }],
]);
