/*
 * Estimates the cholesterol carried by atherogenic particles from a routine lipid panel, by four
 * LDL-C formulas and two plain subtractions. In each tool the raw form values pass through num,
 * then guards that return an error, then the formula, and last a level with explanatory lines.
 * Units are the main trap: the tools variously expect mg/dL, expect mmol/L, ask for the unit, or
 * infer it from the size of the total. Negative results are also handled differently, as an error
 * in some tools and as a warning beside the number in others.
 */
import { number, select } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT, ONLY_PHYSICIANS } from '#/tools/kit/notices';
import { allNumbers, num } from '#/tools/kit/read';
import { type Band, bandOf, line, lineIf } from '#/tools/kit/result';
import { denoise, fixed, round } from '#/tools/kit/round';
import type { ClinicalTool, ResultLevel } from '#/tools/types';

/**
 * Used by both the Martin/Hopkins and the non-HDL tool, so a change to a key, unit or placeholder
 * affects both forms. Their compute methods read the values back under the keys tc and hdl.
 */
const TOTAL_AND_HDL = [
  number('tc', '总胆固醇', { unit: 'mg/dL', placeholder: 'e.g. 200' }),
  number('hdl', 'HDL-C', { unit: 'mg/dL', placeholder: 'e.g. 45' }),
];
const HDL_EXCEEDS_TOTAL = 'HDL-C 必须小于总胆固醇。';

/**
 * The ratios of triglycerides to VLDL cholesterol (JAMA 2013;310:2061). Each row begins at a triglyceride level, and
 * each column at a non-HDL cholesterol, both in mg/dL.
 */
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
/**
 * Turns a non-HDL cholesterol into a position in the `factors` arrays above. Six columns must
 * match six factors per row; a seventh here would look up undefined and make the LDL-C NaN. For
 * example, 125 mg/dL falls in the column that starts at 100, position 1.
 */
const FACTOR_COLUMNS = [
  { from: 0, column: 0 },
  { from: 100, column: 1 },
  { from: 130, column: 2 },
  { from: 160, column: 3 },
  { from: 190, column: 4 },
  { from: 220, column: 5 },
] as const;

/**
 * Two rows share the level warn but keep separate texts. The last row is reached only by negative
 * results, because the row from 0 takes everything between 0 and 100. It must stay a warning:
 * without it a failed estimate could look like a very low LDL-C.
 */
const LDL_BANDS: readonly Band[] = [
  { from: 190, level: 'high', text: '>=190 mg/dL — very high LDL-C band (guideline risk cue)' },
  { from: 160, level: 'warn', text: '160–189 — high LDL-C band' },
  { from: 130, level: 'warn', text: '130–159 — borderline high band' },
  { from: 100, level: 'info', text: '100–129 — near/above optimal band' },
  { from: 0, level: 'ok', text: '<100 — lower LDL-C band on classic cutoffs' },
  { from: -Infinity, level: 'warn', text: 'Negative estimate — the formula fails at this TG; measure LDL-C directly' },
];

/**
 * Replaces Friedewald's fixed divisor of 5 with one looked up from triglycerides and non-HDL
 * cholesterol. For TC 160, HDL 35 and TG 350, non-HDL is 125, the row from 293 and the column from
 * 100 give 8.3, and LDL-C is 125 − 350/8.3 = 82.8 mg/dL.
 */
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
    // Written as a negated conjunction because a comparison with NaN is false, so an unreadable
    // entry fails here together with zero and negative ones.
    if (!(total > 0 && hdl > 0 && tg > 0)) return { error: '请输入 TC、HDL-C、TG（mg/dL）。' };
    // Guarantees a positive non-HDL cholesterol, which the column lookup needs because its lowest
    // column starts at 0.
    if (hdl >= total) return { error: HDL_EXCEEDS_TOTAL };
    // The last factor row has no upper end, so without this limit any triglyceride value, however
    // large, would get a factor.
    if (tg >= 4000) return { error: 'TG out of implementable range for this factor table.' };
    const atherogenic = total - hdl;
    // The row comes from triglycerides and the column from non-HDL cholesterol. Both lookups take
    // the highest `from` that the value reaches, so TG 49 uses the first row and TG 50 the second.
    const tgPerVldl = bandOf(tg, FACTOR_ROWS).factors[bandOf(atherogenic, FACTOR_COLUMNS).column];
    const ldl = denoise(atherogenic - tg / tgPerVldl);
    const { level, text } = bandOf(ldl, LDL_BANDS);
    // The caution appears from TG 400 only while LDL-C isn't negative, since the negative band
    // already advises direct measurement. TC 120, HDL 30 and TG 1190 give 90 − 1190/11.9 = −10,
    // which carries that advice once. The Friedewald line is for comparison and has no effect on
    // the level.
    return {
      primary: { label: 'LDL-C (Martin)', value: fixed(ldl, 1), unit: 'mg/dL' },
      level,
      lines: [
        line('Novel factor', fixed(tgPerVldl, 1)),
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

/**
 * The edges lie 30 mg/dL above those of the LDL-C bands, matching the rule of thumb that the
 * non-HDL goal is the LDL goal plus 30.
 */
const NON_HDL_BANDS: readonly Band[] = [
  { from: 220, level: 'high', text: '>=220 — very high non-HDL band' },
  { from: 190, level: 'warn', text: '190–219 — high band' },
  { from: 160, level: 'warn', text: '160–189 — borderline high band' },
  { from: 130, level: 'info', text: '130–159 — above optimal for many high-risk goals' },
  { from: -Infinity, level: 'ok', text: '<130 — lower non-HDL band (goals vary by risk)' },
];

/**
 * Needs no triglycerides, which is why it also works on a non-fasting sample. TC 200 and HDL 45
 * give 155 mg/dL, shown as well as 155/38.67 = 4.01 mmol/L.
 */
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

/**
 * Works in mmol/L throughout, with 2.2 as the divisor for triglycerides. TC 5.2, HDL 1.3 and TG
 * 1.5 give 3.9 − 0.68 = 3.22 mmol/L. Unlike the tool with a choice of units further down, it also
 * grades the result.
 */
const ldlCalc: ClinicalTool = {
  key: 'ldl_calc',
  name: 'LDL 计算（Friedewald）+ 非 HDL',
  short: 'LDL计算',
  icon: '🧪',
  group: '心血管风险',
  desc: '由总胆固醇、HDL、甘油三酯用 Friedewald 公式估算 LDL-C，并给出非 HDL 胆固醇。',
  inputs: [
    number('tc', '总胆固醇 TC', { unit: 'mmol/L', placeholder: '如 5.2' }),
    number('hdl', 'HDL-C', { unit: 'mmol/L', placeholder: '如 1.3' }),
    number('tg', '甘油三酯 TG', { unit: 'mmol/L', placeholder: '如 1.5' }),
  ],
  compute(v) {
    const total = num(v.tc);
    const hdl = num(v.hdl);
    const triglycerides = num(v.tg);
    if (!allNumbers(total, hdl, triglycerides)) return { error: '请完整填写 TC、HDL、TG' };
    // The limit itself is still accepted: TG 4.5 yields 1.85 mmol/L in the example panel, and 4.51
    // is refused.
    if (triglycerides > 4.5) return { error: 'TG >4.5 mmol/L 时 Friedewald 公式不可靠，请直接测定 LDL' };

    // Binary subtraction turns 5.6 − 1.2 into 4.3999999999999995. With TG 2.2 that would leave
    // LDL-C a hair below 3.4 and in the wrong band, so the noise is removed before the value is
    // used again.
    const nonHdl = denoise(total - hdl);
    const ldl = denoise(nonHdl - triglycerides / 2.2);
    // An LDL-C of exactly zero passes; only a negative one is refused. TC 2.5, HDL 1.3 and TG 4
    // give 1.2 − 1.82, which is below zero.
    if (ldl < 0) return { error: '请完整填写 TC、HDL、TG：按所填数值 LDL-C 为负，请核对或直接测定 LDL' };

    // Only the level is taken, so these bands carry no text. The comparison uses the unrounded
    // LDL-C, while the card shows two decimals.
    const { level } = bandOf(ldl, [
      { from: 4.9, level: 'high' },
      { from: 3.4, level: 'warn' },
      { from: 2.6, level: 'info' },
      { from: -Infinity, level: 'ok' },
    ]);

    return {
      primary: { label: 'LDL-C（计算）', value: round(ldl, 2), unit: 'mmol/L' },
      level,
      lines: [line('非 HDL 胆固醇', `${round(nonHdl, 2)} mmol/L`), line('公式', 'TC − HDL − TG/2.2')],
      interpret:
        '非 HDL = TC − HDL（含所有致动脉粥样硬化脂蛋白，常作次要目标，目标值≈LDL 目标+0.8mmol/L）。LDL 控制目标随 ASCVD 风险分层而定（极高危常 <1.8 甚至 <1.4 mmol/L）。TG>4.5 时本式失效。',
    };
  },
  note: '供执业医师参考；TG 过高或非空腹时改用直测 LDL。',
};

/**
 * Divisor and triglyceride limit belong to their unit and must be changed together with it. Mixing
 * them, such as dividing mmol/L by 5, would subtract too little and overstate LDL-C.
 */
const FRIEDEWALD_UNITS = {
  mmol: { unit: 'mmol/L', tgPerVldl: 2.2, highestTg: 4.5 },
  mgdl: { unit: 'mg/dL', tgPerVldl: 5, highestTg: 400 },
};

/**
 * One formula for both unit systems, with the constants chosen by the user's answer. In mg/dL, TC
 * 200, HDL 50 and TG 400 give 150 − 80 = 70. The level stays info whatever the result, because
 * targets depend on the patient's risk.
 */
const friedewald: ClinicalTool = {
  key: 'friedewald',
  name: 'Friedewald 估算 LDL-C',
  short: 'Friedewald LDL',
  icon: '🧪',
  group: '内分泌与代谢',
  desc: '由总胆固醇、HDL-C 与甘油三酯按 Friedewald 公式估算 LDL-C；甘油三酯过高时不适用。',
  inputs: [
    number('tc', '总胆固醇 TC', { placeholder: '如 5.2 或 200' }),
    number('hdl', 'HDL-C', { placeholder: '如 1.3 或 50' }),
    number('tg', '甘油三酯 TG', { placeholder: '如 1.5 或 130' }),
    select('unit', '血脂单位', [
      ['mmol', 'mmol/L'],
      ['mgdl', 'mg/dL'],
    ]),
  ],
  compute(v) {
    const total = num(v.tc);
    const hdl = num(v.hdl);
    const triglycerides = num(v.tg);
    const missing = '请填写 TC、HDL-C、TG 并选择单位';
    // The unit is required here because the numbers alone don't select the constants; a blank one
    // would otherwise fall through to mmol/L below.
    if (!(total > 0 && hdl > 0 && triglycerides > 0 && v.unit)) return { error: missing };
    // Comes before the triglyceride limit, so when both are wrong the user is told about HDL-C
    // first.
    if (hdl >= total) return { error: 'HDL-C 应低于总胆固醇' };
    const { unit, tgPerVldl, highestTg } = FRIEDEWALD_UNITS[v.unit === 'mgdl' ? 'mgdl' : 'mmol'];
    if (triglycerides > highestTg)
      return { error: 'TG >400 mg/dL（或 >4.5 mmol/L）时 Friedewald 公式不可靠，请直接测定 LDL-C' };

    const ldl = denoise(total - hdl - triglycerides / tgPerVldl);
    if (ldl < 0) return { error: `${missing}：按所填数值 LDL-C 为负，请核对或直接测定 LDL-C` };

    return {
      primary: { label: '估算 LDL-C', value: round(ldl, 2), unit },
      level: 'info',
      lines: [line('所用单位', unit)],
      interpret:
        'LDL-C = TC − HDL-C − TG/5（mg/dL），或 TC − HDL-C − TG/2.2（mmol/L）。TG >400 mg/dL（4.5 mmol/L）时不适用，应直接测定 LDL-C（Friedewald 1972）。LDL-C 目标值按现行血脂指南与 ASCVD 危险分层确定。',
    };
  },
  note: '供执业医师参考，不替代临床判断；TG 过高请直接测 LDL-C。',
};

/**
 * Appears both as a result line and within the interpretation. The tool's note spells out the same
 * limit separately and needs the same edit.
 */
const SAMPSON_VALIDITY = '适用于 TG ≤800 mg/dL；更高时建议直接测定 LDL-C。';

/**
 * Adds an interaction term and a squared term for triglycerides, so the share subtracted varies
 * with the panel. TC 200, HDL 50 and TG 180 give 210.97 − 51.49 − 31.63 − 9.44 = 118.4 mg/dL,
 * against 114.0 by Friedewald.
 */
const sampson: ClinicalTool = {
  key: 'sampson',
  name: 'Sampson LDL-C 方程',
  short: 'Sampson LDL',
  icon: '🧪',
  category: '心血管',
  desc: 'Sampson–NIH 由总胆固醇、HDL、甘油三酯估算 LDL-C（可用 TG 范围宽于 Friedewald）。',
  inputs: [
    number('tc', '总胆固醇', { unit: 'mg/dL', placeholder: 'e.g. 200' }),
    number('hdl', 'HDL-C', { unit: 'mg/dL', placeholder: 'e.g. 50' }),
    number('tg', '甘油三酯', { unit: 'mg/dL', placeholder: 'e.g. 180' }),
  ],
  compute(v) {
    const total = num(v.tc);
    const hdl = num(v.hdl);
    const tg = num(v.tg);
    // Zero triglycerides are allowed here, since the equation multiplies and divides by constants
    // only; NaN is still rejected.
    if (!(total > 0 && hdl > 0 && tg >= 0)) return { error: '请输入 TC、HDL 与 TG（mg/dL）。' };
    if (hdl >= total) return { error: 'HDL 应小于总胆固醇。' };

    const nonHdl = total - hdl;
    const ldl = total / 0.948 - hdl / 0.971 - (tg / 8.56 + (tg * nonHdl) / 2140 - tg ** 2 / 16100) - 9.44;
    // Doubles as a unit check. A panel typed in mmol/L, such as 5.2, 1.3 and 2, can't make up for
    // the constant 9.44 and comes out near −5.5.
    if (ldl < 0) return { error: '按所填数值 LDL-C 为负：请核对单位是否为 mg/dL，或直接测定 LDL-C。' };
    const friedewald = denoise(nonHdl - tg / 5);

    // The level reflects the validity of the equation, not the height of LDL-C: above TG 800 the
    // number is still shown, but as a warning. A negative Friedewald value becomes a dash, as with
    // TG 801 and non-HDL 150, where 150 − 160.2 is below zero.
    return {
      primary: { label: 'Sampson LDL-C', value: fixed(ldl, 1), unit: 'mg/dL' },
      level: tg > 800 ? 'warn' : 'info',
      lines: [
        line('non-HDL', fixed(nonHdl, 1)),
        line('Friedewald', friedewald < 0 ? '—' : fixed(friedewald, 1)),
        line('TG', SAMPSON_VALIDITY),
      ],
      interpret: `LDL-C = TC/0.948 − HDL/0.971 − (TG/8.56 + TG × non-HDL/2140 − TG²/16100) − 9.44, all in mg/dL. ${SAMPSON_VALIDITY} Sampson M, et al. JAMA Cardiol 2020.`,
    };
  },
  note: 'Sampson M, et al. JAMA Cardiol 2020. 适用于 TG ≤800 mg/dL；更高时建议直接测定 LDL-C。',
};

/** A total cholesterol above this number can only be in mg/dL. The form doesn't ask for the unit. */
const HIGHEST_TOTAL_IN_MMOL = 50;

/**
 * Grades a remnant using the total only to tell which unit was entered. The negative case has to
 * come first, because such a value is below both thresholds and would otherwise end as ok.
 */
function remnantCue(remnant: number, total: number): { level: ResultLevel; text: string } {
  if (remnant < 0) return { level: 'warn', text: 'Negative — check LDL method / non-HDL inconsistency' };
  const isInMilligrams = total > HIGHEST_TOTAL_IN_MMOL;
  if (remnant >= 30 && isInMilligrams)
    return { level: 'warn', text: '>=30 (if mg/dL) — higher remnant band (unit-dependent)' };
  // Rounds to the single decimal that the card displays, so the cue agrees with the number seen:
  // 4.85 − 1.1 − 3 = 0.75 shows as 0.8 and warns, while 0.74 shows as 0.7 and doesn't.
  if (round(remnant, 1) >= 0.8 && !isInMilligrams)
    return { level: 'warn', text: '≥0.8 mmol/L（约 30 mg/dL）：残余胆固醇升高' };
  return { level: 'ok', text: 'Interpret with units (mg/dL vs mmol/L) and non-HDL' };
}

/**
 * Subtracts HDL-C and LDL-C from the total in whichever unit the user has, which works because the
 * three values share it. An HDL-C at or above the total isn't refused separately; with a positive
 * LDL-C it gives a negative remnant and the warning for that.
 */
const remnantChol: ClinicalTool = {
  key: 'remnant_chol',
  name: '残余胆固醇',
  short: '残余胆固醇',
  icon: '🩸',
  category: '心血管',
  desc: '残余胆固醇 = TC − HDL-C − LDL-C，富含甘油三酯脂蛋白中的胆固醇。',
  inputs: [
    number('tc', 'Total cholesterol', { unit: 'mg/dL or mmol/L', placeholder: 'e.g. 200' }),
    number('hdl', 'HDL-C', { unit: 'same', placeholder: 'e.g. 45' }),
    number('ldl', 'LDL-C', { unit: 'same', placeholder: 'e.g. 120' }),
  ],
  compute(v) {
    const total = num(v.tc);
    const hdl = num(v.hdl);
    const ldl = num(v.ldl);
    if (!(total > 0 && hdl > 0 && ldl > 0)) return { error: 'Enter TC, HDL-C, and LDL-C in the same units.' };

    // For 4.1 − 1.1 − 3 floating point gives about −4.4e-16. Without denoise that harmless zero
    // would be reported as a negative remnant.
    const remnant = denoise(total - hdl - ldl);
    if (!allNumbers(remnant)) return { error: 'Remnant-C not computable.' };
    const { level, text } = remnantCue(remnant, total);

    return {
      primary: { label: 'Remnant-C', value: fixed(remnant, 1), unit: '(same as input)' },
      level,
      lines: [line('Non-HDL', fixed(total - hdl, 1)), line('Cue', text)],
      interpret:
        'Remnant-C = TC − HDL-C − LDL-C. It reflects the cholesterol in VLDL, IDL and chylomicron remnants. Prefer an LDL-C that is measured or comes from a suitable equation (Friedewald is invalid at very high TG). Use the same units throughout, and never apply mg/dL cut-points to mmol/L values (30 mg/dL ≈ 0.8 mmol/L).',
    };
  },
  note: `Standard remnant-C arithmetic. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

/**
 * Exported as one list; the test file finds each tool in it by key.
 */
export const ATHEROGENIC_CHOLESTEROL: readonly ClinicalTool[] = [
  martinHopkins,
  nonHdl,
  ldlCalc,
  friedewald,
  sampson,
  remnantChol,
];
