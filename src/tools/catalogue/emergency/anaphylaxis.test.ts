import { testing } from '#/tools/kit/testing';
import { ANAPHYLAXIS } from './anaphylaxis';

const { cases } = testing(ANAPHYLAXIS);

cases('anaphylaxis', [
  ['weight=60', '立即肌注肾上腺素 0.5 mg = 0.5 mL（计算值 0.6 mg，上限 0.5 mg）', 'high'],
  ['weight=20 age=6', '立即肌注肾上腺素 0.2 mg = 0.2 mL（计算值 0.2 mg，上限 0.3 mg）', 'high', /延误\n体位/],
  ['weight=3.5 age=0', '立即肌注肾上腺素 0.035 mg = 0.035 mL（计算值 0.035 mg，上限 0.3 mg）', 'high'],
  ['weight=50', '立即肌注肾上腺素 0.3 mg = 0.3 mL（计算值 0.5 mg，上限 0.3 mg）', 'high', '提示：若 ≥12 岁'],
  ['weight=55 age=10', '立即肌注肾上腺素 0.3 mg = 0.3 mL（计算值 0.55 mg，上限 0.3 mg）', 'high', '体型已接近成人'],
  ['weight=40 age=12', '立即肌注肾上腺素 0.4 mg = 0.4 mL（计算值 0.4 mg，上限 0.5 mg）', 'high'],
  ['age=30 *=1', '立即肌注肾上腺素 0.5 mg = 0.5 mL', 'high', '未填体重', '扩容：', '难治：', 'β阻滞剂者：'],
  ['age=5', '立即肌注肾上腺素 0.01 mg/kg 肌注，成人最大 0.5 mg、儿童最大 0.3 mg', 'high', '请输入体重'],
  ['weight=251 age=30', '立即肌注肾上腺素 0.01 mg/kg 肌注，成人最大 0.5 mg、儿童最大 0.3 mg', 'high', '数值不合理'],
  ['weight=60 age=121', '立即肌注肾上腺素 0.01 mg/kg 肌注，成人最大 0.5 mg、儿童最大 0.3 mg', 'high', '数值不合理'],
  ['weight=10 bp=1', '立即肌注肾上腺素 0.1 mg = 0.1 mL（计算值 0.1 mg，上限 0.3 mg）', 'high', '晶体液 10–20 mL/kg'],
  ['bp=1', '立即肌注肾上腺素 0.01 mg/kg 肌注，成人最大 0.5 mg、儿童最大 0.3 mg', 'high', /1–2 L.*儿童 10–20 mL/],
  [
    'weight=3250 bp=1',
    '立即肌注肾上腺素 0.01 mg/kg 肌注，成人最大 0.5 mg、儿童最大 0.3 mg',
    'high',
    /1–2 L.*儿童 10–20 mL/,
  ],
  ['age=30 bp=1', '立即肌注肾上腺素 0.5 mg = 0.5 mL', 'high', /1–2 L 快速输注纠正低血压\n/],
]);
