/*
 * Counts how many of the four SIRS criteria are met and exports the card as a list of one. Every
 * answer is worth 0 or 1, so the total is the count, and pointScore turns it into a verdict: two
 * or more is warn, fewer is ok.
 */
import { select } from '#/tools/kit/fields';
import { pointScore } from '#/tools/kit/pointScore';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

const NO_YES = [
  ['0', '否'],
  ['1', '是 +1'],
] as const;

const sirs = pointScore({
  key: 'sirs',
  name: 'SIRS 全身炎症反应综合征',
  short: 'SIRS',
  icon: '🌡️',
  group: '指南决策',
  guideline: true,
  desc: 'SIRS 四项标准，≥2 项符合即满足 SIRS。',
  inputs: [
    select('temp', '体温 >38℃ 或 <36℃', NO_YES),
    select('hr', '心率 >90 次/分', NO_YES),
    select('rr', '呼吸 >20 次/分 或 PaCO₂<32mmHg', NO_YES),
    select('wbc', 'WBC >12 或 <4×10⁹/L 或 杆状核>10%', NO_YES),
  ],
  missing: '请完成全部 4 项',
  primary: 'SIRS 符合项数',
  bands: [
    { from: 2, level: 'warn', verdict: '≥2 项：符合 SIRS' },
    { from: -Infinity, level: 'ok', verdict: '<2 项：不符合 SIRS' },
  ],
  // The verdict is a field of the band, so the wording and the level can't disagree.
  lines: (_, { verdict }) => [line('判读', verdict)],
  interpret:
    '符合≥2 项即为 SIRS。SIRS 合并感染为旧版脓毒症定义；Sepsis-3 已改用 SOFA/qSOFA，但 SIRS 仍用于炎症反应的快速识别。需结合病因综合判断。',
  note: '供执业医师参考；脓毒症诊断参见 Sepsis-3。',
});

export const SYSTEMIC_INFLAMMATION: readonly ClinicalTool[] = [sirs];
