/*
 * Checks the LDL-C tiers and the triglyceride branches, with attention to which answer wins when
 * several are given and which ones may be left out.
 */
import { testing } from '#/tools/kit/testing';
import { LIPID_TREATMENT } from './lipidTreatment';

const { cases } = testing(LIPID_TREATMENT);

// Two high-risk factors move a patient to <1.4 mmol/L after one severe event but not after none,
// and a direct high-risk answer outranks a low assessed risk.
cases('ascvd_ldl_target', [
  ['has_ascvd=yes', '<1.8 mmol/L', 'high', '极高危', '非 HDL-C 目标：<2.6 mmol/L', '（且较基线↓>50%）。'],
  ['has_ascvd=yes severe_events=2', '<1.4 mmol/L', 'high', '<2.2 mmol/L'],
  ['has_ascvd=yes severe_events=1 highrisk_n=2', '<1.4 mmol/L', 'high'],
  ['has_ascvd=yes severe_events=0 highrisk_n=2', '<1.8 mmol/L', 'high'],
  ['has_ascvd=no direct_high=1 risk_primary=low', '<2.6 mmol/L', 'warn', '降幅要求：—'],
  ['has_ascvd=no risk_primary=mid', '<2.6 mmol/L', 'info'],
  ['has_ascvd=no risk_primary=low', '<3.4 mmol/L', 'ok', '<4.2 mmol/L'],
  ['has_ascvd=no direct_high=1', '<2.6 mmol/L', 'warn', /糖尿病：.*（含 ≥40 岁）<1.8 mmol/],
  ['has_ascvd=yes severe_events=1 highrisk_n=1', '<1.8 mmol/L', 'high', '合并 ASCVD 者 <1.4 mmol/L'],
  ['has_ascvd=no risk_primary=na', { error: '一级预防且非直接高危' }],
  ['direct_high=1', { error: '请先选择是否已确诊 ASCVD' }],
]);

// The pattern ending in $ makes sure that no statin advice follows on that line when ascvd_risk is
// unanswered.
cases('hypertriglyceridemia', [
  ['tg=severe', '贝特类防胰腺炎 + 极低脂饮食', 'high', /进一步降 TG$/m, '目标先降至 <5.6 mmol/L'],
  [
    'tg=severe ascvd_risk=1',
    '贝特类防胰腺炎 + 极低脂饮食',
    'high',
    '；TG 降至 <5.6 mmol/L（500 mg/dL）后按 ASCVD 风险加他汀降心血管风险',
  ],
  ['tg=mild ascvd_risk=1', '生活方式 + 他汀（± 二十碳五烯酸乙酯）', 'warn', 'REDUCE-IT'],
  ['tg=mild', '生活方式为主 + 按风险他汀', 'warn', '非高危者'],
  ['ascvd_risk=1', { error: '请选择甘油三酯水平' }],
]);
