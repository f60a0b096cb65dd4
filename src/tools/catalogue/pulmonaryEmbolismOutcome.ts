/*
 * Scores six yes/no risk factors for a patient with confirmed pulmonary embolism, one point each,
 * and splits the total into two bands. `pointScore` does the sum, and the band's hint is the
 * single result line.
 */
import { select } from '#/tools/kit/fields';
import { pointScore } from '#/tools/kit/pointScore';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

/**
 * Scores the same as `NO_YES`; only the wording differs, to suit a condition rather than a yes/no
 * statement.
 */
const PRESENT = [
  ['0', '无'],
  ['1', '有 +1'],
] as const;

const NO_YES = [
  ['0', '否'],
  ['1', '是 +1'],
] as const;

/**
 * One positive answer of the six is enough for 'warn', and further points change the number but
 * not the band. No `value` formatter is given, so the score stays a number instead of text.
 */
const spesi = pointScore({
  key: 'spesi',
  name: '简化 PESI（sPESI）',
  short: 'sPESI',
  icon: '🫁',
  group: '指南决策',
  guideline: true,
  desc: '确诊肺栓塞后 30 天预后/死亡风险简化评分。',
  inputs: [
    select('age', '年龄 > 80 岁', NO_YES),
    select('ca', '恶性肿瘤', PRESENT),
    select('cp', '慢性心肺疾病', PRESENT),
    select('hr', '心率 ≥110 次/分', NO_YES),
    select('sbp', '收缩压 <100 mmHg', NO_YES),
    select('spo2', 'SpO₂ <90%', NO_YES),
  ],
  missing: '请完成全部 6 项',
  primary: 'sPESI 评分',
  bands: [
    { from: 1, level: 'warn', hint: '≥1 分：高危，需住院评估' },
    { from: -Infinity, level: 'ok', hint: '0 分：低危，30天死亡风险低，可考虑门诊/早期出院' },
  ],
  // These bands carry a `hint` and no `text`, so the callback has to read that field.
  lines: (_, { hint }) => [line('提示', hint)],
  interpret:
    '确诊 PE 后用于危险分层。0 分为低危（30 天死亡率低），适合（结合社会因素）考虑门诊治疗或早期出院；≥1 分为高危，需进一步评估右心功能与监护。',
  note: '供执业医师参考；高危需结合右心功能评估。',
});

export const PULMONARY_EMBOLISM_OUTCOME: readonly ClinicalTool[] = [spesi];
