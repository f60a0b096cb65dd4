import { number } from '#/tools/kit/fields';
import { num } from '#/tools/kit/read';
import { bandOf, line } from '#/tools/kit/result';
import { clamp, denoise, round } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

const ITEMS = [
  { key: 'nau', label: '恶心/呕吐 (0–7)', most: 7 },
  { key: 'tre', label: '震颤 (0–7)', most: 7 },
  { key: 'swe', label: '阵发性出汗 (0–7)', most: 7 },
  { key: 'anx', label: '焦虑 (0–7)', most: 7 },
  { key: 'agi', label: '激越 (0–7)', most: 7 },
  { key: 'tac', label: '触觉障碍 (0–7)', most: 7 },
  { key: 'aud', label: '听觉障碍 (0–7)', most: 7 },
  { key: 'vis', label: '视觉障碍 (0–7)', most: 7 },
  { key: 'hea', label: '头痛 (0–7)', most: 7 },
  { key: 'ori', label: '定向力/意识 (0–4)', most: 4 },
];

const BANDS = [
  { from: 21, level: 'high', text: '极重（>20）' },
  { from: 16, level: 'high', text: '重度（16–20）' },
  { from: 10, level: 'warn', text: '中度（10–15）' },
  { from: -Infinity, level: 'ok', text: '轻度（<10）：通常无需药物' },
] as const;

const ciwa: ClinicalTool = {
  key: 'ciwa',
  name: 'CIWA-Ar 酒精戒断评分',
  short: 'CIWA-Ar',
  icon: '🍺',
  group: '戒断与精神',
  desc: '评估酒精戒断严重度（10 项，多数 0–7，定向力 0–4，总分 0–67）。',
  inputs: ITEMS.map(({ key, label }) => number(key, label)),
  compute(v) {
    const points = ITEMS.map(({ key, most }) => clamp(num(v[key]), 0, most));
    if (points.some(Number.isNaN)) return { error: '请填写全部 10 项（数字）' };

    const total = round(denoise(points.reduce((sum, point) => sum + point, 0)));
    const { level, text } = bandOf(total, BANDS);

    return {
      primary: { label: 'CIWA-Ar 总分', value: total, unit: '' },
      level,
      lines: [line('判读', text)],
      interpret:
        '总分 0–67。<10 通常无需药物、监测即可；≥10（尤其 >15）多需苯二氮䓬类等对症治疗，并据评分滴定（症状触发给药方案）。需由受训人员评估，注意排除其他病因（如感染、电解质紊乱）。',
    };
  },
  note: '供执业医师参考；用药与监测依戒断方案。',
};

export const ALCOHOL_WITHDRAWAL: readonly ClinicalTool[] = [ciwa];
