import { testing } from '#/tools/kit/testing';
import { HEART_FAILURE_TREATMENT } from './heartFailureTreatment';

const { cases } = testing(HEART_FAILURE_TREATMENT);

cases('hf_gdmt', [
  [
    'lvef=40',
    '新四联：ARNI + β阻滞剂 + MRA + SGLT2i',
    'warn',
    '用药注意：换用 ARNI 前须停用 ACEI 至少 36 小时',
    '36 小时，以免',
  ],
  ['lvef=40.5 sbp=99', '首选 SGLT2i；余四联可考虑', 'info', '用药注意：SBP<100'],
  ['lvef=49 k=5 egfr=29 sbp=100', '首选 SGLT2i；余四联可考虑', 'info', /用药注意：血钾升高.*；eGFR 明显降低/],
  ['lvef=30 k=2', '新四联：ARNI + β阻滞剂 + MRA + SGLT2i', 'warn', '用药注意：血钾偏低：先补钾'],
  ['lvef=49.5', 'SGLT2i + 利尿 + 治疗合并症', 'info'],
  ['lvef=30 sbp=80', '新四联：ARNI + β阻滞剂 + MRA + SGLT2i', 'warn', /用药注意：SBP<90：暂不启动.*灌注与容量$/m],
  ['lvef=45 sbp=89', '首选 SGLT2i；余四联可考虑', 'warn', '可考虑（先看用药注意）'],
  ['lvef=30 k=6.6', '新四联：ARNI + β阻滞剂 + MRA + SGLT2i', 'warn', 'SGLT2i（先看用药注意）', '用药注意：血钾升高'],
  ['lvef=30 sbp=90', '新四联：ARNI + β阻滞剂 + MRA + SGLT2i', 'warn', '用药注意：SBP<100'],
  ['k=4', { error: '请填写 LVEF(%)' }],
]);

cases('acute_hf', [
  ['perfusion=warm congestion=wet', '暖湿型（灌注好 + 淤血，最常见）', 'warn'],
  ['perfusion=warm congestion=dry', '暖干型（基本代偿）', 'info'],
  ['perfusion=cold congestion=dry', '冷干型（低灌注、无淤血）', 'warn'],
  ['perfusion=cold congestion=wet sbp=90', '冷湿型（低灌注 + 淤血）', 'high', '血管扩张剂谨慎'],
  ['perfusion=cold congestion=wet sbp=89', '冷湿型（低灌注 + 淤血）', 'high', '处理：正性肌力药，必要时加去甲肾上腺素'],
  [
    'perfusion=warm congestion=wet sbp=80',
    '暖湿型（灌注好 + 淤血，最常见）',
    'warn',
    '处理：收缩压 <90 mmHg：不用血管扩张剂',
  ],
  ['perfusion=warm congestion=dry sbp=70', '暖干型（基本代偿）', 'warn', '处理：收缩压 <90 mmHg'],
  ['perfusion=cold congestion=dry sbp=70', '冷干型（低灌注、无淤血）', 'high', '按休克处理：谨慎评估容量'],
  ['perfusion=cold', { error: '请选择灌注与淤血状态' }],
]);
