import { GUIDELINE_TOOL, graded, number, select } from '#/tools/kit/fields';
import { pointScore } from '#/tools/kit/pointScore';
import { chosen, leadingInteger, pointsOf } from '#/tools/kit/read';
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

const PUPILS = select('prs', '瞳孔反应', graded(['双侧有反应(−0)', '单侧无反应(−1)', '双侧无反应(−2)']));

const gcsPupils: ClinicalTool = {
  key: 'gcs_p',
  name: 'GCS-P（GCS-瞳孔评分）',
  short: 'GCS-P',
  icon: '🧠',
  ...GUIDELINE_TOOL,
  desc: '在 GCS 基础上减去瞳孔无反应数，扩展低分段区分度，与创伤性脑损伤预后相关。',
  inputs: [number('gcs', 'GCS 总分', { placeholder: '3–15，如 6' }), PUPILS],
  compute(v) {
    const total = leadingInteger(v.gcs);
    if (!(total >= 3 && total <= 15)) return { error: '请填写 3–15 的 GCS' };
    if (!chosen(PUPILS, v)) return { error: '请选择瞳孔反应' };

    const unreactive = pointsOf(PUPILS, v);
    const score = total - unreactive;

    return {
      primary: { label: 'GCS-P', value: score, unit: '' },
      level: score <= 3 ? 'high' : score <= 8 ? 'warn' : 'ok',
      lines: [line('GCS', total), line('瞳孔反应评分(PRS)', String(unreactive))],
      interpret:
        'GCS-P = GCS − 瞳孔无反应数(PRS)，范围 1–15。在最重病人（GCS 3–5）中进一步分层：GCS-P 越低（最低 1）6 个月死亡率越高、预后越差。瞳孔反应是脑干功能的重要指标。',
    };
  },
  note: '供执业医师参考；用于创伤性脑损伤等危重患者的预后判断。',
};

export const CONSCIOUSNESS: readonly ClinicalTool[] = [gcs, gcsPupils];
