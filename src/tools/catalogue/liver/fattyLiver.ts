/*
 * Defines six scores for fatty liver disease and exports them as one list. NAS and BARD add up the
 * points of chosen answers through pointScore. The other four compute a formula from typed values:
 * they reject unusable input, calculate an index, look up its band with bandOf and format the
 * result. The band is chosen from the unrounded index, so a value displayed exactly at a limit can
 * belong to the band on either side. Units matter throughout, because the coefficients are fitted
 * to the unit shown on each input.
 */
import { bodyMassIndex } from '#/tools/kit/bodyMassIndex';
import { number, numberedAnswers, PRESENT_ABSENT, scoredAnswers, select, sexField } from '#/tools/kit/fields';
import { logistic } from '#/tools/kit/logistic';
import { FOR_PHYSICIANS_NOT_JUDGEMENT, ONLY_CLINICIANS_NOT_JUDGEMENT, ONLY_PHYSICIANS } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { allAnswered, allNumbers, isYes, num } from '#/tools/kit/read';
import { type Band, bandOf, line } from '#/tools/kit/result';
import { fixed, round } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

const nafldFibrosis: ClinicalTool = {
  key: 'nafld_fibrosis',
  name: 'NAFLD 纤维化评分 (NFS)',
  short: 'NFS',
  icon: '🫀',
  group: '肝病评估',
  desc: '非酒精性脂肪肝进展期纤维化(F3–4)的无创筛查评分。',
  ages: 'from14',
  inputs: [
    number('age', '年龄', { unit: '岁', param: 'age', placeholder: '如 55' }),
    number('wt', '体重', { unit: 'kg', param: 'weight', placeholder: '如 80' }),
    number('ht', '身高', { unit: 'cm', placeholder: '如 165' }),
    select('dm', '空腹血糖受损或糖尿病', PRESENT_ABSENT),
    number('ast', 'AST', { unit: 'U/L', placeholder: '如 60' }),
    number('alt', 'ALT', { unit: 'U/L', placeholder: '如 40' }),
    number('plt', '血小板', { unit: '×10⁹/L', param: 'plt', placeholder: '如 200' }),
    number('alb', '白蛋白', { unit: 'g/L', param: 'alb', placeholder: '如 40' }),
  ],
  compute(v) {
    const age = num(v.age);
    const weight = num(v.wt);
    const height = num(v.ht);
    const ast = num(v.ast);
    const alt = num(v.alt);
    const platelets = num(v.plt);
    const albumin = num(v.alb);
    // Height and ALT are divisors, so zero has to be refused for them. Age, AST, platelets and
    // albumin only need to be numbers, which lets a zero through. The diabetes question isn't
    // checked: left unanswered, it adds nothing to the score.
    if (!(weight > 0 && height > 0 && alt > 0) || !allNumbers(age, ast, platelets, albumin))
      return { error: '请完整填写各项（身高、ALT 不能为0）' };

    // Height is passed in centimetres: 100 kg at 200 cm gives a BMI of 25.
    const bmi = bodyMassIndex(weight, height);
    // Albumin is entered in g/L and divided by 10 because its coefficient is per g/dL. Age 41, BMI
    // 25, diabetes, AST/ALT 1, platelets 200 and albumin 40 give −1.675 + 1.517 + 2.35 + 1.13 +
    // 0.99 − 2.6 − 2.64 = −0.928, in the middle band.
    const score =
      -1.675 +
      0.037 * age +
      0.094 * bmi +
      (isYes(v.dm) ? 1.13 : 0) +
      0.99 * (ast / alt) -
      0.013 * platelets -
      0.66 * (albumin / 10);
    // The middle band includes both of its limits: −1.455 enters it through "from", and 0.676
    // stays in it because "above" is strict.
    const { level, text } = bandOf(score, [
      { above: 0.676, level: 'high', text: '高分（提示进展期纤维化 F3–4）' },
      { from: -1.455, level: 'warn', text: '中间区（不确定）' },
      { from: -Infinity, level: 'ok', text: '低分（基本排除进展期纤维化 F3–4）' },
    ]);

    return {
      primary: { label: 'NFS', value: round(score, 2), unit: '' },
      level,
      lines: [line('BMI', round(bmi, 1)), line('判读', text)],
      interpret:
        '采用 Angulo 2007 公式，由年龄、BMI、糖代谢、AST/ALT、血小板与白蛋白计算。<−1.455 可基本排除进展期纤维化，>0.676 提示进展期纤维化；中间区需进一步评估（如肝脏弹性成像或联合 FIB-4）。适用于已知 NAFLD/MASLD 的人群。',
    };
  },
  note: '供执业医师参考；用于 NAFLD 人群无创分层，中间区需进一步检查。',
};

/**
 * The answers are numbered from 0 in list order, so an option's position is its point value and
 * reordering the options would change scores. The maxima 3 + 3 + 2 give the 8 in the unit. Totals
 * of 5 and more fall in the top band, and 3 or 4 in the middle one.
 */
const nas = pointScore({
  key: 'nas',
  name: 'NAFLD 活动度评分（NAS）',
  short: 'NAS',
  icon: '🫀',
  group: '肝病评估',
  desc: 'NAFLD 的组织学活动度：脂肪变 + 小叶炎症 + 气球样变；不同于 NFS 纤维化评分。',
  inputs: [
    select('steatosis', 'Steatosis grade', numberedAnswers(['0 — <5%', '1 — 5–33%', '2 — 34–66%', '3 — >66%'])),
    select(
      'inflam',
      'Lobular inflammation',
      numberedAnswers(['0 — none', '1 — <2 foci/20× field', '2 — 2–4 foci', '3 — >4 foci']),
    ),
    select('balloon', 'Hepatocyte ballooning', numberedAnswers(['0 — none', '1 — few', '2 — many'])),
  ],
  missing: '请完成全部 NAS 组分。',
  primary: 'NAS',
  value: String,
  unit: '/8',
  bands: [
    { from: 5, level: 'warn', text: 'Higher NAS — often consistent with NASH in studies (still pattern-based)' },
    { from: 3, level: 'info', text: 'Borderline / indeterminate range — pattern matters' },
    { from: -Infinity, level: 'ok', text: 'Often not diagnostic of NASH alone (low NAS)' },
  ],
  // The third argument holds the raw answers, so the components can be shown beside the total, for
  // example "S0 + I0 + B2" for a score of 2.
  lines: (_, { text }, v) => [line('Components', `S${v.steatosis} + I${v.inflam} + B${v.balloon}`), line('Band', text)],
  interpret:
    'NAS = 脂肪变（0–3）+ 小叶炎症（0–3）+ 气球样变（0–2），是供临床试验与组织学使用的活动度评分。NASH 的诊断仍取决于病理医师对病变模式的判读，纤维化另行分期。它不是 NAFLD 纤维化评分（NFS）。',
  note: `NASH CRN 活动度评分，Hepatology 2005。${FOR_PHYSICIANS_NOT_JUDGEMENT}`,
});

/**
 * Limits are on the 0–1 scale that logistic returns, and each belongs to the higher band: exactly
 * 0.33 is already "high" and exactly 0.1 is "warn".
 */
const FNI_BANDS: readonly Band[] = [
  { from: 0.33, level: 'high', text: '≥0.33 rule-in / higher-risk band — specialist pathway' },
  { from: 0.1, level: 'warn', text: '0.10–0.33 indeterminate — consider elastography / hepatology' },
  { from: -Infinity, level: 'ok', text: '<0.10 rule-out band for fibrotic NASH in derivation' },
];

const fni: ClinicalTool = {
  key: 'fni',
  name: '纤维化 NASH 指数（FNI）',
  short: 'FNI',
  icon: '🧫',
  group: '肝病评估',
  desc: '用 AST、HbA1c、HDL 无创筛查纤维化 NASH/MASH。',
  inputs: [
    number('ast', 'AST', { unit: 'U/L', placeholder: 'e.g. 45' }),
    number('hba1c', 'HbA1c', { unit: '%', placeholder: 'e.g. 6.2' }),
    number('hdl', 'HDL 胆固醇', { unit: 'mg/dL', placeholder: 'e.g. 40' }),
  ],
  compute(v) {
    const ast = num(v.ast);
    const hba1c = num(v.hba1c);
    const hdl = num(v.hdl);
    // All three values go into a logarithm, so zero and negative numbers must be stopped here,
    // before they yield an infinity or NaN.
    if (!(ast > 0 && hba1c > 0 && hdl > 0)) return { error: '请输入 AST（U/L）、HbA1c（%）与 HDL（mg/dL）。' };
    // HDL is the only term that lowers the index. AST 45, HbA1c 6.2 and HDL 40 give −10.33 + 9.669
    // + 7.043 − 6.123 ≈ 0.258, and logistic turns that into 0.564.
    const index = logistic(-10.33 + 2.54 * Math.log(ast) + 3.86 * Math.log(hba1c) - 1.66 * Math.log(hdl));
    const { level, text } = bandOf(index, FNI_BANDS);
    return {
      primary: { label: 'FNI', value: fixed(index, 3), unit: '' },
      level,
      lines: [line('Band', text), line('HDL unit', 'Use mg/dL (mmol/L × 38.67 ≈ mg/dL)')],
      interpret:
        'FNI = e^p / (1 + e^p), with p = −10.33 + 2.54×ln(AST) + 3.86×ln(HbA1c) − 1.66×ln(HDL). It screens for fibrotic NASH in patients at metabolic risk and is no substitute for biopsy. Pair it with FIB-4 or NFS and an imaging assessment of fibrosis.',
    };
  },
  note: `Fibrotic NASH Index. ${ONLY_PHYSICIANS}`,
};

/**
 * The limits are percentages, matching the factor of 100 in the index. The middle band runs right
 * up to 60, whatever its "30–59" label suggests: 59.96 is displayed as 60.0 but stays "warn".
 */
const FLI_BANDS: readonly Band[] = [
  { from: 60, level: 'high', text: '≥60 — steatosis more likely (rule-in band)' },
  { from: 30, level: 'warn', text: '30–59 — indeterminate; consider imaging / metabolic workup' },
  { from: -Infinity, level: 'ok', text: '<30 — steatosis less likely (rule-out band in derivation)' },
];

const fli: ClinicalTool = {
  key: 'fli',
  name: '脂肪肝指数（FLI）',
  short: 'FLI',
  icon: '🧫',
  group: '肝病评估',
  desc: 'FLI（0–100）：用甘油三酯、BMI、GGT、腰围筛查肝脂肪变。',
  inputs: [
    number('tg', '甘油三酯', { unit: 'mg/dL', placeholder: 'e.g. 150' }),
    number('bmi', 'BMI', { unit: 'kg/m²', placeholder: 'e.g. 28' }),
    number('ggt', 'GGT', { unit: 'U/L', placeholder: 'e.g. 40' }),
    number('waist', '腰围', { unit: 'cm', placeholder: 'e.g. 95' }),
  ],
  compute(v) {
    const tg = num(v.tg);
    const bmi = num(v.bmi);
    const ggt = num(v.ggt);
    const waist = num(v.waist);
    if (!(tg > 0 && bmi > 0 && ggt > 0 && waist > 0))
      return { error: '请输入 TG（mg/dL）、BMI、GGT（U/L）与腰围（cm）。' };
    // Only triglycerides and GGT are logged; BMI and waist enter linearly. TG 150, BMI 28, GGT 40
    // and waist 95 give 4.775 + 3.892 + 2.649 + 5.035 − 15.745 ≈ 0.606, which becomes 64.7.
    // Extreme input levels off at 100 instead of growing without limit.
    const index = 100 * logistic(0.953 * Math.log(tg) + 0.139 * bmi + 0.718 * Math.log(ggt) + 0.053 * waist - 15.745);
    const { level, text } = bandOf(index, FLI_BANDS);
    return {
      primary: { label: 'FLI', value: fixed(index, 1), unit: '/100' },
      level,
      lines: [line('Band', text), line('TG unit', 'Use mg/dL (mmol/L × 88.57 ≈ mg/dL)')],
      interpret:
        'FLI = 100 × e^y / (1 + e^y), with y = 0.953×ln(TG) + 0.139×BMI + 0.718×ln(GGT) + 0.053×waist − 15.745. It screens the likelihood of fatty liver and does not stage fibrosis. Pair it with FIB-4, NFS or elastography when metabolic risk is present.',
    };
  },
  note: `Fatty Liver Index. ${ONLY_PHYSICIANS}`,
};

/**
 * Unlike the FLI limits, the upper one is strict: exactly 36 is still "warn", whereas exactly 30
 * has already left the "ok" band.
 */
const HSI_BANDS: readonly Band[] = [
  { above: 36, level: 'high', text: '>36 — steatosis more likely (rule-in band)' },
  { from: 30, level: 'warn', text: '30–36 — indeterminate; consider imaging / metabolic workup' },
  { from: -Infinity, level: 'ok', text: '<30 — steatosis less likely (rule-out band)' },
];

const hsi: ClinicalTool = {
  key: 'hsi',
  name: '肝脂肪变指数（HSI）',
  short: 'HSI',
  icon: '🧫',
  group: '肝病评估',
  desc: 'HSI：用 ALT/AST、BMI、性别、糖尿病筛查肝脂肪变。',
  inputs: [
    number('alt', 'ALT', { unit: 'U/L', placeholder: 'e.g. 45' }),
    number('ast', 'AST', { unit: 'U/L', placeholder: 'e.g. 30' }),
    number('bmi', 'BMI', { unit: 'kg/m²', placeholder: 'e.g. 28' }),
    sexField('性别', [
      ['m', '男（0）'],
      ['f', '女（+2）'],
    ]),
    select('dm', '糖尿病', scoredAnswers('否（0）', '是（+2）')),
  ],
  compute(v) {
    const alt = num(v.alt);
    const ast = num(v.ast);
    const bmi = num(v.bmi);
    // allAnswered covers the two choice questions. Without it, a missing sex would silently be
    // scored like "m", with 0 points. Referring to hsi inside its own definition works because
    // compute runs only after the constant has been set.
    if (!(alt > 0 && ast > 0 && bmi > 0 && allAnswered(hsi.inputs, v)))
      return { error: '请输入 ALT、AST、BMI、性别与糖尿病状态。' };
    // Sex is stored as a letter and has to be turned into points here, while the diabetes answer
    // already is its points, 0 or 2. ALT 45, AST 30, BMI 28, male without diabetes gives 12 + 28 =
    // 40.
    const index = 8 * (alt / ast) + bmi + (v.sex === 'f' ? 2 : 0) + num(v.dm);
    const { level, text } = bandOf(index, HSI_BANDS);
    return {
      primary: { label: 'HSI', value: fixed(index, 1), unit: '' },
      level,
      lines: [line('Band', text), line('ALT/AST', fixed(alt / ast, 2))],
      interpret:
        'HSI = 8 × ALT/AST + BMI, plus 2 for female sex and 2 for diabetes. The cutoffs (<30 and >36) were derived in a Korean cohort. The index screens the likelihood of steatosis, not the stage of fibrosis. Pair it with FIB-4, NFS, FLI or elastography as appropriate.',
    };
  },
  note: `Hepatic Steatosis Index. ${ONLY_PHYSICIANS}`,
};

/**
 * Each "yes" answer carries its own weight as its value, so the ratio question is answered with 0
 * or 2, not 0 or 1. That makes the total 0 to 4, and a raised AST/ALT ratio alone is enough to
 * reach the "warn" band at 2.
 */
const bard = pointScore({
  key: 'bard',
  name: 'BARD 评分（NAFLD 纤维化）',
  short: 'BARD',
  icon: '🧫',
  category: '肝病',
  desc: '用 BMI、AST/ALT 比值与糖尿病三项估算 NAFLD 进展期纤维化可能性。',
  inputs: [
    select('bmi28', 'BMI ≥28 kg/m²', scoredAnswers('No (0)', 'Yes (+1)')),
    select('aar', 'AST/ALT ratio ≥0.8', scoredAnswers('No (0)', 'Yes (+2)')),
    select('dm', 'Type 2 diabetes mellitus', scoredAnswers('No (0)', 'Yes (+1)')),
  ],
  missing: '请完成 BARD 三项。',
  primary: 'BARD',
  value: String,
  unit: '/4',
  bands: [
    { from: 2, level: 'warn', text: '2–4 — 可能性较高；继续 FIB-4/弹性成像/活检分期' },
    { from: -Infinity, level: 'ok', text: '0–1 — 进展期纤维化可能性低（推导队列 NPV 高）' },
  ],
  lines: (_, { text }) => [line('提示', text)],
  interpret:
    'BMI ≥28 计 1 分，AST/ALT ≥0.8 计 2 分，2 型糖尿病计 1 分，总分 0–4。<2 分对进展期纤维化的阴性预测值高；≥2 分需进一步分期（FIB-4、弹性成像或活检）。不能仅凭此分取消或安排肝活检。',
  note: `BARD NAFLD fibrosis score (Harrison). ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
});

export const FATTY_LIVER: readonly ClinicalTool[] = [nafldFibrosis, nas, fni, fli, hsi, bard];
