/*
 * Rates the severity of alcoholic hepatitis and the response to steroids with four scores that
 * work independently of one another. Each `compute` turns its inputs into numbers, returns an
 * error if they are unusable, and otherwise maps a weighted sum or a point total to a level and a
 * text. Units differ between the tools: ABIC takes bilirubin and creatinine in mg/dL, the others
 * take μmol/L, so a value can't be carried over unconverted. Rounding differs too: ABIC rounds
 * before it chooses a band, Lille and Maddrey only for display.
 */
import { number } from '#/tools/kit/fields';
import { logistic } from '#/tools/kit/logistic';
import { FOR_PHYSICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { allNumbers, entireNumber, isAnyMissing, num } from '#/tools/kit/read';
import { bandOf, cautionLineIf, line } from '#/tools/kit/result';
import { denoise, round } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';
import { BILIRUBIN_UMOL_PER_MGDL } from './bilirubin';

const gahs: ClinicalTool = {
  key: 'gahs',
  name: 'Glasgow 酒精性肝炎评分 (GAHS)',
  short: 'GAHS',
  icon: '🍺',
  group: '肝病评估',
  desc: '评估酒精性肝炎预后，辅助是否糖皮质激素治疗的决策。',
  inputs: [
    number('age', '年龄', { unit: '岁', param: 'age', placeholder: '如 55' }),
    number('wbc', '白细胞', { unit: '×10⁹/L', param: 'wbc', placeholder: '如 12' }),
    number('urea', '尿素', { unit: 'mmol/L', param: 'urea', placeholder: '如 6' }),
    number('inr', 'INR(或 PT 比值)', { param: 'inr', placeholder: '如 1.8' }),
    number('bili', '总胆红素', { unit: 'μmol/L', param: 'bili', placeholder: '如 200' }),
  ],
  compute(v) {
    const age = num(v.age);
    const wbc = num(v.wbc);
    const urea = num(v.urea);
    const inr = num(v.inr);
    const bilirubin = num(v.bili);
    if (!allNumbers(age, wbc, urea, inr, bilirubin)) return { error: '请完整填写各项' };

    // Each item gives at least 1 point; age, WBC and urea give at most 2, INR and bilirubin at
    // most 3, hence the range 5–12. The middle steps include their upper limit. Age 50, WBC 14,
    // urea 4, INR 2 and bilirubin 250 give 2 + 1 + 1 + 2 + 2 = 8, just below the cut-off of 9.
    const score =
      (age < 50 ? 1 : 2) +
      (wbc < 15 ? 1 : 2) +
      (urea < 5 ? 1 : 2) +
      (inr < 1.5 ? 1 : inr <= 2 ? 2 : 3) +
      (bilirubin < 125 ? 1 : bilirubin <= 250 ? 2 : 3);

    // A score below 9 is still `warn`: this tool has no `ok` result, even at the minimum of 5.
    return {
      primary: { label: 'GAHS', value: score, unit: '分' },
      level: score >= 9 ? 'high' : 'warn',
      lines: [line('范围', '5–12'), line('提示', score >= 9 ? '预后较差（28/84 天生存显著降低）' : '相对较好')],
      interpret:
        'GAHS ≥9 提示预后差。常与 Maddrey 判别函数(DF)联合：DF≥32 且 GAHS≥9 的重症酒精性肝炎更可能从糖皮质激素获益（需排除感染、消化道出血等禁忌，并用 Lille 评分评估第 7 天反应）。',
    };
  },
  note: '供执业医师参考；激素治疗需排除禁忌并评估治疗反应。',
};

const lille: ClinicalTool = {
  key: 'lille',
  name: 'Lille 模型（酒精性肝炎激素应答）',
  short: 'Lille',
  icon: '🍷',
  group: '肝病评估',
  desc: '重症酒精性肝炎激素治疗第 7 天评估应答，识别无应答者（≥0.45）。',
  inputs: [
    number('age', '年龄', { unit: '岁', param: 'age', placeholder: '如 50' }),
    number('alb', '基线白蛋白', { unit: 'g/L', placeholder: '如 28' }),
    number('bili0', '基线（D0）总胆红素', { unit: 'μmol/L', placeholder: '如 250' }),
    number('bili7', '第 7 天（D7）总胆红素', { unit: 'μmol/L', placeholder: '如 180' }),
    number('scr', '基线血肌酐', { unit: 'μmol/L', placeholder: '如 80' }),
    number('pt', '凝血酶原时间 PT', { unit: '秒', placeholder: '如 18' }),
  ],
  compute(v) {
    const age = num(v.age);
    const albumin = num(v.alb);
    const bilirubinDay0 = num(v.bili0);
    const bilirubinDay7 = num(v.bili7);
    const creatinine = num(v.scr);
    const prothrombinTime = num(v.pt);
    if (!allNumbers(age, albumin, bilirubinDay0, bilirubinDay7, creatinine, prothrombinTime))
      return { error: '请完整填写六项' };

    const hasRenalImpairment = creatinine >= 115;
    // A higher `r` is better: a fall in bilirubin by day 7 raises it, age lowers it. The
    // coefficients assume g/L, μmol/L and seconds. Age 50, albumin 28, bilirubin 250 then 180,
    // creatinine 80 and PT 18 give 3.19 − 5.05 + 4.116 + 1.155 − 0 − 1.625 − 0.173 ≈ 1.61, a score
    // of 0.166.
    const r =
      3.19 -
      0.101 * age +
      0.147 * albumin +
      0.0165 * (bilirubinDay0 - bilirubinDay7) -
      (hasRenalImpairment ? 0.206 : 0) -
      0.0065 * bilirubinDay0 -
      0.0096 * prothrombinTime;
    // `logistic(-r)` equals the published exp(−R) / (1 + exp(−R)), but it can't overflow.
    const score = logistic(-r);
    // The level chosen here also decides whether the caution to stop steroids appears, so the text
    // and the caution can't disagree.
    const { level, text } = bandOf(score, [
      { from: 0.45, level: 'high', text: '≥0.45：对激素无应答，6 个月生存率约 25%' },
      { from: -Infinity, level: 'ok', text: '<0.45：对激素有应答，6 个月生存率约 85%' },
    ]);

    return {
      primary: { label: 'Lille 评分', value: round(score, 3), unit: '' },
      level,
      lines: [
        line('肾功能不全(Scr≥115)', hasRenalImpairment ? '是' : '否'),
        line('判读阈值', '≥0.45'),
        ...cautionLineIf(level === 'high', '对激素无应答，宜停用激素'),
      ],
      interpret: `${text}（Louvet 2007）。Mathurin 2011 分层：≤0.16 完全应答、0.16–0.56 部分应答、≥0.56 无应答。`,
    };
  },
  note: '供执业医师参考；用于已用激素的重症酒精性肝炎(如 Maddrey≥32)。',
};

const abic: ClinicalTool = {
  key: 'abic',
  name: 'ABIC 酒精性肝炎评分',
  short: 'ABIC',
  icon: '🍺',
  group: '消化',
  desc: 'Age-Bilirubin-INR-Creatinine 酒精性肝炎 90 日死亡风险评分。',
  inputs: [
    number('age', 'Age (years)', { param: 'age' }),
    number('bili', 'Serum bilirubin (mg/dL)'),
    number('inr', 'INR', { param: 'inr' }),
    number('cr', 'Serum creatinine (mg/dL)'),
  ],
  compute(v) {
    // Empty fields are caught first and get their own message; the check below handles values out
    // of range. Of the four, only bilirubin may be 0.
    if (isAnyMissing(v.age, v.bili, v.inr, v.cr)) return { error: '请完成全部 ABIC 项目。' };
    const age = entireNumber(v.age);
    const bilirubin = entireNumber(v.bili);
    const inr = entireNumber(v.inr);
    const creatinine = entireNumber(v.cr);
    if (!(age > 0 && bilirubin >= 0 && inr > 0 && creatinine > 0)) return { error: '请输入有效的年龄与化验数值。' };

    // Rounding comes before the bands so that the shown score and the risk text agree, and so that
    // binary noise can't push a sum across a limit. Age 71, bilirubin 5, creatinine 1 and INR 1.5
    // give 7.1 + 0.4 + 0.3 + 1.2 = 9, which is still intermediate because `above` excludes 9.
    const score = round(denoise(age * 0.1 + bilirubin * 0.08 + creatinine * 0.3 + inr * 0.8), 2);
    const { level, text } = bandOf(score, [
      { above: 9, level: 'high', text: 'High risk' },
      { from: 6.71, level: 'warn', text: 'Intermediate risk' },
      { from: -Infinity, level: 'ok', text: 'Low risk' },
    ]);

    return {
      primary: { label: 'ABIC', value: String(score), unit: '' },
      level,
      lines: [line('Risk band', text), line('Cutoffs', '<6.71 low · 6.71–9.0 intermediate · >9.0 high')],
      interpret:
        'ABIC 评分估计酒精性肝炎的 90 天死亡风险，可与 Maddrey 判别函数、GAHS 及评估激素应答的 Lille 模型互补。请确认胆红素与肌酐的单位均为 mg/dL（胆红素 µmol/L ÷ 17.1，肌酐 µmol/L ÷ 88.4）。',
    };
  },
  note: `(ABIC alcoholic hepatitis). ${FOR_PHYSICIANS_NOT_JUDGEMENT}`,
};

/**
 * `as const` keeps the levels as literal types. In a separate constant they would otherwise widen
 * to `string`.
 */
const MADDREY_BANDS = [
  { from: 32, level: 'high', text: '≥32：重症，短期病死率高，可考虑糖皮质激素' },
  { from: -Infinity, level: 'ok', text: '<32：非重症' },
] as const;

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
    number('bili', '总胆红素', { unit: 'μmol/L', param: 'bili' }),
  ],
  compute(v) {
    const pt = num(v.pt);
    const control = num(v.ctrl);
    const bili = num(v.bili);
    // Each value must be above 0, but PT may be shorter than the control. The score is then
    // allowed to go negative: PT 10, control 12 and bilirubin 17.1 give −9.2 + 1 = −8.2, not
    // severe.
    if (!(pt > 0 && control > 0 && bili > 0)) return { error: '请填写 PT、对照 PT、总胆红素' };

    // Bilirubin is converted to mg/dL because the formula expects that unit: PT 17, control 12 and
    // 153.9 μmol/L give 4.6 × 5 + 9 = 32, just severe. The band uses the unrounded `df`, so 31.96
    // isn't severe.
    const df = 4.6 * (pt - control) + bili / BILIRUBIN_UMOL_PER_MGDL;
    const { level, text } = bandOf(df, MADDREY_BANDS);

    return {
      primary: { label: 'Maddrey DF', value: round(df, 1), unit: '' },
      level,
      lines: [line('判读', text), ...cautionLineIf(level === 'high', '用激素前先排除感染与消化道出血')],
      interpret:
        'DF = 4.6×(PT − 对照PT) + 胆红素(mg/dL)。≥32 为重症酒精性肝炎、30天病死率高，常据此考虑激素（需排除禁忌、结合 MELD/Lille 评分动态评估）。胆红素以 μmol/L 输入、内部换算 mg/dL。',
    };
  },
  note: '供执业医师参考；激素使用需排除感染等禁忌。',
};

export const ALCOHOLIC_HEPATITIS: readonly ClinicalTool[] = [gahs, lille, abic, maddrey];
