/*
 * Scores the bedside severity of acute pancreatitis from five yes/no answers: `pointScore` adds
 * them to a total of 0–5, and the hint of the matching band becomes the single result line.
 */
import { select } from '#/tools/kit/fields';
import { pointScore } from '#/tools/kit/pointScore';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

const NO_YES = [
  ['0', '否'],
  ['1', '是 +1'],
] as const;

/**
 * A score of 2 shares its hint with 0 and 1 but not their level, so it warns while still reading
 * as relatively low.
 */
const bisap = pointScore({
  key: 'bisap',
  name: 'BISAP 急性胰腺炎评分',
  short: 'BISAP',
  icon: '🔬',
  group: '指南决策',
  guideline: true,
  desc: '急性胰腺炎 24h 内床旁严重度评分（5 项）。',
  inputs: [
    select('bun', 'BUN > 25 mg/dL（尿素 >8.9 mmol/L）', NO_YES),
    select('ms', '意识障碍', NO_YES),
    select('sirs', '符合 SIRS（≥2 项）', NO_YES),
    select('age', '年龄 > 60 岁', NO_YES),
    select('pe', '胸腔积液', NO_YES),
  ],
  missing: '请完成全部 5 项',
  primary: 'BISAP 评分',
  bands: [
    { from: 3, level: 'high', hint: '≥3 分：重症与死亡风险明显升高' },
    { from: 2, level: 'warn', hint: '0–2 分：风险相对较低' },
    { from: -Infinity, level: 'ok', hint: '0–2 分：风险相对较低' },
  ],
  lines: (_, { hint }) => [line('提示', hint)],
  interpret:
    '评分 0–5，24h 内可床旁完成。≥3 分提示重症急性胰腺炎及院内死亡风险升高，应加强监护。需结合影像（如 CT 严重指数）与器官衰竭动态评估。',
  note: '供执业医师参考；严重度需动态综合评估。',
});

export const ACUTE_PANCREATITIS: readonly ClinicalTool[] = [bisap];
