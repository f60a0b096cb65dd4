import { number } from '#/tools/kit/fields';
import { num } from '#/tools/kit/read';
import { line } from '#/tools/kit/result';
import { denoise, round } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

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
    if (!(calcium > 0 && phosphate > 0)) return { error: '请填写血钙与血磷（mmol/L）' };

    const conventional = calcium * 4 * (phosphate * 3.1);

    return {
      primary: { label: 'Ca×P', value: round(denoise(calcium * phosphate), 2), unit: 'mmol²/L²' },
      level: 'info',
      lines: [
        line('传统单位', `${round(conventional)} mg²/dL²`),
        line('指南', 'KDIGO 2017（3.1.5）：结合血钙、血磷单项数值，不用乘积指导临床'),
      ],
      interpret:
        'KDIGO 2017 CKD-MBD 指南推荐意见 3.1.5：对 CKD G3a–G5D 患者，建议结合血钙、血磷的单项数值指导临床，而不用钙磷乘积（2D 级；Kidney Int Suppl 2017;7:1-59，PMID 30675420）。较早的 KDOQI 2003 指南曾为乘积设定目标，KDIGO 2017 已不再采用。血钙宜用白蛋白校正值。',
    };
  },
  note: '供执业医师参考；血钙宜用白蛋白校正钙；单位换算 Ca×4.0、P×3.1。',
};

export const CALCIUM_AND_PHOSPHATE: readonly ClinicalTool[] = [caPhos];
