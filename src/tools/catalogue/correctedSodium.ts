import { number } from '#/tools/kit/fields';
import { num } from '#/tools/kit/read';
import { line } from '#/tools/kit/result';
import { round } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

const corrNa: ClinicalTool = {
  key: 'corr_na',
  name: '高血糖校正血钠',
  short: '校正钠',
  icon: '🧂',
  group: '电解质与酸碱',
  desc: '高血糖时血钠被稀释性低估，按血糖校正血钠（Katz 与 Hillier）。',
  inputs: [number('na', '实测血钠', { unit: 'mmol/L' }), number('glu', '血糖', { unit: 'mmol/L' })],
  compute(v) {
    const na = num(v.na);
    const glu = num(v.glu);
    if (!(na > 0 && glu > 0)) return { error: '请填写血钠与血糖' };

    const excessMgdl = glu * 18.016 - 100;
    const katz = na + 0.016 * excessMgdl;
    const hillier = na + 0.024 * excessMgdl;

    return {
      primary: { label: '校正钠（Katz）', value: round(katz, 1), unit: 'mmol/L' },
      level: 'info',
      lines: [line('校正钠（Hillier）', `${round(hillier, 1)} mmol/L`), line('实测钠', `${round(na, 1)} mmol/L`)],
      interpret:
        '高血糖使水从细胞内转移，造成稀释性低钠（假性）。校正后反映“纠正高血糖后”的预期血钠。Katz 系数 0.016（经典），Hillier 0.024（重度高血糖更贴近）。血糖以 mmol/L 输入，内部换算为 mg/dL。',
    };
  },
  note: '供执业医师参考；高血糖纠正过程中需复查电解质。',
};

export const CORRECTED_SODIUM: readonly ClinicalTool[] = [corrNa];
