import { clamp } from '#/core/values/numbers';
import { NO_YES, number, select } from '#/tools/kit/fields';
import { pointScore } from '#/tools/kit/pointScore';
import { num } from '#/tools/kit/read';
import { bandOf, line } from '#/tools/kit/result';
import { denoise, round } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';
import { BILIRUBIN_UMOL_PER_MGDL } from './bilirubin';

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

/** The answer "yes" counts as the highest creatinine; any other, or none, as no dialysis. */
const DIALYSIS = select('hd', '近一周透析≥2次', NO_YES);

/** Classic MELD, a whole number that is not yet limited, from bilirubin and creatinine in μmol/L. */
function classicMeld(bili: number, inr: number, cr: number, dialysis: boolean): number {
  const bilirubin = Math.max(bili / BILIRUBIN_UMOL_PER_MGDL, 1);
  const ratio = Math.max(inr, 1);
  const creatinine = dialysis ? 4 : clamp(cr / 88.4, 1, 4);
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
    number('bili', '总胆红素', { unit: 'μmol/L' }),
    number('inr', 'INR'),
    number('cr', '血肌酐', { unit: 'μmol/L' }),
    DIALYSIS,
  ],
  compute(v) {
    const bili = num(v.bili);
    const inr = num(v.inr);
    const cr = num(v.cr);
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
    number('bili', '总胆红素', { unit: 'μmol/L' }),
    number('inr', 'INR'),
    number('cr', '血肌酐', { unit: 'μmol/L' }),
    number('na', '血钠', { unit: 'mmol/L' }),
    DIALYSIS,
  ],
  compute(v) {
    const bili = num(v.bili);
    const inr = num(v.inr);
    const cr = num(v.cr);
    const na = num(v.na);
    if (!(bili > 0 && inr > 0 && cr > 0 && na > 0)) return { error: '请填写总胆红素、INR、血肌酐、血钠' };

    const meld = classicMeld(bili, inr, cr, v.hd === '1');
    const deficit = 137 - clamp(na, 125, 137);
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
    number('bili', '总胆红素', { unit: 'μmol/L' }),
  ],
  compute(v) {
    const pt = num(v.pt);
    const control = num(v.ctrl);
    const bili = num(v.bili);
    if (!(pt > 0 && control > 0 && bili > 0)) return { error: '请填写 PT、对照 PT、总胆红素' };

    const df = 4.6 * (pt - control) + bili / BILIRUBIN_UMOL_PER_MGDL;
    const { level, text } = bandOf(df, MADDREY_BANDS);

    return {
      primary: { label: 'Maddrey DF', value: round(df, 1), unit: '' },
      level,
      lines: [line('判读', text)],
      interpret:
        'DF = 4.6×(PT − 对照PT) + 胆红素(mg/dL)。≥32 为重症酒精性肝炎、30天病死率高，常据此考虑激素（需排除禁忌、结合 MELD/Lille 评分动态评估）。胆红素以 μmol/L 输入、内部换算 mg/dL。',
    };
  },
  note: '供执业医师参考；激素使用需排除感染等禁忌。',
};

const FIB4_BANDS = [
  { above: 3.25, level: 'high', text: '高（>3.25）：进展期纤维化可能' },
  { from: 1.45, level: 'warn', text: '中间（1.45–3.25）：需进一步评估' },
  { from: -Infinity, level: 'ok', text: '低（<1.45）：进展期纤维化可能性低' },
] as const;

const fib4: ClinicalTool = {
  key: 'fib4',
  name: 'FIB-4 肝纤维化指数',
  short: 'FIB-4',
  icon: '🩺',
  group: '肝病评估',
  desc: '无创评估肝纤维化程度（年龄、AST、ALT、血小板）。',
  inputs: [
    number('age', '年龄', { unit: '岁' }),
    number('ast', 'AST', { unit: 'U/L' }),
    number('alt', 'ALT', { unit: 'U/L' }),
    number('plt', '血小板', { unit: '×10⁹/L' }),
  ],
  compute(v) {
    const age = num(v.age);
    const ast = num(v.ast);
    const alt = num(v.alt);
    const platelets = num(v.plt);
    if (!(age > 0 && ast > 0 && alt > 0 && platelets > 0)) return { error: '请填写年龄、AST、ALT、血小板' };

    const index = (age * ast) / (platelets * Math.sqrt(alt));
    const { level, text } = bandOf(index, FIB4_BANDS);

    return {
      primary: { label: 'FIB-4', value: round(index, 2), unit: '' },
      level,
      lines: [line('判读', text)],
      interpret:
        'FIB-4 = (年龄×AST)/(血小板×√ALT)。<1.45 阴性预测值高、可基本排除进展期纤维化；>3.25 提示进展期纤维化（F3–F4）可能。中间区需弹性成像或活检等进一步评估。年龄<35 或急性肝炎时表现可能不准。',
    };
  },
  note: '供执业医师参考；确诊需弹性成像/活检等。',
};

const APRI_BANDS = [
  { above: 1.5, level: 'high', text: '高（>1.5）：进展期纤维化/肝硬化可能' },
  { from: 0.5, level: 'warn', text: '中间（0.5–1.5）：需进一步评估' },
  { from: -Infinity, level: 'ok', text: '低（<0.5）：显著纤维化可能性低' },
] as const;

const apri: ClinicalTool = {
  key: 'apri',
  name: 'APRI 肝纤维化评分',
  short: 'APRI',
  icon: '🧬',
  group: '肝病评估',
  desc: 'AST/血小板比值指数，无创筛查显著肝纤维化/肝硬化。',
  inputs: [
    number('ast', 'AST', { unit: 'U/L' }),
    number('uln', 'AST 正常上限', { unit: 'U/L', placeholder: '默认 40', optional: true }),
    number('plt', '血小板', { unit: '×10⁹/L' }),
  ],
  compute(v) {
    const ast = num(v.ast);
    const platelets = num(v.plt);
    const upperLimit = num(v.uln) > 0 ? num(v.uln) : 40;
    if (!(ast > 0 && platelets > 0)) return { error: '请填写 AST 与血小板' };

    const index = (100 * ast) / (upperLimit * platelets);
    const { level, text } = bandOf(index, APRI_BANDS);

    return {
      primary: { label: 'APRI', value: round(index, 2), unit: '' },
      level,
      lines: [line('判读', text)],
      interpret:
        'APRI = (AST/AST正常上限)/血小板(×10⁹/L)×100。<0.5 可基本排除显著纤维化，>1.5 提示进展期纤维化或肝硬化（WHO 评估乙肝肝硬化常用 >2）。AST 正常上限按本院标准（默认 40）。',
    };
  },
  note: '供执业医师参考；阈值随病因/指南不同。',
};

const albi: ClinicalTool = {
  key: 'albi',
  name: 'ALBI 分级（白蛋白-胆红素）',
  short: 'ALBI',
  icon: '🫀',
  group: '肝病评估',
  desc: '仅用白蛋白与胆红素客观评估肝功能储备，常用于肝癌/肝硬化预后，较 Child-Pugh 更客观。',
  inputs: [
    number('bili', '总胆红素', { unit: 'μmol/L', placeholder: '如 20' }),
    number('alb', '白蛋白', { unit: 'g/L', placeholder: '如 38' }),
  ],
  compute(v) {
    const bilirubin = num(v.bili);
    const albumin = num(v.alb);
    if (!(bilirubin > 0 && albumin > 0)) return { error: '请填写有效的胆红素与白蛋白' };

    const score = 0.66 * Math.log10(bilirubin) - 0.085 * albumin;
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

export const LIVER_DISEASE: readonly ClinicalTool[] = [childPugh, meld, meldNa, maddrey, fib4, apri, albi];
