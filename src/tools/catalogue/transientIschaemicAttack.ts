import { select } from '#/tools/kit/fields';
import { pointScore } from '#/tools/kit/pointScore';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

const NO_YES = [
  ['0', '否'],
  ['1', '是 +1'],
] as const;

const abcd2 = pointScore({
  key: 'abcd2',
  name: 'ABCD² 评分（TIA）',
  short: 'ABCD²',
  icon: '🧩',
  group: '指南决策',
  guideline: true,
  desc: '短暂性脑缺血发作(TIA)后近期卒中风险分层。',
  inputs: [
    select('age', '年龄 ≥ 60 岁', NO_YES),
    select('bp', '血压 ≥140/90 mmHg', NO_YES),
    select('cl', '临床特征', [
      ['2', '单侧肢体无力 +2'],
      ['1', '言语障碍不伴无力 +1'],
      ['0', '其他 0'],
    ]),
    select('dur', '症状持续时间', [
      ['2', '≥60 分钟 +2'],
      ['1', '10–59 分钟 +1'],
      ['0', '<10 分钟 0'],
    ]),
    select('dm', '糖尿病', [
      ['0', '无'],
      ['1', '有 +1'],
    ]),
  ],
  missing: '请完成全部 5 项',
  primary: 'ABCD² 评分',
  bands: [
    { from: 6, level: 'high', risk: '高危（6–7）' },
    { from: 4, level: 'warn', risk: '中危（4–5）' },
    { from: -Infinity, level: 'ok', risk: '低危（0–3）' },
  ],
  lines: (_, { risk }) => [line('风险分层', risk)],
  interpret:
    '评分越高，TIA 后 2 天/7 天卒中风险越高。高危者建议尽快评估与干预。现代卒中单元多主张所有 TIA 尽早专科评估，本评分作分层参考，不作为是否处理的唯一依据。',
  note: '供执业医师参考；TIA 应尽早专科评估。',
});

export const TRANSIENT_ISCHAEMIC_ATTACK: readonly ClinicalTool[] = [abcd2];
