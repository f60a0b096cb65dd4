import { graded, select } from '#/tools/kit/fields';
import { pointScore } from '#/tools/kit/pointScore';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

const fourat = pointScore({
  key: 'fourat',
  name: '4AT 谵妄快速筛查',
  short: '4AT',
  icon: '🧠',
  group: '戒断与精神',
  desc: '床旁快速筛查谵妄与认知障碍，无需特殊训练。',
  inputs: [
    select('alert', '警觉性', [
      ['0', '正常'],
      ['4', '明显异常(嗜睡/激越)'],
    ]),
    select('amt4', 'AMT4(年龄、出生日期、地点、年份)', graded(['无错误', '1 个错误', '≥2 个错误/无法测试'])),
    select('attn', '注意力(倒背月份)', graded(['正确说出≥7 个月', '起始但<7 个或拒绝', '无法开始/无法测试'])),
    select('acute', '急性改变或波动病程', [
      ['0', '无'],
      ['4', '有'],
    ]),
  ],
  missing: '请完成 4 项',
  primary: '4AT',
  unit: '分',
  bands: [
    { from: 4, level: 'high', text: '可能谵妄(±认知障碍)' },
    { from: 1, level: 'warn', text: '可能存在认知障碍' },
    { from: -Infinity, level: 'ok', text: '谵妄/认知障碍可能性低' },
  ],
  lines: (_, { text }) => [line('判读', text)],
  interpret:
    '≥4 提示可能谵妄，需进一步评估并查找诱因(感染、缺氧、药物、代谢、疼痛、便秘/尿潴留等)；1–3 提示可能认知障碍(需结合病史区分痴呆/谵妄)；0 可能性低。为筛查工具，不替代临床诊断。',
  note: '供执业医师参考；为筛查工具，阳性需进一步评估病因。',
});

export const DELIRIUM_SCREENING: readonly ClinicalTool[] = [fourat];
