/*
 * Adds up five findings of a child's asthma attack into a total of 0–12 and turns it into a
 * severity with treatment advice. `pointScore` receives the whole tool as one declaration, with
 * bands chosen by the total. Beside that path, `isSevere` reads two raw answers, and both the
 * caution and the treatment line depend on it.
 */
import { GUIDELINE_TOOL, items, scoredAnswers, select } from '#/tools/kit/fields';
import { FOR_PHYSICIANS, NOTICE_REFERENCE_ONLY } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { cautionsAbove, line } from '#/tools/kit/result';
import type { ClinicalTool, ToolValues } from '#/tools/types';

/**
 * Used by the top band and again when one finding alone makes the attack severe, so both routes
 * give the same advice.
 */
const SEVERE_ATTACK = {
  text: '重度',
  advice:
    '重度：持续或频繁雾化沙丁胺醇 + 异丙托溴铵，尽早全身用激素，吸氧维持 SpO₂，考虑硫酸镁；监护并评估住院或转 PICU',
};
const MILD_ATTACK = { text: '轻度', advice: '轻度：吸入沙丁胺醇，酌情口服激素，观察后复评；多可门诊处理' };

/**
 * One of these findings is enough, whatever the total. With `spo2` at 2 and the rest at 0 the
 * total is 2, which lies in the mild band, yet this returns true.
 */
const isSevere = (v: ToolValues) => v.spo2 === '2' || v.air === '3';

const pram = pointScore({
  key: 'pram',
  name: '儿童哮喘严重度（PRAM）',
  short: 'PRAM 哮喘',
  icon: '🧒',
  ...GUIDELINE_TOOL,
  desc: '5 项（胸骨上窝凹陷/斜角肌/空气入量/喘鸣/血氧）总分 0–12，评估儿童急性哮喘严重度。',
  inputs: [
    ...items(scoredAnswers('无（0）', '有（2）'), { suprasternal: '胸骨上窝凹陷', scalene: '斜角肌收缩' }),
    select(
      'air',
      '空气入量（取最重侧）',
      scoredAnswers('正常（0）', '肺底减弱（1）', '广泛减弱（2）', '极少/消失（3）'),
    ),
    select(
      'wheeze',
      '喘鸣（取最重侧）',
      scoredAnswers('无（0）', '仅呼气相（1）', '吸气+呼气（2）', '无需听诊器可闻 或 沉默肺/极少气流（3）'),
    ),
    select('spo2', '血氧饱和度', scoredAnswers('≥95%（0）', '92–94%（1）', '<92%（2）')),
  ],
  missing: '请完成 5 项评估',
  primary: 'PRAM',
  value: score => `${score} 分`,
  bands: [
    { from: 8, level: 'high', ...SEVERE_ATTACK },
    {
      from: 4,
      level: 'warn',
      text: '中度',
      advice: '中度：雾化沙丁胺醇 ± 异丙托溴铵，口服激素，按需吸氧；1h 后复评 PRAM 决定去向',
    },
    { from: 1, level: 'info', ...MILD_ATTACK },
    { from: -Infinity, level: 'ok', ...MILD_ATTACK },
  ],
  cautions: (_, { level }, v) =>
    cautionsAbove(level, {
      when: isSevere(v),
      level: 'high',
      text: 'SpO₂ <92% 或几乎无气流：按重度处理，不宜门诊',
    }),
  // The total line keeps the band of the total, while the treatment line switches to the severe
  // advice as soon as `isSevere` holds.
  lines: (score, { text, advice }, v) => [
    line('总分', `${score} 分（满分 12）→ ${text}（0–3 轻、4–7 中、8–12 重）`),
    line('处理方向', isSevere(v) ? SEVERE_ATTACK.advice : advice),
    line(
      '说明',
      '5 项为胸骨上窝凹陷、斜角肌收缩、空气入量、喘鸣与血氧；空气入量与喘鸣取较重一侧。也用于追踪疗效，变化 ≥3 分有临床意义；适用于 1–17 岁；另有 0–4、5–8、9–12 的分档',
    ),
    line('依据', 'PRAM 验证研究（J Pediatr 2008）；原始研究（2000）'),
  ],
  interpret: `胸骨上窝凹陷、斜角肌收缩、空气入量、喘鸣、血氧 5 项，总分 0–12：0–3 轻度、4–7 中度、8–12 重度。用于 1–17 岁儿童的急性哮喘。${NOTICE_REFERENCE_ONLY}`,
  note: `依据 PRAM（2008 年验证）；5 项（胸骨上窝凹陷/斜角肌/空气入量/喘鸣/血氧）总分 0–12，0–3 轻、4–7 中、8–12 重，${FOR_PHYSICIANS}`,
});

export const ACUTE_ASTHMA: readonly ClinicalTool[] = [pram];
