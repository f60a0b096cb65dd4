/*
 * Rates disease activity in ulcerative colitis, by Truelove-Witts and the partial and full Mayo
 * scores, and in Crohn's disease by the Harvey-Bradshaw index. Truelove-Witts is a rule on
 * combinations of signs, while the others add points and look the sum up in bands. Both Mayo tools
 * treat remission as more than a low total: an item above 1 rules it out. In hbi and mayoUc the
 * same question constants serve the form and the sum, so the two stay in step.
 */
import { number, scoredAnswers, select, yesNo } from '#/tools/kit/fields';
import { FOR_PHYSICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { allAnswered, allNumbers, countYes, isAnyMissing, isYes, num, pointsOf, sumPoints } from '#/tools/kit/read';
import { type Band, bandOf, line } from '#/tools/kit/result';
import { round } from '#/tools/kit/round';
import type { ClinicalTool, ToolValues } from '#/tools/types';

const trueloveWitts: ClinicalTool = {
  key: 'truelove_witts',
  name: 'Truelove-Witts 溃疡性结肠炎严重度',
  short: 'UC严重度',
  icon: '🩺',
  group: '消化',
  desc: '依排便、便血与全身指标评估溃疡性结肠炎急性发作严重度。',
  inputs: [
    select('stool', '每日排便次数', [
      ['lt4', '<4 次'],
      ['46', '4–5 次'],
      ['ge6', '≥6 次'],
    ]),
    select('blood', '便中带血', [
      ['1', '有'],
      ['0', '无/少量'],
    ]),
    yesNo('fever', '体温 >37.8℃'),
    yesNo('hr', '心率 >90 次/分'),
    yesNo('anemia', '血红蛋白 <105 g/L'),
    yesNo('esr', '血沉 >30 mm/h'),
  ],
  compute(v) {
    // All six answers are needed, since a blank sign would otherwise count as absent and make the
    // attack look milder.
    if (isAnyMissing(v.stool, v.blood, v.fever, v.hr, v.anemia, v.esr)) return { error: '请完成各项' };

    const systemicSigns = countYes(v.fever, v.hr, v.anemia, v.esr);
    // Severe needs three things at once: at least 6 stools, blood and a systemic sign. Six stools
    // with blood but no sign stay moderate, and so do six stools with fever but no blood.
    const isSevere = v.stool === 'ge6' && isYes(v.blood) && systemicSigns > 0;
    // Blood does not rule out mild: fewer than 4 stools with blood and no systemic sign are still
    // mild.
    const isMild = v.stool === 'lt4' && systemicSigns === 0;

    // Moderate is whatever meets neither rule, such as fewer than 4 stools with a raised ESR.
    return {
      primary: { label: 'UC 严重度', value: isSevere ? '重度' : isMild ? '轻度' : '中度', unit: '' },
      level: isSevere ? 'high' : isMild ? 'ok' : 'warn',
      lines: [line('全身受累项', `${systemicSigns} / 4（发热/心率/贫血/血沉）`)],
      interpret:
        '重度：血便每日 ≥6 次，且至少有一项全身表现（体温 >37.8℃、心率 >90、Hb <105 g/L、ESR >30）；轻度：排便每日 <4 次，基本无全身表现；中度介于两者之间。分级依据 Truelove 与 Witts 1955 年最初发表的标准。',
    };
  },
  note: '供执业医师参考；需结合内镜与影像。',
};

/** True if the total fits a remission, but one item has 2 points: in a remission, each item has at most 1 point. */
const missesRemission = (score: number, v: ToolValues) => score === 2 && [v.freq, v.blood, v.pga].includes('2');

/**
 * Sums three items of 0 to 3 points. Totals of 0 to 2 fall in the remission band, which the level
 * and lines callbacks correct through missesRemission. Both must apply it, or the level and the
 * text would disagree.
 */
const pmayo = pointScore({
  key: 'pmayo',
  name: '部分 Mayo 评分（溃疡性结肠炎活动度）',
  short: '部分Mayo',
  icon: '🧫',
  group: '消化',
  desc: '溃疡性结肠炎活动度的非侵入性评分（不含内镜），3 项、0–9 分，便于门诊随访。',
  inputs: [
    select('freq', '排便频率', scoredAnswers('正常(0)', '较平时多 1–2 次/日(1)', '多 3–4 次/日(2)', '多 ≥5 次/日(3)')),
    select('blood', '便血', scoredAnswers('无(0)', '少量血丝<半数(1)', '多数有明显血(2)', '纯血便(3)')),
    select('pga', '医师总体评估', scoredAnswers('正常(0)', '轻(1)', '中(2)', '重(3)')),
  ],
  missing: '请完成三项选择',
  primary: '部分 Mayo',
  unit: '/9',
  bands: [
    { from: 7, level: 'high', text: '重度' },
    { from: 5, level: 'warn', text: '中度' },
    { from: 3, level: 'info', text: '轻度' },
    { from: -Infinity, level: 'ok', text: '缓解/轻微' },
  ],
  // Blood at 2 with the rest at 0 sums to 2 and gets info, while 1 + 1 + 0 keeps ok. Higher totals
  // are already past the remission band, and lower ones cannot contain a 2.
  level: (score, { level }, v) => (missesRemission(score, v) ? 'info' : level),
  lines: (score, { text }, v) => [line('活动度', missesRemission(score, v) ? '轻度（有单项 >1，未达缓解）' : text)],
  interpret:
    '≤2（且各项≤1）多视为临床缓解；3–4 轻、5–6 中、7–9 重。临床应答常定义为下降 ≥2 分且 ≥30%、伴便血亚项下降。完整 Mayo 另含内镜亚项（0–3），评估更全面。',
  note: '供执业医师参考；非侵入性评分，必要时结合内镜（完整 Mayo）。',
});

/**
 * A constant, like the next two, because hbi lists it as an input and compute also passes it to
 * the completeness check and the sum. This question goes up to 4 points, the other two up to 3.
 */
const WELLBEING = select('well', '一般情况', scoredAnswers('很好(0)', '稍差(1)', '差(2)', '很差(3)', '极差(4)'));
const ABDOMINAL_PAIN = select('pain', '腹痛', scoredAnswers('无(0)', '轻(1)', '中(2)', '重(3)'));
const ABDOMINAL_MASS = select('mass', '腹部包块', scoredAnswers('无(0)', '可疑(1)', '明确(2)', '明确且触痛(3)'));

const hbi: ClinicalTool = {
  key: 'hbi',
  name: 'Harvey-Bradshaw 指数（克罗恩病活动度）',
  short: 'HBI',
  icon: '🧫',
  group: '消化',
  desc: '克罗恩病临床活动度的简化评分（不含化验），用于随访与疗效评估。',
  inputs: [
    WELLBEING,
    ABDOMINAL_PAIN,
    number('stool', '每日稀便次数', { unit: '次', placeholder: '如 3' }),
    ABDOMINAL_MASS,
    number('comp', '并发症数量（关节痛/虹膜炎/结节红斑/口疮/坏疽脓皮病/肛裂/瘘/脓肿，每项1分）', {
      unit: '项',
      placeholder: '如 0',
    }),
  ],
  compute(v) {
    // Holds only the questions with scored answers. The two number fields are read and checked
    // separately, because the number entered is itself the count of points.
    const findings = [WELLBEING, ABDOMINAL_PAIN, ABDOMINAL_MASS];
    const stools = num(v.stool);
    const complications = num(v.comp);
    if (!allNumbers(stools, complications) || !allAnswered(findings, v)) return { error: '请完整填写各项' };

    // Counts are rounded to whole points and negative ones raised to 0. With the findings at 0,
    // 2.5 stools and 1.5 complications give 3 + 2 = 5.
    const score = sumPoints(findings, v) + Math.max(0, round(stools)) + Math.max(0, round(complications));
    // The top band uses above, which excludes its limit: 16 is moderate and 17 severe. The limits
    // given with from are inclusive.
    const { level, text } = bandOf(score, [
      { above: 16, level: 'high', text: '重度活动' },
      { from: 8, level: 'warn', text: '中度活动' },
      { from: 5, level: 'info', text: '轻度活动' },
      { from: -Infinity, level: 'ok', text: '缓解' },
    ]);

    return {
      primary: { label: 'HBI', value: score, unit: '分' },
      level,
      lines: [line('活动度', text)],
      interpret:
        '<5 缓解、5–7 轻度、8–16 中度、>16 重度。临床应答常定义为下降 ≥3 分。HBI 与 CDAI 相关性好但更简便；不含化验，需结合内镜与炎症指标。',
    };
  },
  note: '供执业医师参考；为临床活动度评分，结合内镜/影像/炎症标志物。',
};

/**
 * Feeds the form, the completeness check, the sum and the remission test of mayoUc. Adding an item
 * would also change the maximum of 12 and the partial maximum of 9, both written by hand in the
 * result.
 */
const MAYO_SUBSCORES = [
  select(
    'stool',
    'Stool frequency',
    scoredAnswers('Normal for patient (0)', '1–2 stools/day more than normal (1)', '3–4 more (2)', '≥ 5 more (3)'),
  ),
  select(
    'bleed',
    'Rectal bleeding',
    scoredAnswers(
      'None (0)',
      'Streaks less than half the time (1)',
      'Obvious blood most of the time (2)',
      'Blood alone passes (3)',
    ),
  ),
  select(
    'pga',
    'Physician global assessment',
    scoredAnswers('Normal (0)', 'Mild disease (1)', 'Moderate disease (2)', 'Severe disease (3)'),
  ),
  select(
    'endo',
    'Endoscopic findings',
    scoredAnswers('Normal / inactive (0)', 'Mild (1)', 'Moderate (2)', 'Severe (3)'),
  ),
];

/**
 * Stands outside MAYO_ACTIVITY because the total alone cannot decide on remission.
 */
const MAYO_REMISSION = { level: 'ok', text: 'Clinical remission (≤2 and no subscore >1)' } as const;
/**
 * Totals below 6 that are not remission land in the last band, even a 2.
 */
const MAYO_ACTIVITY: readonly Band[] = [
  { from: 11, level: 'high', text: 'Severe activity band' },
  { from: 6, level: 'warn', text: 'Moderate activity band' },
  { from: -Infinity, level: 'info', text: 'Mild activity band' },
];

const mayoUc: ClinicalTool = {
  key: 'mayo_uc',
  name: 'Mayo 评分 / DAI（溃疡性结肠炎）',
  short: 'Mayo UC',
  icon: '🩺',
  group: '消化',
  desc: '溃疡性结肠炎 Mayo 疾病活动指数（大便、出血、医师整体、内镜，0–12）。',
  inputs: MAYO_SUBSCORES,
  compute(v) {
    if (!allAnswered(MAYO_SUBSCORES, v)) return { error: '请完成全部 Mayo UC 项目。' };

    const total = sumPoints(MAYO_SUBSCORES, v);
    // Both conditions are needed: stool 1 with endo 1 is remission, but bleed 2 alone has the same
    // total and is not.
    const isRemission = total <= 2 && MAYO_SUBSCORES.every(item => pointsOf(item, v) <= 1);
    const { level, text } = isRemission ? MAYO_REMISSION : bandOf(total, MAYO_ACTIVITY);

    // The partial score takes the endoscopy points off the total: 3 + 3 + 2 + 3 = 11 becomes 8.
    // This relies on the completeness check above, as a blank endo would have no number to
    // subtract.
    return {
      primary: { label: 'Mayo DAI', value: String(total), unit: '/12' },
      level,
      lines: [line('Band', text), line('Partial Mayo (no endo)', `${total - num(v.endo)}/9`)],
      interpret:
        'Mayo 疾病活动指数（0–12；N Engl J Med 1987）。缓解通常指总分 ≤2 且无单项 >1。部分 Mayo 评分不含内镜项。本指数可与 Mayo 内镜评分、粪钙卫蛋白互补。',
    };
  },
  note: `N Engl J Med 1987 (Mayo score). ${FOR_PHYSICIANS_NOT_JUDGEMENT}`,
};

export const INFLAMMATORY_BOWEL_ACTIVITY: readonly ClinicalTool[] = [trueloveWitts, pmayo, hbi, mayoUc];
