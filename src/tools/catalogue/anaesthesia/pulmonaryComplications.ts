/*
 * Estimates the risk of lung complications after surgery from seven weighted answers. `pointScore`
 * adds the weights and picks a low, middle or high band, whose text and advice fill the result
 * lines. One caution can raise the level above that of the band.
 */
import { GUIDELINE_TOOL, scoredAnswers, select } from '#/tools/kit/fields';
import { FOR_PHYSICIANS, NOTICE_REFERENCE_ONLY } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { adviceLine, cautionsAbove, line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

/**
 * The number in a label is both the weight and the code of that answer. For example, age 51–80 and
 * surgery over 3 hours give 3 + 23 = 26, just inside the middle band; adding 8 for oxygen and 11
 * for anaemia makes 45, the start of the high one.
 */
const ariscat = pointScore({
  key: 'ariscat',
  name: '术后肺部并发症风险（ARISCAT）',
  short: 'ARISCAT',
  icon: '🫁',
  ...GUIDELINE_TOOL,
  desc: '7 项评估非心脏手术患者术后肺部并发症风险（低/中/高危）。',
  inputs: [
    select('age', '年龄', scoredAnswers('≤50 岁（0）', '51–80 岁（3）', '>80 岁（16）')),
    select('spo2', '术前 SpO₂（吸空气）', scoredAnswers('≥96%（0）', '91–95%（8）', '≤90%（24）')),
    select('resp', '近 1 月呼吸道感染', scoredAnswers('无（0）', '有（17）')),
    select('anemia', '术前贫血（Hb≤10 g/dL）', scoredAnswers('无（0）', '有（11）')),
    select('incision', '手术切口部位', scoredAnswers('周围/外周（0）', '上腹部（15）', '胸内（24）')),
    select('duration', '手术时长', scoredAnswers('<2 小时（0）', '2–3 小时（16）', '>3 小时（23）')),
    select('emergency', '急诊手术', scoredAnswers('否（0）', '是（8）')),
  ],
  missing: '请完成 7 项评估',
  primary: 'ARISCAT',
  value: score => `${score} 分`,
  bands: [
    {
      from: 45,
      level: 'high',
      text: '高危',
      advice:
        '高危：术前优化（戒烟、治疗感染与贫血、肺功能锻炼/呼吸训练），术中肺保护性通气，术后强化肺康复（早期活动、激励式肺量计，必要时无创通气）',
    },
    { from: 26, level: 'warn', text: '中危', advice: '中危：术前优化可控因素，术中肺保护性通气，术后呼吸康复与监测' },
    { from: -Infinity, level: 'ok', text: '低危', advice: '低危：常规围术期呼吸管理' },
  ],
  // Compares the answer's code, so '24' must change together with the label `≤90%（24）`. That
  // answer alone totals 24, still below 26; the caution lifts the level to `warn` while the grade
  // line keeps the band's low-risk wording.
  cautions: (_, { level }, v) =>
    cautionsAbove(level, { when: v.spo2 === '24', text: '吸空气 SpO₂ ≤90%：择期手术先查明原因并优化' }),
  lines: (score, { text, advice }) => [
    line('分级', `${score} 分 → ${text}（<26 低≈1.6%、26–44 中≈13.3%、≥45 高≈42.1% 住院期术后肺部并发症）`),
    adviceLine('处理方向', advice),
    line('并发症', '包括呼吸道感染、呼吸衰竭、胸腔积液、肺不张、气胸、支气管痉挛、吸入性肺炎'),
    line(
      '说明',
      '用于非心脏手术；年龄是最强的预测因素之一（按分值，低 SpO₂ 与胸内切口权重最大）；用于筛出高危患者以便预防',
    ),
    line('依据', 'ARISCAT 推导研究（Anesthesiology 2010）'),
  ],
  interpret: `年龄、术前 SpO₂、近 1 月呼吸道感染、贫血、切口部位、手术时长、急诊 7 项：<26 低危（约 1.6%）、26–44 中危（约 13.3%）、≥45 高危（约 42.1%）。${NOTICE_REFERENCE_ONLY}`,
  note: `依据 ARISCAT（2010）；7 项评分，<26 低、26–44 中、≥45 高，用于识别术后肺部并发症高危患者，${FOR_PHYSICIANS}`,
});

export const PULMONARY_COMPLICATIONS: readonly ClinicalTool[] = [ariscat];
