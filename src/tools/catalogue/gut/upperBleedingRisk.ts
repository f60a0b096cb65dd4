import { GUIDELINE_TOOL, PRESENT_ABSENT, select, yesNo } from '#/tools/kit/fields';
import { pointScore } from '#/tools/kit/pointScore';
import { line } from '#/tools/kit/result';
import { topicCard } from '#/tools/kit/topicCard';
import type { ClinicalTool } from '#/tools/types';

/** In per cent, by score. */
const AIMS65_MORTALITY = [0.3, 1, 3, 9, 15, 25];

const aims65 = pointScore({
  key: 'aims65',
  name: 'AIMS65 上消化道出血死亡风险',
  short: 'AIMS65',
  icon: '🩸',
  ...GUIDELINE_TOOL,
  desc: '5 项快速评估急性上消化道出血的住院死亡风险。',
  inputs: [
    yesNo('alb', '白蛋白 <30 g/L'),
    yesNo('inr', 'INR >1.5'),
    select('ams', '意识状态改变', PRESENT_ABSENT),
    yesNo('sbp', '收缩压 ≤90 mmHg'),
    yesNo('age', '年龄 >65 岁'),
  ],
  primary: 'AIMS65',
  unit: '分',
  bands: [
    { from: 3, level: 'high' },
    { from: 2, level: 'warn' },
    { from: -Infinity, level: 'ok' },
  ],
  lines: score => [line('估计住院死亡率', `约 ${AIMS65_MORTALITY[score]}%`)],
  interpret:
    '0–1 分低危，≥2 分死亡风险升高（约 2 分 3%、3 分 9%、≥4 分更高）。可辅助分流与监护级别决策，需结合内镜与血流动力学。与 Glasgow-Blatchford(偏重干预需求)互补。',
  note: '供执业医师参考；需结合内镜与血流动力学评估。',
});

const HIGH_RISK_ULCER =
  'Ⅰa–Ⅱa 为高危征象（活动出血或裸露血管），应行内镜止血（注射+热凝/止血夹），并大剂量 PPI、住院监测。';
const LOW_RISK_ULCER = 'Ⅱc/Ⅲ 为低危征象，再出血风险低，一般无需内镜止血，可较早进食、口服 PPI、考虑早期出院。';

const rebleeding = (percent: number) => [['未治疗再出血(约)', `≈${percent}%`]] as const;

const forrest = topicCard({
  key: 'forrest',
  name: 'Forrest 分级（上消化道出血）',
  short: 'Forrest',
  icon: '🩸',
  group: '消化',
  desc: '内镜下消化性溃疡出血征象分级，预测再出血风险并指导是否需内镜止血。',
  ask: ['type', '内镜征象'],
  missing: '请选择内镜征象',
  primary: 'Forrest 分级',
  topics: [
    {
      code: 'ia',
      label: 'Ⅰa 喷射状活动出血',
      headline: 'Ⅰa 活动性喷血',
      level: 'high',
      rows: rebleeding(55),
      advice: HIGH_RISK_ULCER,
    },
    {
      code: 'ib',
      label: 'Ⅰb 渗血',
      headline: 'Ⅰb 渗血',
      level: 'high',
      rows: rebleeding(50),
      advice: HIGH_RISK_ULCER,
    },
    {
      code: 'iia',
      label: 'Ⅱa 裸露(可见)血管',
      headline: 'Ⅱa 裸露血管',
      level: 'high',
      rows: rebleeding(43),
      advice: HIGH_RISK_ULCER,
    },
    {
      code: 'iib',
      label: 'Ⅱb 附着血凝块',
      headline: 'Ⅱb 附着血凝块',
      level: 'warn',
      rows: rebleeding(22),
      advice: 'Ⅱb 附着血凝块：冲洗暴露基底后按所见处理，多数主张清除血凝块再评估是否需止血。',
    },
    {
      code: 'iic',
      label: 'Ⅱc 平坦色素斑',
      headline: 'Ⅱc 色素斑',
      level: 'info',
      rows: rebleeding(10),
      advice: LOW_RISK_ULCER,
    },
    {
      code: 'iii',
      label: 'Ⅲ 洁净基底',
      headline: 'Ⅲ 洁净基底',
      level: 'ok',
      rows: rebleeding(5),
      advice: LOW_RISK_ULCER,
    },
  ],
  interpret: ({ advice }) => advice,
  note: '供执业医师参考；再出血率为未治疗的概略值，内镜止血后显著下降。',
});

export const UPPER_BLEEDING_RISK: readonly ClinicalTool[] = [aims65, forrest];
