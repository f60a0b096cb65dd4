/*
 * Estimates the ten-year cardiovascular risk with two models and prepares the chart lookup for a
 * third. The American equation is computed here from coefficient tables, the Chinese one is
 * delegated to `computeChinaPar`, and SCORE2 only collects answers and names the matching chart
 * cell. The first two results then pass through the same guideline rule, which can raise the card
 * to high risk without altering the percentage. That rule needs the calculated level, so it has to
 * run after the banding.
 */
import { ABSENT_PRESENT, NO_YES, number, numberedAnswers, SEX, select, sexField } from '#/tools/kit/fields';
import { FOR_PHYSICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { allAnswered, chosen, isYes, lookUp, num } from '#/tools/kit/read';
import { bandOf, type Caution, line, lineIf, withCautions } from '#/tools/kit/result';
import { round } from '#/tools/kit/round';
import type { CalcSuccess, ClinicalTool, ResultLevel, ToolValues } from '#/tools/types';
import { computeChinaPar, round1 } from './chinaPar';

/** Coefficients of the pooled cohort equations of 2013. Logarithms are natural, cholesterol is in mg/dL. */
const WHITE_WOMEN = {
  age: -29.799,
  ageAge: 4.884,
  tc: 13.54,
  ageTc: -3.114,
  hdl: -13.578,
  ageHdl: 3.149,
  treatedSbp: 2.019,
  ageTreatedSbp: 0,
  untreatedSbp: 1.957,
  ageUntreatedSbp: 0,
  smoker: 7.574,
  ageSmoker: -1.665,
  diabetes: 0.661,
  survival: 0.9665,
  mean: -29.18,
};

/**
 * A zero switches off a term that this group's equation doesn't have, so a single formula can
 * serve all groups. Here age squared and the interactions of age with cholesterol and smoking drop
 * out.
 */
const BLACK_WOMEN: typeof WHITE_WOMEN = {
  age: 17.114,
  ageAge: 0,
  tc: 0.94,
  ageTc: 0,
  hdl: -18.92,
  ageHdl: 4.475,
  treatedSbp: 29.291,
  ageTreatedSbp: -6.432,
  untreatedSbp: 27.82,
  ageUntreatedSbp: -6.087,
  smoker: 0.691,
  ageSmoker: 0,
  diabetes: 0.874,
  survival: 0.9533,
  mean: 86.61,
};

/**
 * The type annotation makes the compiler demand the same set of coefficients in each table, so a
 * forgotten one can't turn the sum into NaN.
 */
const WHITE_MEN: typeof WHITE_WOMEN = {
  age: 12.344,
  ageAge: 0,
  tc: 11.853,
  ageTc: -2.664,
  hdl: -7.99,
  ageHdl: 1.769,
  treatedSbp: 1.797,
  ageTreatedSbp: 0,
  untreatedSbp: 1.764,
  ageUntreatedSbp: 0,
  smoker: 7.837,
  ageSmoker: -1.795,
  diabetes: 0.658,
  survival: 0.9144,
  mean: 61.18,
};

const BLACK_MEN: typeof WHITE_WOMEN = {
  age: 2.469,
  ageAge: 0,
  tc: 0.302,
  ageTc: 0,
  hdl: -0.307,
  ageHdl: 0,
  treatedSbp: 1.916,
  ageTreatedSbp: 0,
  untreatedSbp: 1.809,
  ageUntreatedSbp: 0,
  smoker: 0.549,
  ageSmoker: 0,
  diabetes: 0.645,
  survival: 0.8954,
  mean: 19.54,
};

/**
 * Converts cholesterol for the pooled cohort equations: 5.5 mmol/L becomes 212.7 mg/dL. The
 * China-PAR card names its own factor of 38.6, so the two shouldn't be merged.
 */
const MGDL_PER_MMOL = 38.67;

/**
 * Returns a caution for patients who are always at high risk by the Chinese lipid guideline of 2023, even if the
 * calculated risk is lower.
 */
function highRiskCaution(level: ResultLevel, v: ToolValues): Caution {
  // Each entry is either its reason or `false`, and the filter keeps the reasons. Both limits are
  // inclusive: age 40 and a cholesterol of 7.2 already count.
  const reasons = [
    isYes(v.dm) && num(v.age) >= 40 && '≥40 岁的糖尿病患者',
    num(v.tc) >= 7.2 && 'TC ≥7.2 mmol/L',
  ].filter(Boolean);
  // No caution is needed if the calculated level is already high. A 60-year-old with diabetes and
  // a calculated 6.9% gets one, because 6.9% alone would be moderate.
  return { when: level !== 'high' && reasons.length > 0, level: 'high', text: `${reasons.join('、')}：直接列为高危` };
}

/**
 * Each limit belongs to the higher tier, so exactly 7.5% is intermediate and not borderline.
 */
const ASCVD_BANDS = [
  { from: 20, level: 'high', text: '高危（≥20%）' },
  { from: 7.5, level: 'warn', text: '中危（7.5–20%）' },
  { from: 5, level: 'info', text: '临界（5–7.5%）' },
  { from: -Infinity, level: 'ok', text: '低危（<5%）' },
] as const;

/**
 * Used for the form and for the completeness check in `compute`, so a question added here becomes
 * mandatory without further changes.
 */
const ASCVD_INPUTS = [
  number('age', '年龄（40–79）', { unit: '岁', param: 'age' }),
  SEX,
  select('race', '种族', [
    ['w', '白人/其他'],
    ['b', '非裔(黑人)'],
  ]),
  number('tc', '总胆固醇', { unit: 'mmol/L' }),
  number('hdl', 'HDL 胆固醇', { unit: 'mmol/L' }),
  number('sbp', '收缩压 SBP', { unit: 'mmHg', param: 'sbp' }),
  select('bptx', '正在服降压药', NO_YES),
  select('smoke', 'current 吸烟', NO_YES),
  select('dm', '糖尿病', NO_YES),
];

const ascvd: ClinicalTool = {
  key: 'ascvd',
  name: 'ASCVD 10 年风险（PCE）',
  short: 'ASCVD 10年',
  icon: '❤️',
  group: '心血管风险',
  desc: '2013 ACC/AHA 汇总队列方程(PCE)，估算 40–79 岁一级预防人群 10 年动脉粥样硬化性心血管病风险。',
  inputs: ASCVD_INPUTS,
  compute(v) {
    const age = num(v.age);
    const tc = num(v.tc);
    const hdl = num(v.hdl);
    const sbp = num(v.sbp);
    // An unanswered question doesn't count as "no", because that would make the risk too low.
    if (!(age > 0 && tc > 0 && hdl > 0 && sbp > 0 && allAnswered(ASCVD_INPUTS, v))) return { error: '请完整填写各项' };
    // Comes after the completeness check, so a missing age gets the request to fill in the form
    // instead of the age message. Both 40 and 79 are accepted.
    if (age < 40 || age > 79) return { error: 'PCE 仅适用于 40–79 岁' };

    // Race selects a pair of tables and sex one table of the pair. The answer for white patients
    // also covers other groups, as its label says.
    const [women, men] = v.race === 'b' ? [BLACK_WOMEN, BLACK_MEN] : [WHITE_WOMEN, WHITE_MEN];
    const coefficients = v.sex === 'F' ? women : men;

    // The equations work on logarithms. The check above has ensured that the values are positive;
    // a zero would give -Infinity here.
    const lnAge = Math.log(age);
    const lnTotal = Math.log(tc * MGDL_PER_MMOL);
    const lnHdl = Math.log(hdl * MGDL_PER_MMOL);
    const lnSystolic = Math.log(sbp);
    // Adds up the weighted risk factors. Blood pressure enters through either the treated or the
    // untreated pair of coefficients, never both. Smoking and diabetes add nothing when the answer
    // is "no", and the smoking term changes with age.
    const sum =
      coefficients.age * lnAge +
      coefficients.ageAge * lnAge * lnAge +
      coefficients.tc * lnTotal +
      coefficients.ageTc * lnAge * lnTotal +
      coefficients.hdl * lnHdl +
      coefficients.ageHdl * lnAge * lnHdl +
      (v.bptx === '1'
        ? coefficients.treatedSbp * lnSystolic + coefficients.ageTreatedSbp * lnAge * lnSystolic
        : coefficients.untreatedSbp * lnSystolic + coefficients.ageUntreatedSbp * lnAge * lnSystolic) +
      (v.smoke === '1' ? coefficients.smoker + coefficients.ageSmoker * lnAge : 0) +
      (v.dm === '1' ? coefficients.diabetes : 0);
    // Compares the patient's sum with the group mean and applies the difference as an exponent to
    // the baseline survival. A patient exactly at the mean has an exponent of 1, so a white woman
    // gets 1 − 0.9665 = 3.35%. A higher sum raises the exponent and with it the risk.
    const risk = (1 - coefficients.survival ** Math.exp(sum - coefficients.mean)) * 100;
    const { level, text } = bandOf(risk, ASCVD_BANDS);
    const highRisk = highRiskCaution(level, v);

    // The tier line is left out when the caution applies; otherwise a card marked as high risk
    // could also say "low risk". The percentage stays as calculated, for example 1% with a
    // cholesterol of 7.2.
    const result: CalcSuccess = {
      primary: { label: '10 年 ASCVD 风险', value: round(risk, 1), unit: '%' },
      level,
      lines: lineIf(!highRisk.when, '风险分层', text),
      interpret:
        'ACC/AHA 2013 PCE。一级预防分层参考：<5% 低、5–7.5% 临界、7.5–20% 中、≥20% 高（≥7.5% 通常考虑他汀，结合风险增强因素与医患沟通）。⚠️ PCE 源自美国白人与非裔队列，未在中国人群验证、常高估中国人群风险——中国指南推荐使用 China-PAR 模型。仅适用无 ASCVD 病史者。胆固醇按 mmol/L 输入（内部 ×38.67 换算 mg/dL）。',
    };
    return withCautions(result, highRisk);
  },
  note: '供执业医师参考；中国人群建议用 China-PAR；不适用于已患 ASCVD 者。',
};

/**
 * The keys are the band names that `computeChinaPar` returns.
 */
const CHINA_PAR_BANDS = { low: '低危（<5%）', moderate: '中危（5–<10%）', high: '高危（≥10%）' };

const chinaPar: ClinicalTool = {
  key: 'china_par',
  name: 'China-PAR 10 年 ASCVD 风险',
  short: 'China-PAR',
  icon: '❤️',
  group: '心血管风险',
  desc: '中国人群动脉粥样硬化性心血管病 10 年风险（Yang et al., Circulation 2016；江苏团标 T/JPMA 024—2024 系数）。',
  inputs: [
    number('age', '年龄（20–85）', { unit: '岁', param: 'age', placeholder: '如 55' }),
    SEX,
    number('sbp', '收缩压 SBP', { unit: 'mmHg', param: 'sbp', placeholder: '如 130' }),
    select('bptx', '正在服降压药', NO_YES),
    number('tc', '总胆固醇', { unit: 'mmol/L', placeholder: '如 5.0' }),
    number('hdl', 'HDL 胆固醇', { unit: 'mmol/L', placeholder: '如 1.2' }),
    number('wc', '腰围', { unit: 'cm', placeholder: '如 85' }),
    select('smoke', '当前吸烟', NO_YES),
    select('dm', '糖尿病', NO_YES),
    select('north', '北方居住（长江以北）', [
      ['0', '否（南方）'],
      ['1', '是（北方）'],
    ]),
    select('urban', '城镇居住（男性计入）', [
      ['0', '农村'],
      ['1', '城镇'],
    ]),
    select('fh', '心血管病家族史（男性计入）', ABSENT_PRESENT),
  ],
  compute(v) {
    const result = computeChinaPar(v);
    // Replaces whatever error the model reports with one message that names the required fields
    // and the age range.
    if (result.error !== undefined) return { error: '请完整填写年龄(20–85)、性别、血压、血脂、腰围等项' };
    const highRisk = highRiskCaution(result.level, v);

    // Here the tier is part of the unit, so both the unit and the explanatory line lose it when
    // the caution applies. A calculated 6.9% for a 60-year-old with diabetes is then shown with a
    // plain "%".
    const card: CalcSuccess = {
      primary: {
        label: '10 年 ASCVD 风险',
        value: String(round1(result.riskPct)),
        unit: highRisk.when ? '%' : `% · ${CHINA_PAR_BANDS[result.band]}`,
      },
      level: result.level,
      lines: [
        ...lineIf(!highRisk.when, '分层', '<5% 低危、5–<10% 中危、≥10% 高危（中国实践常用切点，结合指南与个体因素）。'),
        line('模型', 'China-PAR（Yang 2016；T/JPMA 024—2024 附录系数；胆固醇 mmol/L→×38.6 mg/dL）。'),
        line('提示', '仅用于无 ASCVD 病史的一级预防评估；已患 ASCVD 者按二级预防管理。'),
      ],
      interpret:
        'China-PAR 为中国人群 10 年 ASCVD 风险模型，优于直接套用美国 PCE。结果供执业医师参考，不替代临床判断与血脂/高血压指南个体化决策。',
    };
    return withCautions(card, highRisk);
  },
  note: '依据 China-PAR（Circulation 2016）及 T/JPMA 024—2024 系数；供执业医师参考，不适用于已患 ASCVD 者。',
};

const SCORE2_REGIONS = { low: 'Low', mod: 'Moderate', high: 'High', vhigh: 'Very high' };
/**
 * Kept as a constant of its own, like the cholesterol question below, because `compute` passes it
 * to `chosen` to find the label of the selected answer.
 */
const SCORE2_PRESSURE = select('sbp', 'Systolic BP band (mmHg)', [
  ['120', '100–119'],
  ['140', '120–139'],
  ['160', '140–159'],
  ['180', '160–179'],
  ['200', '≥180'],
]);
/**
 * The codes count up from 3, so code 4 means 3.0–3.9 and code 7 means 6.0 or more.
 */
const SCORE2_NON_HDL = select(
  'nhdl',
  'Non-HDL cholesterol band (mmol/L)',
  numberedAnswers(['<3.0', '3.0–3.9', '4.0–4.9', '5.0–5.9', '≥6.0'], 3),
);
const SCORE2_INPUTS = [
  select('age', 'Age band (SCORE2 working ages)', [
    ['40', '40–44 y'],
    ['45', '45–49 y'],
    ['50', '50–54 y'],
    ['55', '55–59 y'],
    ['60', '60–64 y'],
    ['65', '65–69 y'],
  ]),
  sexField('Sex', [
    ['F', '女'],
    ['M', '男'],
  ]),
  select('region', 'ESC country-risk region', [
    ['low', 'Low-risk region'],
    ['mod', 'Moderate-risk region'],
    ['high', 'High-risk region'],
    ['vhigh', 'Very-high-risk region'],
  ]),
  select('smoke', 'Current smoking', NO_YES),
  SCORE2_PRESSURE,
  SCORE2_NON_HDL,
];

/**
 * Gives no percentage. It checks that the answers are complete and tells the reader which regional
 * chart and which cell to use, so its level is `info` whatever the answers are.
 */
const score2: ClinicalTool = {
  key: 'score2',
  name: 'SCORE2 心血管风险框架（ESC）',
  short: 'SCORE2',
  icon: '🫀',
  group: '循环',
  desc: 'SCORE2 输入整理框架；校准百分位请用 ESC 官方图表/App，不在此编造 %。',
  inputs: SCORE2_INPUTS,
  compute(v) {
    if (!allAnswered(SCORE2_INPUTS, v)) return { error: '请完成全部 SCORE2 框架项目。' };

    // The region codes must match the keys of SCORE2_REGIONS, since the name found here goes into
    // the chart reference: `vhigh` becomes "Very high-risk charts".
    const region = lookUp(SCORE2_REGIONS, v.region);
    // The text uses the labels of the answers, because the codes contain only the upper limits of the ranges.
    const cell = `收缩压 ${chosen(SCORE2_PRESSURE, v)?.l} mmHg、非 HDL-C ${chosen(SCORE2_NON_HDL, v)?.l} mmol/L`;

    // The age code is the lower end of its five-year band, so 45 still belongs to the younger
    // group and 50 starts the mid-life group.
    return {
      primary: {
        label: 'SCORE2 framework',
        value: num(v.age) < 50 ? 'SCORE2 younger adult cells (40–49)' : 'SCORE2 mid-life cells (50–69)',
        unit: '',
      },
      level: 'info',
      lines: [
        line('Sex', v.sex === 'M' ? '男' : '女'),
        line('Region', `${region}-risk`),
        line('Smoking', isYes(v.smoke) ? 'Current' : 'Non-smoker'),
        line('SBP band', `${v.sbp} mmHg class`),
        line('Non-HDL band', `${v.nhdl} mmol/L class`),
      ],
      interpret: `SCORE2（ESC 2021）估计 40–69 岁、无心血管病史及糖尿病的表观健康者 10 年内致死性与非致死性心血管病的风险（有指征时改用 SCORE2-Diabetes 或 SCORE2-OP）。Look up the matching cell in ESC SCORE2/${region}-risk charts, or use the official ESC CVD Risk Calculation App. 查表时对应${cell}。本工具不编造百分比；风险分层与治疗阈值按患者所在地区适用的 ESC 预防指南执行。`,
    };
  },
  note: `SCORE2 working group / ESC 2021. Use ESC charts or CVD Risk App for calibrated %. ${FOR_PHYSICIANS_NOT_JUDGEMENT}`,
};

export const CARDIOVASCULAR_RISK: readonly ClinicalTool[] = [ascvd, chinaPar, score2];
