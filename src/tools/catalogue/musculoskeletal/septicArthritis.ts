/*
 * Counts four yes/no predictors for a child's hip and turns the count into a probability of septic
 * arthritis. pointScore gets the inputs, the bands and the lines callback; the band for the count
 * supplies the level and the probability that lines prints.
 */
import { items, numberedAnswers } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { cautionLineIf, line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

const kocher = pointScore({
  key: 'kocher',
  name: 'Kocher 标准（小儿髋化脓性关节炎）',
  short: 'Kocher',
  icon: '🦴',
  group: '儿科',
  desc: 'Kocher 标准（1999）：以 4 项预测因子估计儿童髋关节化脓性关节炎的概率。',
  inputs: [
    ...items(numberedAnswers(['否', '是 (+1)']), {
      nwb: '不能负重',
      fever: '发热 >38.5 ℃',
      esr: 'ESR ≥40 mm/h',
      wbc: 'WBC >12×10⁹/L',
    }),
  ],
  primary: '预测因子数',
  value: String,
  unit: '/4',
  bands: [
    { from: 4, level: 'high', probability: '99.6%' },
    { from: 3, level: 'high', probability: '93.1%' },
    { from: 2, level: 'warn', probability: '40.0%' },
    { from: 1, level: 'ok', probability: '3.0%' },
    { from: 0, level: 'ok', probability: '<0.2%' },
  ],
  // Counts 0 and 1 have the 'ok' level, so they also get the CRP caution. One predictor gives 3.0%
  // with the caution, two give 40.0% without it.
  lines: (count, { probability }) => [
    ...cautionLineIf(count < 2, 'CRP >20 mg/L 者不按低危处理：尽快做髋关节超声，考虑穿刺'),
    line('化脓性关节炎概率（推导队列）', probability),
  ],
  interpret:
    'Kocher 1999（PMID 10608376）：具备 0、1、2、3、4 项预测因子时，化脓性关节炎的概率分别为 <0.2%、3.0%、40.0%、93.1%、99.6%。Caird 2006（PMID 16757758）发现 CRP 是最强的独立预测因子。关节液检查是金标准。',
  note: `Kocher 1999；Caird 2006。${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
});

export const SEPTIC_ARTHRITIS: readonly ClinicalTool[] = [kocher];
