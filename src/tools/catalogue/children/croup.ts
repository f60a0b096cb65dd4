/*
 * Adds five findings of a child with croup into a total of 0–17 and names the severity. The total
 * picks the band first; `cautions` then looks at the raw answers, since one grave finding can
 * outweigh a low total.
 */
import { GUIDELINE_TOOL, numberedAnswers, select } from '#/tools/kit/fields';
import { NOTICE_DOSING_PAIR } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { cautionsAbove, line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

/**
 * `numberedAnswers` counts from 0, so the order of its labels is the scoring. Cyanosis and
 * consciousness jump straight to 4 or 5 and therefore list their points themselves.
 */
const westleyCroup = pointScore({
  key: 'westley_croup',
  name: 'Westley 喉炎(格鲁布)评分',
  short: 'Westley',
  icon: '🧒',
  ...GUIDELINE_TOOL,
  desc: '评估儿童喉气管支气管炎(croup)严重度。',
  inputs: [
    select('stridor', '喘鸣(吸气性)', numberedAnswers(['无', '活动/激惹时', '静息时可闻'])),
    select('retr', '胸壁凹陷', numberedAnswers(['无', '轻度', '中度', '重度'])),
    select('air', '空气进入', numberedAnswers(['正常', '减弱', '明显减弱'])),
    select('cyan', '发绀', [
      ['0', '无'],
      ['4', '激惹时'],
      ['5', '静息时'],
    ]),
    select('loc', '意识水平', [
      ['0', '正常'],
      ['5', '意识改变/嗜睡'],
    ]),
  ],
  missing: '请完成各项',
  primary: 'Westley 评分',
  unit: '分',
  bands: [
    { from: 12, level: 'high', text: '即将呼吸衰竭' },
    { from: 6, level: 'high', text: '重度' },
    { from: 3, level: 'warn', text: '中度' },
    { from: -Infinity, level: 'ok', text: '轻度' },
  ],
  // Altered consciousness alone scores 5, a moderate total, but is raised to `high`. Stridor at
  // rest alone scores 2 and goes from `ok` to `warn`.
  cautions: (_, { level }, v) =>
    cautionsAbove(
      level,
      {
        when: v.cyan !== '0' || v.loc !== '0',
        level: 'high',
        text: '发绀或意识改变：按重度处理，给氧并备好气道支持',
      },
      { when: v.stridor === '2', text: '静息喘鸣：至少按中度处理并留观' },
      { when: v.air === '2', text: '空气进入明显减弱：至少按中度处理并留观' },
    ),
  lines: (_, { text }) => [line('严重度', text)],
  interpret: `≤2 轻度、3–5 中度、6–11 重度、≥12 即将呼吸衰竭。轻度多予地塞米松；中重度加雾化肾上腺素并密切观察。静息喘鸣、明显凹陷、发绀或意识改变提示病情重。 ${NOTICE_DOSING_PAIR}`,
  note: '供执业医师参考；中重度需密切监护与及时处理。',
});

export const CROUP: readonly ClinicalTool[] = [westleyCroup];
