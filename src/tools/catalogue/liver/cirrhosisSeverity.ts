/*
 * Defines four cirrhosis severity calculators and exports them as one list. Child-Pugh is declared
 * as options and bands for pointScore, while the other three turn laboratory values into a score
 * in their own compute. The two MELD tools share the dialysis question and classicMeld, and each
 * applies the 6–40 range itself, because the sodium correction has to run before that limit. A
 * compute first returns an error for unusable input, and otherwise a headline value, a warning
 * level and supporting lines.
 */
import { clamp } from '#/core/values/numbers';
import { NO_YES, number, select } from '#/tools/kit/fields';
import { UMOL_PER_MGDL } from '#/tools/kit/kidney';
import { pointScore } from '#/tools/kit/pointScore';
import { num } from '#/tools/kit/read';
import { bandOf, line } from '#/tools/kit/result';
import { denoise, round } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';
import { BILIRUBIN_UMOL_PER_MGDL } from './bilirubin';

/**
 * Each option's code is its point value. With five questions worth 1 to 3 points, the total runs
 * from 5 to 15, so the open-ended last band in practice holds only 5 and 6. Changing an option
 * code would change the score.
 */
const childPugh = pointScore({
  key: 'child_pugh',
  name: 'Child-Pugh 肝功能分级',
  short: 'Child-Pugh',
  icon: '🫀',
  group: '指南决策',
  guideline: true,
  desc: '五项评分评估肝硬化肝功能储备，分 A/B/C 级。',
  inputs: [
    select('bili', '总胆红素', [
      ['1', '<34 μmol/L'],
      ['2', '34–50 μmol/L'],
      ['3', '>50 μmol/L'],
    ]),
    select('alb', '白蛋白', [
      ['1', '>35 g/L'],
      ['2', '28–35 g/L'],
      ['3', '<28 g/L'],
    ]),
    select('inr', 'INR', [
      ['1', '<1.7'],
      ['2', '1.7–2.3'],
      ['3', '>2.3'],
    ]),
    select('asc', '腹水', [
      ['1', '无'],
      ['2', '轻度/利尿剂可控'],
      ['3', '中重度/难治'],
    ]),
    select('enc', '肝性脑病', [
      ['1', '无'],
      ['2', 'I–II 级'],
      ['3', 'III–IV 级'],
    ]),
  ],
  missing: '请完成全部 5 项选择',
  primary: 'Child-Pugh 总分',
  bands: [
    { from: 10, level: 'high', text: 'C 级（10–15）' },
    { from: 7, level: 'warn', text: 'B 级（7–9）' },
    { from: -Infinity, level: 'ok', text: 'A 级（5–6）' },
  ],
  lines: (_, { text }) => [line('分级', text)],
  interpret:
    'A 级肝功能代偿好、B 级中等、C 级失代偿差。常用于肝硬化预后评估及手术风险参考。INR 项也可用凝血酶原时间延长秒数替代（本工具用 INR）。',
  note: '供执业医师参考，不替代整体评估。',
});

/** For a patient on dialysis, MELD uses its highest possible creatinine. A missing answer means "no dialysis". */
const DIALYSIS = select('hd', '近一周透析≥2次', NO_YES);

/** Returns the classic MELD, before it is limited to 6–40. Bilirubin and creatinine are in μmol/L. */
function classicMeld(bili: number, inr: number, cr: number, isDialysed: boolean): number {
  // The floor of 1 keeps the logarithm from going negative, so a low bilirubin adds 0 instead of
  // lowering the score. The INR floor below does the same.
  const bilirubin = Math.max(bili / BILIRUBIN_UMOL_PER_MGDL, 1);
  const ratio = Math.max(inr, 1);
  // With dialysis the entered creatinine has no effect on the result, although both callers still
  // require it to be positive.
  const creatinine = isDialysed ? 4 : clamp(cr / UMOL_PER_MGDL, 1, 4);
  // With every value at its floor the logarithms are 0 and 6.43 remains. Dialysis alone adds 9.57
  // × ln 4 ≈ 13.27, giving about 19.70 before rounding.
  return round(3.78 * Math.log(bilirubin) + 11.2 * Math.log(ratio) + 9.57 * Math.log(creatinine) + 6.43);
}

const meld: ClinicalTool = {
  key: 'meld',
  name: 'MELD 终末期肝病评分',
  short: 'MELD',
  icon: '📊',
  group: '指南决策',
  guideline: true,
  desc: '经典 MELD（UNOS，µmol/L，不含血钠）。含钠校正用 meld_na。英文同键 /en/tools/meld 是 MELD-Na（mg/dL），不是本页。',
  inputs: [
    number('bili', '总胆红素', { unit: 'μmol/L', param: 'bili' }),
    number('inr', 'INR', { param: 'inr' }),
    number('cr', '血肌酐', { unit: 'μmol/L', param: 'cr' }),
    DIALYSIS,
  ],
  compute(v) {
    const bili = num(v.bili);
    const inr = num(v.inr);
    const cr = num(v.cr);
    // The test is written as a negated "greater than zero" so that NaN fails it too; "bili <= 0"
    // would let NaN through.
    if (!(bili > 0 && inr > 0 && cr > 0)) return { error: '请填写总胆红素、INR 与血肌酐' };

    const score = clamp(classicMeld(bili, inr, cr, v.hd === '1'), 6, 40);

    return {
      primary: { label: 'MELD 评分', value: score, unit: '' },
      level: score < 15 ? 'ok' : score < 30 ? 'warn' : 'high',
      lines: [],
      interpret:
        '经典 MELD（UNOS）：各实验室值下限取 1.0，肌酐封顶 4.0（一周内透析≥2 次按 4.0），评分范围 6–40。分值越高短期病死率越高。本式未含血钠校正（MELD-Na/MELD 3.0 为其改良版）。',
    };
  },
  note: '本页是经典 MELD。英文 /en/tools/meld 目前是 MELD-Na，不要对照成同一公式。供执业医师参考；肝移植排序以所在体系标准为准。',
};

const meldNa: ClinicalTool = {
  key: 'meld_na',
  name: 'MELD-Na 评分',
  short: 'MELD-Na',
  icon: '📈',
  group: '指南决策',
  guideline: true,
  desc: '含血钠校正的 MELD（UNOS 2016），终末期肝病严重度与排序参考。',
  inputs: [
    number('bili', '总胆红素', { unit: 'μmol/L', param: 'bili' }),
    number('inr', 'INR', { param: 'inr' }),
    number('cr', '血肌酐', { unit: 'μmol/L', param: 'cr' }),
    number('na', '血钠', { unit: 'mmol/L', param: 'na' }),
    DIALYSIS,
  ],
  compute(v) {
    const bili = num(v.bili);
    const inr = num(v.inr);
    const cr = num(v.cr);
    const na = num(v.na);
    if (!(bili > 0 && inr > 0 && cr > 0 && na > 0)) return { error: '请填写总胆红素、INR、血肌酐、血钠' };

    // This is the rounded score without the 6–40 limit. It feeds the correction as it is, and is
    // limited separately for the supporting line.
    const meld = classicMeld(bili, inr, cr, v.hd === '1');
    // The deficit stays between 0 and 12: a sodium of 137 or more gives 0, and anything below 125
    // counts as 125.
    const deficit = 137 - clamp(na, 125, 137);
    // The correction shrinks as MELD rises and reaches zero at 40, since 1.32 / 0.033 = 40. For
    // MELD 20 and sodium 130 the deficit is 7, so 20 + 9.24 − 4.62 = 24.62. A MELD of exactly 11
    // is left uncorrected.
    const corrected = meld > 11 ? meld + 1.32 * deficit - 0.033 * meld * deficit : meld;
    const score = clamp(round(denoise(corrected)), 6, 40);

    return {
      primary: { label: 'MELD-Na 评分', value: score, unit: '' },
      level: score < 15 ? 'ok' : score < 30 ? 'warn' : 'high',
      lines: [line('未校钠 MELD', clamp(meld, 6, 40))],
      interpret:
        'UNOS 2016 MELD-Na：先算 MELD（各值下限 1.0、肌酐封顶 4.0），MELD>11 时按血钠（限 125–137）校正。低钠会上调评分、更贴近真实病死风险。范围 6–40。',
    };
  },
  note: '供执业医师参考；移植排序以所在体系标准为准。',
};

const albi: ClinicalTool = {
  key: 'albi',
  name: 'ALBI 分级（白蛋白-胆红素）',
  short: 'ALBI',
  icon: '🫀',
  group: '肝病评估',
  desc: '仅用白蛋白与胆红素客观评估肝功能储备，常用于肝癌/肝硬化预后，较 Child-Pugh 更客观。',
  inputs: [
    number('bili', '总胆红素', { unit: 'μmol/L', param: 'bili', placeholder: '如 20' }),
    number('alb', '白蛋白', { unit: 'g/L', param: 'alb', placeholder: '如 38' }),
  ],
  compute(v) {
    const bilirubin = num(v.bili);
    const albumin = num(v.alb);
    if (!(bilirubin > 0 && albumin > 0)) return { error: '请填写有效的胆红素与白蛋白' };

    // The coefficients expect μmol/L and g/L, so nothing is converted here. Bilirubin 20 and
    // albumin 38 give 0.859 − 3.23 ≈ −2.37, which is grade 2.
    const score = 0.66 * Math.log10(bilirubin) - 0.085 * albumin;
    // "above" excludes its limit, so exactly −2.6 is still grade 1 and exactly −1.39 is grade 2.
    // The unrounded score is graded: −2.598 is grade 2 although it is displayed as −2.6.
    const { level, text } = bandOf(score, [
      { above: -1.39, level: 'high', text: '3 级' },
      { above: -2.6, level: 'warn', text: '2 级' },
      { from: -Infinity, level: 'ok', text: '1 级' },
    ]);

    return {
      primary: { label: 'ALBI 分级', value: text, unit: '' },
      level,
      lines: [line('ALBI 评分', round(score, 2)), line('公式', '0.66·log₁₀(胆红素) − 0.085·白蛋白')],
      interpret:
        'Grade 1 ≤ −2.60（肝功能储备最好）、Grade 2 −2.60 ~ −1.39、Grade 3 > −1.39（最差）。ALBI 仅用客观化验、避免腹水/肝性脑病的主观评分，常用于肝细胞癌分层与肝切除/TACE 决策。',
    };
  },
  note: '供执业医师参考；胆红素单位 μmol/L、白蛋白 g/L。',
};

export const CIRRHOSIS_SEVERITY: readonly ClinicalTool[] = [childPugh, meld, meldNa, albi];
