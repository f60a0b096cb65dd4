/*
 * Calculates two severity scores, MELD-Na for end-stage liver disease and the Maddrey function for
 * alcoholic hepatitis. Both convert the laboratory values from μmol/L to mg/dL, refuse values that
 * are not positive, and derive level and text from one number. They differ in rounding: MELD-Na is
 * graded on the whole number that is shown, Maddrey on a finer value than the one shown.
 */
import { number, select } from '#/tools/kit/fields';
import { num } from '#/tools/kit/read';
import { line } from '#/tools/kit/result';
import { round } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

/**
 * Limits a value to the range, both ends included. `low` must not exceed `high`, or the result is
 * `high`.
 */
function within(value: number, low: number, high: number): number {
  return Math.min(Math.max(value, low), high);
}

const meldNa: ClinicalTool = {
  key: 'meld_na',
  name: 'MELD-Na 评分',
  short: 'MELD-Na',
  icon: '📈',
  group: '指南决策',
  guideline: true,
  desc: '含血钠校正的 MELD（UNOS 2016），终末期肝病严重度与排序参考。',
  inputs: [
    number('bili', '总胆红素', { unit: 'μmol/L' }),
    number('inr', 'INR'),
    number('cr', '血肌酐', { unit: 'μmol/L' }),
    number('na', '血钠', { unit: 'mmol/L' }),
    select('hd', '近一周透析≥2次', [
      ['0', '否'],
      ['1', '是'],
    ]),
  ],
  compute(v) {
    const bili = num(v.bili);
    const inr = num(v.inr);
    const cr = num(v.cr);
    const na = num(v.na);
    // Written as a negated "all above 0" so that NaN is refused too, since every comparison with
    // NaN is false.
    if (!(bili > 0 && inr > 0 && cr > 0 && na > 0)) return { error: '请填写总胆红素、INR、血肌酐、血钠' };

    // 17.1 μmol/L of bilirubin is 1 mg/dL. The floor of 1 keeps the logarithm from going negative,
    // so a normal value cannot lower the score.
    const bilirubin = Math.max(bili / 17.1, 1);
    const ratio = Math.max(inr, 1);
    // Dialysis sets the maximum of 4 whatever was measured: a creatinine of 50 μmol/L then counts
    // like 900.
    const creatinine = v.hd === '1' ? 4 : within(cr / 88.4, 1, 4);
    const meld = 3.78 * Math.log(bilirubin) + 11.2 * Math.log(ratio) + 9.57 * Math.log(creatinine) + 6.43;
    const deficit = 137 - within(na, 125, 137);
    // The addition shrinks as MELD rises and is zero at 40, because 1.32 = 0.033 × 40. For MELD
    // 20.22 and a deficit of 7 it is 9.24 − 4.67, which gives 24.79.
    const corrected = meld > 11 ? meld + 1.32 * deficit - 0.033 * meld * deficit : meld;
    const score = within(round(corrected), 6, 40);

    return {
      primary: { label: 'MELD-Na 评分', value: score, unit: '' },
      level: score < 15 ? 'ok' : score < 30 ? 'warn' : 'high',
      lines: [line('未校钠 MELD', round(within(meld, 6, 40)))],
      interpret:
        'UNOS 2016 MELD-Na：先算 MELD（各值下限 1.0、肌酐封顶 4.0），MELD>11 时按血钠（限 125–137）校正。低钠会上调评分、更贴近真实病死风险。范围 6–40。',
    };
  },
  note: '供执业医师参考；移植排序以所在体系标准为准。',
};

const maddrey: ClinicalTool = {
  key: 'maddrey',
  name: 'Maddrey 判别函数（酒精性肝炎）',
  short: 'Maddrey DF',
  icon: '🍷',
  group: '指南决策',
  guideline: true,
  desc: '评估酒精性肝炎严重度，判断是否考虑糖皮质激素治疗。',
  inputs: [
    number('pt', '凝血酶原时间 PT', { unit: 's' }),
    number('ctrl', '对照 PT', { unit: 's', placeholder: '如 12' }),
    number('bili', '总胆红素', { unit: 'μmol/L' }),
  ],
  // A patient's PT below the control is accepted and can make the result negative: 10 s against 12
  // s with bilirubin 17.1 gives −9.2 + 1 = −8.2.
  compute(v) {
    const pt = num(v.pt);
    const control = num(v.ctrl);
    const bili = num(v.bili);
    if (!(pt > 0 && control > 0 && bili > 0)) return { error: '请填写 PT、对照 PT、总胆红素' };

    // Clears the binary remainder, so that a value of exactly 32 counts as severe.
    const df = round(4.6 * (pt - control) + bili / 17.1, 6);

    // Level and reading use `df`, not the displayed decimal, so 31.96 shows as 32 and is still
    // graded below 32.
    return {
      primary: { label: 'Maddrey DF', value: round(df, 1), unit: '' },
      level: df >= 32 ? 'high' : 'ok',
      lines: [line('判读', df >= 32 ? '≥32：重症，短期病死率高，可考虑糖皮质激素' : '<32：非重症')],
      interpret:
        'DF = 4.6×(PT − 对照PT) + 胆红素(mg/dL)。≥32 为重症酒精性肝炎、30天病死率高，常据此考虑激素（需排除禁忌、结合 MELD/Lille 评分动态评估）。胆红素以 μmol/L 输入、内部换算 mg/dL。',
    };
  },
  note: '供执业医师参考；激素使用需排除感染等禁忌。',
};

export const LIVER_DISEASE_SEVERITY: readonly ClinicalTool[] = [meldNa, maddrey];
