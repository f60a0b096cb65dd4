/*
 * Defines a clinical frailty grade, a sarcopenia screen and a comorbidity index, and exports them
 * as one list. All three go through `pointScore`, which sums the chosen option values and matches
 * the sum to a band. For the frailty grade there is just one select, so the sum is the grade
 * itself. An unanswered item gives the `missing` text instead of a partial score.
 */
import { items, numberedAnswers, PRESENT_ABSENT, select } from '#/tools/kit/fields';
import { pointScore } from '#/tools/kit/pointScore';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

/**
 * The second argument of `numberedAnswers` makes the numbering start at 1, so the values match the
 * digits at the front of the labels, 1 to 9. Without it numbering starts at 0 and grade 4 would
 * count as 3. Grades 5 and 6 share a text but not a level: 5 is info, 6 is warn.
 */
const cfs = pointScore({
  key: 'cfs',
  name: '临床衰弱量表 (CFS)',
  short: 'CFS',
  icon: '🧓',
  group: '营养与衰弱',
  desc: '1–9 级评估老年/慢病患者的整体衰弱程度，辅助风险与决策评估。',
  inputs: [
    select(
      'cfs',
      '衰弱等级',
      numberedAnswers(
        [
          '1 非常健康：强健、有活力、定期运动',
          '2 健康：无活动性疾病、偶尔运动',
          '3 维持良好：有可控的慢病，无规律运动',
          '4 脆弱易损：日常不依赖他人，但有症状限制活动',
          '5 轻度衰弱：高级日常活动需帮助(理财/购物/做饭/用药)',
          '6 中度衰弱：洗澡、穿衣等需帮助',
          '7 重度衰弱：生活完全依赖，但病情稳定',
          '8 非常严重衰弱：完全依赖，接近生命终末',
          '9 终末期：预期寿命<6 月',
        ],
        1,
      ),
    ),
  ],
  missing: '请选择衰弱等级',
  primary: 'CFS',
  value: grade => `${grade} 级`,
  bands: [
    { from: 7, level: 'high', text: '重度衰弱' },
    { from: 6, level: 'warn', text: '轻-中度衰弱' },
    { from: 5, level: 'info', text: '轻-中度衰弱' },
    { from: 4, level: 'info', text: '脆弱前期' },
    { from: -Infinity, level: 'ok', text: '非衰弱' },
  ],
  lines: (_, { text }) => [line('分层', text)],
  interpret:
    'CFS 越高衰弱越重、不良结局(并发症、住院、死亡)风险越高，可辅助手术/重症/抗肿瘤治疗的获益-风险沟通。应基于患者基线状态(发病前约 2 周)评估，不宜仅凭当前急性状态。',
  note: '供执业医师参考；按基线状态评估，不替代综合老年评估。',
});

/**
 * Five items of 0–2 points give 0–10. One point on four items reaches 4 and is high; 2 for walking
 * plus 1 for falls is 3 and stays ok.
 */
const sarcF = pointScore({
  key: 'sarc_f',
  name: 'SARC-F 肌少症筛查',
  short: 'SARC-F',
  icon: '💪',
  group: '营养与衰弱',
  desc: '5 项快速筛查肌少症风险，适合社区与门诊。',
  inputs: [
    select('strength', '提约 5kg 重物的困难', numberedAnswers(['无困难', '有些困难', '很大困难/不能'])),
    select('walk', '走过房间的困难', numberedAnswers(['无困难', '有些困难', '很大困难/需辅助/不能'])),
    select('chair', '从椅子或床起身的困难', numberedAnswers(['无困难', '有些困难', '很大困难/需帮助'])),
    select('stairs', '爬 10 级台阶的困难', numberedAnswers(['无困难', '有些困难', '很大困难/不能'])),
    select('falls', '过去一年跌倒次数', numberedAnswers(['无', '1–3 次', '≥4 次'])),
  ],
  missing: '请完成 5 项',
  primary: 'SARC-F',
  unit: '分',
  bands: [
    { from: 4, level: 'high', text: '提示肌少症风险，建议进一步评估' },
    { from: -Infinity, level: 'ok', text: '肌少症风险较低' },
  ],
  lines: (_, { text }) => [line('判读', text)],
  interpret:
    '≥4 分提示肌少症可能，建议进一步评估(握力、步速、肌量如 SARC-F+EBM 或 DXA/BIA)。特异度较高、敏感度中等，主要用于初筛。',
  note: '供执业医师参考；为初筛，确诊需肌力/肌量评估。',
});

/**
 * Some weights are not consecutive (liver 0, 1, 3; tumour 0, 2, 6), so those selects spell out
 * their value pairs instead of using `numberedAnswers`. Moderate to severe liver disease (3) with
 * organ damage from diabetes (2) sums to 5, the top band. Bands hold `mortality` in place of
 * `text`, and each item needs an answer, with 0 for absent.
 */
const charlson = pointScore({
  key: 'charlson',
  name: 'Charlson 合并症指数 (CCI)',
  short: 'Charlson',
  icon: '📋',
  group: '一般评估',
  desc: '按 1987 年原版合并症加权计分（不含年龄分），给出原始队列 1 年死亡率。',
  inputs: [
    ...items(PRESENT_ABSENT, {
      mi: '心肌梗死史',
      chf: '充血性心衰',
      pvd: '外周血管病',
      cvd: '脑血管病(卒中/TIA)',
      dem: '痴呆',
      copd: '慢性肺病',
      ctd: '结缔组织/风湿病',
      pud: '消化性溃疡',
    }),
    select('hemi', '偏瘫/截瘫', [
      ['2', '有'],
      ['0', '无'],
    ]),
    select('renal', '中重度肾病', [
      ['2', '有'],
      ['0', '无'],
    ]),
    select('dm', '糖尿病', numberedAnswers(['无', '无并发症', '伴终末器官损害'])),
    select('liver', '肝病', [
      ['0', '无'],
      ['1', '轻度'],
      ['3', '中重度'],
    ]),
    select('tumor', '实体瘤', [
      ['0', '无'],
      ['2', '局限性(5年内)'],
      ['6', '转移癌'],
    ]),
    select('leuk', '白血病', [
      ['2', '有'],
      ['0', '无'],
    ]),
    select('lymph', '淋巴瘤', [
      ['2', '有'],
      ['0', '无'],
    ]),
    select('aids', '艾滋病(AIDS)', [
      ['6', '有'],
      ['0', '无'],
    ]),
  ],
  missing: '请完成各项选择（无则选“无”）',
  primary: 'Charlson 指数（1987）',
  value: String,
  bands: [
    { from: 5, level: 'high', mortality: '85%' },
    { from: 3, level: 'warn', mortality: '52%' },
    { from: 1, level: 'info', mortality: '26%' },
    { from: -Infinity, level: 'ok', mortality: '12%' },
  ],
  // The percentage belongs to the whole band: totals 3 and 4 both show 52%.
  lines: (_, { mortality }) => [
    line('1 年死亡率（原始队列）', mortality),
    line('说明', '按 1987 年原版计分，不含年龄加分；年龄合并版本另有公式。'),
  ],
  interpret:
    'Charlson 1987：指数 0、1–2、3–4、≥5 的 1 年死亡率分别为 12%、26%、52%、85%（推导队列 559 例内科患者）。为群体估计，不用于个体精确预测。',
  note: 'Charlson 1987 原版（不含年龄分）。',
});

export const FRAILTY: readonly ClinicalTool[] = [cfs, sarcF, charlson];
