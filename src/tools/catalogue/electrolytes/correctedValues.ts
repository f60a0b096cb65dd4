/*
 * Corrects calcium for albumin and sodium for glucose, and estimates serum osmolality. Each tool
 * checks its inputs, applies one linear formula and rounds only for display. The level is always
 * 'info', so warnings appear as text in the lines.
 */
import { number } from '#/tools/kit/fields';
import { num } from '#/tools/kit/read';
import { line } from '#/tools/kit/result';
import { denoise, round } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

const corrCa: ClinicalTool = {
  key: 'corr_ca',
  name: '白蛋白校正血钙',
  short: '校正钙',
  icon: '🦴',
  group: '电解质与酸碱',
  desc: '低白蛋白时总钙被低估，按白蛋白校正总钙。',
  inputs: [
    number('ca', '血总钙', { unit: 'mmol/L', placeholder: '如 2.1' }),
    number('alb', '血清白蛋白', { unit: 'g/L', placeholder: '如 30' }),
  ],
  compute(v) {
    const calcium = num(v.ca);
    const albumin = num(v.alb);
    // The negated comparison catches a blank field too, because NaN is not greater than 0.
    if (!(calcium > 0 && albumin > 0)) return { error: '请填写血总钙与白蛋白' };

    // With 2.1 and an albumin of 30: 2.1 + 0.02 × 10 = 2.3. An albumin above 40 lowers the
    // calcium.
    const corrected = calcium + 0.02 * (40 - albumin);

    return {
      primary: { label: '校正后血钙', value: round(corrected, 2), unit: 'mmol/L' },
      level: 'info',
      lines: [line('实测总钙', `${round(calcium, 2)} mmol/L`)],
      interpret:
        '校正公式：校正钙 = 实测钙 + 0.02×(40 − 白蛋白g/L)，以白蛋白 40g/L 为参照。校正只是近似，准确评估游离钙状态应直接测离子钙。',
    };
  },
  note: '供执业医师参考；疑似钙代谢异常建议测离子钙。',
};

const osm: ClinicalTool = {
  key: 'osm',
  name: '血清渗透压（计算）',
  short: '血清渗透压',
  icon: '🧪',
  group: '电解质与酸碱',
  desc: '由钠、葡萄糖、尿素计算血清渗透压，可与实测值比较算渗透压间隙。',
  inputs: [
    number('na', '钠 Na⁺', { unit: 'mmol/L' }),
    number('glu', '葡萄糖', { unit: 'mmol/L' }),
    number('urea', '尿素', { unit: 'mmol/L' }),
    number('measured', '实测渗透压（算间隙用，选填）', { unit: 'mOsm/kg', optional: true }),
  ],
  compute(v) {
    const calculated = 2 * num(v.na) + num(v.glu) + num(v.urea);
    // Refuses only blanks: one NaN spoils the sum, while a typed 0 is accepted.
    if (Number.isNaN(calculated)) return { error: '请填写钠、葡萄糖、尿素' };

    // A blank measurement makes the gap NaN, which later leaves out the line. `denoise` keeps
    // 289.6 − 279.6 at 10, so it is not marked as above 10.
    const gap = denoise(num(v.measured) - calculated);

    return {
      primary: { label: '计算渗透压', value: round(calculated, 1), unit: 'mOsm/kg' },
      level: 'info',
      lines: Number.isNaN(gap)
        ? []
        : [line('渗透压间隙', `${round(gap, 1)} mOsm/kg${gap > 10 ? '（>10，偏高）' : ''}`)],
      interpret:
        '计算式：2×Na⁺ + 葡萄糖 + 尿素（均 mmol/L），参考约 275–295 mOsm/kg。渗透压间隙 = 实测 − 计算，>10 提示存在未测定的渗透活性物质（如甲醇、乙二醇、乙醇中毒等）。',
    };
  },
  note: '供执业医师参考；间隙升高需结合毒物史。',
};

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

    // The factor 18.016 converts mmol/L to mg/dL, and 100 mg/dL is the reference at which nothing
    // is corrected. A glucose of 30 gives 540.48 − 100 = 440.48, so Katz adds 7.0 and Hillier 10.6
    // to the sodium. The excess is not held at zero: a glucose of 2 gives −63.968 and lowers both
    // results.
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

export const ELECTROLYTES: readonly ClinicalTool[] = [corrCa, osm, corrNa];
