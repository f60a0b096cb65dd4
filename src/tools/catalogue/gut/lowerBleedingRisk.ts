/*
 * Scores acute lower gastrointestinal bleeding with the Oakland items and says whether outpatient
 * care can be considered. pointScore adds the item points and picks a band, and the cautions
 * callback covers the case where one finding matters more than the total.
 */
import { items, scoredAnswers, select } from '#/tools/kit/fields';
import { FOR_PHYSICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { adviceLine, cautionsAbove, line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

/**
 * Answer codes and points differ here. The blood pressure codes 1, 2 and 3 are worth 3, 4 and 5
 * through pointsByCode, while 2a, 4a, 8a and 13a are worth their leading number. Age 2, sex 1, dre
 * 1, hr 2, sbp code 2 and hb 13a give 2 + 1 + 1 + 2 + 4 + 13 = 23.
 */
const oakland = pointScore({
  key: 'oakland',
  name: 'Oakland 评分（下消化道出血安全出院）',
  short: 'Oakland',
  icon: '🩸',
  group: '消化',
  desc: '依据入院时的指标，判断急性下消化道出血患者能否考虑安全地门诊管理。',
  ages: 'from14',
  // Never use these codes again: 0 for the blood pressure, and 4, 8 and 13 for the haemoglobin. In forms that were
  // saved long ago, they stand for other ranges.
  inputs: [
    select('age', '年龄', scoredAnswers('<40 岁 (0)', '40–69 岁 (1)', '≥70 岁 (2)')),
    select('sex', '性别', scoredAnswers('女 (0)', '男 (1)')),
    ...items(scoredAnswers('否 (0)', '是 (1)'), { prev: '既往因下消化道出血入院', dre: '肛诊见血' }),
    select('hr', '心率', scoredAnswers('<70 (0)', '70–89 (1)', '90–109 (2)', '≥110 (3)')),
    select('sbp', '收缩压', [
      ['0a', '≥160 (0)'],
      ['2a', '130–159 (2)'],
      ['1', '120–129 (3)'],
      ['2', '90–119 (4)'],
      ['3', '<90 (5)'],
    ]),
    select('hb', '血红蛋白 (g/L)', [
      ['0', '≥160 (0)'],
      ['4a', '130–159 (4)'],
      ['8a', '110–129 (8)'],
      ['13a', '90–109 (13)'],
      ['17', '70–89 (17)'],
      ['22', '<70 (22)'],
    ]),
  ],
  pointsByCode: { sbp: { 1: 3, 2: 4, 3: 5 } },
  missing: '请完成全部 Oakland 项目。',
  primary: 'Oakland',
  value: String,
  unit: '分',
  bands: [
    { above: 8, level: 'warn', text: '>8 — 不良事件风险较高，倾向住院路径' },
    { from: -Infinity, level: 'ok', text: '≤8 — 血流动力学稳定且随访可靠时可考虑门诊管理' },
  ],
  // A systolic pressure under 90 adds only 5 points, so the total can stay within the ok band.
  // With hr=3 it is 3 + 5 = 8, and this caution lifts the level to warn.
  cautions: (_, { level }, v) =>
    cautionsAbove(level, {
      when: v.sbp === '3',
      text: '收缩压 <90 mmHg 属血流动力学不稳定：无论评分高低，都不宜门诊管理',
    }),
  lines: (_, { text }) => [adviceLine('出院候选', text), line('阈值', '安全出院切点 ≤8（推导/验证队列）')],
  interpret:
    '本评分综合年龄、性别、既往下消化道出血住院史、肛诊见血、心率、收缩压与血红蛋白。推导研究中 ≤8 分者不良结局风险低，但仍须权衡循环是否稳定、合并症与社会支持，并遵循本院出血诊治路径。',
  note: `Oakland 评分推导研究，Lancet Gastroenterol Hepatol 2017。${FOR_PHYSICIANS_NOT_JUDGEMENT}`,
});

export const LOWER_BLEEDING_RISK: readonly ClinicalTool[] = [oakland];
