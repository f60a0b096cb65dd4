/*
 * Defines a score for the failure of noninvasive ventilation, with a safeguard for totals that
 * look low. `pointScore` takes the questions, bands and texts; the total selects a band, and
 * `cautions` then looks at that band's level together with the individual answers. One severe
 * finding can thus lift the result from info to warn without changing the total.
 */
import { GUIDELINE_TOOL, scoredAnswers, select } from '#/tools/kit/fields';
import { FOR_PHYSICIANS, NOTICE_REFERENCE_ONLY } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { cautionsAbove, line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

const hacor = pointScore({
  key: 'hacor',
  name: 'HACOR 评分（NIV 失败预测）',
  short: 'HACOR',
  icon: '🫁',
  ...GUIDELINE_TOOL,
  desc: 'HACOR 评分（0–25）预测无创通气(NIV)失败；NIV 1 小时后 >5 分提示高危。',
  ages: 'from14',
  inputs: [
    select('h', 'H 心率', scoredAnswers('≤120（0）', '≥121（1）')),
    select('a', 'A 酸中毒 pH', scoredAnswers('≥7.35（0）', '7.30–7.34（2）', '7.25–7.29（3）', '<7.25（4）')),
    select('c', 'C 意识 GCS', scoredAnswers('15（0）', '13–14（2）', '11–12（5）', '≤10（10）')),
    select(
      'o',
      'O 氧合 PaO₂/FiO₂',
      scoredAnswers('≥201（0）', '176–200（2）', '151–175（3）', '126–150（4）', '101–125（5）', '≤100（6）'),
    ),
    select('r', 'R 呼吸频率 /min', scoredAnswers('≤30（0）', '31–35（1）', '36–40（2）', '41–45（3）', '≥46（4）')),
  ],
  missing: '请完成 5 项',
  primary: 'HACOR',
  value: score => `${score} 分`,
  bands: [
    {
      above: 5,
      level: 'high',
      text: 'NIV 1 小时后 >5：NIV 失败高危',
      advice: '高危：警惕延迟插管之害，密切复评（1/12/24h），评估尽早气管插管转有创通气',
    },
    {
      from: -Infinity,
      level: 'info',
      text: '≤5：NIV 成功可能性较大',
      advice: '继续 NIV 并动态评估（呼吸频率、血气、意识、氧合）',
    },
  ],
  // The worst pH and the worst breathing rate give 4 points each and a GCS of 11–12 gives 5, so
  // each alone stays in the low band, which ends at 5. A GCS of 10 or less needs no check here,
  // because its 10 points already reach the high band. The answers are compared as text with their
  // points, so these values must match the options above.
  cautions: (_, { level }, v) =>
    cautionsAbove(level, {
      when: v.a === '4' || v.c === '5' || v.r === '4',
      text: 'pH <7.25、GCS ≤12 或呼吸 ≥46 次/分：总分低也易失败，备好插管并尽早复查',
    }),
  lines: (score, { text, advice }) => [
    line('判定', `${score} 分（0–25）→ ${text}`),
    line('处理方向', advice),
    line(
      '说明',
      'NIV 开始 1 小时后评估的预测力最好，以 5 分为界，敏感性约 73%、特异性约 90%；用于低氧性或急性呼吸衰竭（如 COPD 急性加重、急性肺水肿、肺炎）；早期识别失败并及时插管可降低死亡率',
    ),
    line('依据', 'HACOR 原始研究（Intensive Care Med 2017）'),
  ],
  interpret: `HACOR 由心率、pH、GCS、PaO₂/FiO₂ 与呼吸频率组成，0–25 分；NIV 1 小时后 >5 分为失败高危，应评估尽早插管，延迟插管会增加死亡率。${NOTICE_REFERENCE_ONLY}`,
  note: `依据 HACOR（2017）；H、A、C、O、R 合计 0–25，NIV 1 小时后 >5 为失败高危、应评估尽早插管，1 小时评估的预测力最好，${FOR_PHYSICIANS}`,
});

export const NONINVASIVE_VENTILATION: readonly ClinicalTool[] = [hacor];
