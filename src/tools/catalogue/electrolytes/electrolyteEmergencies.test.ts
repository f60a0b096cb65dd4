import { testing } from '#/tools/kit/testing';
import { ELECTROLYTE_EMERGENCIES } from './electrolyteEmergencies';

const { cases } = testing(ELECTROLYTE_EMERGENCIES);

cases('hyperkalemia', [
  ['k=5 renal=bad', '临界/未达高钾', 'ok', '无 ECG 改变：是否用钙剂', /无需快速转移治疗\n停药/],
  ['k=4.9', '临界/未达高钾', 'ok', '不做降钾处理，不因此停补钾'],
  ['k=2 ecg=1', '临界/未达高钾', 'warn', '不做降钾处理', '立即复查血钾'],
  ['k=5.5', '轻度高钾血症', 'info', '补钾）；限钾', '聚苯乙烯磺酸钠）；'],
  ['k=6', '中度高钾血症', 'warn', '促钾入细胞：常规胰岛素', '清除体钾：袢利尿剂'],
  ['k=5.8 ecg=1', '高钾急症（ECG 改变）', 'high', '立即静脉钙剂', '促钾入细胞：常规胰岛素'],
  ['k=6.5 renal=bad', '高钾急症（重度）', 'high', '立即静脉钙剂', '尽快血液透析'],
  ['k=7 ecg=1', '高钾急症（重度）', 'high'],
  ['ecg=1', { error: '请填写血钾(mmol/L)' }],
]);

cases('hyponatremia', [
  ['symptoms=severe high_risk=1 volume=eu', '高渗盐水紧急处理', 'high', '≤8 mmol/L / 24h（高危）；', '限水 1–1.5 L/d'],
  [
    'symptoms=mild',
    '按容量/病因处理 + 限速纠正',
    'warn',
    '评估容量状态',
    '（ODS）：首个 24 h ≤10 mmol/L，其后每 24 h ≤8 mmol/L；',
    /起始：以病因.*恶心者先静滴 3% 高渗盐水/,
  ],
  ['symptoms=moderate', '先用高渗盐水 1 次，再按病因处理', 'high', /起始：1 小时内静滴 3% 高渗盐水/],
  ['volume=hypo', { error: '请选择症状严重度' }],
]);

cases('hypercalcemia', [
  ['level=mild', '轻度无症状：保守处理', 'info'],
  ['level=mild symptoms=1', '中度/症状性：积极降钙', 'warn', '唑来膦酸'],
  ['level=severe renal=1', '重度：紧急降钙', 'high', '抑制骨吸收：地舒单抗', '按程度处理：中重度'],
  ['symptoms=1', { error: '请选择血钙程度' }],
]);
