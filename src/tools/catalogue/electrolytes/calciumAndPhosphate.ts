/*
 * Calculates calcium-phosphate products in two unit systems and an albumin-corrected calcium. Each
 * `compute` first builds its ordinary result, then passes it through `withCautions` with the
 * output of `calciumEmergencies`, which can raise the level to 'high'. Those thresholds are in
 * mmol/L, so a tool that takes mg/dL has to convert before the call.
 */
import { number } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { num } from '#/tools/kit/read';
import { bandOf, type Caution, line, withCautions } from '#/tools/kit/result';
import { denoise, fixed, round } from '#/tools/kit/round';
import type { CalcSuccess, ClinicalTool } from '#/tools/types';

/** Returns the cautions for a dangerous calcium in mmol/L. Every tool that asks for the calcium shows them. */
const calciumEmergencies = (calcium: number): Caution[] => [
  { when: denoise(calcium) >= 3.5, level: 'high', text: '血钙 ≥3.5 mmol/L：按高钙危象处理' },
  { when: denoise(calcium) < 1.75, level: 'high', text: '血钙 <1.75 mmol/L：查离子钙与心电图，有症状即静脉补钙' },
];

const caPhos: ClinicalTool = {
  key: 'ca_phos',
  name: '钙磷乘积 (Ca×P)',
  short: '钙磷乘积',
  icon: '🦴',
  group: '内分泌与代谢',
  desc: '计算血钙与血磷的乘积，给出 SI 与传统单位两种结果。',
  inputs: [
    number('ca', '血钙', { unit: 'mmol/L', placeholder: '如 2.3' }),
    number('p', '血磷', { unit: 'mmol/L', placeholder: '如 1.5' }),
  ],
  compute(v) {
    const calcium = num(v.ca);
    const phosphate = num(v.p);
    // Rejects blank, zero and negative entries together; NaN fails both comparisons.
    if (!(calcium > 0 && phosphate > 0)) return { error: '请填写血钙与血磷（mmol/L）' };

    // Converts each factor to mg/dL before multiplying: 2.3 × 4 = 9.2 and 1.5 × 3.1 = 4.65, giving
    // 42.78, shown as 43. The primary value stays in SI units at 3.45.
    const conventional = calcium * 4 * (phosphate * 3.1);

    const result: CalcSuccess = {
      primary: { label: 'Ca×P', value: round(denoise(calcium * phosphate), 2), unit: 'mmol²/L²' },
      level: 'info',
      lines: [
        line('传统单位', `${round(conventional)} mg²/dL²`),
        line('指南', 'KDIGO 2017（3.1.5）：结合血钙、血磷单项数值，不用乘积指导临床'),
      ],
      interpret:
        'KDIGO 2017 CKD-MBD 指南推荐意见 3.1.5：对 CKD G3a–G5D 患者，建议结合血钙、血磷的单项数值指导临床，而不用钙磷乘积（2D 级；Kidney Int Suppl 2017;7:1-59，PMID 30675420）。较早的 KDOQI 2003 指南曾为乘积设定目标，KDIGO 2017 已不再采用。血钙宜用白蛋白校正值。',
    };
    // The product itself is never graded, so only a caution can move the level away from 'info'.
    return withCautions(result, ...calciumEmergencies(calcium));
  },
  note: '供执业医师参考；血钙宜用白蛋白校正钙；单位换算 Ca×4.0、P×3.1。',
};

const caPProduct: ClinicalTool = {
  key: 'ca_p_product',
  name: '钙磷乘积',
  short: 'Ca×P',
  icon: '🦴',
  category: '肾脏',
  desc: '钙 × 磷乘积，CKD-MBD 教学辅助。',
  inputs: [
    number('ca', 'Calcium (total or corrected)', { unit: 'mg/dL', placeholder: 'e.g. 9.2' }),
    number('phos', 'Phosphate', { unit: 'mg/dL', placeholder: '如 5.5（mmol/L × 3.1）' }),
  ],
  compute(v) {
    const calcium = num(v.ca);
    const phosphate = num(v.phos);
    if (!(calcium > 0 && phosphate > 0)) return { error: 'Enter calcium and phosphate (mg/dL).' };

    const product = calcium * phosphate;
    // Both limits are inclusive: 10 × 5.5 = 55 is already 'warn' and 10 × 7 = 70 is 'high'. The
    // product is not rounded first, so 69.9 stays in the middle band.
    const { level, text } = bandOf(product, [
      { from: 70, level: 'high', text: '>=70 mg²/dL² — historically high product band' },
      { from: 55, level: 'warn', text: '55–69 — elevated product band (CKD-MBD cue)' },
      { from: -Infinity, level: 'ok', text: '<55 — older target; not recommended by KDIGO 2017' },
    ]);

    const result: CalcSuccess = {
      primary: { label: 'Ca×P', value: fixed(product, 1), unit: 'mg²/dL²' },
      level,
      lines: [line('Cue', text)],
      interpret:
        'Older CKD-MBD teaching aimed for a product below 55 mg²/dL²; current practice weighs calcium, phosphate, PTH and vitamin D one by one rather than the product. Use albumin-corrected calcium where fitting, and convert mmol/L values to mg/dL before entry.',
    };
    // Dividing by 4 turns mg/dL into mmol/L, which puts the limits at 14 and 7 mg/dL. Without it,
    // a normal 9.2 would count as a crisis.
    return withCautions(result, ...calciumEmergencies(calcium / 4));
  },
  note: `Standard Ca×P arithmetic (teaching bands). ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

const corrCa: ClinicalTool = {
  key: 'corr_ca',
  name: '白蛋白校正血钙',
  short: '校正钙',
  icon: '🦴',
  group: '电解质与酸碱',
  desc: '低白蛋白时总钙被低估，按白蛋白校正总钙。',
  ages: 'all',
  inputs: [
    number('ca', '血总钙', { unit: 'mmol/L', placeholder: '如 2.1' }),
    number('alb', '血清白蛋白', { unit: 'g/L', param: 'alb', placeholder: '如 30' }),
  ],
  compute(v) {
    const calcium = num(v.ca);
    const albumin = num(v.alb);
    // An albumin of 0 is refused; it would otherwise add 0.8 mmol/L to the calcium.
    if (!(calcium > 0 && albumin > 0)) return { error: '请填写血总钙与白蛋白' };

    // Each g/L of albumin below 40 adds 0.02 mmol/L: 2.1 with an albumin of 30 becomes 2.3. Above
    // 40 the correction turns negative.
    const corrected = calcium + 0.02 * (40 - albumin);

    const result: CalcSuccess = {
      primary: { label: '校正后血钙', value: round(corrected, 2), unit: 'mmol/L' },
      level: 'info',
      lines: [line('实测总钙', `${round(calcium, 2)} mmol/L`)],
      interpret:
        '校正公式：校正钙 = 实测钙 + 0.02×(40 − 白蛋白g/L)，以白蛋白 40g/L 为参照。校正只是近似，准确评估游离钙状态应直接测离子钙。',
    };
    // Judges the corrected value, not the typed one, so a measured 3.3 with an albumin of 30
    // reaches the 3.5 limit.
    return withCautions(result, ...calciumEmergencies(corrected));
  },
  note: '供执业医师参考；疑似钙代谢异常建议测离子钙。',
};

export const CALCIUM_AND_PHOSPHATE: readonly ClinicalTool[] = [caPhos, caPProduct, corrCa];
