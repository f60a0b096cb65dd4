/*
 * Describes the Boey score for a perforated ulcer and exports it as a list of one card. Three
 * yes/no questions give a point apiece, pointScore adds them up, and the matched band supplies
 * both the level and the mortality text beside the score.
 */
import { graded, items, select } from '#/tools/kit/fields';
import { NOTICE_DIRECTION_REFERENCE } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

const boey = pointScore({
  key: 'boey',
  name: 'Boey 评分（穿孔性消化性溃疡）',
  short: 'Boey',
  icon: '🩹',
  group: '消化',
  desc: '按术前休克、重大伴随疾病与穿孔超过 24 小时，对穿孔性消化性溃疡作术前风险分级（0–3）。',
  inputs: [
    ...items(graded(['无', '有(+1)']), { shock: '术前休克(SBP<90 mmHg)', comorbid: '重大伴随疾病' }),
    select('duration', '穿孔病程 >24 小时', graded(['否', '是(+1)'])),
  ],
  primary: 'Boey 评分',
  value: String,
  // Puts the band's mortality next to the score, so 2 points read '2/3 · 死亡风险 约 33–45%'. The bands
  // carry `mortality` for this purpose. They are listed from the top down because a total of 2
  // also meets the floors of 1 and 0.
  unit: (_, { mortality }) => `/3 · 死亡风险 ${mortality}`,
  bands: [
    { from: 3, level: 'high', mortality: '很高(原始队列近 100%)' },
    { from: 2, level: 'high', mortality: '约 33–45%' },
    { from: 1, level: 'warn', mortality: '约 8–14%' },
    { from: 0, level: 'ok', mortality: '约 0–1.5%' },
  ],
  // These rows are the same for every score. The mortality figures are written out again here, so
  // a change to a band has to be repeated in this text.
  lines: () => [
    line('构成', '术前休克、重大伴随疾病、穿孔病程 >24 小时，各 +1。'),
    line(
      '死亡风险',
      '随评分陡增：0 分约 0–1.5%，1 分约 8–14%，2 分约 33–45%，3 分很高（原始队列近 100%）；各队列间有差异。',
    ),
    line(
      '提示',
      '用于床旁快速判断溃疡穿孔的危重程度；高分者需更积极的复苏、监护与知情沟通。可结合 qSOFA、肌酐与 ASA 分级，部分研究显示其预测更佳。',
    ),
    line('依据', 'Boey Score（Boey 1987；Lohsiriwat 2009 等验证）'),
  ],
  interpret: `Boey 评分以术前三项床旁因素对穿孔性消化性溃疡的死亡风险分级，分值越高预后越差；各队列间有差异，应结合其他指标。${NOTICE_DIRECTION_REFERENCE}`,
  note: '依据 Boey（1987）；术前三项床旁指标，死亡率随评分陡增，各队列间有差异。',
});

export const PERFORATED_ULCER: readonly ClinicalTool[] = [boey];
