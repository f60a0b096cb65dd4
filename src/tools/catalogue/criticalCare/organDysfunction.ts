/*
 * Adds up points per organ into three severity scores: mSOFA, LODS and the paediatric pSOFA. The
 * first two are descriptions handed to pointScore, and both ask organFailure for a caution, since
 * one failed organ can hide in a low total. LODS also turns its total into an estimated mortality
 * through a logistic model. pSOFA has its own compute, which demands all answers, sums the organ
 * items and looks up the band. The user assigns the points; the underlying measurements appear
 * just in the labels.
 */
import { items, numberedAnswers, scoredAnswers, select } from '#/tools/kit/fields';
import { logistic } from '#/tools/kit/logistic';
import { ONLY_CLINICIANS_NOT_JUDGEMENT, ONLY_PHYSICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { allAnswered, num, pointsOf, sumPoints } from '#/tools/kit/read';
import { adviceLine, type Band, bandOf, type Caution, line } from '#/tools/kit/result';
import { fixed } from '#/tools/kit/round';
import type { ClinicalTool, ResultLevel, ToolValues } from '#/tools/types';

/**
 * Returns a caution if an organ has failed (3 points or more), because the score's total can be low in spite of this.
 * The organ `organStillMildAt3Points` counts as failed only above 3 points, and never causes the caution by itself.
 */
function organFailure(level: ResultLevel, pointsByOrgan: ToolValues, organStillMildAt3Points: string): Caution {
  // Splits off the organ named by the caller and leaves the others to be counted together.
  // Whatever else is in the object is taken for organ points, so a tool with a further numeric
  // input, such as a numbered age band, could not pass its values unchanged.
  const { [organStillMildAt3Points]: pointsOfMildOrgan, ...otherOrgans } = pointsByOrgan;
  const otherFailures = Object.values(otherOrgans).filter(points => num(points) >= 3).length;
  // The separate organ affects the wording but not whether the caution appears. In LODS, 3
  // cardiovascular and 3 renal points read as a single failure, while 3 and 5 read as several. The
  // mSOFA liver item ends at 3, so it cannot pass this limit.
  const hasSeveralFailures = otherFailures > 1 || num(pointsOfMildOrgan) > 3;
  const isTotalLow = level === 'ok';
  const isAlreadyRed = level === 'high';
  // A total in the top band gets no caution, as its level is already the highest. In the lowest
  // band the text adds that the total must not reassure, and the cases expect such a result to end
  // at warn.
  return {
    when: otherFailures > 0 && !isAlreadyRed,
    text: `${hasSeveralFailures ? '多' : '单'}个器官已衰竭：${isTotalLow ? '勿因总分低而放松警惕，' : ''}立即查因并支持`,
  };
}

/**
 * Four items of up to 4 points and jaundice with 0 or 3 make the maximum of 19. No `missing` text
 * is set, and the cases expect a lone `sf=3` to give a total of 3 rather than an error.
 */
const msofa = pointScore({
  key: 'msofa',
  name: '改良 SOFA（mSOFA）',
  short: 'mSOFA',
  icon: '🩺',
  category: '重症',
  desc: '面向资源有限场景的改良 SOFA（Grissom 式）：以 SpO₂/FiO₂ 代替肺部指标，以黄疸代替胆红素，不计血小板（满分 19）。',
  ages: 'from14',
  inputs: [
    select(
      'sf',
      'SpO₂/FiO₂ respiratory points',
      numberedAnswers(['0 — SpO₂/FiO₂ >400', '1 — ≤400', '2 — ≤315', '3 — ≤235', '4 — ≤150']),
    ),
    select(
      'card',
      'Cardiovascular points',
      numberedAnswers([
        '0 — MAP ≥70, no pressors',
        '1 — MAP <70',
        '2 — dopamine ≤5 or any dobutamine',
        '3 — dopamine >5 or NE/E ≤0.1',
        '4 — dopamine >15 or NE/E >0.1',
      ]),
    ),
    select('gcs', 'CNS (GCS) points', numberedAnswers(['0 — GCS 15', '1 — 13–14', '2 — 10–12', '3 — 6–9', '4 — <6'])),
    select('liver', '巩膜黄染或黄疸', scoredAnswers('无（0）', '有（+3）')),
    select(
      'cr',
      'Renal (creatinine) points',
      numberedAnswers(['0 — Cr <1.2 mg/dL', '1 — 1.2–1.9', '2 — 2.0–3.4', '3 — 3.5–4.9', '4 — ≥5.0']),
    ),
  ],
  primary: 'mSOFA',
  value: String,
  unit: '/19',
  bands: [
    { from: 8, level: 'high', text: 'Higher mSOFA — greater organ dysfunction burden' },
    { from: 4, level: 'warn', text: 'Moderate mSOFA burden' },
    { from: -Infinity, level: 'ok', text: 'Lower mSOFA burden' },
  ],
  // Any jaundice gives 3 points, so the liver alone must not cause the caution for a failed organ.
  cautions: (_, { level }, v) => [organFailure(level, v, 'liver')],
  lines: (_, { text }) => [line('Systems', 'Lung + CV + CNS + Liver + Renal'), adviceLine('Cue', text)],
  interpret:
    'mSOFA uses SpO₂/FiO₂ in place of PaO₂/FiO₂ and jaundice in place of bilirubin, and leaves out the platelets (five systems, maximum 19). Its SpO₂/FiO₂ cut-points approximate the SOFA PaO₂/FiO₂ bands; local tables may differ a little. It helps when blood gases or bilirubin are not available. It is not the full SOFA: do not mix scores from different studies.',
  note: `Modified SOFA (SpO₂/FiO₂; jaundice; no platelets) teaching score. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
});

/**
 * Points per organ jump from 1 to 3 and 5, so these answers carry explicit values. The hepatic
 * item has just 0 and 1, so numbering by position fits it. The maxima of the six items add up to
 * 22, the figure in `unit`.
 */
const lods = pointScore({
  key: 'lods',
  name: '逻辑器官功能障碍评分（LODS）',
  short: 'LODS',
  icon: '🩺',
  category: '重症',
  desc: 'Le Gall 的 LODS：按入 ICU 首日最差生理指标为六个器官系统计分（满分 22），并以 logistic 模型估算病死率。',
  inputs: [
    select('neuro', 'Neurologic (GCS) points', [
      ['0', '0 — GCS 14–15'],
      ['1', '1 — GCS 9–13'],
      ['3', '3 — GCS 6–8'],
      ['5', '5 — GCS 3–5'],
    ]),
    select('cv', 'Cardiovascular points (max of HR/SBP bands)', [
      ['0', '0 — HR 30–139 & SBP 90–239'],
      ['1', '1 — 心率 ≥140，或收缩压 70–89 或 240–269'],
      ['3', '3 — 收缩压 40–69 或 ≥270'],
      ['5', '5 — 心率 <30 或收缩压 <40'],
    ]),
    select('renal', 'Renal points (max of urea/Cr/UO)', [
      ['0', '0 — 尿素 <6 mmol/L、肌酐 <106 µmol/L 且尿量 0.75–9.99 L/d'],
      ['1', '1 — 尿素 6–9.9 或肌酐 106–140'],
      ['3', '3 — 尿素 10–19.9、肌酐 ≥141，或尿量 0.5–0.74 或 ≥10 L/d'],
      ['5', '5 — 尿素 ≥20 或尿量 <0.5 L/d'],
    ]),
    select('pulm', 'Pulmonary points (vent/CPAP PaO₂/FiO₂)', [
      ['0', '0 — no vent/CPAP day 1'],
      ['1', '1 — vent/CPAP & P/F ≥150'],
      ['3', '3 — vent/CPAP & P/F <150'],
    ]),
    select('hem', 'Hematologic points (WBC/platelets)', [
      ['0', '0 — WBC 2.5–49.9 & Plt ≥50'],
      ['1', '1 — WBC 1.0–2.4 或 ≥50，或 Plt <50'],
      ['3', '3 — WBC <1.0'],
    ]),
    select(
      'hep',
      'Hepatic points (bilirubin/PT)',
      numberedAnswers(['0 — bili <2 mg/dL & PT ≤+3 s', '1 — bili ≥2 or PT >+3 s']),
    ),
  ],
  primary: 'LODS',
  value: String,
  unit: '/22',
  bands: [
    { from: 10, level: 'high', text: 'Higher LODS — greater organ-dysfunction burden / mortality band' },
    // The estimated mortality is above 20 % from 5 points on.
    { from: 5, level: 'warn', text: 'Intermediate LODS burden' },
    { from: -Infinity, level: 'ok', text: 'Lower LODS burden (first-day teaching model)' },
  ],
  // A urea of 10 mmol/L already gives 3 points, so the kidneys alone must not cause the caution for a failed organ.
  cautions: (_, { level }, v) => [organFailure(level, v, 'renal')],
  // The mortality depends on the total alone, not on how the points are spread over the organs.
  // Example: 5 points give a logit of -3.4043 + 2.0865 = -1.3178 and 21.1%; 10 points give 0.7687
  // and 68.3%. Rounding happens when the figures are printed, so it does not feed back into the
  // estimate.
  lines: (score, { text }) => {
    const logit = -3.4043 + 0.4173 * score;
    const mortality = 100 * logistic(logit);
    return [line('Est. mortality', `${fixed(mortality, 1)}%`), line('Logit', fixed(logit, 3)), adviceLine('Cue', text)];
  },
  interpret:
    'LODS (Le Gall, 1996) sums the points of six organ systems from the worst values of the first ICU day (maximum 22). Logit = −3.4043 + 0.4173 × LODS; mortality = 1 / (1 + e^(−logit)). Each system takes its single highest component score. Not interchangeable with SOFA totals, and not a triage rule by itself.',
  note: `LODS (Le Gall) organ-dysfunction score with a logistic mortality estimate. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
});

/**
 * Holds just the items that count. The age band stays out because its answers are numbered as
 * well: the sixth one has the value 5 and would add 5 points.
 */
const PSOFA_ORGANS = [
  ...items(numberedAnswers(['0', '1', '2', '3', '4']), {
    resp: '呼吸（PaO₂/FiO₂ 或 SpO₂/FiO₂）0–4 分',
    coag: '凝血（血小板）0–4 分',
    liver: '肝脏（胆红素）0–4 分',
    cv: '循环（年龄校正 MAP / 血管活性药）0–4 分',
    cns: '神经（GCS）0–4 分',
    renal: '肾脏（年龄校正肌酐）0–4 分',
  }),
];

/**
 * The limits are inclusive. Two points from a single organ are enough for the middle band, and two
 * organs at their maximum of 4 reach the top one.
 */
const PSOFA_BANDS: readonly Band[] = [
  { from: 8, level: 'high', text: 'Higher burden — ICU-level organ support review' },
  { from: 2, level: 'warn', text: 'Moderate burden — close monitoring' },
  { from: -Infinity, level: 'ok', text: 'Lower organ-dysfunction burden' },
];

/**
 * The age band is there as a reference for choosing points. It must be answered, but it changes
 * neither the total nor the band, so the organ points have to be corrected for age before they are
 * entered.
 */
const psofa: ClinicalTool = {
  key: 'psofa',
  name: 'pSOFA 儿童序贯器官衰竭评分',
  short: 'pSOFA',
  icon: '👶',
  group: '重症医学科',
  desc: '儿科 SOFA（0–24）：按年龄特异性界值计各器官 0–4 分后求和。',
  inputs: [
    select(
      'ageband',
      '年龄 band (for cutoff reference)',
      numberedAnswers(['<1 月', '1–11 月', '1–2 岁', '2–5 岁', '5–12 岁', '12–18 岁']),
    ),
    ...PSOFA_ORGANS,
  ],
  compute(v) {
    // A blank organ would make the sum look too low, so nothing is calculated until all items are
    // answered. Reading `psofa` inside its own definition works because compute runs after the
    // constant has been set.
    if (!allAnswered(psofa.inputs, v)) return { error: '请完成全部 pSOFA 条目。' };
    const total = sumPoints(PSOFA_ORGANS, v);
    const { level, text } = bandOf(total, PSOFA_BANDS);
    // The printed points follow the order of PSOFA_ORGANS, and the fixed label beside them has to
    // keep that order. With `coag=2` and zeros elsewhere, the line reads 0 / 2 / 0 / 0 / 0 / 0.
    return {
      primary: { label: 'pSOFA', value: String(total), unit: '/24' },
      level,
      lines: [
        line('R/C/L/CV/CNS/Renal', PSOFA_ORGANS.map(organ => pointsOf(organ, v)).join(' / ')),
        line('Band cue', text),
        line('注', 'Points must use age-specific MAP/Cr tables'),
      ],
      interpret:
        'pSOFA adapts SOFA with pediatric cutoffs. This tool sums the domain points you assign: verify the age-band thresholds for MAP and creatinine against the published table before scoring. Higher totals go with PICU mortality. It is not a standalone sepsis definition (see the Phoenix and IPSCC frameworks).',
    };
  },
  note: `Pediatr Crit Care Med 2017 (pSOFA). ${ONLY_PHYSICIANS_NOT_JUDGEMENT}`,
};

export const ORGAN_DYSFUNCTION: readonly ClinicalTool[] = [msofa, lods, psofa];
