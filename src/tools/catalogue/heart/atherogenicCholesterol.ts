import { number } from '#/tools/kit/fields';
import { ONLY_PHYSICIANS } from '#/tools/kit/notices';
import { num } from '#/tools/kit/read';
import { type Band, bandOf, line, lineIf } from '#/tools/kit/result';
import { denoise, fixed } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

const TOTAL_AND_HDL = [
  number('tc', '总胆固醇', { unit: 'mg/dL', placeholder: 'e.g. 200' }),
  number('hdl', 'HDL-C', { unit: 'mg/dL', placeholder: 'e.g. 45' }),
];
const HDL_EXCEEDS_TOTAL = 'HDL-C 必须小于总胆固醇。';

/** Triglycerides over VLDL cholesterol (JAMA 2013;310:2061). A row begins at its TG, a column at its non-HDL, in mg/dL. */
const FACTOR_ROWS = [
  { from: 0, factors: [3.5, 3.4, 3.3, 3.3, 3.2, 3.1] },
  { from: 50, factors: [4.0, 3.9, 3.7, 3.6, 3.6, 3.4] },
  { from: 57, factors: [4.3, 4.1, 4.0, 3.9, 3.8, 3.6] },
  { from: 62, factors: [4.5, 4.3, 4.1, 4.0, 3.9, 3.9] },
  { from: 67, factors: [4.7, 4.4, 4.3, 4.2, 4.1, 3.9] },
  { from: 72, factors: [4.8, 4.6, 4.4, 4.2, 4.2, 4.1] },
  { from: 76, factors: [4.9, 4.6, 4.5, 4.3, 4.3, 4.2] },
  { from: 80, factors: [5.0, 4.8, 4.6, 4.4, 4.3, 4.2] },
  { from: 84, factors: [5.1, 4.8, 4.6, 4.5, 4.4, 4.3] },
  { from: 88, factors: [5.2, 4.9, 4.7, 4.6, 4.4, 4.3] },
  { from: 93, factors: [5.3, 5.0, 4.8, 4.7, 4.5, 4.4] },
  { from: 97, factors: [5.4, 5.1, 4.8, 4.7, 4.5, 4.3] },
  { from: 101, factors: [5.5, 5.2, 5.0, 4.7, 4.6, 4.5] },
  { from: 106, factors: [5.6, 5.3, 5.0, 4.8, 4.6, 4.5] },
  { from: 111, factors: [5.7, 5.4, 5.1, 4.9, 4.7, 4.5] },
  { from: 116, factors: [5.8, 5.5, 5.2, 5.0, 4.8, 4.6] },
  { from: 121, factors: [6.0, 5.5, 5.3, 5.0, 4.8, 4.6] },
  { from: 127, factors: [6.1, 5.7, 5.3, 5.1, 4.9, 4.7] },
  { from: 133, factors: [6.2, 5.8, 5.4, 5.2, 5.0, 4.7] },
  { from: 139, factors: [6.3, 5.9, 5.6, 5.3, 5.0, 4.8] },
  { from: 147, factors: [6.5, 6.0, 5.7, 5.4, 5.1, 4.8] },
  { from: 155, factors: [6.7, 6.2, 5.8, 5.4, 5.2, 4.9] },
  { from: 164, factors: [6.8, 6.3, 5.9, 5.5, 5.3, 5.0] },
  { from: 174, factors: [7.0, 6.5, 6.0, 5.7, 5.4, 5.1] },
  { from: 186, factors: [7.3, 6.7, 6.2, 5.8, 5.5, 5.2] },
  { from: 202, factors: [7.6, 6.9, 6.4, 6.0, 5.6, 5.3] },
  { from: 221, factors: [8.0, 7.2, 6.6, 6.2, 5.9, 5.4] },
  { from: 248, factors: [8.5, 7.6, 7.0, 6.5, 6.1, 5.6] },
  { from: 293, factors: [9.5, 8.3, 7.5, 7.0, 6.5, 5.9] },
  { from: 400, factors: [11.9, 10.0, 8.8, 8.1, 7.5, 6.7] },
] as const;
const FACTOR_COLUMNS = [
  { from: 0, column: 0 },
  { from: 100, column: 1 },
  { from: 130, column: 2 },
  { from: 160, column: 3 },
  { from: 190, column: 4 },
  { from: 220, column: 5 },
] as const;

const LDL_BANDS: readonly Band[] = [
  { from: 190, level: 'high', text: '>=190 mg/dL — very high LDL-C band (guideline risk cue)' },
  { from: 160, level: 'warn', text: '160–189 — high LDL-C band' },
  { from: 130, level: 'warn', text: '130–159 — borderline high band' },
  { from: 100, level: 'info', text: '100–129 — near/above optimal band' },
  { from: 0, level: 'ok', text: '<100 — lower LDL-C band on classic cutoffs' },
  { from: -Infinity, level: 'warn', text: 'Negative estimate — the formula fails at this TG; measure LDL-C directly' },
];

const martinHopkins: ClinicalTool = {
  key: 'martin_hopkins',
  name: 'Martin/Hopkins LDL-C 估算',
  short: 'Martin LDL',
  icon: '🧪',
  group: '心血管',
  desc: '用 Martin/Hopkins 新型因子由 TC、HDL-C、TG 估算 LDL-C（TG 升高时优于 Friedewald）。',
  inputs: [...TOTAL_AND_HDL, number('tg', '甘油三酯', { unit: 'mg/dL', placeholder: 'e.g. 180' })],
  compute(v) {
    const total = num(v.tc);
    const hdl = num(v.hdl);
    const tg = num(v.tg);
    if (!(total > 0 && hdl > 0 && tg > 0)) return { error: '请输入 TC、HDL-C、TG（mg/dL）。' };
    if (hdl >= total) return { error: HDL_EXCEEDS_TOTAL };
    if (tg >= 4000) return { error: 'TG out of implementable range for this factor table.' };
    const atherogenic = total - hdl;
    const factor = bandOf(tg, FACTOR_ROWS).factors[bandOf(atherogenic, FACTOR_COLUMNS).column];
    const ldl = denoise(atherogenic - tg / factor);
    const { level, text } = bandOf(ldl, LDL_BANDS);
    return {
      primary: { label: 'LDL-C (Martin)', value: fixed(ldl, 1), unit: 'mg/dL' },
      level,
      lines: [
        line('Novel factor', fixed(factor, 1)),
        line('Non-HDL-C', `${fixed(atherogenic, 1)} mg/dL`),
        line('Friedewald (ref)', `${fixed(denoise(atherogenic - tg / 5), 1)} mg/dL`),
        line('Cue', text),
        ...lineIf(
          tg >= 400 && ldl >= 0,
          'Caution',
          'The estimate is unreliable at TG ≥400 mg/dL — measure LDL-C directly',
        ),
      ],
      interpret:
        'LDL-C = TC − HDL-C − TG/CF, with a factor from the TG and non-HDL strata instead of a fixed 5. The estimate is often closer to a direct LDL-C than Friedewald when TG is 150–400 mg/dL. Convert SI values before entry (cholesterol × 38.67, TG × 88.57). It is not for adjudicating type III dyslipidemia alone.',
    };
  },
  note: `Martin SS et al., Johns Hopkins. ${ONLY_PHYSICIANS}`,
};

const NON_HDL_BANDS: readonly Band[] = [
  { from: 220, level: 'high', text: '>=220 — very high non-HDL band' },
  { from: 190, level: 'warn', text: '190–219 — high band' },
  { from: 160, level: 'warn', text: '160–189 — borderline high band' },
  { from: 130, level: 'info', text: '130–159 — above optimal for many high-risk goals' },
  { from: -Infinity, level: 'ok', text: '<130 — lower non-HDL band (goals vary by risk)' },
];

const nonHdl: ClinicalTool = {
  key: 'non_hdl',
  name: '非 HDL 胆固醇',
  short: '非 HDL',
  icon: '🩺',
  group: '心血管',
  desc: '非 HDL-C = TC − HDL-C，反映致动脉粥样硬化颗粒负荷（可不空腹）。',
  inputs: TOTAL_AND_HDL,
  compute(v) {
    const total = num(v.tc);
    const hdl = num(v.hdl);
    if (!(total > 0 && hdl > 0)) return { error: '请输入 TC 与 HDL-C（mg/dL）。' };
    if (hdl >= total) return { error: HDL_EXCEEDS_TOTAL };
    const atherogenic = total - hdl;
    const { level, text } = bandOf(atherogenic, NON_HDL_BANDS);
    return {
      primary: { label: 'Non-HDL-C', value: fixed(atherogenic, 1), unit: 'mg/dL' },
      level,
      lines: [line('Cue', text), line('≈ mmol/L', fixed(atherogenic / 38.67, 2))],
      interpret:
        'Non-HDL-C = TC − HDL-C; it includes LDL, VLDL and remnants. The older goal was the LDL goal plus 30 mg/dL; current pathways weigh absolute risk and LDL-C or apoB. The value is valid non-fasting.',
    };
  },
  note: `Standard lipid arithmetic / ATP teaching. ${ONLY_PHYSICIANS}`,
};

export const ATHEROGENIC_CHOLESTEROL: readonly ClinicalTool[] = [martinHopkins, nonHdl];
