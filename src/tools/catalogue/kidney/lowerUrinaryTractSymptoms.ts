/*
 * Builds the AUA-SI / IPSS questionnaire on pointScore, which adds up the answers, picks the band
 * and refuses a form with blanks. Seven symptom questions give 0 to 5 points each, so the total
 * runs from 0 to 35.
 */
import { items, scoredAnswers, select } from '#/tools/kit/fields';
import { ONLY_PHYSICIANS } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

/**
 * The labels run from 0 to 5 points in that order. The third is a parameter because the first
 * question words it differently from the five that follow.
 */
const howOften = (underHalf: string) =>
  scoredAnswers('完全没有（0）', '少于 1/5（+1）', underHalf, '大约一半（+3）', '超过一半（+4）', '几乎总是（+5）');

const QUALITY_OF_LIFE = scoredAnswers(
  '非常满意（0）',
  '满意（1）',
  '大致满意（2）',
  '一般（3）',
  '大致不满意（4）',
  '不愉快（5）',
  '很糟（6）',
);

const SYMPTOMS = [
  select('incomplete', '排尿不尽感', howOften('少于一半时间（+2）')),
  ...items(howOften('少于一半（+2）'), {
    freq: '两小时内再次排尿',
    intermit: '排尿断断续续',
    urgency: '尿急、难以憋尿',
    weak: '尿线变细、无力',
    strain: '排尿费力',
  }),
  select(
    'nocturia',
    '夜间起床排尿次数',
    scoredAnswers('无（0）', '1（+1）', '2（+2）', '3（+3）', '4（+4）', '≥5（+5）'),
  ),
];

const auaSi = pointScore({
  key: 'aua_si',
  name: 'AUA 症状指数 / IPSS',
  short: 'AUA-SI',
  icon: '🚻',
  group: '全科',
  desc: 'AUA-SI / IPSS 下尿路症状评分（0–35）及生活质量（0–6）。',
  inputs: [...SYMPTOMS, select('qol', '生活质量：若症状一直如此，感受如何', QUALITY_OF_LIFE)],
  // The form also asks for the quality of life. This answer adds no points, but the result shows it.
  pointsByCode: { qol: Object.fromEntries(QUALITY_OF_LIFE.map(([code]) => [code, 0])) },
  missing: '请完成全部 AUA-SI / IPSS 项目（含 QoL）。',
  primary: 'AUA-SI',
  value: String,
  unit: '/35',
  bands: [
    { from: 20, level: 'high', text: '20–35 — severe LUTS band' },
    { from: 8, level: 'warn', text: '8–19 — moderate LUTS band' },
    { from: -Infinity, level: 'ok', text: '0–7 — mild LUTS band' },
  ],
  // The raw answer to qol is its score from 0 to 6, so it can be printed as it is. A blank one
  // does not get this far, because the form is then refused.
  lines: (_, { text }, v) => [line('QoL', `${v.qol}/6`), line('Band', text)],
  interpret:
    'Seven symptom items (0–5 each) sum to 0–35; quality of life is scored 0–6 apart. Bands: mild 0–7, moderate 8–19, severe 20–35. The index guides shared decisions on BPH and LUTS together with DRE, PSA when indicated, urinalysis and urology referral. It is not a prostate-cancer score.',
  note: `AUA / Barry MJ, IPSS. ${ONLY_PHYSICIANS}`,
});

export const LOWER_URINARY_TRACT_SYMPTOMS: readonly ClinicalTool[] = [auaSi];
