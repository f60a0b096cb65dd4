import { testing } from '#/tools/kit/testing';
import { LOWER_BLEEDING_RISK } from './lowerBleedingRisk';

const { cases } = testing(LOWER_BLEEDING_RISK);

cases('oakland', [
  ['*=0 hb=8', '8', 'ok', '可考虑门诊管理'],
  ['*=0 hb=8 dre=1', '9', 'warn', '倾向住院'],
  ['*=0 hb=', { error: 'Oakland' }],
]);
