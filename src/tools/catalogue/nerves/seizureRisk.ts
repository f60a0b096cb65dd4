/*
 * Describes the 2HELPS2B seizure score as data for pointScore. The selected answers supply the
 * points, the bands turn the total into a level and a risk percentage, and the result line shows
 * that percentage.
 */
import { items, scoredAnswers, select } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

/**
 * BIRDs give 2 points and the five other items 1 each, which makes the maximum of 7 shown in the
 * unit. The level is already "high" from 2 points, so the bands above that differ only in their
 * percentage.
 */
const helps2b = pointScore({
  key: 'helps2b',
  name: '2HELPS2B 癫痫风险（持续脑电）',
  short: '2HELPS2B',
  icon: '🧠',
  category: '神经',
  desc: '基于脑电的评分，估算住院急性病患者癫痫概率。',
  inputs: [
    select('birds', 'BIRDs (brief potentially ictal rhythmic discharges)', scoredAnswers('No (0)', 'Yes (+2)')),
    ...items(scoredAnswers('No (0)', 'Yes (+1)'), {
      lpd: 'LPDs, LRDA, or BIPDs',
      prior_sz: 'Prior seizure (acute or remote)',
      sporadic: 'Sporadic epileptiform discharges',
      freq2: 'Frequency >2.0 Hz for any periodic/rhythmic pattern',
      plus: '“Plus” features (superimposed rhythmic/sharp/fast)',
    }),
  ],
  missing: '请完成全部 2HELPS2B 条目。',
  primary: '2HELPS2B',
  value: String,
  unit: '/7',
  bands: [
    { from: 6, level: 'high', text: '>95%' },
    { from: 5, level: 'high', text: '~88%' },
    { from: 4, level: 'high', text: '~73%' },
    { from: 3, level: 'high', text: '~50%' },
    { from: 2, level: 'high', text: '~27%' },
    { from: 1, level: 'warn', text: '~12%' },
    { from: -Infinity, level: 'ok', text: '~5%' },
  ],
  // The band text is a bare percentage and needs this label. For example, BIRDs plus a prior
  // seizure give 3 points and show ~50%.
  lines: (_, { text }) => [line('估计发作风险', text)],
  interpret:
    'BIRDs 计 2 分，其余每项 1 分，满分 7。文献中 0、1、2、3、4、5、≥6 分的发作风险分别约为 5%、12%、27%、50%、73%、88% 与 >95%。后续研究给出的监测时长：0 分做 1 小时筛查脑电图，1 分监测 12 小时，≥2 分监测 24 小时。不能仅凭此分启用抗发作药物。',
  note: `2HELPS2B cEEG seizure-risk score (Struck, JAMA Neurol). ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
});

export const SEIZURE_RISK: readonly ClinicalTool[] = [helps2b];
