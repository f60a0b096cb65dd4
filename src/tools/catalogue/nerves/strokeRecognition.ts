import { graded, items, scored } from '#/tools/kit/fields';
import { FOR_PHYSICIANS, NOTICE_DIRECTION_REFERENCE } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

const rosier = pointScore({
  key: 'rosier',
  name: 'ROSIER 卒中识别量表',
  short: 'ROSIER',
  icon: '🧠',
  group: '急诊决策规则',
  desc: '急诊快速识别急性卒中：意识丧失与抽搐减分，面部、上肢、下肢无力及言语障碍、视野缺损加分。',
  inputs: [
    ...items(scored(['0', '无'], '有(−1)'), { loc: '意识丧失/晕厥', seizure: '抽搐发作' }),
    ...items(graded(['无', '有(+1)']), {
      face: '新发面部不对称无力',
      arm: '新发上肢不对称无力',
      leg: '新发下肢不对称无力',
      speech: '言语障碍',
      visual: '视野缺损',
    }),
  ],
  primary: 'ROSIER 总分',
  value: String,
  unit: (_, { verdict }) => ` · ${verdict}`,
  bands: [
    {
      above: 0,
      level: 'high',
      verdict: '卒中可能性大',
      text: '总分>0：卒中可能性大 → 启动卒中通道(急查 CT、评估溶栓/取栓时间窗)。',
    },
    {
      from: -Infinity,
      level: 'ok',
      verdict: '卒中可能性低',
      text: '总分≤0：卒中可能性低，但不能完全排除；结合临床与影像，必要时复评。',
    },
  ],
  lines: (_, { text }) => [
    line('计分', '意识丧失/晕厥 −1、抽搐 −1；面部、上肢、下肢无力及言语障碍、视野缺损各 +1（范围 −2 至 +5）。'),
    line('判读', text),
    line('提示', '先测血糖排除低血糖。ROSIER 用于识别卒中，不替代 NIHSS 的严重度评估，也不替代影像。'),
    line('依据', 'ROSIER（Nor 2005，Lancet Neurol）'),
  ],
  interpret: `ROSIER 用于急诊快速识别急性卒中：>0 提示卒中，应启动卒中流程；≤0 不能排除。须先排除低血糖。${NOTICE_DIRECTION_REFERENCE}`,
  note: `依据 ROSIER（Nor 2005）；先排除低血糖，>0 启动卒中通道。${FOR_PHYSICIANS}`,
});

export const STROKE_RECOGNITION: readonly ClinicalTool[] = [rosier];
