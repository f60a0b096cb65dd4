import { graded, scored, select } from '#/tools/kit/fields';
import { NOTICE_DIRECTION_REFERENCE } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

const fastEd = pointScore({
  key: 'fast_ed',
  name: 'FAST-ED（大血管闭塞卒中院前筛查）',
  short: 'FAST-ED',
  icon: '🧠',
  group: '神经',
  desc: '院前/急诊快速筛查前循环大血管闭塞（LVO），0–9 分，≥4 提示 LVO 可能，利于分流取栓中心。',
  inputs: [
    select('face', '面瘫', scored('无(0)', '有(1)')),
    select('arm', '上肢无力', scored('无(0)', '可抬但下落(1)', '不能抗重力/无运动(2)')),
    select('speech', '言语改变（失语）', scored('无(0)', '轻–中(1)', '重/完全/缄默(2)')),
    select('eye', '凝视/眼偏斜', scored('无(0)', '部分(1)', '强迫偏斜(2)')),
    select('neglect', '忽视/失认', scored('无(0)', '单一感觉消退(1)', '不认自己肢体/偏侧忽视(2)')),
  ],
  missing: '请完成五项评估',
  primary: 'FAST-ED',
  unit: '/9',
  bands: [
    {
      from: 4,
      level: 'high',
      text: '提示大血管闭塞可能',
      advice:
        '≥4 分提示前循环大血管闭塞（Lima 2016：敏感度 0.60、特异度 0.89；阴性不能排除）。应尽快转送至可行机械取栓的卒中中心并提前通知，时间就是大脑。',
    },
    {
      from: -Infinity,
      level: 'info',
      text: 'LVO 可能性较低',
      advice: '<4 分 LVO 可能性较低，但不能排除卒中；仍按卒中流程评估、影像确认与溶栓时间窗判断。',
    },
  ],
  lines: (_, { text }) => [line('LVO 提示阈值', '≥4'), line('结果', text)],
  interpret: (_, { advice }) => advice,
  note: '供执业医师参考；筛查工具，确诊与治疗决策需影像与卒中团队。',
});

const lams = pointScore({
  key: 'lams',
  name: 'LAMS 洛杉矶运动量表（大血管闭塞）',
  short: 'LAMS',
  icon: '🧠',
  group: '急诊决策规则',
  desc: '院前与急诊按面瘫、上肢下垂与握力筛查大血管闭塞（0–5 分，≥4 疑 LVO）。',
  inputs: [
    select('face', '面瘫', graded(['无', '有(+1)'])),
    select('arm', '上肢下垂', graded(['无', '缓慢下落(+1)', '快速坠落(+2)'])),
    select('grip', '握力', graded(['正常', '减弱(+1)', '无握力(+2)'])),
  ],
  primary: 'LAMS',
  value: String,
  unit: (_, { verdict }) => `/5 · ${verdict}`,
  bands: [
    {
      from: 4,
      level: 'high',
      verdict: '疑大血管闭塞(LVO)',
      text: '≥4：大血管闭塞可能性高 → 若在取栓时间窗，考虑直接转运至有血管内取栓能力的中心、启动卒中绿色通道。',
    },
    {
      from: 0,
      level: 'warn',
      verdict: 'LVO 可能性较低',
      text: '<4：LVO 可能性较低，但不能排除；仍按急性卒中流程评估(影像、时间窗、NIHSS)。',
    },
  ],
  lines: (_, { text }) => [
    line('构成', '面瘫 0–1、上肢下垂 0–2、握力 0–2（总 0–5）。'),
    line('判读', text),
    line('提示', '院前/急诊的快速 LVO 筛查，不替代 CTA 等影像，也不替代 NIHSS；先排除低血糖并确定发病时间。'),
    line('依据', 'Los Angeles Motor Scale（Llanes 2004）；LVO 筛查 ≥4'),
  ],
  interpret: `LAMS 是快速的 LVO 筛查：≥4 提示大血管闭塞，考虑直接转运至取栓中心。不替代影像与 NIHSS；须先排除低血糖。${NOTICE_DIRECTION_REFERENCE}`,
  note: '依据 LAMS（Llanes 2004）；≥4 提示 LVO，考虑直接转运至取栓中心；不替代影像。',
});

export const LARGE_VESSEL_OCCLUSION: readonly ClinicalTool[] = [fastEd, lams];
