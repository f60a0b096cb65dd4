/*
 * Defines two bedside scores as data for `pointScore`: one for the need of intensive support in
 * pneumonia, one for the failure of noninvasive ventilation. Each definition gives the questions
 * with their points, the message for unanswered questions and the bands. The chosen band then
 * reaches the `lines` callback together with the total, so the text and the advice shown come from
 * the same row as the level.
 */
import { GUIDELINE_TOOL, items, scored, select } from '#/tools/kit/fields';
import { FOR_PHYSICIANS, NOTICE_REFERENCE_ONLY } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

/**
 * Shared by the bands from 5 and from 7, which state different risks but call for the same action.
 */
const CONSIDER_INTENSIVE_CARE = '高/极高危：考虑 ICU 监护、积极器官支持，警惕需机械通气/升压';

/**
 * S, O and P add 2 each and the five other items 1 each, which gives the maximum of 2 × 3 + 5 =
 * 11. There is no age field: whoever answers R and O must apply the threshold for the patient's
 * age, which is why both labels carry two sets of limits.
 */
const smartCop = pointScore({
  key: 'smart_cop',
  name: 'SMART-COP（肺炎 IRVS 预测）',
  short: 'SMART-COP',
  icon: '🫁',
  ...GUIDELINE_TOOL,
  desc: 'SMART-COP 评分（0–11）预测社区获得性肺炎需强化呼吸或血管活性支持(IRVS)。',
  inputs: [
    select('s', 'S 收缩压 <90 mmHg', scored(['0', '否'], '是（2）')),
    ...items(scored(['0', '否'], '是（1）'), {
      m: 'M 多叶受累(胸片)',
      a: 'A 白蛋白 <3.5 g/dL',
      r: 'R 呼吸快（≤50岁≥25 或 >50岁≥30 /min）',
      t: 'T 心动过速 HR≥125',
      c: 'C 急性意识模糊',
    }),
    ...items(scored(['0', '否'], '是（2）'), {
      o: 'O 氧合低（≤50岁 PaO₂<70/SpO₂≤93/PF<333；>50岁 PaO₂<60/SpO₂≤90/PF<250）',
      p: 'P 动脉 pH <7.35',
    }),
  ],
  missing: '请完成 8 项',
  primary: 'SMART-COP',
  value: score => `${score} 分`,
  bands: [
    { from: 7, level: 'high', text: '极高危（约 2/3 需 IRVS）', advice: CONSIDER_INTENSIVE_CARE },
    { from: 5, level: 'high', text: '高危（约 1/3 需 IRVS）', advice: CONSIDER_INTENSIVE_CARE },
    { from: 3, level: 'warn', text: '中危（约 1/8 需 IRVS）', advice: '中危：密切监测、必要时升级监护级别' },
    { from: -Infinity, level: 'info', text: '低危（IRVS 风险低）', advice: '低危：常规病房处理，动态评估' },
  ],
  // The range 0–11 is written out here and in the texts below, not computed, so it must follow any
  // change to the points above.
  lines: (score, { text, advice }) => [
    line('分级', `${score} 分（0–11）→ ${text}`),
    line('处理方向', advice),
    line(
      '说明',
      'IRVS 指强化呼吸支持（机械通气）或血管活性药支持；R 与 O 两项用年龄校正的阈值；≥3 分敏感性高，可识别 PSI 与 CURB-65 漏掉的重症',
    ),
    line('依据', 'SMART-COP 原始研究（Clin Infect Dis 2008）'),
  ],
  interpret: `SBP<90（2）、多叶受累（1）、白蛋白<3.5（1）、呼吸急促（1）、HR≥125（1）、意识模糊（1）、氧合低（2）、pH<7.35（2），总分 0–11，预测是否需强化呼吸或血管活性支持：0–2 低危、3–4 中危、5–6 高危、≥7 极高危。${NOTICE_REFERENCE_ONLY}`,
  note: `依据 SMART-COP（2008）；S2、M1、A1、R1、T1、C1、O2、P2，总分 0–11，IRVS 风险 0–2 低、3–4 中、5–6 高、≥7 极高；R 与 O 的阈值随年龄而异，${FOR_PHYSICIANS}`,
});

/**
 * The highest answers add up to 1 + 4 + 10 + 6 + 4 = 25. Consciousness weighs the most: a GCS of
 * 10 or less passes the limit of 5 without any other finding, whereas the worst pH or breathing
 * rate gives only 4.
 */
const hacor = pointScore({
  key: 'hacor',
  name: 'HACOR 评分（NIV 失败预测）',
  short: 'HACOR',
  icon: '🫁',
  ...GUIDELINE_TOOL,
  desc: 'HACOR 评分（0–25）预测无创通气(NIV)失败；NIV 1 小时后 >5 分提示高危。',
  inputs: [
    select('h', 'H 心率', scored('≤120（0）', '≥121（1）')),
    select('a', 'A 酸中毒 pH', scored('≥7.35（0）', '7.30–7.34（2）', '7.25–7.29（3）', '<7.25（4）')),
    select('c', 'C 意识 GCS', scored('15（0）', '13–14（2）', '11–12（5）', '≤10（10）')),
    select(
      'o',
      'O 氧合 PaO₂/FiO₂',
      scored('≥201（0）', '176–200（2）', '151–175（3）', '126–150（4）', '101–125（5）', '≤100（6）'),
    ),
    select('r', 'R 呼吸频率 /min', scored('≤30（0）', '31–35（1）', '36–40（2）', '41–45（3）', '≥46（4）')),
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
  // The band limit is exclusive: 5 points still get the advice to continue, and 6 points get the
  // advice to assess for intubation.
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

export const NEED_FOR_VENTILATION: readonly ClinicalTool[] = [smartCop, hacor];
