import { testing } from '#/tools/kit/testing';
import { RHABDOMYOLYSIS } from './rhabdomyolysis';

const { cases } = testing(RHABDOMYOLYSIS);

cases('rhabdomyolysis', [
  ['ck=high *=1', '大量补液 + 处理高钾', 'high', '立即大量静脉补液', '尽早肾内科会诊', '钙剂稳定心肌'],
  ['ck=mild aki=1', '大量补液 + 评估透析', 'high', '24–120 h 达峰'],
  ['ck=high', '大量补液 + 监测', 'warn', '时考虑透析'],
  ['aki=1', { error: '请选择 CK 水平' }],
]);
