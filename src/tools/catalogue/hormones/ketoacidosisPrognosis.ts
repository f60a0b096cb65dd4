/*
 * Adds up points for six findings at presentation, 12 h and 24 h into a DKA mortality score from 0
 * to 25. The band matched by the total supplies the level and text; cautions can then raise the
 * level for two findings that are serious on their own.
 */
import { items, scoredAnswers, select } from '#/tools/kit/fields';
import { FOR_PHYSICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { cautionsAbove, line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

const dkaMpm = pointScore({
  key: 'dka_mpm',
  name: 'DKA-MPM 酮症酸中毒死亡预测',
  short: 'DKA-MPM',
  icon: '🩸',
  group: '重症医学科',
  desc: 'DKA-MPM：入院首 24 小时已发表计分估计院内死亡风险（0–25）。',
  inputs: [
    select(
      'scd',
      'At presentation: severe coexisting disease (immunosuppression, prior MI, COPD, cirrhosis, CHF, and/or prior stroke)',
      scoredAnswers('否 (0)', '是 (6)'),
    ),
    ...items(scoredAnswers('否 (0)', '是 (4)'), {
      ph: 'At presentation: arterial pH < 7.0',
      ins12: 'At 12 h: > 50 units regular insulin required in first 12 h',
      glu12: 'At 12 h: serum glucose > 300 mg/dL (16.7 mmol/L)',
      mental24: 'At 24 h: depressed mental status',
    }),
    select('fever24', 'At 24 h: fever (axillary ≥ 38 °C / 100.4 °F)', scoredAnswers('否 (0)', '是 (3)')),
  ],
  missing: '请完成全部 DKA-MPM 项目。',
  primary: 'DKA-MPM',
  value: String,
  unit: '/25',
  bands: [
    { from: 19, level: 'high', text: 'Very high band in derivation (~93%)' },
    { from: 15, level: 'warn', text: 'Intermediate band (~21%)' },
    { from: -Infinity, level: 'ok', text: 'Low mortality band in derivation (~0.9%)' },
  ],
  // A pH below 7.0 alone totals 4, in the low band, but its caution raises the level to 'warn'; a
  // total of 19 stays 'high'. An answer's value is its points, so changing those points means
  // changing the '4' here too.
  cautions: (_, { level }, v) =>
    cautionsAbove(
      level,
      { when: v.ph === '4', text: 'pH <7.0：重度酮症酸中毒，须重症监护，不按低危处理' },
      { when: v.mental24 === '4', text: '治疗 24 h 仍意识差：排查脑水肿及其他病因' },
    ),
  // The cut-off text is written by hand and has to be kept in step with the bands.
  lines: (_, { text }) => [line('Band', text), line('Cutoffs', '0–14 low · 15–18 intermediate · 19–25 high')],
  interpret:
    'DKA-MPM（Efstathiou 等，Clin Endocrinol 2002）总分 0–25。推导自单中心，未在别处广泛验证。救治应遵循现行 DKA 路径，ICU 严重度宜用 APACHE 或 SOFA 评估；本评分仅作预后参考。',
  note: `Clin Endocrinol (Oxf) 2002. ${FOR_PHYSICIANS_NOT_JUDGEMENT}`,
});

export const KETOACIDOSIS_PROGNOSIS: readonly ClinicalTool[] = [dkaMpm];
