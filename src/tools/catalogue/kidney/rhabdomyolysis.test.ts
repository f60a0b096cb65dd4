/*
 * Checks headline, level and text for several combinations of CK, potassium and kidney answers,
 * and the error for a missing CK level. A leading "\n" ties a fragment to a line start.
 */
import { testing } from '#/tools/kit/testing';
import { RHABDOMYOLYSIS } from './rhabdomyolysis';

const { cases } = testing(RHABDOMYOLYSIS);

cases('rhabdomyolysis', [
  [
    'ck=high *=1',
    '处理高钾 + 评估透析；补液按容量状态',
    'high',
    '（基石）：已有容量超负荷',
    '尽早肾内科会诊',
    '钙剂稳定心肌',
  ],
  [
    'ck=mild aki=1',
    '评估透析；补液按容量状态',
    'high',
    /（基石）：已有容量超负荷.*补液前不用甘露醇/,
    '\n已有容量超负荷',
  ],
  ['ck=mild hyperkalemia=1', '补液 + 处理高钾', 'high', '24–120 h 达峰'],
  ['ck=mild', '补液 + 监测', 'warn', '\nCK 轻度升高仍可能继续上升'],
  ['ck=high', '大量补液 + 监测', 'warn', '立即大量静脉补液', '时考虑透析', '即停止大量补液'],
  ['aki=1', { error: '请选择 CK 水平' }],
]);
