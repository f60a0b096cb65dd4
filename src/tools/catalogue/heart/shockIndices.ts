/*
 * Computes bedside shock indices from heart rate, blood pressure, age or cardiac output, and
 * grades each one. The tools follow the same path: read the fields as numbers, return an `error`
 * object for unusable values, compute the index, then choose a level, in most tools through
 * `bandOf`. Some grade the exact quotient and others the rounded figure on display, which matters
 * close to a band edge. Two tools share their input fields, and two share the threshold for a
 * raised shock index.
 */
import { meanArterialPressure } from '#/tools/kit/circulation';
import { number } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT, ONLY_PHYSICIANS } from '#/tools/kit/notices';
import { allNumbers, entireNumber, isAnyMissing, num } from '#/tools/kit/read';
import { type Band, bandOf, line } from '#/tools/kit/result';
import { denoise, fixed, round } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

/**
 * Used by the plain shock index and by the age-based one. The texts that mention 0.9 are written
 * separately and have to change along with it.
 */
const RAISED_SHOCK_INDEX = 0.9;

const shockIndex: ClinicalTool = {
  key: 'shock_index',
  name: '休克指数 (SI)',
  short: '休克指数',
  icon: '📉',
  group: '循环',
  desc: '心率/收缩压，快速提示血流动力学不稳定（如失血、脓毒症）。',
  ages: 'from14',
  inputs: [
    number('hr', '心率', { unit: '次/分', param: 'hr', placeholder: '如 110' }),
    number('sbp', '收缩压', { unit: 'mmHg', param: 'sbp', placeholder: '如 90' }),
  ],
  compute(v) {
    const hr = num(v.hr);
    const sbp = num(v.sbp);
    // A heart rate of 0 is accepted and gives index 0, but the systolic pressure is the divisor
    // and must be positive.
    if (!(hr >= 0 && sbp > 0)) return { error: '请填写心率与收缩压' };

    const index = hr / sbp;
    // `from` includes its bound and `above` doesn't. The bands run from high to low and compare
    // the exact index, so 0.899 is `ok` even though the card shows 0.9.
    const { level, text } = bandOf(index, [
      { from: 1, level: 'high', text: '≥1.0，高于常用参考范围' },
      { from: RAISED_SHOCK_INDEX, level: 'warn', text: '0.9–1.0，高于常用参考范围' },
      { from: 0.5, level: 'ok', text: '0.5–0.9' },
      { from: -Infinity, level: 'info', text: '<0.5' },
    ]);

    return {
      primary: { label: '休克指数', value: round(index, 2), unit: '' },
      level,
      lines: [line('判读', text)],
      interpret:
        '休克指数 = 心率 / 收缩压（Allgöwer 1967，PMID 5299769）。常用参考：约 0.5–0.7，>0.9、>1.0 常作警示界值；各研究所用界值不一。受疼痛、发热、药物和心律影响，看趋势比看单次值更有意义。',
    };
  },
  note: '供执业医师参考；为快速提示指标，需结合临床综合判断。',
};

const modShockIndex: ClinicalTool = {
  key: 'mod_shock_index',
  name: '改良休克指数 (MSI)',
  short: '改良休克指数',
  icon: '🫀',
  group: '循环',
  desc: '心率与平均动脉压之比，较传统休克指数更敏感反映血流动力学不稳定。',
  ages: 'from14',
  inputs: [
    number('hr', '心率', { unit: 'bpm', param: 'hr', placeholder: '如 100' }),
    number('sbp', '收缩压', { unit: 'mmHg', param: 'sbp', placeholder: '如 110' }),
    number('dbp', '舒张压', { unit: 'mmHg', param: 'dbp', placeholder: '如 70' }),
  ],
  compute(v) {
    const hr = num(v.hr);
    const sbp = num(v.sbp);
    const dbp = num(v.dbp);
    const meanPressure = meanArterialPressure(sbp, dbp);
    // The mean pressure is the divisor, so it is checked itself: 120/-60 would give (120 - 120) /
    // 3 = 0.
    if (!(hr >= 0 && sbp > 0 && meanPressure > 0)) return { error: '请填写心率、收缩压、舒张压' };

    const index = hr / meanPressure;
    // Both ends are graded: a low index gets a warning too. 104 / 80 is exactly 1.3 and still
    // `ok`, 55 / 80 is 0.69 and `warn`. The chosen text opens the interpretation.
    const { level, text } = bandOf(index, [
      { above: 1.3, level: 'high', text: 'MSI>1.3 提示低灌注/血流动力学不稳定，与病死率升高相关。' },
      { from: 0.7, level: 'ok', text: 'MSI 在正常范围(约 0.7–1.3)。' },
      { from: -Infinity, level: 'warn', text: 'MSI<0.7：心率相对慢或血压高，原研究中亦与病死率升高相关，需结合临床。' },
    ]);

    return {
      primary: { label: '改良休克指数', value: round(index, 2), unit: '' },
      level,
      lines: [line('MAP', `${round(meanPressure)} mmHg`), line('正常范围', '≈0.7–1.3')],
      interpret: `${text} MSI = 心率 / 平均动脉压（MAP=(SBP+2×DBP)/3）。较休克指数(HR/SBP)更能体现外周阻力与每搏量变化。`,
    };
  },
  note: '供执业医师参考；单次值意义有限，关注动态趋势。',
};

/**
 * Shared by the index for children and the one for adults, so a change to a field reaches both.
 * Each tool checks its own age range.
 */
const AGE_AND_VITALS = [
  number('age', '年龄（岁）', { param: 'age' }),
  number('hr', '心率（次/分）', { param: 'hr' }),
  number('sbp', '收缩压（mmHg）', { param: 'sbp' }),
];

/**
 * Age 6 keeps 1.22, while 6.5 and 12 get 1. There is no band for ages under 4, so the age must be
 * checked before the lookup.
 */
const SIPA_CUTOFFS = [
  { above: 12, cutoff: 0.9 },
  { above: 6, cutoff: 1 },
  { from: 4, cutoff: 1.22 },
];

const sipa: ClinicalTool = {
  key: 'sipa',
  name: 'SIPA（儿童年龄校正休克指数）',
  short: 'SIPA',
  icon: '🚨',
  group: '急诊',
  desc: '休克指数按年龄校正切点，用于约 4–16 岁钝性伤儿童。',
  ages: 'children',
  inputs: AGE_AND_VITALS,
  compute(v) {
    if (isAnyMissing(v.age, v.hr, v.sbp)) return { error: '请输入年龄、心率与收缩压。' };
    const age = entireNumber(v.age);
    const pulse = entireNumber(v.hr);
    const systolic = entireNumber(v.sbp);
    // Both ends of the age range are allowed. The check also guarantees that a cutoff is found
    // below.
    if (!(age >= 4 && age <= 16 && pulse > 0 && systolic > 0))
      return { error: 'SIPA 主要验证于 4–16 岁且生命体征有效。' };
    // Rounded before the comparison, so the verdict agrees with the figure shown. At age 5, 104 /
    // 85 is 1.2235, counts as 1.22 and isn't elevated.
    const index = round(pulse / systolic, 2);
    const { cutoff } = bandOf(age, SIPA_CUTOFFS);
    const elevated = index > cutoff;
    return {
      primary: { label: 'Shock index', value: String(index), unit: '' },
      level: elevated ? 'high' : 'ok',
      lines: [line('年龄 cutoff', `>${cutoff}`), line('SIPA', elevated ? 'Elevated' : 'Not elevated')],
      interpret:
        'SI = HR/SBP, read against the maximum for age (4–6 y >1.22; 7–12 y >1.0; 13–16 y >0.9). In blunt-injury cohorts an elevated SIPA flags a higher risk of trauma morbidity than hypotension alone. It is not a standalone activation rule for all mechanisms or ages.',
    };
  },
  note: `SIPA (J Pediatr Surg / Surgery). ${ONLY_PHYSICIANS}`,
};

/**
 * These bands apply to the index after rounding to one decimal, so 49.96 counts as 50 and is
 * `warn`.
 */
const AGE_SHOCK_BANDS: readonly Band[] = [
  { from: 70, level: 'high', text: 'Higher risk band in trauma/critical cohorts — escalate workup/support' },
  { from: 50, level: 'warn', text: 'Intermediate — heightened vigilance' },
  { from: -Infinity, level: 'ok', text: 'Lower published risk band (context-dependent)' },
];

/**
 * Replaces the lowest band when the plain shock index is raised but a low age keeps the product
 * small.
 */
const MASKED_BY_YOUTH = { level: 'warn', text: '休克指数 ≥0.9：年轻患者的 ASI 会低估风险，不能据此排除休克' } as const;

const ageShockIndex: ClinicalTool = {
  key: 'age_shock_index',
  name: '年龄校正休克指数（ASI）',
  short: 'ASI',
  icon: '💓',
  group: '急诊',
  desc: 'ASI = 年龄 ×（心率/收缩压）；成人创伤/重症风险线索。',
  ages: 'from14',
  inputs: AGE_AND_VITALS,
  compute(v) {
    if (isAnyMissing(v.age, v.hr, v.sbp)) return { error: '请输入年龄、心率与收缩压。' };
    const age = entireNumber(v.age);
    const pulse = entireNumber(v.hr);
    const systolic = entireNumber(v.sbp);
    if (!(age >= 18 && pulse > 0 && systolic > 0)) return { error: '请输入有效成年年龄与正生命体征。' };
    const index = pulse / systolic;
    // `denoise` comes before the rounding, because binary fractions can leave a half such as 22.25
    // slightly too low, and it would then round down.
    const byAge = round(denoise(age * index), 1);
    const band = bandOf(byAge, AGE_SHOCK_BANDS);
    // Only an `ok` band is replaced, so a higher level is never lowered. At age 25 with 140 / 80
    // the index is 43.8, under 50, but the ratio of 1.75 turns the result into a warning. At a
    // ratio of 0.9 this reaches up to age 55, where the index is 49.5.
    const { level, text } = band.level === 'ok' && denoise(index) >= RAISED_SHOCK_INDEX ? MASKED_BY_YOUTH : band;
    return {
      primary: { label: 'ASI', value: String(byAge), unit: '' },
      level,
      lines: [line('SI (HR/SBP)', String(round(index, 2))), line('Cue', text), line('Formula', '年龄 × HR / SBP')],
      interpret:
        'ASI = age × shock index. Thresholds vary by cohort (interest is often around ≥50–70). It complements SI, MSI and lactate and is not a standalone triage protocol. For pediatric blunt trauma use SIPA.',
    };
  },
  note: `年龄-adjusted shock index literature (trauma/critical care). ${ONLY_PHYSICIANS}`,
};

/**
 * Has two levels, `warn` and `info`: a value over the cutoff is reported without being called
 * normal.
 */
const cardiacPower: ClinicalTool = {
  key: 'cardiac_power',
  name: '心脏功率输出（CPO）',
  short: 'CPO',
  icon: '⚡',
  group: '循环',
  desc: '平均动脉压 × 心输出量 / 451 得心脏功率（瓦），心源性休克预后参考。',
  inputs: [number('map', 'Mean arterial pressure (mmHg)', { param: 'map' }), number('co', 'Cardiac output (L/min)')],
  compute(v) {
    const pressure = entireNumber(v.map);
    const output = entireNumber(v.co);
    if (!(pressure > 0 && output > 0)) return { error: '请输入 MAP（mmHg）与 CO（L/min）。' };

    // 451 mmHg × L/min are 1 W.
    const watts = round((pressure * output) / 451, 3);

    // The cutoff is compared with the watts rounded to three decimals. 80 × 2.99 / 451 = 0.5304
    // becomes 0.53 and is `warn`, while 80 × 3 / 451 gives 0.532 and `info`.
    return {
      primary: { label: 'CPO', value: String(watts), unit: 'W' },
      level: watts <= 0.53 ? 'warn' : 'info',
      lines: [
        line('公式', 'MAP × CO / 451'),
        line(
          '说明',
          '2007 年一项冠心病监护病房急性心脏病患者研究（n = 349）中，CPO ≤0.53 W 者院内死亡率更高（49% 对 20%）；该切点来自 2004 年的心源性休克研究。',
        ),
      ],
      interpret:
        'CPO = MAP × CO / 451（W）。为预后关联的描述性数值，需准确的 CO（热稀释/Fick），并结合乳酸与整体评估。',
    };
  },
  note: `Am Heart J 2007; J Am Coll Cardiol 2004. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

const dsi: ClinicalTool = {
  key: 'dsi',
  name: '舒张压休克指数（DSI）',
  short: 'DSI',
  icon: '💓',
  category: '重症',
  desc: '心率除以舒张压，快速提示血管扩张性休克严重度。',
  ages: 'from14',
  inputs: [
    number('hr', 'Heart rate', { unit: '/min', param: 'hr', placeholder: 'e.g. 110' }),
    number('dbp', 'Diastolic BP', { unit: 'mmHg', param: 'dbp', placeholder: 'e.g. 50' }),
  ],
  compute(v) {
    const rate = num(v.hr);
    const diastolic = num(v.dbp);
    // Dividing before the check does no harm: in JavaScript a zero divisor gives Infinity or NaN,
    // not an exception, and the next line refuses those inputs.
    const index = rate / diastolic;
    if (!(rate > 0 && diastolic > 0 && allNumbers(index))) return { error: '请输入有效心率与舒张压。' };

    // Graded on the exact quotient. 100.1 / 50 = 2.002 is shown as 2.00 but is `high`, while
    // exactly 2 stays `warn`.
    const { level, text } = bandOf(index, [
      { above: 2, level: 'high', text: '>2 — 血管扩张/脓毒性休克队列中病死关联更高' },
      { from: 1.5, level: 'warn', text: '1.5–2 — 中等；复查灌注与舒张压张力' },
      { from: -Infinity, level: 'ok', text: '<1.5 — 文献较低风险带' },
    ]);
    return {
      primary: { label: 'DSI', value: fixed(index, 2), unit: '' },
      level,
      lines: [line('HR / DBP', `${rate} / ${diastolic}`), line('提示', text)],
      interpret:
        'DSI = 心率 ÷ 舒张压。数值升高（文献分界多在 1.5 与 2.0 附近）反映舒张期血管张力低下，并与血管扩张性休克的不良结局相关。请结合乳酸、MAP、血管活性药用量与后负荷综合判断；不能仅凭此指数制定升压方案。',
    };
  },
  note: `Diastolic shock index (HR/DBP). ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

export const SHOCK_INDICES: readonly ClinicalTool[] = [
  shockIndex,
  modShockIndex,
  sipa,
  ageShockIndex,
  cardiacPower,
  dsi,
];
