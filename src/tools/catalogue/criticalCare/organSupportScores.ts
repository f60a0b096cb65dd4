/*
 * Calculates two scores for critically ill patients: one weighs the infusion rates of circulatory
 * drugs, the other adds up organ points for children. Both refuse incomplete input, reduce the
 * answers to one total and let bandOf choose level and cue from a table. VIS takes free numbers,
 * so it also checks their sign and clears decimal residue before choosing the band.
 */
import { graded, items, number, select } from '#/tools/kit/fields';
import { ONLY_PHYSICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { allAnswered, entireNumber, isMissing, pointsOf, sumPoints } from '#/tools/kit/read';
import { type Band, bandOf, line } from '#/tools/kit/result';
import { denoise, round } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

/** What one unit of each infusion rate counts. */
const VIS_WEIGHTS = { dopa: 1, dobu: 1, epi: 100, mil: 10, vaso: 10000, norepi: 100 };

/**
 * The limits belong to the upper band in each case: 10 is already moderate and 20 already high.
 */
const VIS_BANDS: readonly Band[] = [
  { from: 20, level: 'high', text: 'High support — escalate shock workup / support strategy' },
  { from: 10, level: 'warn', text: 'Moderate support' },
  { from: -Infinity, level: 'ok', text: 'Lower support band (context-dependent)' },
];

const vis: ClinicalTool = {
  key: 'vis',
  name: '血管活性-正性肌力评分（VIS）',
  short: 'VIS',
  icon: '💉',
  group: '重症医学科',
  desc: 'VIS：多巴胺+多巴酚丁胺+加权肾上腺素/去甲/米力农/加压素，量化循环支持强度。',
  inputs: [
    number('dopa', '多巴胺（µg/kg/min）', { placeholder: '0 if none' }),
    number('dobu', '多巴酚丁胺（µg/kg/min）', { placeholder: '0 if none' }),
    number('epi', '肾上腺素（µg/kg/min）', { placeholder: '0 if none' }),
    number('mil', '米力农（µg/kg/min）', { placeholder: '0 if none' }),
    number('vaso', '加压素（U/kg/min）', { placeholder: 'e.g. 0.0003' }),
    number('norepi', '去甲肾上腺素（µg/kg/min）', { placeholder: '0 if none' }),
  ],
  compute(v) {
    // A blank is not read as 0, since a forgotten drug would lower the score unnoticed. This check
    // comes before the arithmetic so that the message can ask for an explicit 0.
    if (vis.inputs.some(({ key }) => isMissing(v[key]))) return { error: '请填写全部 VIS 输注速率（未用填 0）。' };
    // The weight table drives the sum, so its keys must match the input keys; an input without a
    // weight would be left out. Vasopressin is entered in U/kg/min with very small numbers, hence
    // its large weight: 0.0003 × 10000 = 3.
    const terms = Object.entries(VIS_WEIGHTS).map(([key, weight]) => weight * entireNumber(v[key]));
    // Tests each term instead of the sum, where a dopamine rate of -1 would be hidden by a
    // dobutamine rate of 3. NaN fails the comparison as well.
    if (!terms.every(term => term >= 0)) return { error: '请输入有效的非负输注速率。' };
    // In floating point, 0.07 × 100 is not exactly 7, so residue is cleared before rounding to two
    // decimals. The band is chosen from this rounded score and therefore agrees with the number
    // shown. Example: dopamine 2, dobutamine 3, milrinone 0.5 and norepinephrine 0.1 give 2 + 3 +
    // 5 + 10 = 20, the top band.
    const score = round(denoise(terms.reduce((sum, term) => sum + term)), 2);
    const { level, text } = bandOf(score, VIS_BANDS);
    return {
      primary: { label: 'VIS', value: String(score), unit: '' },
      level,
      lines: [line('Formula', 'DA+DB+100×Epi+10×Mil+10000×VP+100×NE'), line('Band cue', text)],
      interpret:
        'Rates are in µg/kg/min for the catecholamines and milrinone, and in U/kg/min for vasopressin. A higher VIS goes with worse outcomes in pediatric and cardiac ICU cohorts; thresholds are cohort-specific. It does not replace lactate, SCAI stage or perfusion assessment. Phenylephrine and the agents of extended versions are not part of the classic VIS.',
    };
  },
  note: `Pediatr Crit Care Med 2010 (VIS). ${ONLY_PHYSICIANS_NOT_JUDGEMENT}`,
};

/**
 * These six items alone are summed and printed, which gives the maximum of 6 × 4 = 24. The age
 * band is added to the inputs separately.
 */
const PSOFA_ORGANS = [
  ...items(graded(['0', '1', '2', '3', '4']), {
    resp: '呼吸（PaO₂/FiO₂ 或 SpO₂/FiO₂）0–4 分',
    coag: '凝血（血小板）0–4 分',
    liver: '肝脏（胆红素）0–4 分',
    cv: '循环（年龄校正 MAP / 血管活性药）0–4 分',
    cns: '神经（GCS）0–4 分',
    renal: '肾脏（年龄校正肌酐）0–4 分',
  }),
];

const PSOFA_BANDS: readonly Band[] = [
  { from: 8, level: 'high', text: 'Higher burden — ICU-level organ support review' },
  { from: 2, level: 'warn', text: 'Moderate burden — close monitoring' },
  { from: -Infinity, level: 'ok', text: 'Lower organ-dysfunction burden' },
];

const psofa: ClinicalTool = {
  key: 'psofa',
  name: 'pSOFA 儿童序贯器官衰竭评分',
  short: 'pSOFA',
  icon: '👶',
  group: '重症医学科',
  desc: '儿科 SOFA（0–24）：按年龄特异性界值计各器官 0–4 分后求和。',
  inputs: [
    select(
      'ageband',
      '年龄 band (for cutoff reference)',
      graded(['<1 月', '1–11 月', '1–2 岁', '2–5 岁', '5–12 岁', '12–18 岁']),
    ),
    ...PSOFA_ORGANS,
  ],
  compute(v) {
    // Checks the full input list, so a missing age band is an error too, although the total below
    // does not use it.
    if (!allAnswered(psofa.inputs, v)) return { error: '请完成全部 pSOFA 条目。' };
    const total = sumPoints(PSOFA_ORGANS, v);
    const { level, text } = bandOf(total, PSOFA_BANDS);
    return {
      primary: { label: 'pSOFA', value: String(total), unit: '/24' },
      level,
      lines: [
        line('R/C/L/CV/CNS/Renal', PSOFA_ORGANS.map(organ => pointsOf(organ, v)).join(' / ')),
        line('Band cue', text),
        line('注', 'Points must use age-specific MAP/Cr tables'),
      ],
      interpret:
        'pSOFA adapts SOFA with pediatric cutoffs. This tool sums the domain points you assign: verify the age-band thresholds for MAP and creatinine against the published table before scoring. Higher totals go with PICU mortality. It is not a standalone sepsis definition (see the Phoenix and IPSCC frameworks).',
    };
  },
  note: `Pediatr Crit Care Med 2017 (pSOFA). ${ONLY_PHYSICIANS_NOT_JUDGEMENT}`,
};

export const ORGAN_SUPPORT_SCORES: readonly ClinicalTool[] = [vis, psofa];
