import { number, select } from '#/tools/kit/fields';
import { NOT_NUCLEAR_MEDICINE_RULES } from '#/tools/kit/notices';
import { num } from '#/tools/kit/read';
import { bandOf, line } from '#/tools/kit/result';
import { round } from '#/tools/kit/round';
import { topicCard } from '#/tools/kit/topicCard';
import type { CalcResult, ClinicalTool, ToolValues } from '#/tools/types';
import { activityUnit, inOtherUnit, MCI_OR_MBQ, NM_HALF_LIFE_H, remainingFraction } from './radioactivity';

const VQ_PATTERNS = [
  { code: 'normal', label: '正常', category: 'normal', headline: 'Normal', level: 'ok' },
  { code: 'near_normal', label: '接近正常', category: 'very_low', headline: 'Very low', level: 'ok' },
  { code: 'v_q_match_low', label: '匹配性低概率征象', category: 'low', headline: 'Low', level: 'ok' },
  {
    code: 'triple_match_lower',
    label: '下肺三匹配',
    category: 'intermediate',
    headline: 'Intermediate',
    level: 'warn',
  },
  {
    code: 'mismatched_1seg',
    label: '1 段 V/Q 不匹配',
    category: 'intermediate',
    headline: 'Intermediate',
    level: 'warn',
  },
  { code: 'mismatched_2seg', label: '≥2 段 V/Q 不匹配', category: 'high', headline: 'High', level: 'high' },
  { code: 'nondiagnostic', label: '非诊断性', category: 'nondiagnostic', headline: 'Nondiagnostic', level: 'warn' },
  {
    code: 'pisaped_wedge',
    label: 'PISAPED 楔形灌注缺损',
    category: 'high_pisaped',
    headline: 'PISAPED PE-positive (wedge)',
    level: 'high',
  },
] as const;

const EMBOLISM_IS_POSSIBLE = ['注意', '低概率不能排除肺栓塞，临床仍怀疑者继续检查', 'ban'] as const;

const nmVqPioped = topicCard({
  key: 'nm_vq_pioped',
  name: 'V/Q PIOPED/PISAPED 概率示教',
  short: 'V/Q概率示教',
  icon: '🫁',
  group: '核医学',
  desc: '由所选征象组合给出简化的 PIOPED/PISAPED 概率类别（示教）。',
  ask: ['pattern', '征象组合'],
  missing: '请选择征象组合',
  primary: 'PIOPED/PISAPED',
  topics: VQ_PATTERNS.map(pattern => ({
    ...pattern,
    rows: [
      ['category', pattern.category],
      ['pattern', pattern.code],
      ...(pattern.code === 'v_q_match_low' ? [EMBOLISM_IS_POSSIBLE] : []),
    ],
  })),
  interpret:
    '简化对应：≥2 段不匹配为 High；下肺三匹配或单段不匹配为 Intermediate；匹配性低概率征象为 Low，余类推。正式报告须采用完整的 PIOPED II / PISAPED 标准。',
  note: `${NOT_NUCLEAR_MEDICINE_RULES} A teaching simplification of PIOPED II / PISAPED.`,
});

function computeNmBoneScanTiming(v: ToolValues): CalcResult {
  const delay = num(v.delayH);
  const injected = num(v.a0);
  if (!(delay >= 0 && injected > 0)) return { error: '请填写延迟时间与注射活度' };

  const unit = activityUnit(v.unit, 'MBq');
  const fractionLeft = remainingFraction(delay, NM_HALF_LIFE_H.tc99m);
  const { level, text } = bandOf(delay, [
    { above: 6, level: 'ok', text: '很长延迟' },
    { above: 4, level: 'ok', text: '延迟可接受' },
    { from: 2, level: 'ok', text: '典型 2–4 h' },
    { from: 0, level: 'warn', text: '早于 2 h' },
  ]);

  return {
    primary: { label: 'A at imaging', value: round(injected * fractionLeft, 4), unit },
    level,
    lines: [
      line('% remaining', `${round(fractionLeft * 100, 2)} %`),
      line('delay band', text),
      line('other', inOtherUnit(injected * fractionLeft, unit)),
      line('T½', `${NM_HALF_LIFE_H.tc99m} h`),
    ],
    interpret: 'Tc-99m MDP/HDP 常用延迟约 2–4 h。A=A0·e^(−λt)，T½=6.01 h。',
  };
}

const nmBoneScanTiming: ClinicalTool = {
  key: 'nm_bone_scan_timing',
  name: '骨扫描显像时机与衰变活度',
  short: '骨扫描时机',
  icon: '🦴',
  group: '核医学',
  desc: '注射至显像的延迟时间（常用 2–4 h），以及显像时剩余的 Tc-99m 活度。',
  inputs: [
    number('delayH', '延迟时间', { unit: 'h', placeholder: '3' }),
    number('a0', '注射活度', { placeholder: '20' }),
    select('unit', 'unit', MCI_OR_MBQ),
  ],
  compute: computeNmBoneScanTiming,
  note: NOT_NUCLEAR_MEDICINE_RULES,
};

export const LUNG_AND_BONE_SCANS: readonly ClinicalTool[] = [nmVqPioped, nmBoneScanTiming];
