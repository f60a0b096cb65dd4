/*
 * Estimates kidney filtration in six ways and exports the calculators as one list. In each
 * compute, num reads the fields, unusable input ends in an error object, and the formula result
 * becomes a headline value, a level and explanatory lines. The two tools with a selectable
 * creatinine unit go through checkCreatinine first, so their formulas receive mg/dL. Levels are
 * mostly cut at 60 and 30, and the kinetic and MDRD tools share filtrationLevel for that. Nothing
 * is stored between calls.
 */
import { CREATININE_UNIT, checkCreatinine } from '#/tools/kit/creatinine';
import { number, SEX, SEX_LOWER_CASE, sexField } from '#/tools/kit/fields';
import { CKD_STAGES, ckdEpi2021, cockcroftGault, UMOL_PER_MGDL } from '#/tools/kit/kidney';
import { ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { num, positiveNumber } from '#/tools/kit/read';
import { bandOf, cautionLineIf, line, lineIf } from '#/tools/kit/result';
import { denoise, fixed, round, shortestText } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

const FOR_ADULTS_ONLY = { error: '本公式仅适用于 ≥18 岁；儿童请用「Schwartz 儿童 eGFR」' };

/**
 * Zero, negative and NaN ages return false here, so they fall through to the caller's own message
 * about incomplete input. An age of 17.9 counts as a child, 18 does not.
 */
const isChild = (age: number) => age > 0 && age < 18;

const egfr: ClinicalTool = {
  key: 'egfr',
  name: 'eGFR 估算肾小球滤过率',
  short: 'eGFR',
  icon: '🫘',
  group: '肾功能与给药',
  desc: 'CKD-EPI 2021（去种族）公式，按血肌酐、年龄、性别估算 eGFR 并给出 CKD 分期。',
  ages: 'adults',
  inputs: [
    number('scr', '血肌酐 Scr', {
      param: 'cr',
      placeholder: '如 80',
      exampleBy: { field: 'scrUnit', values: { umol: '80', mgdl: '1.0' } },
    }),
    CREATININE_UNIT,
    number('age', '年龄', { unit: '岁', param: 'age', placeholder: '如 60' }),
    SEX,
  ],
  compute(v) {
    const scr = num(v.scr);
    const age = num(v.age);
    // The age test comes before the completeness test, so a child's age leads to the Schwartz hint
    // even while other fields are still empty.
    if (isChild(age)) return FOR_ADULTS_ONLY;
    // The condition is written as a negated "greater than" because comparisons with NaN are false.
    // Testing for scr <= 0 instead would let an unreadable number through to the formula.
    if (!(scr > 0 && age > 0 && v.sex)) return { error: '请填写血肌酐、年龄并选择性别' };
    const creatinine = checkCreatinine(
      scr,
      v.scrUnit,
      '数值超出常见范围，请确认肌酐单位（1 mg/dL ≈ 88.4 µmol/L）；透析或肌酐未达稳态时 eGFR 不适用。',
    );
    // The error object is handed back unchanged. After this line creatinine.mgdl and
    // creatinine.lines can be used, whichever unit was entered.
    if (creatinine.error !== undefined) return creatinine;

    const gfr = denoise(ckdEpi2021({ mgdl: creatinine.mgdl, age, female: v.sex === 'F' }));

    // The level is chosen from gfr before it is rounded to one decimal for display. Both limits
    // are inclusive: 60 is 'ok' and 30 is 'warn'.
    return {
      primary: { label: 'eGFR', value: round(gfr, 1), unit: 'mL/min/1.73m²' },
      level: gfr >= 60 ? 'ok' : gfr >= 30 ? 'warn' : 'high',
      lines: [...creatinine.lines, line('CKD 分期', bandOf(gfr, CKD_STAGES).text)],
      interpret:
        'CKD-EPI 2021（去种族）公式。eGFR 仅为估算，急性肾损伤、肌肉量异常、孕期等情况下可能不准；CKD 分期还需结合尿白蛋白与持续时间。',
    };
  },
  note: '供执业医师参考，不替代临床判断；肌酐快速变化时 eGFR 不可靠。',
};

const crcl: ClinicalTool = {
  key: 'crcl',
  name: '肌酐清除率 Cockcroft-Gault',
  short: '肌酐清除率',
  icon: '💊',
  group: '肾功能与给药',
  desc: 'Cockcroft-Gault 公式估算肌酐清除率，常用于药物剂量调整。',
  ages: 'adults',
  inputs: [
    number('age', '年龄', { unit: '岁', param: 'age' }),
    number('weight', '体重', { unit: 'kg', param: 'weight' }),
    number('scr', '血肌酐 Scr', { param: 'cr' }),
    CREATININE_UNIT,
    SEX,
  ],
  compute(v) {
    const age = num(v.age);
    const weight = num(v.weight);
    const scr = num(v.scr);
    // Must precede the range test below, whose message asks for missing fields and would not tell
    // the user that the formula is unsuitable for children.
    if (isChild(age)) return FOR_ADULTS_ONLY;
    // Above 140 years the formula gives a negative clearance.
    if (!(age > 0 && age <= 140 && weight > 0 && scr > 0 && v.sex))
      return { error: '请填写年龄、体重、血肌酐并选择性别' };
    const creatinine = checkCreatinine(
      scr,
      v.scrUnit,
      '数值超出常见范围，请确认肌酐单位（1 mg/dL ≈ 88.4 µmol/L）；透析或肌酐未达稳态时 Cockcroft-Gault 估算 不适用。',
    );
    if (creatinine.error !== undefined) return creatinine;

    // Unlike eGFR, this result is in plain mL/min and depends on body weight. With the usual form
    // (140 − age) × weight / (72 × creatinine), a man of 60 years and 70 kg with 1.0 mg/dL gets
    // about 77.8, and a woman 0.85 times that, about 66.1.
    const clearance = denoise(cockcroftGault({ mgdl: creatinine.mgdl, age, weight, female: v.sex === 'F' }));

    return {
      primary: { label: '肌酐清除率 CrCl', value: round(clearance, 1), unit: 'mL/min' },
      level: clearance >= 60 ? 'ok' : clearance >= 30 ? 'warn' : 'high',
      lines: creatinine.lines,
      interpret:
        'Cockcroft-Gault 公式。用实际体重，肥胖或水肿者结果可能偏差，必要时用校正/理想体重。该式总体偏向高估，药品说明书多基于此式时仍以其为准；一般肾功能评估更推荐 eGFR。',
    };
  },
  note: '供执业医师参考；药物剂量调整请结合药品说明书与临床。',
};

/** The usual height of a child of one year. */
const INFANT_BELOW_CM = 75;

const schwartz: ClinicalTool = {
  key: 'schwartz',
  name: 'Schwartz 儿童 eGFR',
  short: 'Schwartz',
  icon: '🧒',
  group: '儿科',
  desc: '床旁 Schwartz 公式估算儿童肾小球滤过率。',
  ages: 'children',
  inputs: [
    number('ht', '身高', { unit: 'cm', placeholder: '如 100' }),
    number('scr', '血肌酐', { unit: 'μmol/L', param: 'cr', placeholder: '如 44' }),
  ],
  compute(v) {
    const height = num(v.ht);
    const creatinine = num(v.scr);
    if (!(height > 0 && creatinine > 0)) return { error: '请填写身高与血肌酐' };

    // The field is in μmol/L but the constant 0.413 belongs to mg/dL, so creatinine is converted
    // first. A height of 100 cm with 44 μmol/L is about 0.498 mg/dL and gives about 83, which is
    // in the 'info' band.
    const filtration = (0.413 * height) / (creatinine / UMOL_PER_MGDL);
    // This tool has its own four bands, because values from 60 up to 90 are marked 'info' here and
    // not 'ok'. The -Infinity entry catches whatever lies below 30.
    const { level } = bandOf(filtration, [
      { from: 90, level: 'ok' },
      { from: 60, level: 'info' },
      { from: 30, level: 'warn' },
      { from: -Infinity, level: 'high' },
    ]);

    // There is no age field, so height stands in for age. Below 75 cm a caution line is added in
    // front of the formula, but the result is still shown.
    return {
      primary: { label: 'eGFR', value: round(filtration), unit: 'mL/min/1.73m²' },
      level,
      lines: [
        ...cautionLineIf(height < INFANT_BELOW_CM, '公式从 1 岁起适用：不足 1 岁者按月龄的肌酐参考值判断'),
        line('公式', '0.413 × 身高(cm) / 血肌酐(mg/dL)'),
      ],
      interpret:
        '床旁(bedside)Schwartz 公式，适用于 1–16 岁、基于标准化(IDMS)肌酐。早产/新生儿、肌肉量异常、急性肾损伤动态变化时不准确。结果按 CKD 分期解读需结合临床。',
    };
  },
  note: '供执业医师参考；适用于儿童稳态肌酐，急性期不准确。',
};

/**
 * The last band starts at -Infinity so that a negative value, which the kinetic formula can
 * produce, still gets the level 'high'.
 */
const filtrationLevel = (gfr: number) =>
  bandOf(gfr, [
    { from: 60, level: 'ok' },
    { from: 30, level: 'warn' },
    { from: -Infinity, level: 'high' },
  ]).level;

const kegfr: ClinicalTool = {
  key: 'kegfr',
  name: '动态 eGFR（Chen KeGFR）',
  short: 'KeGFR',
  icon: '📉',
  category: '肾脏',
  desc: 'Chen 动态 eGFR 在血肌酐升降时估算瞬时清除率（AKI / 恢复期）。',
  inputs: [
    number('base_cr', '基础 / 稳态肌酐', { unit: 'mg/dL', placeholder: 'e.g. 1.0' }),
    number('base_gfr', '基础 eGFR（稳态）', { unit: 'mL/min', placeholder: 'e.g. 90' }),
    number('cr1', '肌酐 1', { unit: 'mg/dL', placeholder: 'e.g. 1.5' }),
    number('cr2', '肌酐 2', { unit: 'mg/dL', placeholder: 'e.g. 2.0' }),
    number('hours', 'Cr1 与 Cr2 间隔小时', { unit: 'h', placeholder: 'e.g. 12' }),
    number('maxd', 'MaxΔPCr/日（无尿时每日最大肌酐升幅）', { unit: 'mg/dL/d', placeholder: '1.5' }),
  ],
  compute(v) {
    const steadyCreatinine = num(v.base_cr);
    const steadyGfr = num(v.base_gfr);
    const first = num(v.cr1);
    const second = num(v.cr2);
    const hours = num(v.hours);
    // The maximal daily rise is left out of this test because it has a default below.
    if (!(steadyCreatinine > 0 && steadyGfr > 0 && first > 0 && second > 0 && hours > 0))
      return { error: '请输入基础肌酐/eGFR、Cr1、Cr2 与间隔小时。' };

    // An empty or non-positive entry falls back to 1.5 mg/dL per day. The figure in use is
    // repeated in the result lines, so the reader can see which one was applied.
    const anuricDailyRise = positiveNumber(v.maxd) ?? 1.5;
    const mean = (first + second) / 2;
    // The steady-state product divided by the mean creatinine is scaled by how fast creatinine
    // moves. Equal samples leave the factor at 1. A fall from 2.0 to 1.5 in 12 h with a maximum of
    // 1.5 gives 1 + 12/18, so 90 / 1.75 × 1.667 is about 85.7. A rise of 0.75 in the same time
    // makes the factor 0.
    const kinetic =
      ((steadyCreatinine * steadyGfr) / mean) * denoise(1 - (24 * (second - first)) / (hours * anuricDailyRise));

    // Just the displayed value is cut off at 0. The level and the notice line use the raw result,
    // otherwise the notice about a negative value could not appear.
    return {
      primary: { label: 'KeGFR', value: fixed(Math.max(kinetic, 0), 1), unit: 'mL/min' },
      level: filtrationLevel(kinetic),
      lines: [
        line('MeanPCr', `${fixed(mean, 2)} mg/dL`),
        line('MaxΔPCr/d', `${shortestText(anuricDailyRise)} mg/dL/d`),
        ...lineIf(kinetic < 0, '!', '计算值为负，按 0 计'),
      ],
      interpret:
        'KeGFR = SSPCr × eGFR / MeanPCr × [1 − 24 × ΔPCr / (Δt(h) × MaxΔPCr/日)]（Chen 2013）。MaxΔPCr/日 为无尿时每日肌酐的最大升幅，常取 1.0–1.5 mg/dL/日。结果为负时按 0 计，并应核对时间与单位。例：基础 Cr 1.0、eGFR 90、Cr1 1.5、Cr2 2.0、Δt 12 h、MaxΔPCr/日 1.5 → 51.4 × (1 − 12/18) ≈ 17.1 mL/min。',
    };
  },
  note: `Chen S. J Am Soc Nephrol 2013. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

const mdrd: ClinicalTool = {
  key: 'mdrd',
  name: 'MDRD eGFR（IDMS）',
  short: 'MDRD',
  icon: '🧪',
  category: '肾脏',
  desc: '四变量 IDMS 可溯源 MDRD 估算 GFR（相对 CKD-EPI 的历史/研究对照）。',
  ages: 'adults',
  inputs: [
    number('scr', '血肌酐', { unit: 'mg/dL', placeholder: 'e.g. 1.2' }),
    number('age', '年龄', { unit: 'y', param: 'age', placeholder: 'e.g. 60' }),
    SEX_LOWER_CASE,
  ],
  compute(v) {
    const creatinine = num(v.scr);
    const age = num(v.age);
    // One test covers both a missing age and an age below 18, since NaN >= 18 is false.
    if (!(creatinine > 0 && age >= 18)) return { error: '请输入血肌酐（mg/dL）与年龄（≥18 岁）。' };

    // The female factor depends on the lowercase code 'f', whereas egfr and crcl compare with 'F',
    // so the sex field and this comparison must change together. With creatinine 1.0 and age 60
    // the result is about 76.2 ('ok') for a man and 56.6 ('warn') for a woman.
    const gfr = 175 * creatinine ** -1.154 * age ** -0.203 * (v.sex === 'f' ? 0.742 : 1);

    return {
      primary: { label: 'MDRD eGFR', value: fixed(gfr, 1), unit: 'mL/min/1.73m²' },
      level: filtrationLevel(gfr),
      lines: [line('说明', 'CKD 分期需结合白蛋白尿；当前临床报告推荐 CKD-EPI 2021（无种族）。')],
      interpret:
        'IDMS MDRD：175 × Scr^−1.154 × 年龄^−0.203 ×（女性 0.742）。原式的种族系数已删除。不适用于肌酐快速变化（见 KeGFR）。',
    };
  },
  note: 'Levey AS, et al. IDMS-traceable MDRD equation. Clin Chem 2007. 本页不使用种族系数。',
};

const egfrCystatin: ClinicalTool = {
  key: 'egfr_cysc',
  name: 'eGFR CKD-EPI 胱抑素C（2012）',
  short: 'eGFR CysC',
  icon: '🫘',
  category: '肾脏',
  desc: 'CKD-EPI 2012 胱抑素C 方程，由血清胱抑素C、年龄、性别估算 eGFR（无种族项）。',
  ages: 'adults',
  inputs: [
    number('cysc', 'Serum cystatin C', { unit: 'mg/L', placeholder: 'e.g. 1.0' }),
    number('age', 'Age', { unit: 'years', param: 'age', placeholder: 'e.g. 60' }),
    sexField('Sex', [
      ['f', 'Female'],
      ['m', 'Male'],
    ]),
  ],
  compute(v) {
    const cystatin = num(v.cysc);
    const age = num(v.age);
    if (isChild(age)) return FOR_ADULTS_ONLY;
    if (!(cystatin > 0 && age > 0 && v.sex)) return { error: 'Enter cystatin C (mg/L), age, and sex.' };

    const ratio = cystatin / 0.8;
    // Either the min or the max term equals 1, so one exponent applies on each side of 0.8 mg/L.
    // For 1.0 mg/L at 60 years the ratio is 1.25, the min term drops out, and the result is about
    // 78 for a man and 72 for a woman.
    const gfr =
      133 * Math.min(ratio, 1) ** -0.499 * Math.max(ratio, 1) ** -1.328 * 0.996 ** age * (v.sex === 'f' ? 0.932 : 1);
    const { level, text } = bandOf(gfr, [
      { from: 90, level: 'ok', text: '>=90 — G1-range cue' },
      { from: 60, level: 'info', text: '60–89 — G2-range cue' },
      { from: 30, level: 'warn', text: '30–59 — G3-range cue' },
      { from: -Infinity, level: 'high', text: '<30 — G4–G5-range cue' },
    ]);

    return {
      primary: { label: 'eGFR CysC', value: fixed(gfr, 0), unit: 'mL/min/1.73 m²' },
      level,
      lines: [line('Equation', 'CKD-EPI 2012 cystatin C'), line('Cue', text)],
      interpret:
        'eGFR = 133 × min(CysC/0.8, 1)^−0.499 × max(CysC/0.8, 1)^−1.328 × 0.996^age × 0.932 (if female), with cystatin C in mg/L. It has no race coefficient. Prefer the combined creatinine–cystatin equations when both values are at hand. Steroids, thyroid disease and inflammation influence cystatin C.',
    };
  },
  note: `Published CKD-EPI 2012 cystatin C equation. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

export const RENAL_FUNCTION: readonly ClinicalTool[] = [egfr, crcl, schwartz, kegfr, mdrd, egfrCystatin];
