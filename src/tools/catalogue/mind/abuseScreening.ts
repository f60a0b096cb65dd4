/*
 * Scores two yes/no questionnaires about abuse by counting the yes answers. Both are declared as
 * data for pointScore, which adds up the answers, refuses incomplete ones with the missing text
 * and selects a band; the small callbacks here only shape the output. The first tool prints the
 * bare total, while the second puts the band's verdict ahead of the count.
 */
import { items, NO_YES, scoredAnswers } from '#/tools/kit/fields';
import { ONLY_PHYSICIANS } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

/**
 * Ten items worth one point each give a total from 0 to 10, so the unit /10 has to change with the
 * list. One yes reaches warn and four reach high.
 */
const aceScore = pointScore({
  key: 'ace_score',
  name: 'ACE 评分（不良童年经历）',
  short: 'ACE',
  icon: '🧒',
  group: '精神心理',
  desc: 'CDC/Kaiser ACE 问卷合计（0–10）童年逆境暴露。',
  inputs: items(scoredAnswers('否（0）', '是（+1）'), {
    e1: '情感虐待',
    e2: '躯体虐待',
    e3: '性虐待',
    e4: '情感忽视',
    e5: '躯体忽视',
    e6: '父母分居或离异',
    e7: '母亲遭受暴力',
    e8: '家庭成员物质滥用',
    e9: '家庭成员患精神疾病',
    e10: '家庭成员入狱',
  }),
  missing: '请完成全部 ACE 项目。',
  primary: 'ACE',
  value: String,
  unit: '/10',
  bands: [
    { from: 4, level: 'high', text: '≥4 — higher population risk band for later health/mental-health burden' },
    { from: 1, level: 'warn', text: '1–3 — elevated cumulative adversity; trauma-informed care' },
    { from: -Infinity, level: 'ok', text: '0 — no reported ACE items' },
  ],
  // Only the chosen band is needed here, so the score argument is ignored.
  lines: (_, { text }) => [line('Cue', text)],
  interpret:
    'The ACE score sums ten domains of childhood adversity. At population level, higher scores go with later chronic disease and mental-health risk. It is not a diagnosis, not by itself a mandated reporting tool, and no reason to withhold care. Interview in a trauma-informed way, and follow local child-protection law when ongoing abuse is disclosed.',
  note: `Felitti VJ / CDC ACE study questionnaire. ${ONLY_PHYSICIANS}`,
});

const hark = pointScore({
  key: 'hark',
  name: 'HARK 亲密伴侣暴力筛查',
  short: 'HARK',
  icon: '🛡️',
  group: '精神心理',
  desc: 'HARK 四问 IPV 筛查：羞辱、害怕、强奸、踢打。',
  inputs: items(NO_YES, {
    h: '过去一年：遭伴侣羞辱或情感虐待',
    a: '过去一年：害怕伴侣',
    r: '过去一年：遭伴侣强奸或强迫性行为',
    k: '过去一年：遭伴侣踢打等躯体暴力',
  }),
  missing: '请完成全部 HARK 项目。',
  primary: 'HARK',
  // Taking the verdict from the band keeps the word and the level in agreement: one yes gives
  // Positive (1/4). The 4 is fixed text and must follow the number of questions.
  value: (count, { verdict }) => `${verdict} (${count}/4)`,
  bands: [
    {
      from: 1,
      level: 'high',
      verdict: 'Positive',
      text: '≥1 yes — IPV screen positive; private safety assessment + resources',
      advice:
        'Any yes is a positive screen. Ensure privacy, assess immediate safety, document per policy and offer local advocacy or hotline resources. Do not confront the partner in the clinic. A negative screen does not exclude violence.',
    },
    {
      from: -Infinity,
      level: 'ok',
      verdict: 'Negative',
      text: '无条目勾选 — re-screen when indicators arise',
      advice:
        'HARK negative today. Remain alert to injuries, control dynamics, and missed appointments; offer universal education when safe.',
    },
  ],
  lines: (_, { text }) => [line('Cue', text)],
  // The ACE interpretation is one fixed text, but this one is the advice of the chosen band, so a
  // band added here needs advice of its own.
  interpret: (_, { advice }) => advice,
  note: `Sohal H et al., HARK questionnaire. ${ONLY_PHYSICIANS}`,
});

export const ABUSE_SCREENING: readonly ClinicalTool[] = [aceScore, hark];
