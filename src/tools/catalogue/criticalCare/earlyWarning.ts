import { select } from '#/tools/kit/fields';
import { allAnswered, pointsOf } from '#/tools/kit/read';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

const VITAL_SIGNS = [
  select('rr', '呼吸频率（次/分）', [
    ['3', '≤8 (+3)'],
    ['1', '9–11 (+1)'],
    ['0', '12–20 (0)'],
    ['2', '21–24 (+2)'],
    ['3b', '≥25 (+3)'],
  ]),
  select('spo2', 'SpO₂（%）', [
    ['0', '≥96 (0)'],
    ['1', '94–95 (+1)'],
    ['2', '92–93 (+2)'],
    ['3', '≤91 (+3)'],
  ]),
  select('o2', '是否吸氧', [
    ['0', '未吸氧 (0)'],
    ['2', '吸氧 (+2)'],
  ]),
  select('sbp', '收缩压（mmHg）', [
    ['3', '≤90 (+3)'],
    ['2', '91–100 (+2)'],
    ['1', '101–110 (+1)'],
    ['0', '111–219 (0)'],
    ['3c', '≥220 (+3)'],
  ]),
  select('hr', '脉搏（次/分）', [
    ['3', '≤40 (+3)'],
    ['1', '41–50 (+1)'],
    ['0', '51–90 (0)'],
    ['1b', '91–110 (+1)'],
    ['2', '111–130 (+2)'],
    ['3d', '≥131 (+3)'],
  ]),
  select('con', '意识', [
    ['0', '清醒 (0)'],
    ['3', '新发意识改变/CVPU (+3)'],
  ]),
  select('temp', '体温（℃）', [
    ['3', '≤35.0 (+3)'],
    ['1', '35.1–36.0 (+1)'],
    ['0', '36.1–38.0 (0)'],
    ['1c', '38.1–39.0 (+1)'],
    ['2', '≥39.1 (+2)'],
  ]),
];

/** A single sign worth 3 points calls for a doctor even when the total is low. */
function response(total: number, anyThree: boolean) {
  if (total >= 7) return { level: 'high', tier: '高危（≥7）：紧急评估，考虑重症监护' } as const;
  if (total >= 5 || anyThree) return { level: 'warn', tier: '中危（5–6 或任一单项=3）：紧急医师评估' } as const;
  if (total >= 1) return { level: 'ok', tier: '低危（1–4）：加强监测' } as const;
  return { level: 'ok', tier: '极低危（0）：常规监测' } as const;
}

const news2: ClinicalTool = {
  key: 'news2',
  name: 'NEWS2 早期预警评分',
  short: 'NEWS2',
  icon: '🚨',
  group: '急重症评分',
  desc: '国家早期预警评分（成人），识别病情恶化风险（SpO₂ 用 Scale 1）。',
  inputs: VITAL_SIGNS,
  compute(v) {
    if (!allAnswered(VITAL_SIGNS, v)) return { error: '请完成全部 7 项' };

    const points = VITAL_SIGNS.map(sign => pointsOf(sign, v));
    const total = points.reduce((sum, point) => sum + point, 0);
    const { level, tier } = response(total, points.includes(3));

    return {
      primary: { label: 'NEWS2 总分', value: total, unit: '' },
      level,
      lines: [line('分层', tier)],
      interpret:
        '成人 NEWS2（本工具 SpO₂ 用 Scale 1）。任一单项 3 分即应升级评估。COPD 等目标血氧 88–92% 者应使用 Scale 2（本工具未含）。监测频率与升级响应依本院方案。',
    };
  },
  note: '供执业医师参考；响应流程依本院 NEWS2 方案。',
};

export const EARLY_WARNING: readonly ClinicalTool[] = [news2];
