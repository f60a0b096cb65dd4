/*
 * Defines three cognitive screens and exports them as one list. Two add up points from chosen
 * answers through `pointScore`; the third takes a total already counted on paper through
 * `enteredTotal`. In each case the total picks a band, and the band supplies the level and the
 * wording of the result. The scales run in different directions: a low Mini-Cog or AMT-10 total is
 * the worrying one, while for AD8 it is a high total.
 */
import { items, numberedAnswers, scoredAnswers, select } from '#/tools/kit/fields';
import { FOR_PHYSICIANS, NOTICE_DIRECTION_REFERENCE, ONLY_PHYSICIANS } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';
import { enteredTotal } from './enteredTotal';

/**
 * The total is recall (0–3) plus clock (0 or 2), so it lies between 0 and 5. Two words with an
 * abnormal clock give 2 + 0 = 2, the warn band; one word with a normal clock gives 1 + 2 = 3,
 * which is ok.
 */
const miniCog = pointScore({
  key: 'mini_cog',
  name: 'Mini-Cog 认知初筛',
  short: 'Mini-Cog',
  icon: '🧠',
  group: '神经',
  desc: '三词回忆加画钟测试的快速认知初筛（0–5 分）；总分 <3 提示可能存在认知受损。',
  inputs: [
    select('recall', '三词延迟回忆(正确词数)', numberedAnswers(['0 个', '1 个', '2 个', '3 个'])),
    select('clock', '画钟测试', scoredAnswers('正常(+2)', '异常(0)')),
  ],
  primary: 'Mini-Cog',
  value: String,
  // `verdict` comes from the matched band, so the short conclusion sits beside the score while the
  // longer `text` goes to the lines below.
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

/**
 * The eight items share one answer pair worth 0 or 1, so the total counts the reported changes.
 * One change stays ok; a second reaches `from: 2` and turns high.
 */
const ad8 = pointScore({
  key: 'ad8',
  name: 'AD8 痴呆筛查访谈',
  short: 'AD8',
  icon: '🧠',
  group: '老年',
  desc: '华盛顿大学 AD8 知情者筛查（0–8）；≥2 提示认知损害。',
  inputs: items(scoredAnswers('无变化（0）', '有变化（+1）'), {
    j1: '判断与决策能力',
    j2: '爱好与兴趣减少',
    j3: '重复提问或反复讲同一件事',
    j4: '学习使用工具或电器',
    j5: '记清当前月份或年份',
    j6: '处理复杂的财务',
    j7: '记住约定的事',
    j8: '日常思考与记忆',
  }),
  missing: '请完成全部 AD8 项目。',
  primary: 'AD8',
  value: String,
  unit: '/8',
  bands: [
    {
      from: 2,
      level: 'high',
      text: '≥2 — cognitive impairment more likely; proceed to fuller assessment',
      advice:
        'The AD8 screens for change as reported by an informant. Two or more changes suggest cognitive impairment and call for fuller cognitive testing as available locally, laboratory tests and a specialist pathway. It does not diagnose a dementia subtype. Prefer a reliable informant who knows the patient well.',
    },
    {
      from: -Infinity,
      level: 'ok',
      text: '0–1 — lower likelihood band; reassess if clinical concern persists',
      advice:
        'AD8 <2 is a lower-probability screen result. Persistent clinical concern still merits cognitive testing and workup.',
    },
  ],
  lines: (_, { text }) => [line('Cue', text)],
  // The interpretation differs by band here, so each band must carry `advice` as well as `text`.
  interpret: (_, { advice }) => advice,
  note: `Galvin JE et al., AD8. ${ONLY_PHYSICIANS}`,
});

/**
 * Only whole totals from 0 to 10 are accepted: 7.5 and -1 return the `invalid` text, while 8.0 is
 * read as 8 and falls in the ok band.
 */
const amt10 = enteredTotal({
  key: 'amt10',
  name: '简易智力测试（AMT-10）',
  short: 'AMT-10',
  icon: '🧩',
  group: '老年',
  desc: 'AMT-10（0–10）；≤7 常提示认知损害。',
  field: { label: '正确项数（0–10）', placeholder: 'e.g. 8' },
  highest: 10,
  invalid: '请输入 AMT-10 正确数（整数 0–10）。',
  primary: 'AMT-10',
  bands: [
    { from: 8, level: 'ok', text: '8–10 — lower impairment band on this brief screen' },
    { from: -Infinity, level: 'high', text: '≤7 — cognitive impairment more likely; fuller assessment' },
  ],
  interpret:
    'The Abbreviated Mental Test gives one point for each of ten orientation and memory items: age, time, year, place, recognizing two people, date of birth, the year of a world war, the head of state, counting down from 20 to 1 and recalling an address. A score ≤7 is a widely used impairment cutoff; confirm the local threshold. Follow with fuller cognitive testing when indicated.',
  note: `Hodkinson HM, AMT. ${ONLY_PHYSICIANS}`,
});

export const COGNITIVE_SCREENING: readonly ClinicalTool[] = [miniCog, ad8, amt10];
