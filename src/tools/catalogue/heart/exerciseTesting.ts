/*
 * Turns exercise readings and reported activities into risk scores, heart-rate targets and an
 * estimate of functional capacity. Each tool works alone: its compute parses the values, returns
 * an error object for missing or impossible input, and only then builds the result. Levels are
 * chosen from values that have not been rounded for display, so a number that looks as if it were
 * on a limit can belong to the band below. The heart-rate tools are not linked: a predicted
 * maximum has to be entered again as the maximum for the training zone.
 */
import { number, numberedAnswers, scoredAnswers, select } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { allAnswered, allNumbers, chosen, num, pointsOf, sumPoints } from '#/tools/kit/read';
import { bandOf, line } from '#/tools/kit/result';
import { denoise, fixed, round } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

/**
 * The position of an answer is its point value, 0, 1 or 2, so reordering the answers would change
 * the score. The field has its own name because compute needs it to check and to score the answer.
 */
const ANGINA = select('angina', '运动中心绞痛', numberedAnswers(['无', '有(非限制性)', '有(导致终止)']));

/**
 * Higher is better: minutes raise the score, while ST deviation and angina lower it. With 8
 * minutes, 2 mm and limiting angina it is 8 − 10 − 8 = −10, still in the middle band.
 */
const dukeTreadmill: ClinicalTool = {
  key: 'duke_treadmill',
  name: 'Duke 平板运动评分',
  short: 'Duke平板',
  icon: '🫀',
  group: '循环',
  desc: '依运动平板试验结果评估冠心病风险与预后。',
  inputs: [
    number('time', '运动时间(Bruce 方案)', { unit: '分钟', placeholder: '如 7' }),
    number('st', '最大 ST 段偏移', { unit: 'mm', placeholder: '如 2' }),
    ANGINA,
  ],
  compute(v) {
    const minutes = num(v.time);
    // An ST depression is often typed with a minus sign, which must not lower the risk.
    const deviation = Math.abs(num(v.st));
    // Angina needs an explicit answer, because a blank must not pass as "none" and give a better
    // score.
    if (!allNumbers(minutes, deviation) || !chosen(ANGINA, v)) return { error: '请填写运动时间、ST 偏移与心绞痛情况' };

    const score = denoise(minutes - 5 * deviation - 4 * pointsOf(ANGINA, v));
    // The bands leave no gap between the whole numbers named in the explanation. A score of 4.9 is
    // 'warn' although it is shown as 5, and −10.1 is 'high' although it is shown as −10.
    const { level, text } = bandOf(score, [
      { from: 5, level: 'ok', text: '低危(年死亡率约 0.25%)' },
      { from: -10, level: 'warn', text: '中危(年死亡率约 1.25%)' },
      { from: -Infinity, level: 'high', text: '高危(年死亡率约 5%)' },
    ]);

    return {
      primary: { label: 'Duke 评分', value: round(score), unit: '' },
      level,
      lines: [line('危险分层', text)],
      interpret:
        'DTS = 运动时间(min) − 5×最大 ST 偏移(mm) − 4×心绞痛指数(0/1/2)。≥+5 低危、−10~+4 中危、≤−11 高危。基于 Bruce 方案运动时间；适用于能完成运动负荷试验者，需结合临床。',
    };
  },
  note: '供执业医师参考；基于 Bruce 方案，需结合整体临床。',
};

const ratePressure: ClinicalTool = {
  key: 'rate_pressure',
  name: '心率血压乘积 (RPP)',
  short: 'RPP',
  icon: '🫀',
  group: '循环',
  desc: '心率×收缩压，估计心肌耗氧量，常用于运动试验与心绞痛阈值评估。',
  inputs: [
    number('hr', '心率', { unit: 'bpm', param: 'hr', placeholder: '如 80' }),
    number('sbp', '收缩压', { unit: 'mmHg', param: 'sbp', placeholder: '如 120' }),
  ],
  compute(v) {
    const hr = num(v.hr);
    const sbp = num(v.sbp);
    // Zero is rejected as well as missing input, since a product of 0 would otherwise come out as
    // 'ok'.
    if (!(hr > 0 && sbp > 0)) return { error: '请填写心率与收缩压' };

    const product = denoise(hr * sbp);

    // The limit itself is still 'ok': 125 × 200 = 25000 passes, and 126 × 200 = 25200 gives
    // 'warn'.
    return {
      primary: { label: 'RPP（双乘积）', value: round(product), unit: '' },
      level: product > 25000 ? 'warn' : 'ok',
      lines: [line('公式', '心率 × 收缩压')],
      interpret:
        'RPP（双乘积）反映心肌耗氧量。静息约 6000–10000；运动峰值常 >25000–30000。心绞痛常在某一固定 RPP 阈值出现，可用于评估心绞痛的可重复性缺血阈值与运动耐量。',
    };
  },
  note: '供参考；为心肌耗氧的间接指标。',
};

/**
 * Both formulas are always listed, and the choice only decides which one becomes the headline and
 * the base of the 70% and 85% lines. At 50 years Tanaka gives 173 and Fox 170. At 40 they agree on
 * 180, and below that age Fox is the higher one.
 */
const hrMax: ClinicalTool = {
  key: 'hr_max',
  name: '最大心率（Tanaka / Fox）',
  short: 'HRmax',
  icon: '🏃',
  category: '心血管',
  desc: '预测 HRmax：Tanaka 208−0.7×年龄；Fox 220−年龄，运动试验/强度辅助。',
  inputs: [
    number('age', '年龄', { unit: 'y', param: 'age', placeholder: 'e.g. 50' }),
    select('formula', '公式侧重', [
      ['both', '同时显示 Tanaka 与 Fox'],
      ['tanaka', '以 Tanaka 为主'],
      ['fox', '以 Fox 为主'],
    ]),
  ],
  compute(v) {
    const age = num(v.age);
    // The upper limit also keeps both predictions well above zero: at 120 years Fox still gives
    // 100.
    if (!(age > 0 && age <= 120)) return { error: '请输入有效年龄（岁）。' };

    const tanaka = 208 - 0.7 * age;
    const fox = 220 - age;
    // Only 'fox' changes the headline. 'both' and a blank choice lead with Tanaka.
    const [label, maximum] = v.formula === 'fox' ? ['Fox HRmax', fox] : ['Tanaka HRmax', tanaka];

    return {
      primary: { label, value: fixed(maximum, 0), unit: '/min' },
      level: 'info',
      lines: [
        line('Tanaka (208−0.7×age)', fixed(tanaka, 0)),
        line('Fox (220−age)', fixed(fox, 0)),
        line('~70% HRmax', fixed(maximum * 0.7, 0)),
        line('~85% HRmax', fixed(maximum * 0.85, 0)),
      ],
      interpret:
        'Tanaka: 208 − 0.7 × age, often preferred over 220 − age in adults. Fox: 220 − age, the classic formula, with wider scatter. Population predictions carry a large spread; prefer a measured HRmax from a graded exercise test. Beta-blockers and chronotropic disease invalidate simple targets.',
    };
  },
  note: `Tanaka H, et al. age-predicted HRmax; classic Fox HRmax. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

/**
 * The target is the resting rate plus a share of the reserve, not a share of the maximum. With 60
 * at rest and a maximum of 180 the reserve is 120, so 50–85% gives 60 + 60 = 120 to 60 + 102 =
 * 162.
 */
const karvonen: ClinicalTool = {
  key: 'karvonen',
  name: 'Karvonen 靶心率（储备心率）',
  short: 'Karvonen',
  icon: '🏃',
  category: '心血管',
  desc: '靶心率 = ((HRmax − 静息HR) × 强度) + 静息HR，储备心率训练区间。',
  inputs: [
    number('hr_rest', 'Resting HR', { unit: '/min', placeholder: 'e.g. 60' }),
    number('hr_max', 'HRmax (measured or predicted)', { unit: '/min', placeholder: 'e.g. 180' }),
    number('lo', 'Lower intensity', { unit: 'fraction or %', placeholder: 'e.g. 0.50 or 50' }),
    number('hi', 'Upper intensity', { unit: 'fraction or %', placeholder: 'e.g. 0.85 or 85' }),
  ],
  compute(v) {
    const resting = num(v.hr_rest);
    const maximum = num(v.hr_max);
    // Each limit is converted separately, so 0.5 and 85 can be combined. A reading of exactly 1
    // stays 1 and means 100%, not 1%.
    const asFraction = (reading: number) => (reading > 1 ? reading / 100 : reading);
    const lower = asFraction(num(v.lo));
    const upper = asFraction(num(v.hi));
    // The maximum must exceed the resting rate, or the reserve would be zero or negative and the
    // zone would collapse or run backwards. NaN fails these comparisons, so the next check sees
    // real numbers only.
    if (!(resting > 0 && maximum > resting && lower > 0 && upper > 0))
      return { error: 'Enter resting HR, HRmax (> rest), and intensity band.' };
    // The range is tested after conversion: 101 becomes 1.01 and is rejected, while 100 becomes 1
    // and is accepted.
    if (lower >= upper || upper > 1) return { error: 'Intensities should be 0–1 (or 0–100%) with lower < upper.' };

    const reserve = maximum - resting;
    const target = (intensity: number) => fixed(reserve * intensity + resting, 0);

    return {
      primary: { label: 'Target HR zone', value: `${target(lower)}–${target(upper)}`, unit: '/min' },
      level: 'ok',
      lines: [
        line('HRR', `${fixed(reserve, 0)} /min`),
        line('Intensity', `${fixed(lower * 100, 0)}–${fixed(upper * 100, 0)}% HRR`),
      ],
      interpret:
        'Karvonen: target HR = HRR × intensity + resting HR, where HRR = HRmax − resting HR. Prefer a measured HRmax from a supervised exercise test; a predicted Tanaka or Fox value adds scatter. Beta-blockers and chronotropic disease invalidate simple %HRR targets.',
    };
  },
  note: `Karvonen heart-rate reserve method. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

/**
 * The points come from the brackets in the answer labels, so editing a label can change the score.
 * The "yes" answers add up to 58.2, the maximum that appears in the unit of the result.
 */
const ACTIVITIES = [
  select('a1', '生活自理（进食、穿衣、洗漱）', scoredAnswers('否（0）', '是（+2.75）')),
  select('a2', '室内行走', scoredAnswers('否（0）', '是（+1.75）')),
  select('a3', '平地步行 1–2 个街区', scoredAnswers('否（0）', '是（+2.75）')),
  select('a4', '上一层楼梯或走上缓坡', scoredAnswers('否（0）', '是（+5.50）')),
  select('a5', '短距离跑步', scoredAnswers('否（0）', '是（+8.00）')),
  select('a6', '轻家务（掸尘、洗碗）', scoredAnswers('否（0）', '是（+2.70）')),
  select('a7', '中等家务（吸尘、提购物袋）', scoredAnswers('否（0）', '是（+3.50）')),
  select('a8', '重家务（擦洗地板、搬动家具）', scoredAnswers('否（0）', '是（+8.00）')),
  select('a9', '庭院劳动（耙落叶、除草、割草）', scoredAnswers('否（0）', '是（+4.50）')),
  select('a10', '性生活', scoredAnswers('否（0）', '是（+5.25）')),
  select('a11', '中等强度休闲活动（高尔夫、保龄球、跳舞、网球双打）', scoredAnswers('否（0）', '是（+6.00）')),
  select('a12', '剧烈运动（游泳、网球单打、足球、篮球、滑雪）', scoredAnswers('否（0）', '是（+7.50）')),
];

/**
 * The sum of points is converted in two steps, first to oxygen uptake and then to METs, and the
 * METs choose the level. The maximum of 58.2 gives 0.43 × 58.2 + 9.6 = 34.6 mL/kg/min, or 9.9
 * METs.
 */
const dasi: ClinicalTool = {
  key: 'dasi',
  name: 'Duke 活动状态指数（DASI）',
  short: 'DASI',
  icon: '🏃',
  category: '心血管',
  desc: 'DASI 以 12 项自评活动估算功能容量（VO₂peak / METs）。',
  inputs: ACTIVITIES,
  compute(v) {
    // Every activity needs an answer, because a skipped one would add nothing and look like a low
    // capacity.
    if (!allAnswered(ACTIVITIES, v)) return { error: '请完成全部 12 项 DASI 活动。' };

    const score = sumPoints(ACTIVITIES, v);
    // The constant 9.6 means that even a score of 0 gives about 2.7 METs, so the result never
    // reaches zero.
    const peakUptake = 0.43 * score + 9.6;
    const mets = peakUptake / 3.5;
    // A score of 9.95 gives 3.97 METs. It is displayed as 4.0 but falls in the lowest band.
    const { level, text } = bandOf(mets, [
      { from: 7, level: 'ok', text: '>=7 METs — higher capacity band' },
      { from: 4, level: 'warn', text: '4–7 METs — moderate capacity band' },
      {
        from: -Infinity,
        level: 'high',
        text: '<4 METs — low functional capacity cue (perioperative risk discussions)',
      },
    ]);

    return {
      primary: { label: 'DASI', value: fixed(score, 2), unit: '/58.2' },
      level,
      lines: [
        line('VO₂ peak est.', `${fixed(peakUptake, 1)} mL/kg/min`),
        line('METs', fixed(mets, 1)),
        line('Cue', text),
      ],
      interpret:
        'DASI sums twelve weighted yes/no activities (maximum 58.2). VO₂peak ≈ 0.43 × DASI + 9.6 mL/kg/min; METs = VO₂peak / 3.5. It serves assessments of functional capacity and some preoperative risk conversations, and does not replace formal cardiopulmonary exercise testing or guideline-directed testing where indicated.',
    };
  },
  note: `Hlatky MA, et al. Duke Activity Status Index. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

export const EXERCISE_TESTING: readonly ClinicalTool[] = [dukeTreadmill, ratePressure, hrMax, karvonen, dasi];
