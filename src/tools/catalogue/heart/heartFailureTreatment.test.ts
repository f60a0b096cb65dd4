import { testing } from '#/tools/kit/testing';
import { HEART_FAILURE_TREATMENT } from './heartFailureTreatment';

const { cases } = testing(HEART_FAILURE_TREATMENT);

cases('hf_gdmt', [
  ['lvef=40', '新四联：ARNI + β阻滞剂 + MRA + SGLT2i', 'warn', '用药注意：ARNI 换用'],
  ['lvef=40.5 sbp=99', '首选 SGLT2i；余四联可考虑', 'info', '用药注意：SBP<100'],
  ['lvef=49 k=5 egfr=29 sbp=100', '首选 SGLT2i；余四联可考虑', 'info', /用药注意：血钾升高.*；eGFR 明显降低/],
  ['lvef=49.5', 'SGLT2i + 利尿 + 治疗合并症', 'info'],
  ['k=4', { error: '请填写 LVEF(%)' }],
]);

cases('acute_hf', [
  ['perfusion=warm congestion=wet', '暖湿型（灌注好 + 淤血，最常见）', 'warn'],
  ['perfusion=warm congestion=dry', '暖干型（基本代偿）', 'info'],
  ['perfusion=cold congestion=dry', '冷干型（低灌注、无淤血）', 'warn'],
  ['perfusion=cold congestion=wet sbp=90', '冷湿型（低灌注 + 淤血）', 'high', '血管扩张剂谨慎'],
  ['perfusion=cold congestion=wet sbp=89', '冷湿型（低灌注 + 淤血）', 'high', '处理：达到足够灌注后再利尿'],
  ['perfusion=cold', { error: '请选择灌注与淤血状态' }],
]);
