import { testing } from '#/tools/kit/testing';
import { LOWER_BLEEDING_RISK } from './lowerBleedingRisk';

const { cases } = testing(LOWER_BLEEDING_RISK);

cases('oakland', [
  ['*=0 hb=4 hr=1 age=1', '6', 'warn', '6–12 分', '未定'],
  ['*=0 hb=4 sex=1 age=1 hr=1 sbp=1', '8', 'warn', '10–14 分', '倾向住院'],
  ['*=1 hb=0', '6', 'ok', '按原表得分：8 分', '可考虑门诊管理'],
  ['*=1 hb=0 hr=2', '7', 'warn', '按原表得分：9 分', '倾向住院'],
  ['*=1 age=2 hr=3 sbp=3 hb=13', '24', 'warn', '26–35 分'],
  ['*=0 hb=8 dre=1', '9', 'warn', '倾向住院'],
  ['*=0 hb=', { error: 'Oakland' }],
]);
