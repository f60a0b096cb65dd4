import { graded, scored, select } from '#/tools/kit/fields';
import { FOR_PHYSICIANS, NOTICE_DIRECTION_REFERENCE } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

const miniCog = pointScore({
  key: 'mini_cog',
  name: 'Mini-Cog 认知初筛',
  short: 'Mini-Cog',
  icon: '🧠',
  group: '神经',
  desc: '三词回忆加画钟测试的快速认知初筛（0–5 分）；总分 <3 提示可能存在认知受损。',
  inputs: [
    select('recall', '三词延迟回忆(正确词数)', graded(['0 个', '1 个', '2 个', '3 个'])),
    select('clock', '画钟测试', scored('正常(+2)', '异常(0)')),
  ],
  primary: 'Mini-Cog',
  value: String,
  unit: (_, { verdict }) => `/5 · ${verdict}`,
  bands: [
    { from: 3, level: 'ok', verdict: '初筛阴性', text: '总分 ≥3，本次初筛阴性；仍有疑虑时可进一步评估。' },
    {
      from: 0,
      level: 'warn',
      verdict: '初筛阳性(可能认知受损)',
      text: '总分 <3，提示可能存在认知受损，建议进一步评估（如 MoCA/MMSE，查找病因，评估功能与共病）。',
    },
  ],
  lines: (_, { text }) => [
    line('评分', '三词回忆 0–3 + 画钟(正常2/异常0)，总 0–5。'),
    line('判读', text),
    line('提示', '为初筛，不是诊断；受教育程度、语言、谵妄、抑郁与感官障碍影响，须结合病史与功能状态。'),
    line('依据', 'Mini-Cog（Borson 2000）'),
  ],
  interpret: `Mini-Cog 以三词回忆与画钟测试快速筛查认知；<3 分提示可能受损，需进一步评估。初筛不是诊断。${NOTICE_DIRECTION_REFERENCE}`,
  note: `依据 Mini-Cog（Borson 2000）；<3 分需进一步评估；是初筛而非诊断。${FOR_PHYSICIANS}`,
});

export const COGNITIVE_SCREENING: readonly ClinicalTool[] = [miniCog];
