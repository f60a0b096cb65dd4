import { select } from '#/tools/kit/fields';
import { pointScore } from '#/tools/kit/pointScore';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

const gcs = pointScore({
  key: 'gcs',
  name: 'GCS 格拉斯哥昏迷评分',
  short: 'GCS',
  icon: '🧠',
  group: '指南决策',
  guideline: true,
  desc: '睁眼+语言+运动三项评估意识水平，总分 3–15。',
  inputs: [
    select('e', '睁眼反应 E', [
      ['4', '4 自动睁眼'],
      ['3', '3 呼唤睁眼'],
      ['2', '2 刺痛睁眼'],
      ['1', '1 无睁眼'],
    ]),
    select('vv', '语言反应 V', [
      ['5', '5 回答切题'],
      ['4', '4 回答错乱'],
      ['3', '3 词不达意'],
      ['2', '2 只能发音'],
      ['1', '1 无发音'],
    ]),
    select('m', '运动反应 M', [
      ['6', '6 遵嘱动作'],
      ['5', '5 刺痛定位'],
      ['4', '4 刺痛躲避'],
      ['3', '3 异常屈曲'],
      ['2', '2 异常伸展'],
      ['1', '1 无反应'],
    ]),
  ],
  missing: '请完成睁眼、语言、运动三项',
  primary: 'GCS 总分',
  bands: [
    { from: 13, level: 'ok', text: '轻度（13–15）' },
    { from: 9, level: 'warn', text: '中度（9–12）' },
    { from: -Infinity, level: 'high', text: '重度/昏迷（≤8）' },
  ],
  lines: (_, { text }, { e, vv, m }) => [line('分级', text), line('记录', `E${e}V${vv}M${m}`)],
  interpret:
    '总分 3–15，≤8 提示重度意识障碍/昏迷、常需气道保护。气管插管无法评估语言时可记 VT 并标注。应结合瞳孔、神经体征综合判断。',
  note: '供执业医师参考；意识评估需结合临床。',
});

export const CONSCIOUSNESS: readonly ClinicalTool[] = [gcs];
