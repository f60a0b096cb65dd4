/*
 * Estimates the chance of a leg vein thrombosis from ten answers, through pointScore and its
 * bands.
 */
import { select } from '#/tools/kit/fields';
import { pointScore } from '#/tools/kit/pointScore';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

/**
 * The codes are the points themselves, shared by the nine findings that count in favour.
 */
const ONE_POINT = [
  ['0', '无'],
  ['1', '有 +1'],
] as const;

/**
 * The total runs from −2 to 9, as a likely alternative diagnosis takes 2 away. Three findings plus
 * such an alternative give 1, which is still moderate.
 */
const wellsDvt = pointScore({
  key: 'wells_dvt',
  name: 'Wells 评分（DVT）',
  short: 'Wells DVT',
  icon: '🦵',
  group: '血栓与凝血',
  desc: '评估下肢深静脉血栓(DVT)的临床可能性。',
  inputs: [
    select('ca', '活动性肿瘤（治疗中或6月内）', ONE_POINT),
    select('para', '下肢瘫痪/近期石膏固定', ONE_POINT),
    select('bed', '近期卧床>3天或12周内大手术', ONE_POINT),
    select('tender', '沿深静脉走行局部压痛', ONE_POINT),
    select('swell', '整条下肢肿胀', ONE_POINT),
    select('calf', '患侧小腿较健侧粗>3cm', ONE_POINT),
    select('edema', '患肢凹陷性水肿', ONE_POINT),
    select('collateral', '浅静脉侧支（非静脉曲张）', ONE_POINT),
    select('prev', '既往确诊 DVT', ONE_POINT),
    select('alt', '其他诊断可能性≥DVT', [
      ['0', '否'],
      ['-2', '是 −2'],
    ]),
  ],
  missing: '请完成全部 10 项',
  primary: 'Wells（DVT）评分',
  bands: [
    { from: 3, level: 'high', probability: '高度可能' },
    { from: 1, level: 'warn', probability: '中度可能' },
    { from: -Infinity, level: 'ok', probability: '低度可能' },
  ],
  // The two-way split has its own limit of 2, inside the moderate band. A score of 1 is therefore
  // moderate yet unlikely, and 2 is moderate and likely.
  lines: (score, { probability }) => [
    line('临床概率', probability),
    line('二分法', score >= 2 ? 'DVT 可能（likely）' : 'DVT 不太可能（unlikely）'),
  ],
  interpret:
    '三分法：≥3 高度、1–2 中度、≤0 低度。常配合 D-二聚体与加压超声：低/不太可能且 D-二聚体阴性可基本排除；可能或 D-二聚体阳性者行超声。',
  note: '供执业医师参考；需结合 D-二聚体与影像。',
});

export const VENOUS_THROMBOEMBOLISM: readonly ClinicalTool[] = [wellsDvt];
