/*
 * Grades blood loss after trauma and estimates the need for massive transfusion. The shock class
 * takes the worst of several signs, whereas the two transfusion scores add points and look the
 * total up in bands. The short score asks yes/no questions and runs through pointScore; the long
 * one takes laboratory values and converts them to points in its own compute. Both transfusion
 * scores finish with a low-pressure caution, which can lift the level above what the points give.
 */
import { emergencyCautions } from '#/tools/kit/emergencySigns';
import { GUIDELINE_TOOL, items, number, numberedAnswers, scoredAnswers, select } from '#/tools/kit/fields';
import {
  FOR_PHYSICIANS,
  NOTICE_DOSES_HIDDEN,
  NOTICE_REFERENCE_ONLY,
  NOTICE_THRESHOLDS_HIDDEN,
  NOTICE_TREATMENT_NOT_LISTED,
} from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { allAnswered, allNumbers, num, sumPoints } from '#/tools/kit/read';
import { adviceLine, bandOf, line, rng, withCautions } from '#/tools/kit/result';
import type { CalcSuccess, ClinicalTool } from '#/tools/types';

/**
 * Here from is the class number, not a measurement. The lowest entry can start at 1 because the
 * heart rate always supplies at least class 1.
 */
const SHOCK_CLASSES = [
  { from: 4, numeral: 'IV', level: 'high', advice: '立即大量输血 + 急诊手术止血；危及生命' },
  {
    from: 3,
    numeral: 'III',
    level: 'high',
    advice: '积极复苏 + 尽早输血制品；【待更新】内确定性控制出血；启动大量输血评估（ABC 评分）',
  },
  { from: 2, numeral: 'II', level: 'warn', advice: '晶体液复苏；脉压缩小，警惕进展；备血，评估对复苏的反应' },
  { from: 1, numeral: 'I', level: 'info', advice: '晶体液复苏 + 观察 + 控制出血源；多可代偿' },
] as const;

/**
 * These limits use above, which excludes the limit itself: 120 is still class 2 and 140 still
 * class 3, while 141 is class 4. The last entry catches the remaining rates.
 */
const CLASS_BY_HEART_RATE = [
  { above: 140, shockClass: 4 },
  { above: 120, shockClass: 3 },
  { above: 100, shockClass: 2 },
  { from: -Infinity, shockClass: 1 },
];

/**
 * Mental state and urine options are numbered from 1, so each answer code is already a shock
 * class. Their order must stay mild to severe.
 */
const atlsShock: ClinicalTool = {
  key: 'atls_shock',
  name: '创伤失血性休克分级（ATLS）',
  short: 'ATLS 失血分级',
  icon: '🩸',
  ...GUIDELINE_TOOL,
  desc: '按生命体征与意识/尿量判定 ATLS 失血性休克分级（I–IV）与复苏方向。',
  ages: 'from14',
  inputs: [
    number('hr', '心率', { unit: '次/分', param: 'hr', placeholder: '如 130' }),
    number('sbp', '收缩压', { unit: 'mmHg', param: 'sbp', placeholder: '如 95' }),
    select('mental', '意识/精神状态', numberedAnswers(['正常', '轻度焦虑', '焦虑/意识模糊', '意识模糊/嗜睡'], 1)),
    select('uop', '尿量', numberedAnswers(['>30 mL/h', '20–30 mL/h', '5–15 mL/h', '<5 mL/h（极少/无）'], 1)),
  ],
  compute(v) {
    const rate = num(v.hr);
    const systolic = num(v.sbp);
    // Missing numbers must be caught before Math.max, which returns NaN as soon as one argument is
    // NaN. The two checks are separate so that the message names the fields to fill in.
    if (!allNumbers(rate, systolic)) return { error: '请填写心率与收缩压' };
    const byMind = num(v.mental);
    const byUrine = num(v.uop);
    if (!allNumbers(byMind, byUrine)) return { error: '请选择意识状态与尿量' };

    // The worst sign decides. Low pressure sets a floor of class 3 but cannot reach 4 by itself,
    // and its 0 otherwise never wins. A rate of 80 with systolic 89 and normal answers compares 1,
    // 3, 1 and 1, so the result is class III.
    const worst = Math.max(bandOf(rate, CLASS_BY_HEART_RATE).shockClass, systolic < 90 ? 3 : 0, byMind, byUrine);
    const { numeral, level, advice } = bandOf(worst, SHOCK_CLASSES);

    return {
      primary: { label: 'ATLS 分级', value: `Class ${numeral}`, unit: '' },
      level,
      lines: [
        line('判定', `取各参数最重者 → Class ${numeral}（HR ${rate}、SBP ${systolic}、意识/尿量分级）`),
        line('估计失血', '【待更新】（按 70kg）'),
        line('复苏方向', advice),
        line('复苏反应', '快速反应者多为 Class I–II；一过性反应或无反应提示活动性出血，须立即手术或介入止血'),
        line(
          '局限',
          '分级是教学框架，与真实创伤患者的相关性较差（受合并伤、年龄、β 受体阻滞剂、镇痛、妊娠影响）；应结合休克指数（HR/SBP）、乳酸与碱缺失判断',
        ),
        line('依据', 'ACS Advanced Trauma Life Support（ATLS）失血性休克分级'),
      ],
      interpret: `ATLS 失血分级（按 70kg 估计）：Class I【待更新】、II【待更新】、III【待更新】、IV【待更新】。Class III 起出现明显低血压与意识改变，需输血并尽快控制出血；Class IV 需大量输血与急诊手术。分级仅为框架，须结合休克指数、乳酸与碱缺失。${NOTICE_REFERENCE_ONLY} ${NOTICE_THRESHOLDS_HIDDEN}`,
    };
  },
  note: '依据 ATLS；按 HR/SBP/意识/尿量取最重者定 I–IV 级，III 起需输血+控源，结合休克指数/乳酸，供执业医师参考。',
};

/**
 * The pressure and heart rate limits live in the question labels, and the user judges them, so
 * this tool never sees the measurements. Each yes adds 1, and two of the four are enough for high.
 */
const abcMtp = pointScore({
  key: 'abc_mtp',
  name: '创伤大量输血预测（ABC 评分）',
  short: 'ABC 大量输血',
  icon: '🩸',
  ...GUIDELINE_TOOL,
  desc: '4 项床旁参数预测创伤患者是否需启动大量输血方案（≥2 分提示需要）。',
  ages: 'from14',
  inputs: [
    ...items(scoredAnswers('否（0）', '是（1）'), {
      penetrating: '穿透性损伤机制',
      sbp: '急诊收缩压 ≤90 mmHg',
      hr: '急诊心率 ≥120 次/分',
    }),
    select('fast', 'FAST 超声阳性（腹腔游离液）', scoredAnswers('否/未做（0）', '阳性（1）')),
  ],
  missing: '请完成 4 项',
  primary: 'ABC 评分',
  value: score => `${score} 分`,
  bands: [
    {
      from: 2,
      level: 'high',
      text: '≥2，预测需要大量输血，建议启动大量输血方案（MTP）',
      advice: '结合乳酸/碱缺失/动态评估',
    },
    {
      from: -Infinity,
      level: 'info',
      text: '0–1，暂不太可能需要大量输血，继续评估与监测',
      advice: '继续观察，复评生命体征与 FAST；恶化随时重评',
    },
  ],
  // The yes/no answer itself serves as the pressure sign. One point from low pressure therefore
  // gives warn, while one point from FAST stays at info.
  cautions: (_, { level }, v) => emergencyCautions(level, { lowPressure: v.sbp }),
  // The band's advice is a separate row so that it can go when a caution outranks it. With only
  // low pressure answered yes, the test expects the performance row straight after the verdict.
  lines: (score, { text, advice }) => [
    line('判定', `${score} 分（满分 4）→ ${text}`),
    adviceLine('处理方向', advice),
    line(
      '性能',
      '≥2 分预测大量输血（24h 内红细胞 ≥10 U）的敏感性约 75%、特异性约 86%；结合乳酸 >4 mmol/L 可提高预测力',
    ),
    line(
      '说明',
      '4 项均为床旁指标、无需化验（穿透伤、SBP≤90、HR≥120、FAST 阳性），适合复苏早期快速决策；临床判断与反复评估优先于单次评分',
    ),
    line('依据', 'ABC 评分推导研究（J Trauma 2009）及其多中心验证'),
  ],
  interpret: `穿透伤、SBP≤90、HR≥120、FAST 阳性 4 项床旁指标各 1 分；≥2 分提示需要大量输血，建议启动大量输血方案（敏感性 75%、特异性 86%）。${NOTICE_REFERENCE_ONLY} ${NOTICE_TREATMENT_NOT_LISTED} ${NOTICE_DOSES_HIDDEN}`,
  note: `依据 ABC 评分（2009）；4 项床旁指标，≥2 分启动大量输血方案，${FOR_PHYSICIANS}`,
});

const TASH_SEX = select('sex', '性别', scoredAnswers('男（1）', '女（0）'));
/**
 * Kept apart from sex because the form puts the typed values between them. The combined list below
 * serves both the completeness check and the sum, so a new choice has to be in it to count.
 */
const TASH_FINDINGS = [
  select('fast', 'FAST 腹腔积液', scoredAnswers('阳性（3）', '阴性/未做（0）')),
  select('fx', '复杂长骨/骨盆骨折', scoredAnswers('无（0）', 'AIS 3–4（3）', 'AIS 5（6）')),
];
const TASH_SELECTS = [TASH_SEX, ...TASH_FINDINGS];

/**
 * Shared by the two lower bands, which differ in level and wording but not in advice.
 */
const KEEP_ASSESSING = '持续动态评估生命体征/Hb/BE/乳酸；恶化随时重评，必要时启动 MTP';

/**
 * The limits are inclusive: 15 points is still warn and 16 is high.
 */
const TASH_BANDS = [
  {
    from: 16,
    level: 'high',
    text: '高概率（≥16 分，大量输血概率 >50%）',
    advice: '大量输血概率高：启动大量输血方案（固定比例血制品 ~1:1:1）、止血复苏、尽快确定性控制出血',
  },
  { from: 9, level: 'warn', text: '中等概率（概率随分值上升）', advice: KEEP_ASSESSING },
  { from: -Infinity, level: 'info', text: '低概率', advice: KEEP_ASSESSING },
] as const;

/**
 * Haemoglobin must be in g/dL, because the point table uses that scale: 8.5 earns 6 points, while
 * the same value written as 85 would earn none. Base excess is normally entered as a negative
 * number, so its field allows values below zero.
 */
const tash: ClinicalTool = {
  key: 'tash',
  name: '创伤大量输血概率（TASH 评分）',
  short: 'TASH 大量输血',
  icon: '🩸',
  ...GUIDELINE_TOOL,
  desc: '7 项加权（性别/SBP/HR/Hb/碱剩余/FAST/复杂骨折）预测严重创伤大量输血概率（0–28 分）。',
  ages: 'from14',
  inputs: [
    TASH_SEX,
    number('sbp', '收缩压', { unit: 'mmHg', param: 'sbp', placeholder: '如 95' }),
    number('hr', '心率', { unit: '次/分', param: 'hr', placeholder: '如 130' }),
    number('hb', '血红蛋白', { unit: 'g/dL', placeholder: '如 8.5' }),
    number('be', '碱剩余 BE', { unit: 'mmol/L', placeholder: '如 -7（负值）', belowZero: true }),
    ...TASH_FINDINGS,
  ],
  compute(v) {
    const systolic = num(v.sbp);
    const rate = num(v.hr);
    const haemoglobin = num(v.hb);
    const baseExcess = num(v.be);
    if (!allNumbers(systolic, rate, haemoglobin, baseExcess)) return { error: '请填写 SBP、HR、Hb、BE' };
    if (!allAnswered(TASH_SELECTS, v)) return { error: '请完成性别、FAST、骨折选择' };

    // Each rng row holds a lower limit, an upper limit and the points. The lower limit is included
    // and the upper one is not, so neighbouring rows never both match, and a value outside the
    // rows adds 0. Pressure 99 gives 4 but 100 gives 1; base excess −10 gives 3 and anything lower
    // gives 4. The rate must exceed 120. The highest total is 1 + 3 + 6 + 4 + 2 + 8 + 4 = 28.
    const total =
      sumPoints(TASH_SELECTS, v) +
      rng(systolic, [
        [-Infinity, 100, 4],
        [100, 120, 1],
      ]) +
      (rate > 120 ? 2 : 0) +
      rng(haemoglobin, [
        [-Infinity, 7, 8],
        [7, 9, 6],
        [9, 10, 4],
        [10, 11, 3],
        [11, 12, 2],
      ]) +
      rng(baseExcess, [
        [-Infinity, -10, 4],
        [-10, -6, 3],
        [-6, -2, 1],
      ]);
    const { level, text, advice } = bandOf(total, TASH_BANDS);

    const result: CalcSuccess = {
      primary: { label: 'TASH', value: `${total} 分`, unit: '' },
      level,
      lines: [
        line('分级', `${total} 分（0–28）→ ${text}`),
        adviceLine('处理方向', advice),
        line(
          '精确概率',
          'TASH 以 logistic 函数把分值换算为概率（16 分对应 >50%）；确切百分比请按推导原文（J Trauma 2006）的函数计算。本工具只给分值与分档，不臆造概率',
        ),
        line(
          '说明',
          '权重（2006）：男性 1；SBP<100 为 4、<120 为 1；HR>120 为 2；Hb（g/dL）<7 为 8、<9 为 6、<10 为 4、<11 为 3、<12 为 2；BE<−10 为 4、<−6 为 3、<−2 为 1；FAST 阳性 3；骨折 AIS 3–4 为 3、AIS 5 为 6。德国创伤中心常用，AUC 约 0.89；预测的是大量输血，而非是否需要输血',
        ),
        line('依据', 'TASH 推导研究（J Trauma 2006）；修订验证（Vox Sang）'),
      ],
      interpret: `性别、SBP、HR、Hb、碱剩余、FAST、复杂长骨/骨盆骨折 7 项加权，0–28 分，≥16 分对应大量输血概率 >50%。确切概率须经官方计算器作 logistic 换算，本工具给出分值与分档。${NOTICE_REFERENCE_ONLY}`,
    };
    // The caution uses its own limit of 90, apart from the scoring limits of 100 and 120. Systolic
    // 75 with nothing else abnormal scores 4, which is the info band, but the result must be warn.
    return withCautions(result, ...emergencyCautions(level, { lowPressure: systolic < 90 }));
  },
  note: `依据 TASH 评分（2006）；7 项加权、0–28 分，≥16 分大量输血概率 >50%，确切概率用官方计算器，${FOR_PHYSICIANS}`,
};

export const TRAUMATIC_HAEMORRHAGE: readonly ClinicalTool[] = [atlsShock, abcMtp, tash];
