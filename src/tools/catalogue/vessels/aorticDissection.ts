/*
 * Counts high-risk categories for aortic dissection and maps the count to a level and a next step.
 */
import { GUIDELINE_TOOL, items } from '#/tools/kit/fields';
import { pointScore } from '#/tools/kit/pointScore';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

/**
 * A category scores 1 however many of its features are present, so the maximum is 3. No message
 * for missing answers is set, and a blank counts as 0: pain=1 alone gives 1.
 */
const addRs = pointScore({
  key: 'add_rs',
  name: '主动脉夹层风险评分 (ADD-RS)',
  short: 'ADD-RS',
  icon: '🫀',
  ...GUIDELINE_TOOL,
  desc: '急性主动脉综合征的验前风险分层，辅助是否进一步检查。',
  inputs: items(
    [
      ['1', '有任一'],
      ['0', '无'],
    ],
    {
      cond: '高危基础情况(任一)：马凡/结缔组织病、主动脉病家族史、已知主动脉瓣病、近期主动脉操作、已知胸主动脉瘤',
      pain: '高危疼痛特征(任一)：突发、剧烈、撕裂/撕扯样',
      exam: '高危体征(任一)：肢体脉搏缺失或不对称/血压差、局灶神经缺损伴痛、新发主动脉瓣杂音伴痛、低血压/休克',
    },
  ),
  primary: 'ADD-RS',
  unit: '分(0–3)',
  bands: [
    { from: 2, level: 'high', text: '高风险：尽快确诊性影像(CTA 等)' },
    { from: 1, level: 'warn', text: '中风险：建议进一步评估(D-二聚体/影像)' },
    { from: -Infinity, level: 'info', text: '低风险：结合 D-二聚体，阴性可考虑降低急性主动脉综合征可能' },
  ],
  // The limit matches the top band, so the warning and the high level appear together; change both
  // or neither.
  cautions: score => [{ when: score >= 2, text: '排除夹层前勿溶栓、抗凝' }],
  lines: (_, { text }) => [line('分层', text)],
  interpret:
    '按 3 个类别中‘有阳性特征’的类别数计 0–3 分。评分≥1 不能仅凭评分排除夹层；ADD-RS 0 且 D-二聚体阴性有助于排除，但临床高度怀疑时仍应影像确诊(主动脉 CTA)。',
  note: '供执业医师参考；不能仅凭评分排除，高度怀疑需 CTA。',
});

export const AORTIC_DISSECTION: readonly ClinicalTool[] = [addRs];
