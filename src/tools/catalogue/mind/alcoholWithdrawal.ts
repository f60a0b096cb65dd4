/*
 * Rates alcohol withdrawal in three ways: two scores of present signs and one of the risk of a
 * complicated course. Each sums its points and picks a band for the level and wording. A low sum
 * can hide a patient in danger, so each also looks at single answers, such as hallucinations or
 * earlier seizures, and adds a caution that lifts an ok level to warn. The band has to be chosen
 * first, as the caution depends on its level.
 */
import { clamp } from '#/core/values/numbers';
import { englishYesAdds, items, number, numberedAnswers, scoredAnswers, select } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { isYes, num, sumPoints } from '#/tools/kit/read';
import { adviceLine, bandOf, cautionLineIf, cautionsAbove, line, withCautions } from '#/tools/kit/result';
import { denoise, round } from '#/tools/kit/round';
import type { CalcSuccess, ClinicalTool } from '#/tools/types';

/**
 * The one list yields both the form fields and the limits in compute. The range in the label is
 * only text, so change it together with most.
 */
const ITEMS = [
  { key: 'nau', label: '恶心/呕吐 (0–7)', most: 7 },
  { key: 'tre', label: '震颤 (0–7)', most: 7 },
  { key: 'swe', label: '阵发性出汗 (0–7)', most: 7 },
  { key: 'anx', label: '焦虑 (0–7)', most: 7 },
  { key: 'agi', label: '激越 (0–7)', most: 7 },
  { key: 'tac', label: '触觉障碍 (0–7)', most: 7 },
  { key: 'aud', label: '听觉障碍 (0–7)', most: 7 },
  { key: 'vis', label: '视觉障碍 (0–7)', most: 7 },
  { key: 'hea', label: '头痛 (0–7)', most: 7 },
  { key: 'ori', label: '定向力/意识 (0–4)', most: 4 },
];

/**
 * Each band reaches from its own start up to the start of the band before it, so keep them in
 * descending order.
 */
const BANDS = [
  { from: 21, level: 'high', text: '极重（>20）' },
  { from: 16, level: 'high', text: '重度（16–20）' },
  { from: 10, level: 'warn', text: '中度（10–15）' },
  { from: -Infinity, level: 'ok', text: '轻度（<10）：通常无需药物' },
] as const;

const DELIRIUM = '定向障碍或幻觉：警惕震颤性谵妄，不按轻度处理';

const ciwa: ClinicalTool = {
  key: 'ciwa',
  name: 'CIWA-Ar 酒精戒断评分',
  short: 'CIWA-Ar',
  icon: '🍺',
  group: '戒断与精神',
  desc: '评估酒精戒断严重度（10 项，多数 0–7，定向力 0–4，总分 0–67）。',
  inputs: ITEMS.map(({ key, label }) => number(key, label)),
  compute(v) {
    // Values outside an item's range count as the nearest limit instead of being refused: 9 for
    // nausea counts as 7, and -3 for tremor as 0.
    const points = ITEMS.map(({ key, most }) => clamp(num(v[key]), 0, most));
    // A blank or unreadable item is still NaN after the clamp. It would turn the whole sum into
    // NaN, so the check comes before the addition.
    if (points.some(Number.isNaN)) return { error: '请填写全部 10 项（数字）' };

    // Items may be fractions. Rounding before the choice of the band keeps the shown total and the
    // severity in step: 7 + 2.5 = 9.5 is shown as 10 and rated as moderate, while 9.4 becomes 9
    // and stays mild.
    const total = round(denoise(points.reduce((sum, point) => sum + point, 0)));
    const { level, text } = bandOf(total, BANDS);
    // Signs of delirium. With fewer points, the patient is only unsure of the date, or sensitive to touch or noise.
    const maybeDelirious = num(v.ori) >= 2 || [v.tac, v.aud, v.vis].some(points => num(points) >= 4);

    // The line about earlier seizures appears only for a low total without signs of delirium; with
    // such signs, the stronger caution below takes its place.
    const result: CalcSuccess = {
      primary: { label: 'CIWA-Ar 总分', value: total, unit: '' },
      level,
      lines: [
        adviceLine('判读', text),
        ...cautionLineIf(total < 10 && !maybeDelirious, '有戒断惊厥或震颤性谵妄史者：低分也应评估预防用药'),
      ],
      interpret:
        '总分 0–67。<10 且无定向障碍或幻觉者通常无需药物、监测即可；≥10（尤其 >15）多需苯二氮䓬类等对症治疗，并据评分滴定（症状触发给药方案）。需由受训人员评估，注意排除其他病因（如感染、电解质紊乱）。',
    };
    return withCautions(result, ...cautionsAbove(level, { when: maybeDelirious, text: DELIRIUM }));
  },
  note: '供执业医师参考；用药与监测依戒断方案。',
};

/**
 * Kept apart from the threshold question so that the sum takes in these ten alone.
 */
const WITHDRAWAL_RISKS = items(englishYesAdds(1), {
  intox: 'Recently intoxicated (30 days)',
  rehab: 'Prior rehab / AA / AUD treatment',
  wd: 'Prior alcohol withdrawal episode',
  blackout: 'History of blackouts',
  sz: 'Prior withdrawal seizures',
  dt: 'Prior delirium tremens',
  downer: 'Alcohol + benzo/barbiturate (90 days)',
  other: 'Alcohol + other substance (90 days)',
  bal: 'Admission BAL ≥200 mg/dL',
  auto: 'Autonomic hyperactivity (HR>120, tremor, sweat, agitation, nausea)',
});

const pawss: ClinicalTool = {
  key: 'pawss',
  name: 'PAWSS（酒精戒断严重度预测）',
  short: 'PAWSS',
  icon: '🍺',
  category: '急诊',
  desc: '酒精戒断严重度预测量表 — 筛查住院患者复杂酒精戒断风险。',
  inputs: [
    select(
      'threshold',
      'Alcohol within 30 days OR +BAL on admission (threshold)',
      numberedAnswers(['No — do not score', 'Yes — proceed']),
    ),
    ...WITHDRAWAL_RISKS,
  ],
  compute(v) {
    // The answer No is the string '0', which is truthy, so this catches only an unanswered
    // question and No goes on to the next check.
    if (!v.threshold) return { error: '请先回答门槛问题：30 天内是否饮酒，或入院时血酒精是否阳性。' };
    if (!isYes(v.threshold))
      return { error: 'Threshold not met (no alcohol ≤30 days and BAL negative) — PAWSS not indicated.' };

    const score = sumPoints(WITHDRAWAL_RISKS, v);
    const { level, text } = bandOf(score, [
      { from: 4, level: 'high', text: 'PAWSS ≥4 — above the published threshold for complicated alcohol withdrawal' },
      { from: -Infinity, level: 'ok', text: 'PAWSS ≤3 — below the published threshold' },
    ]);

    const result: CalcSuccess = {
      primary: { label: 'PAWSS', value: String(score), unit: '/10' },
      level,
      lines: [line('Threshold', 'Met'), line('Cue', text)],
      interpret:
        'A threshold question is followed by ten items (maximum 10). The scale was derived by Maldonado et al. (2014); in its prospective validation (2015, 403 medically ill inpatients) a score ≥4 identified complicated withdrawal with sensitivity 93.1% and specificity 99.5%. Management follows the local protocol.',
    };
    // Earlier seizures or delirium tremens warn even below 4. One dt scores 1, which the band
    // calls ok, yet the result is warn; at 4 or more, it stays high.
    return withCautions(
      result,
      ...cautionsAbove(level, {
        when: isYes(v.sz) || isYes(v.dt),
        text: '既往戒断惊厥或震颤性谵妄：易再发，低分也应评估预防用药并密切监测',
      }),
    );
  },
  note: `PAWSS (Maldonado JR, et al.) published screening scale. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

const baws = pointScore({
  key: 'baws',
  name: 'BAWS（简明酒精戒断量表）',
  short: 'BAWS',
  icon: '🍷',
  category: '急诊',
  desc: '五项 0–3 分床旁酒精戒断严重度量表（较 CIWA-Ar 更短）。',
  inputs: [
    select(
      'tremor',
      'Tremor',
      scoredAnswers('None (0)', 'Not visible (+1)', 'With arms extended (+2)', 'At rest (+3)'),
    ),
    select('sweat', 'Diaphoresis', scoredAnswers('None (0)', 'Mild (+1)', 'Beads (+2)', 'Drenching (+3)')),
    select('agit', 'Agitation', scoredAnswers('Calm (0)', 'Restless (+1)', 'Agitated (+2)', 'Combative (+3)')),
    select(
      'orient',
      'Orientation',
      scoredAnswers('Oriented (0)', 'Time or place (+1)', 'Time and place (+2)', 'Person (+3)'),
    ),
    select('hall', 'Hallucinations', scoredAnswers('None (0)', 'Mild (+1)', 'Moderate (+2)', 'Severe (+3)')),
  ],
  missing: 'Answer all five BAWS items.',
  primary: 'BAWS',
  value: String,
  unit: '/15',
  bands: [
    { from: 6, level: 'high', text: '≥6：分数较高' },
    { from: 3, level: 'warn', text: '3–5：达到 ≥3 分界' },
    { from: -Infinity, level: 'ok', text: '<3：低于 BAWS ≥3 分界' },
  ],
  // Any answer but '0' for orientation or hallucinations brings the caution, a lower bar than in
  // CIWA-Ar. Orientation of 1 alone scores 1, but the level becomes warn. The comparison relies on
  // both items being answered, as a blank would differ from '0' too.
  cautions: (_, { level }, v) => cautionsAbove(level, { when: v.orient !== '0' || v.hall !== '0', text: DELIRIUM }),
  lines: (_, { text }) => [line('Cue', text)],
  interpret:
    '震颤、出汗、激越、定向力、幻觉五项各 0–3 分，满分 15。Rastegar 等 2017 年的研究中，BAWS ≥3 预测 CIWA-Ar ≥8 的敏感度为 85.3%、特异度为 65.8%。用于住院酒精戒断的症状监测；治疗按本院方案执行，并须排除谵妄的其他病因。',
  note: `Brief Alcohol Withdrawal Scale (BAWS). ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
});

export const ALCOHOL_WITHDRAWAL: readonly ClinicalTool[] = [ciwa, pawss, baws];
