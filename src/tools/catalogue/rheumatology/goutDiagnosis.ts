/*
 * Defines an additive score of seven questions that estimates how likely gout is, and exports it
 * in a one-element list. It is a declaration only: `pointScore` receives the inputs, the bands and
 * two callbacks, one to format the total and one to write the result lines. `scoredAnswers` gets
 * nothing but labels, so the number in brackets sets the points, and a changed label can change
 * the score.
 */
import { items, scoredAnswers, select } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { cautionLine, line } from '#/tools/kit/result';
import { fixed } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

const janssensGout = pointScore({
  key: 'janssens_gout',
  name: 'Janssens 急性痛风诊断规则',
  short: '痛风规则',
  icon: '🦴',
  category: '风湿',
  desc: '七项基层规则，在无关节液时估算痛风概率。',
  inputs: [
    ...items(scoredAnswers('No (0)', 'Yes (+2)'), {
      male: 'Male sex',
      prior: 'Previous patient-reported arthritis attack',
    }),
    select('onset1d', 'Onset within 1 day', scoredAnswers('No (0)', 'Yes (+0.5)')),
    select('red', 'Joint redness', scoredAnswers('No (0)', 'Yes (+1)')),
    select('mtp1', '1st MTP joint involvement', scoredAnswers('No (0)', 'Yes (+2.5)')),
    select('htn_cvd', 'Hypertension or ≥1 CVD (angina/MI/CHF/stroke/TIA/PVD)', scoredAnswers('No (0)', 'Yes (+1.5)')),
    select('ua', 'Serum uric acid >5.88 mg/dL (0.35 mmol/L)', scoredAnswers('No (0)', 'Yes (+3.5)')),
  ],
  missing: '请完成痛风规则七项。',
  primary: 'Gout rule',
  // One decimal place gives half points and whole points the same form: 4 is shown as 4.0.
  value: score => fixed(score, 1),
  unit: '/13',
  bands: [
    { from: 8, level: 'warn', text: '≥8 — 痛风可能性高' },
    { above: 4, level: 'warn', text: '>4–<8 — 中间档' },
    { from: -Infinity, level: 'ok', text: '≤4 — 痛风可能性低' },
  ],
  // The caution about septic arthritis does not depend on the score, so a high gout probability
  // does not hide it. The band text follows: 4 stays in the lowest band because `above` excludes
  // its limit, 4.5 is in the middle one, and 8 is in the top one because `from` includes its
  // limit.
  lines: (_, { text }) => [cautionLine('不能排除化脓性关节炎：发热或免疫抑制者先做关节穿刺'), line('概率带', text)],
  interpret:
    '推导自 328 例基层单关节炎患者，以滑液检出尿酸盐结晶为参照标准。男性 2 分、既往自述关节炎发作 2 分、1 天内起病 0.5 分、关节发红 1 分、第一跖趾关节受累 2.5 分、高血压或 ≥1 种心血管病 1.5 分、血尿酸 >5.88 mg/dL（0.35 mmol/L）3.5 分，满分 13。≤4 分可能性低，>4 且 <8 分为中间档，≥8 分可能性高。本规则不能排除化脓性关节炎。',
  note: `Janssens acute gout diagnostic rule (derived in Arch Intern Med, validated in Rheumatology). ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
});

export const GOUT_DIAGNOSIS: readonly ClinicalTool[] = [janssensGout];
