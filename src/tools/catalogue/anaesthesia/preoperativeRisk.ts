import { GUIDELINE_TOOL, items, PRESENT_ABSENT, yesNo } from '#/tools/kit/fields';
import { pointScore } from '#/tools/kit/pointScore';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

const rcri = pointScore({
  key: 'rcri',
  name: 'RCRI 改良心脏风险指数',
  short: 'RCRI',
  icon: '🫀',
  ...GUIDELINE_TOOL,
  desc: 'Lee 改良心脏风险指数，预测非心脏手术围术期主要心脏并发症。',
  inputs: [
    yesNo('surg', '高危手术(腹腔内/胸腔内/腹股沟以上血管)'),
    ...items(PRESENT_ABSENT, {
      ihd: '缺血性心脏病史',
      chf: '充血性心衰史',
      cvd: '脑血管病史(卒中/TIA)',
    }),
    yesNo('insulin', '胰岛素治疗的糖尿病'),
    yesNo('cr', '术前肌酐 >176.8 μmol/L (>2mg/dL)'),
  ],
  primary: 'RCRI',
  unit: '分',
  bands: [
    { from: 3, level: 'high', risk: '11' },
    { from: 2, level: 'warn', risk: '6.6' },
    { from: 1, level: 'info', risk: '0.9' },
    { from: -Infinity, level: 'ok', risk: '0.4' },
  ],
  lines: (_, { risk }) => [line('围术期主要心脏事件风险', `约 ${risk}%`)],
  interpret:
    '原始研究估计：0 分约 0.4%、1 分 0.9%、2 分 6.6%、≥3 分约 11%（不同人群略有差异）。≥2 分者可考虑进一步功能容量评估或心脏会诊。仅供参考，需结合手术与整体评估。',
  note: '供执业医师参考；用于非心脏手术围术期心脏风险评估。',
});

export const PREOPERATIVE_RISK: readonly ClinicalTool[] = [rcri];
