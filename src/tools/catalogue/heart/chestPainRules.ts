/*
 * Turns a patient's answers into a chest-pain risk score, a severity level and the text that
 * explains them. Two tools calculate in their own `compute`; the others are settings for
 * `pointScore`, which adds up the points of the answers. In both forms the total selects a band,
 * or is compared with fixed limits, and that decides level and wording. The answers arrive in `v`
 * under the keys declared in `inputs`, so a key renamed in one place must be renamed wherever it
 * is read. Further fields in a band row, such as `events` or `verdict`, are handed to the
 * callbacks.
 */
import {
  ENGLISH_NO_YES,
  GUIDELINE_TOOL,
  items,
  number,
  numberedAnswers,
  scoredAnswers,
  select,
  sexField,
  yesNo,
} from '#/tools/kit/fields';
import {
  NOTICE_DIRECTION_REFERENCE,
  NOTICE_REFERENCE_ONLY,
  NOTICE_THRESHOLDS_HIDDEN,
  ONLY_CLINICIANS_NOT_JUDGEMENT,
} from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { isYes, num, sumPoints, sumYesPoints } from '#/tools/kit/read';
import { adviceLine, bandOf, cautionLineIf, line, lineOrCaution, rng, withCautions } from '#/tools/kit/result';
import type { CalcSuccess, ClinicalTool } from '#/tools/types';
import { ischaemicEcg, raisedTroponin } from './heartScoreCautions';

const edacs: ClinicalTool = {
  key: 'edacs',
  name: 'EDACS 急诊胸痛评分',
  short: 'EDACS',
  icon: '💔',
  group: '胸痛与冠脉评估',
  desc: '急诊急性胸痛低危分层，配合 ECG 与 0/2 小时肌钙蛋白使用。',
  inputs: [
    number('age', '年龄', { unit: '岁', param: 'age', placeholder: '如 55' }),
    sexField('性别', [
      ['m', '男(+6)'],
      ['f', '女(0)'],
    ]),
    yesNo('cadrf', '18–50 岁且 已知CAD或≥3危险因素'),
    yesNo('diaph', '出汗（+3）'),
    yesNo('radiate', '疼痛放射至臂/肩/颈/下颌（+5）'),
    yesNo('insp', '吸气时出现或加重（−4）'),
    yesNo('palp', '按压可复现疼痛（−6）'),
  ],
  // Adds age points, sex points and signed yes/no points, then looks the total up in two bands.
  // Sex has to be checked separately from age, since a missing answer would otherwise score 0 like
  // a woman's.
  compute(v) {
    const age = num(v.age);
    if (Number.isNaN(age) || !v.sex) return { error: '请填写年龄与性别' };

    // The lower bound of an age row belongs to the row and the upper one does not: 61 gives 10
    // points, 60.9 gives 8. Risk factors count only up to age 50. A man of 50 with `cadrf` gets 4
    // + 6 + 4 = 14; at 50.5 with `cadrf` and `radiate` he gets 4 + 6 + 0 + 5 = 15. Two findings
    // subtract, so a woman of 45 with both ends at 2 − 4 − 6 = −8.
    const score =
      rng(age, [
        [-Infinity, 46, 2],
        [46, 51, 4],
        [51, 56, 6],
        [56, 61, 8],
        [61, 66, 10],
        [66, 71, 12],
        [71, 76, 14],
        [76, 81, 16],
        [81, 86, 18],
        [86, Infinity, 20],
      ]) +
      (v.sex === 'm' ? 6 : 0) +
      sumYesPoints({ cadrf: age <= 50 ? 4 : 0, diaph: 3, radiate: 5, insp: -4, palp: -6 }, v);
    // The total can be negative, so the lower band starts at `-Infinity` and not at 0. A man of 61
    // with no findings reaches 10 + 6 = 16 and is already in the upper band.
    const { level, text, advice } = bandOf(score, [
      {
        from: 16,
        level: 'warn',
        text: '评分≥16 ✗',
        advice: '评分≥16：不属低危，应按胸痛流程行 MI 排查（系列心电图与肌钙蛋白、必要时进一步评估）。',
      },
      {
        from: -Infinity,
        level: 'ok',
        text: '评分<16 ✓（还须心电图无新缺血、0 与 2 小时肌钙蛋白均阴性）',
        advice:
          '评分<16：若同时满足 ECG 无新缺血、0 小时与 2 小时肌钙蛋白均阴性，则属 EDACS-ADP 低危组；EDACS-ADP 低危组 30 天 MACE 风险低（原研究敏感度 99–100%）。',
      },
    ]);

    return {
      primary: { label: 'EDACS 评分', value: score, unit: '分' },
      level,
      lines: [line('低危候选(分值)', text)],
      interpret: advice,
    };
  },
  note: '供执业医师参考；低危判定须结合 ECG 与 0/2h 肌钙蛋白（EDACS-ADP）。',
};

/**
 * Each of the five answers is worth 0 to 2 points, which gives the range 0–10. Because `missing`
 * is set, one empty answer yields that message instead of a total that would look too low.
 */
const heartScore = pointScore({
  key: 'heart_score',
  name: '胸痛 HEART 评分（MACE 风险）',
  short: 'HEART 胸痛',
  icon: '🫀',
  ...GUIDELINE_TOOL,
  desc: '急诊胸痛 5 项（病史/心电图/年龄/危险因素/肌钙蛋白）0–10，预测 6 周主要心血管不良事件。',
  inputs: [
    select('hist', '病史可疑程度', scoredAnswers('轻度可疑（0）', '中度可疑（1）', '高度可疑（2）')),
    select('ecg', '心电图', scoredAnswers('正常（0）', '非特异性复极异常/束支阻滞/起搏（1）', '明显 ST 段压低（2）')),
    select('age', '年龄', scoredAnswers('<45 岁（0）', '45–64 岁（1）', '≥65 岁（2）')),
    select(
      'rf',
      '危险因素（高血压/高血脂/糖尿病/吸烟/家族史/肥胖）',
      scoredAnswers('无（0）', '1–2 个（1）', '≥3 个 或 确诊动脉粥样硬化病（2）'),
    ),
    select('trop', '肌钙蛋白', scoredAnswers('≤正常上限（0）', '1–3 倍正常上限（1）', '>3 倍正常上限（2）')),
  ],
  missing: '请完成 5 项',
  primary: 'HEART',
  value: score => `${score} 分`,
  bands: [
    {
      from: 7,
      level: 'high',
      text: '高危',
      events: '72.7%',
      advice: '高危：积极处理，考虑早期侵入性策略（冠脉造影），按 ACS 路径',
    },
    {
      from: 4,
      level: 'warn',
      text: '中危',
      events: '20.3%',
      advice: '中危：收入观察、系列肌钙蛋白与心电图、考虑无创检查/进一步评估',
    },
    { from: -Infinity, level: 'ok', text: '低危', events: '2.5%', advice: '低危：处理建议【待更新】' },
  ],
  // Single findings can override a harmless total. With `hist=1 trop=2` the sum is 3, which lies
  // in the low band, yet the result has to be `warn` and carry the troponin caution. The callback
  // therefore needs the raw answers `v` besides the score.
  cautions: (score, _, v) => [raisedTroponin(score, v.trop), ischaemicEcg(score, v.ecg)],
  // The treatment direction is built with `adviceLine`, not `line`, because it must be removable:
  // when a caution applies, low-risk advice may not stand beside it. Changing it to `line` would
  // lose that distinction.
  lines: (score, { text, events, advice }) => [
    line('分级', `${score} 分（0–10）→ ${text}（研究显示 6 周 MACE ${events}；Six 2008，PMID 18665203，120 例）`),
    adviceLine('处理方向', advice),
    line(
      '说明',
      'MACE 指 6 周内全因死亡、心肌梗死或需血运重建；常与系列高敏肌钙蛋白联用于胸痛分诊（如 HEART Pathway）；临床判断与反复评估优先于单次评分',
    ),
    line('依据', 'HEART 评分（Neth Heart J 2008）；HEART Pathway'),
  ],
  interpret: `用于急诊胸痛分诊。${NOTICE_REFERENCE_ONLY} ${NOTICE_THRESHOLDS_HIDDEN}`,
  note: '依据 Six & Backus 2008。',
});

/**
 * Without a `missing` message, unanswered items simply add nothing: `agesex=1 cardiac=1` alone
 * gives 2. The answers are numbered by position, so their order carries the score. For palpation
 * the point goes to pain that can't be reproduced, the reverse of asking whether pressing causes
 * it.
 */
const marburg = pointScore({
  key: 'marburg',
  name: 'Marburg 胸痛评分（CAD 排除）',
  short: 'Marburg',
  icon: '💗',
  group: '胸痛与冠脉评估',
  desc: '在基层/门诊胸痛患者中排除冠心病：5 项各 1 分，0–2 分 CAD 不太可能，≥3 分需进一步检查。',
  inputs: [
    select('agesex', '年龄性别(女 ≥65 或 男 ≥55)', numberedAnswers(['否', '是(+1)'])),
    select('vascular', '已知 CAD / 脑血管 / 外周血管病', numberedAnswers(['无', '有(+1)'])),
    select('exercise', '胸痛随活动加重', numberedAnswers(['否', '是(+1)'])),
    select('palpation', '按压不能复现疼痛', numberedAnswers(['可复现', '不能复现(+1)'])),
    select('cardiac', '患者自认为是心源性', numberedAnswers(['否', '是(+1)'])),
  ],
  primary: 'Marburg',
  value: String,
  // The verdict travels in the unit, so the headline reads as the score, then `/5` and the
  // probability of the chosen band.
  unit: (_, { verdict }) => `/5 · ${verdict}`,
  bands: [
    { from: 3, level: 'high', verdict: 'CAD 可能性增加（约 23%）', text: '≥3：冠心病可能性增加。' },
    { from: 0, level: 'ok', verdict: 'CAD 不太可能（约 2%）', text: '0–2：冠心病可能性低。' },
  ],
  lines: (_, { text, level }) => [
    line('构成', '女 ≥65 或男 ≥55 岁、已知血管病、胸痛随活动加重、按压不能复现、患者自认为心源性，各 +1。'),
    line('判读', text),
    lineOrCaution(level === 'ok', '提示', '仅用于基层稳定性胸痛；疑似 ACS 或病情不稳定者直接走急诊流程'),
    line('依据', 'Marburg Heart Score（Bösner 2010）'),
  ],
  interpret: `Marburg 评分用于基层稳定性胸痛的 CAD 排除，不用于急性高危胸痛：0–2 分可能性低，≥3 分需进一步检查。${NOTICE_DIRECTION_REFERENCE}推导研究的敏感度 87.1%、特异度 80.8%。`,
  note: '依据 Marburg（Bösner 2010）；适用于基层稳定性胸痛，疑似 ACS 者直接走急诊流程。',
});

/**
 * These five items are kept apart from the serial question because the list serves both the form
 * and the sum. If the serial answer were in it, its "yes" value of 1 would raise the score:
 * `hist=1 age=2` with a negative series would become 4 instead of 3 and no longer qualify as low
 * risk.
 */
const HEART_ITEMS = [
  select('hist', '病史', scoredAnswers('轻度可疑（0）', '中度可疑（1）', '高度可疑（2）')),
  select('ecg', '心电图', scoredAnswers('正常（0）', '非特异复极改变（1）', '明显 ST 偏移（2）')),
  select('age', '年龄', scoredAnswers('<45（0）', '45–64（1）', '≥65（2）')),
  select('risk', '危险因素', scoredAnswers('无（0）', '1–2 个（1）', '≥3 个或已知动脉粥样硬化（2）')),
  select('trop0', '初始肌钙蛋白（HEART 的 T）', scoredAnswers('≤正常（0）', '1–3×正常（1）', '>3×正常（2）')),
];

const heartPathway: ClinicalTool = {
  key: 'heart_pathway',
  name: 'HEART Pathway 胸痛路径',
  short: 'HEART 路径',
  icon: '❤️',
  group: '循环',
  desc: 'HEART 评分联合串行肌钙蛋白的低危判定。',
  inputs: [
    ...HEART_ITEMS,
    select('serial', '串行肌钙蛋白（0 与 3 h）均阴性/按本地试剂可接受？', [
      ['1', '是 — 均阴性/可接受差值'],
      ['0', '否 — 阳性、升高或不完整'],
    ]),
  ],
  // Low risk needs four conditions together: a score up to 3, a negative series, a first troponin
  // that is not raised and no ECG caution. Failing one gives `warn`, or `high` from a score of 7,
  // even if the series is negative.
  compute(v) {
    const score = sumPoints(HEART_ITEMS, v);
    const isSerialNegative = isYes(v.serial);
    // The series includes the first troponin: if this is raised, the series is not negative, whatever was answered.
    const isFirstRaised = num(v.trop0) > 0;
    // The caution is used twice: its `when` blocks the low-risk verdict below, and the whole
    // object goes to `withCautions` at the end. Deriving both from one value keeps verdict and
    // warning text in agreement.
    const ischaemia = ischaemicEcg(score, v.ecg);
    const isLowRisk = score <= 3 && isSerialNegative && !isFirstRaised && !ischaemia.when;
    const result: CalcSuccess = {
      primary: { label: 'HEART Pathway', value: isLowRisk ? '符合低危' : '不符合低危', unit: '' },
      level: isLowRisk ? 'ok' : score >= 7 ? 'high' : 'warn',
      lines: [
        line('HEART', `${score} /10`),
        line('串行肌钙蛋白', isSerialNegative ? '阴性' : '未完成或阳性'),
        ...cautionLineIf(isSerialNegative && isFirstRaised, '初始肌钙蛋白高于正常，不符合低危条件'),
      ],
      interpret:
        'HEART ≤3、心电图无显著 ST 段偏移且串行肌钙蛋白（含初始值）均阴性，为 2015 年推导研究中的低危组（30 天 MACE 发生率低）。去向按本院胸痛路径与临床判断决定。本路径不适用于 STEMI 或生命体征不稳定者。',
    };
    return withCautions(result, ischaemia);
  },
  note: 'Circ Cardiovasc Qual Outcomes 2015。',
};

/**
 * A single positive criterion settles the outcome, so the upper band begins at 1 and only a total
 * of 0 is low risk. Unanswered criteria add nothing: `rales=1` alone gives 1/12.
 */
const newsom = pointScore({
  key: 'newsom',
  name: 'Newsom 评分（非创伤胸痛胸片）',
  short: 'Newsom',
  icon: '🫁',
  category: '急诊',
  desc: '12 项急诊规则：任一项阳性→非低危需筛查胸片；全无→可考虑暂缓筛查胸片。',
  inputs: items(ENGLISH_NO_YES, {
    age60: 'Age ≥60 years',
    chf: 'CHF history',
    smoke: 'Smoking history (current/former)',
    hemo: 'Hemoptysis',
    tb: 'Tuberculosis history',
    vte: 'Thromboembolic history (DVT/PE)',
    etoh: 'Prior/current alcohol abuse',
    fever: 'Fever ≥38.0°C (100.4°F)',
    spo2: 'SpO₂ <90%',
    rr: 'Respiratory rate >24/min',
    dim: 'Diminished breath sounds',
    rales: 'Rales / crackles',
  }),
  primary: 'Newsom',
  value: String,
  unit: '/12',
  bands: [
    { from: 1, level: 'warn', text: 'not low risk; screening CXR generally indicated', risk: 'Not low risk' },
    {
      from: -Infinity,
      level: 'ok',
      text: 'low-risk CXR deferral cue if ACS workup addressed and suspicion low',
      risk: 'Low risk',
    },
  ],
  lines: (score, { risk, text }) => [line('Risk class', risk), line('Cue', `${score}/12 — ${text}`)],
  interpret:
    'The rule extends an earlier chest-radiograph rule by heart failure and smoking. Any of the 12 criteria means not low risk for a clinically important radiograph finding; a score of 0 supports deferring a screening radiograph when suspicion is low. Misses occur, and judgement overrides the rule. It does not rule out acute coronary syndrome.',
  note: `Newsom non-traumatic chest-pain CXR decision rule. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
});

/**
 * Works as a gate more than as a score: the headline shows the band's verdict, not the number. One
 * positive gate gives `Positive`. All four need an answer, since an open troponin result must not
 * pass for a negative one.
 */
const adapt = pointScore({
  key: 'adapt',
  name: 'ADAPT 方案（胸痛）',
  short: 'ADAPT',
  icon: '⚡',
  category: '急诊',
  desc: '加速诊断方案：TIMI≥1、缺血心电图或 0/2 小时肌钙蛋白阳性→继续评估。',
  inputs: items(scoredAnswers('否（0）', '是（+1）'), {
    timi: 'TIMI 风险评分 ≥1',
    ecg: '新发缺血性心电图改变',
    tn0: '0 小时肌钙蛋白升高',
    tn2: '2 小时肌钙蛋白升高',
  }),
  missing: 'Answer all ADAPT gates.',
  primary: 'ADAPT',
  value: (_, { verdict }) => verdict,
  bands: [
    { from: 1, level: 'warn', text: 'ADAPT-positive — further observation / testing per pathway', verdict: 'Positive' },
    {
      from: -Infinity,
      level: 'ok',
      text: 'ADAPT-negative — early-discharge candidate if clinically appropriate',
      verdict: 'Negative',
    },
  ],
  lines: (_, { text }) => [line('Cue', text)],
  interpret:
    'Any of a TIMI score ≥1, an ischaemic ECG or a positive troponin at 0 or 2 hours makes the pathway positive. All negative supported early discharge in the derivation and validation cohorts when history and examination agreed. Not for STEMI, for unstable patients, or where a high clinical suspicion overrides.',
  note: `ADAPT accelerated chest-pain protocol. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
});

/**
 * Five items add 1 and reproducible pain subtracts 1, so totals run from −1 to 5. `above: 1`
 * excludes 1 itself: `effort` and `pressure` give 2 and `warn`, while adding `repro=-1` brings the
 * total back to 1 and `ok`. The last band has to reach below 0 for the case where only the
 * palpation answer counts.
 */
const interchest = pointScore({
  key: 'interchest',
  name: 'INTERCHEST 规则（基层胸痛）',
  short: 'INTERCHEST',
  icon: '🩺',
  category: '心血管',
  desc: '基层稳定胸痛 CAD 概率规则（非急性 ACS 路径）。',
  inputs: [
    ...items(scoredAnswers('否（0）', '是（+1）'), {
      male55: '年龄性别：男 ≥55 岁 或 女 ≥65 岁',
      known_cad: '已知冠心病',
      effort: '与劳力相关的疼痛',
      pressure: '压迫样疼痛',
      physician: '医师初判怀疑严重疾病',
    }),
    select('repro', '胸壁触诊可诱发疼痛', scoredAnswers('否（0）', 'Yes (−1)')),
  ],
  missing: 'Answer all INTERCHEST items.',
  primary: 'INTERCHEST',
  value: String,
  unit: 'pts',
  bands: [
    {
      above: 1,
      level: 'warn',
      text: '≥2 分：不属于低概率（推导队列约 43%），建议安排进一步评估；本规则不用于诊断冠心病或急性冠脉综合征。',
    },
    {
      from: -Infinity,
      level: 'ok',
      text: '≤1 分：在基层推导队列中冠心病概率较低（约 2%），但不能排除；仍需结合心电图、病史变化与随访。',
    },
  ],
  lines: (_, { text }) => [line('提示', text)],
  interpret:
    '年龄性别（男 ≥55 岁或女 ≥65 岁）、已知冠心病、劳力相关疼痛、压迫样疼痛、医师初判怀疑严重疾病各 +1；胸壁触诊可诱发疼痛 −1。≤1 分在基层队列中属低概率，≥2 分应进一步检查。不适用于急诊急性冠脉综合征、心电图有缺血改变或病情不稳定的患者。',
  note: `INTERCHEST primary-care chest pain rule. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
});

/**
 * The tools are reachable from outside only through this list; a new rule has to be added here as
 * well.
 */
export const CHEST_PAIN_RULES: readonly ClinicalTool[] = [
  edacs,
  heartScore,
  marburg,
  heartPathway,
  newsom,
  adapt,
  interchest,
];
