/*
 * Defines three additive prognostic scores, two for MDS and one for myelofibrosis, as data for
 * pointScore instead of as separate compute functions. The points of the chosen answers are
 * summed, `value` formats the sum, and the band it falls in supplies the level and the text that
 * `lines` prints. Bands run from the highest limit down to -Infinity, so every total finds one.
 * The limits are repeated in the band texts and in `interpret`, so a change to one has to be made
 * in all three places.
 */
import { items, numberedAnswers, scoredAnswers, select } from '#/tools/kit/fields';
import { NOTICE_THRESHOLDS_HIDDEN, ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { line } from '#/tools/kit/result';
import { fixed } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

/**
 * The largest answers, 3, 2 and 1, add up to the 6 in the unit. Points are whole numbers, so
 * inclusive `from` limits are enough: WHO category 2 with a poor karyotype is 2 + 2 = 4, which is
 * high, and regular transfusion makes it 5, which is very high.
 */
const wpss = pointScore({
  key: 'wpss',
  name: 'WPSS（MDS WHO 分型预后）',
  short: 'WPSS',
  icon: '🩸',
  category: '血液',
  desc: 'MDS 的 WHO 分型预后评分：WHO 类别 + 核型 + 输血依赖（0–6 分）。',
  inputs: [
    select(
      'who',
      'WHO category',
      numberedAnswers(['0 — RA / RARS / 5q−', '1 — RCMD / RCMD-RS', '2 — RAEB-1', '3 — RAEB-2']),
    ),
    select('karyo', 'Karyotype risk', numberedAnswers(['0 — good', '1 — intermediate', '2 — poor'])),
    select('tx', 'Regular RBC transfusion need', numberedAnswers(['0 — no', '1 — yes (regular)'])),
  ],
  primary: 'WPSS',
  value: String,
  unit: '/6',
  bands: [
    { from: 5, level: 'high', text: '5–6 — very high' },
    { from: 3, level: 'high', text: '3–4 — high' },
    { from: 2, level: 'warn', text: '2 — intermediate' },
    { from: 1, level: 'ok', text: '1 — low' },
    { from: -Infinity, level: 'ok', text: '0 — very low' },
  ],
  lines: (_, { text }) => [line('Risk band', text)],
  interpret: `WPSS sums the WHO category points, the karyotype points and regular transfusion (0 or 1): 0 very low, 1 low, 2 intermediate, 3–4 high, 5–6 very high. The form's WHO categories are legacy ones; map current WHO or ICC diagnoses onto them with care. Not a sole order for transplant or hypomethylating agents. ${NOTICE_THRESHOLDS_HIDDEN}`,
  note: `WPSS (Malcovati) WHO-based prognostic score of MDS. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
});

/**
 * scoredAnswers is given nothing but labels, so the number in the closing parentheses is the
 * score, and editing a label can change the result. Half points occur here, hence the exclusive
 * `above` limits: very poor cytogenetics (4) with a low ANC (0.5) total exactly 4.5 and stay
 * intermediate, while 5 is high. One unanswered component gives the `missing` message instead of a
 * partial total.
 */
const ipssR = pointScore({
  key: 'ipss_r',
  name: 'IPSS-R（修订 MDS 预后）',
  short: 'IPSS-R',
  icon: '🩸',
  category: '血液',
  desc: '修订国际预后积分系统：细胞遗传、原始细胞、血红蛋白、血小板与 ANC。',
  inputs: [
    select(
      'cyto',
      'Cytogenetic risk',
      scoredAnswers('Very good (0)', 'Good (1)', 'Intermediate (2)', 'Poor (3)', 'Very poor (4)'),
    ),
    select('blast', 'Bone-marrow blasts %', scoredAnswers('≤2% (0)', '>2–<5% (1)', '5–10% (2)', '>10% (3)')),
    select('hb', 'Hemoglobin (g/dL)', scoredAnswers('≥10 (0)', '8–<10 (1)', '<8 (1.5)')),
    select('plt', 'Platelets (×10⁹/L)', scoredAnswers('≥100 (0)', '50–<100 (0.5)', '<50 (1)')),
    select('anc', 'ANC (×10⁹/L)', scoredAnswers('≥0.8 (0)', '<0.8 (0.5)')),
  ],
  missing: 'Select all IPSS-R components.',
  primary: 'IPSS-R',
  // One decimal is kept even for whole totals, so 3 is shown as 3.0 beside half-point scores such
  // as 4.5.
  value: score => fixed(score, 1),
  bands: [
    { above: 6, level: 'high', text: '>6 — very high' },
    { above: 4.5, level: 'high', text: '>4.5–6 — high' },
    { above: 3, level: 'warn', text: '>3–4.5 — intermediate' },
    { above: 1.5, level: 'ok', text: '>1.5–3 — low' },
    { from: -Infinity, level: 'ok', text: '≤1.5 — very low' },
  ],
  lines: (_, { text }) => [line('Risk band', text)],
  interpret:
    'IPSS-R (Greenberg) sums the points for cytogenetics, marrow blasts, haemoglobin, platelets and ANC: ≤1.5 very low, >1.5–3 low, >3–4.5 intermediate, >4.5–6 high, >6 very high. The cytogenetic categories follow the published IPSS-R schema. Not a sole transplant decision; add the molecular IPSS-M where available.',
  note: `IPSS-R (Greenberg) revised MDS prognostic score. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
});

/**
 * Four items score 1 and haemoglobin scores 2, which makes the 6 in the unit. Haemoglobin needs
 * its own select for that reason, and the one-point items are split around it to keep the form
 * order. Both intermediate groups have the level warn, so only the text separates a total of 2
 * from one of 4.
 */
const dipss = pointScore({
  key: 'dipss',
  name: 'DIPSS（动态 IPSS）骨髓纤维化',
  short: 'DIPSS',
  icon: '🩸',
  category: '血液',
  desc: '用年龄、WBC、血红蛋白、原始细胞与症状的原发性骨髓纤维化动态国际预后评分。',
  inputs: [
    ...items(scoredAnswers('No (0)', 'Yes (+1)'), {
      age65: 'Age >65 years',
      wbc: 'WBC >25 ×10⁹/L',
    }),
    select('hb', 'Hemoglobin <10 g/dL', scoredAnswers('No (0)', 'Yes (+2)')),
    ...items(scoredAnswers('No (0)', 'Yes (+1)'), {
      blasts: 'Peripheral blasts ≥1%',
      sx: 'Constitutional symptoms (fever, sweats, >10% weight loss/6 mo)',
    }),
  ],
  missing: 'Answer all five DIPSS items.',
  primary: 'DIPSS',
  value: String,
  unit: '/6',
  bands: [
    { from: 5, level: 'high', text: 'High (5–6)' },
    { from: 3, level: 'warn', text: 'Intermediate-2 (3–4)' },
    { from: 1, level: 'warn', text: 'Intermediate-1 (1–2)' },
    { from: -Infinity, level: 'ok', text: 'Low (0)' },
  ],
  lines: (_, { text }) => [line('Risk group', text)],
  interpret:
    'Age >65 years, WBC >25 ×10⁹/L, peripheral blasts ≥1% and constitutional symptoms score 1 each, haemoglobin <10 g/dL scores 2: 0 low, 1–2 intermediate-1, 3–4 intermediate-2, 5–6 high. The score may be applied at any point of follow-up. It informs JAK-inhibitor and transplant counselling but does not mandate transplant; prefer DIPSS-plus or MIPSS when cytogenetic or mutation data exist.',
  note: `DIPSS dynamic myelofibrosis prognostic score (Passamonti, Blood 2010). ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
});

export const MYELODYSPLASIA_AND_MYELOFIBROSIS: readonly ClinicalTool[] = [wpss, ipssR, dipss];
