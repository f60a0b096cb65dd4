/*
 * Estimates the outcome after an ischemic stroke with several scores and grades disability on the
 * Rankin scale. Where each input is a choice with fixed points, the tool is data for pointScore.
 * SPAN-100 and ASTRAL take a typed age and NIHSS, so they have compute methods of their own that
 * check the input, add it up and pick the level. All of them return a main value, a level and
 * short lines of text.
 */
import { items, number, numberedAnswers, scoredAnswers, select } from '#/tools/kit/fields';
import { ONLY_PHYSICIANS } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { allAnswered, entireNumber, isAnyMissing, num, sumPoints } from '#/tools/kit/read';
import { type Band, bandOf, line } from '#/tools/kit/result';
import { denoise, fixed, shortestText } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

/**
 * The maximum is 2 + 1 + 2 + 1 + 1 + 3 = 10, and more points mean a worse outlook. For example,
 * one CT sign (1), age 65–79 (1) and NIHSS 10–15 (2) give 4, the first total in the "warn" band.
 */
const dragon = pointScore({
  key: 'dragon',
  name: 'DRAGON 评分（溶栓后预后）',
  short: 'DRAGON',
  icon: '🧠',
  group: '神经',
  desc: 'DRAGON：静脉溶栓前 CT/临床变量预测 3 个月预后（0–10）。',
  inputs: [
    select('ct', 'CT 高密度动脉征和/或早期梗死征象', scoredAnswers('均无（0）', '其一（1）', '两者皆有（2）')),
    select('mrs', '卒中前 mRS >1', scoredAnswers('否（0）', '是（1）')),
    select('age', '年龄', scoredAnswers('<65（0）', '65–79（1）', '≥80（2）')),
    ...items(scoredAnswers('否（0）', '是（1）'), { gluc: '血糖 >8 mmol/L（144 mg/dL）', ott: '发病至治疗 >90 分钟' }),
    select('nihss', '基线 NIHSS', scoredAnswers('0–4（0）', '5–9（1）', '10–15（2）', '>15（3）')),
  ],
  missing: '请完成全部 DRAGON 项目。',
  primary: 'DRAGON',
  value: String,
  unit: '/10',
  bands: [
    {
      from: 8,
      level: 'high',
      text: 'High likelihood of poor outcome despite IV tPA in derivation — urgent escalation discussion',
    },
    {
      from: 4,
      level: 'warn',
      text: 'Intermediate — counsel uncertainty; consider advanced imaging/endovascular paths',
    },
    { from: 2, level: 'info', text: 'Generally favorable band — still individualized' },
    { from: -Infinity, level: 'ok', text: 'Very high chance of good 3-month outcome in derivation cohorts' },
  ],
  lines: (_, { text }) => [line('Cue', text)],
  interpret:
    'DRAGON (0–10) is an ultra-early prognosis after IV alteplase. It does not by itself withhold indicated thrombolysis; a high score helps counseling and triage toward endovascular or intensive-care pathways.',
  note: `Neurology 2012 (DRAGON). ${ONLY_PHYSICIANS}`,
});

/**
 * The result has only two states, so a plain comparison replaces a table of bands.
 */
const span100: ClinicalTool = {
  key: 'span100',
  name: 'SPAN-100（卒中预后线索）',
  short: 'SPAN-100',
  icon: '🧠',
  group: '神经',
  desc: '年龄 + NIHSS ≥100 为阳性，提示缺血性卒中不良预后高风险。',
  inputs: [number('age', '年龄（岁）', { param: 'age' }), number('nihss', 'NIHSS（0–42）', { param: 'nihss' })],
  compute(v) {
    // Blank fields are handled first and get their own message, apart from the one for values out
    // of range.
    if (isAnyMissing(v.age, v.nihss)) return { error: '请输入年龄与 NIHSS。' };
    const age = entireNumber(v.age);
    const nihss = entireNumber(v.nihss);
    // The condition is written as a negated "in range" test on purpose: any comparison with NaN is
    // false, so NaN is rejected too. Separate tests such as "age < 18" would let it through.
    if (!(age >= 18 && nihss >= 0 && nihss <= 42)) return { error: '请输入有效成年年龄与 NIHSS 0–42。' };
    // The comparison and the displayed value use the same cleaned sum, so the number on screen
    // cannot contradict the verdict. Age 60 with NIHSS 40 gives 100 and is positive, while 99 with
    // 0 gives 99 and is negative.
    const index = denoise(age + nihss);
    const isPositive = index >= 100;
    return {
      primary: { label: 'Age + NIHSS', value: shortestText(index), unit: '' },
      level: isPositive ? 'high' : 'ok',
      lines: [line('SPAN-100', isPositive ? 'Positive (≥100)' : 'Negative (<100)')],
      interpret:
        'SPAN-100 is positive when age plus NIHSS reaches 100, a phenotype at very high risk of death or disability in published cohorts. It does not by itself withhold indicated reperfusion; use it for counseling and escalation planning beside DRAGON, HAT and ASPECTS.',
    };
  },
  note: `SPAN-100. ${ONLY_PHYSICIANS}`,
};

/**
 * These are kept apart from age and NIHSS because only their answers are points as they stand. The
 * compute method checks and adds up this list by itself, and together it gives at most 2 + 2 + 1 +
 * 3 = 8.
 */
const ASTRAL_MODIFIERS = [
  ...items(scoredAnswers('否（0）', '是（+2）'), { delay: '发病至入院 >3 小时', vf: '任何视野缺损' }),
  select('glu', '血糖 >7.3 或 <3.7 mmol/L', scoredAnswers('否（0）', '是（+1）')),
  select('loc', '意识水平下降', scoredAnswers('否（0）', '是（+3）')),
];

/**
 * Limits for the total before it is rounded for display.
 */
const ASTRAL_BANDS: readonly Band[] = [
  { from: 31, level: 'high', text: 'Higher ASTRAL — substantially elevated 3-mo unfavorable (mRS>2) risk cue' },
  { from: 23, level: 'warn', text: 'Intermediate–high ASTRAL — heightened poor-outcome risk' },
  { from: -Infinity, level: 'ok', text: 'Lower ASTRAL band — still individualize stroke care' },
];

const astral: ClinicalTool = {
  key: 'astral',
  name: 'ASTRAL 缺血性卒中评分',
  short: 'ASTRAL',
  icon: '🫀',
  group: '神经',
  desc: 'ASTRAL：用年龄、NIHSS 与入院因素预测缺血性卒中 3 个月不良预后。',
  inputs: [
    number('age', '年龄', { unit: 'y', param: 'age', placeholder: 'e.g. 72' }),
    number('nihss', 'NIHSS', { param: 'nihss', placeholder: 'e.g. 8' }),
    ...ASTRAL_MODIFIERS,
  ],
  compute(v) {
    const age = num(v.age);
    const nihss = num(v.nihss);
    // The negated test also rejects NaN, which is how an age left blank ends up here. Typed
    // numbers are checked before the modifiers, so their message comes first when both are
    // incomplete.
    if (!(age >= 0 && nihss >= 0)) return { error: '请输入年龄与 NIHSS。' };
    if (!allAnswered(ASTRAL_MODIFIERS, v)) return { error: '请完成全部 ASTRAL 项目。' };
    // Only full periods of 5 years count: 72 / 5 = 14.4 gives 14 points, and the next point comes
    // at 75.
    const agePoints = Math.floor(age / 5);
    const modifiers = sumPoints(ASTRAL_MODIFIERS, v);
    // NIHSS enters with its own value, one point for each of its points, and is not rounded. Age
    // 75, NIHSS 8 and all modifiers give 15 + 8 + 8 = 31, the start of the "high" band.
    const score = agePoints + nihss + modifiers;
    // The band is taken from the exact total, and rounding happens only in the displayed value. A
    // total of 22.6 therefore shows as 23 but keeps the level "ok".
    const { level, text } = bandOf(score, ASTRAL_BANDS);
    return {
      primary: { label: 'ASTRAL', value: fixed(score, 0), unit: '' },
      level,
      lines: [line('Cue', text), line('Components', `age ${agePoints}+NIHSS ${shortestText(nihss)}+mods ${modifiers}`)],
      interpret:
        'ASTRAL = 1 point for every full 5 years of age + NIHSS + 2 for onset to admission >3 h + 2 for a visual-field defect + 1 for glucose >7.3 or <3.7 mmol/L + 3 for decreased consciousness. Higher scores track a higher probability of mRS >2 at 3 months. The score alone does not decide thrombolysis.',
    };
  },
  note: `ASTRAL score. ${ONLY_PHYSICIANS}`,
};

/**
 * Age gives up to 2 points, NIHSS up to 4 and the three diseases 1 each, 9 in all. NIHSS rises in
 * steps of 2, so age 80 or more with NIHSS 21 or more already gives 6 and the level "high" without
 * any of the diseases.
 */
const thrive = pointScore({
  key: 'thrive',
  name: 'THRIVE 卒中预后评分',
  short: 'THRIVE',
  icon: '🧠',
  group: '神经',
  desc: 'THRIVE 以年龄、NIHSS 与高血压/糖尿病/房颤预测急性缺血性卒中功能预后，总分 0–9。',
  inputs: [
    select('age', '年龄', scoredAnswers('≤59 (0)', '60–79 (+1)', '≥80 (+2)')),
    select('nihss', 'NIHSS', scoredAnswers('≤10 (0)', '11–20 (+2)', '≥21 (+4)')),
    ...items(numberedAnswers(['否', '是 (+1)']), { htn: '高血压', dm: '糖尿病', af: '心房颤动' }),
  ],
  missing: '请完成全部 THRIVE 项目。',
  primary: 'THRIVE',
  value: String,
  // The band text goes into the unit because the lines below are the same for every patient. A
  // total of 3 reads "3/9 · 3–5 分".
  unit: (_, { text }) => `/9 · ${text}`,
  bands: [
    { from: 6, level: 'high', text: '6–9 分' },
    { from: 3, level: 'warn', text: '3–5 分' },
    { from: -Infinity, level: 'ok', text: '0–2 分' },
  ],
  // These lines explain the scale with a fixed example and use neither the total nor the answers.
  lines: () => [
    line('分层', '0–2 / 3–5 / 6–9'),
    line('示例', '60–79 岁（1）+ NIHSS 11–20（2）+ 无高血压/糖尿病/房颤（0）= 3 分。'),
  ],
  interpret:
    '计分：年龄 ≤59 岁 0 分、60–79 岁 1 分、≥80 岁 2 分；NIHSS ≤10 为 0 分、11–20 为 2 分、≥21 为 4 分；高血压、糖尿病、房颤各 1 分；总分 0–9（见 2010 年推导文献表 4）。分值越高，功能预后不良的比例越高。',
  note: 'AJNR Am J Neuroradiol 2010。',
});

/**
 * The single answer is both the grade and the total. The limit that matters lies between 2 and 3,
 * where the text changes from independence to dependence. From 4 on only the level rises.
 */
const mrs = pointScore({
  key: 'mrs',
  name: '改良 Rankin 量表（mRS）',
  short: 'mRS',
  icon: '♿',
  group: '神经',
  desc: '评估卒中等神经疾病后的总体残障/失能程度（0–6）。',
  ages: 'all',
  inputs: [
    select('g', '残障等级', [
      ['0', '0 完全无症状'],
      ['1', '1 有症状但无明显残障'],
      ['2', '2 轻度残障（生活自理）'],
      ['3', '3 中度残障（需部分帮助，可独行）'],
      ['4', '4 中重度（不能独行，日常需助）'],
      ['5', '5 重度（卧床/失禁/需持续护理）'],
      ['6', '6 死亡'],
    ]),
  ],
  missing: '请选择残障等级',
  primary: 'mRS 等级',
  bands: [
    { from: 4, level: 'high', text: '≥3 提示功能依赖' },
    { from: 3, level: 'warn', text: '≥3 提示功能依赖' },
    { from: -Infinity, level: 'ok', text: '0–2 常定义为“良好预后/功能独立”' },
  ],
  lines: (_, { text }) => [line('预后参考', text)],
  interpret:
    'mRS 0–6 是卒中临床研究最常用的功能结局指标，0–2 通常视为“功能独立/良好预后”。评估应基于结构化访谈，注意评定者间一致性。',
  note: '供执业医师参考；建议结构化访谈评定。',
});

export const STROKE_OUTCOME: readonly ClinicalTool[] = [dragon, span100, astral, thrive, mrs];
