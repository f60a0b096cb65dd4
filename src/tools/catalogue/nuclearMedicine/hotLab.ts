import { number, select } from '#/tools/kit/fields';
import { NOT_NUCLEAR_MEDICINE_RULES } from '#/tools/kit/notices';
import { allNumbers, isYes, lookUp, num } from '#/tools/kit/read';
import { bandOf, line, lineIf, lineOrCaution, worstLevel } from '#/tools/kit/result';
import { round } from '#/tools/kit/round';
import type { CalcResult, ClinicalTool, ToolValues } from '#/tools/types';
import {
  activityUnit,
  inMci,
  inOtherUnit,
  MCI_OR_MBQ,
  MCI_TO_MBQ,
  NM_HALF_LIFE_H,
  remainingFraction,
  timeToDecay,
} from './radioactivity';

function computeNmDecay(v: ToolValues): CalcResult {
  const initial = num(v.a0);
  if (!(initial > 0)) return { error: '请填写有效的初始活度 A0' };
  const halfLife = v.nuclide === 'custom' ? num(v.halfLifeH) : lookUp(NM_HALF_LIFE_H, v.nuclide);
  if (halfLife === undefined) return { error: '请选择核素' };
  if (!(halfLife > 0)) return { error: '自定义模式请填写半衰期（小时）' };
  const hours = (num(v.hours) || 0) + (num(v.minutes) || 0) / 60;
  if (hours < 0) return { error: '请填写有效的经过时间' };

  const unit = activityUnit(v.unit, 'MBq');
  const fractionLeft = remainingFraction(hours, halfLife);
  const target = num(v.targetPct);
  const { level } = bandOf(fractionLeft * 100, [
    { from: 50, level: 'ok' },
    { from: 10, level: 'warn' },
    { from: 0, level: 'info' },
  ]);

  return {
    primary: { label: '剩余活度', value: round(initial * fractionLeft, 4), unit },
    level,
    lines: [
      line('剩余百分比', `${round(fractionLeft * 100, 2)} %`),
      line('经过半衰期数', round(hours / halfLife, 3)),
      line('另一单位等值', inOtherUnit(initial * fractionLeft, unit)),
      line('T½（内部）', `${round(halfLife, 4)} h`),
      line('经过时间', `${round(hours, 4)} h`),
      ...lineIf(
        target > 0 && target < 100,
        '降至目标%所需时间',
        `${round(timeToDecay(100, target, halfLife), 3)} h （${target}%）`,
      ),
    ],
    interpret:
      '衰变规律 A = A0·e^(−λt)，λ = ln2/T½；半衰期先换算为小时再计算。1 mCi = 37 MBq。物理半衰期取常用文献值（Tc-99m 6.01 h、F-18 109.8 min、I-131 8.02 d 等）。结果只反映物理衰变，不含生物清除。',
  };
}

const nmDecay: ClinicalTool = {
  key: 'nm_decay',
  name: '核素衰变计算器',
  short: '核素衰变',
  icon: '☢️',
  group: '核医学',
  desc: '按物理半衰期计算剩余活度、剩余百分比与经过的半衰期数；可填目标剩余百分比求所需时间。可选预设核素或自定义半衰期。',
  inputs: [
    select('nuclide', '核素', [
      ['tc99m', 'Tc-99m（6.01 h）'],
      ['f18', 'F-18（109.8 min）'],
      ['i131', 'I-131（8.02 d）'],
      ['i123', 'I-123（13.2 h）'],
      ['ga68', 'Ga-68（67.7 min）'],
      ['lu177', 'Lu-177（6.65 d）'],
      ['in111', 'In-111（67.3 h）'],
      ['tl201', 'Tl-201（73.1 h）'],
      ['c11', 'C-11（20.4 min）'],
      ['n13', 'N-13（10.0 min）'],
      ['custom', '自定义半衰期'],
    ]),
    number('halfLifeH', '自定义半衰期', { unit: 'h', placeholder: '小时', optional: true }),
    number('a0', '初始活度 A0', { placeholder: '10' }),
    select('unit', '活度单位', MCI_OR_MBQ),
    number('hours', '经过时间（小时）', { unit: 'h', placeholder: '6' }),
    number('minutes', '附加分钟（可选）', { unit: 'min', placeholder: '0', optional: true }),
    number('targetPct', '目标剩余百分比（可选）', { unit: '%', placeholder: '10', optional: true }),
  ],
  compute: computeNmDecay,
  note: `${NOT_NUCLEAR_MEDICINE_RULES} 半衰期为常用物理值，实际计划以本院规程为准。`,
};

const MBQ_PER_UNIT = { mCi: MCI_TO_MBQ, MBq: 1, GBq: 1000, uCi: MCI_TO_MBQ / 1000 };

function computeNmActivityConvert(v: ToolValues): CalcResult {
  const activity = num(v.value);
  const mbqPerUnit = lookUp(MBQ_PER_UNIT, v.from);
  if (!(activity >= 0 && mbqPerUnit)) return { error: '请填写有效数值并选择单位' };
  const inUnit = (unit: keyof typeof MBQ_PER_UNIT) => round((activity * mbqPerUnit) / MBQ_PER_UNIT[unit], 6);

  return {
    primary: { label: 'mCi', value: inUnit('mCi'), unit: 'mCi' },
    level: 'ok',
    lines: [
      line('MBq', inUnit('MBq')),
      line('GBq', inUnit('GBq')),
      line('µCi', inUnit('uCi')),
      line('换算因子', '1 mCi = 37 MBq'),
    ],
    interpret: '1 mCi = 37 MBq = 0.037 GBq = 1000 µCi。用于床旁快速对照单位，不含衰变校正。',
  };
}

const nmActivityConvert: ClinicalTool = {
  key: 'nm_activity_convert',
  name: '活度单位换算',
  short: '活度换算',
  icon: '🔄',
  group: '核医学',
  desc: 'mCi、MBq、GBq 与 µCi 之间的快速换算（1 mCi = 37 MBq）。',
  inputs: [
    number('value', '数值', { placeholder: '1' }),
    select('from', '原单位', [
      ['mCi', 'mCi'],
      ['MBq', 'MBq'],
      ['GBq', 'GBq'],
      ['uCi', 'µCi'],
    ]),
  ],
  compute: computeNmActivityConvert,
  note: NOT_NUCLEAR_MEDICINE_RULES,
};

const MO99_HALF_LIFE_H = 66;
const ALUMINIUM_FINDINGS = { 0: '铝突破阴性（定性记录）。', 1: '铝突破阳性——按药典/本院规程处理，通常不得给药。' };

function computeNmMo99Breakthrough(v: ToolValues): CalcResult {
  const technetium = num(v.tcActivity);
  const molybdenum = num(v.moActivity);
  if (!(technetium > 0)) return { error: '请填写 Tc-99m 活度' };
  if (!(molybdenum >= 0)) return { error: '请填写 Mo-99 测得活度' };

  const microcuries = v.moUnit === 'mCi' || v.moUnit === 'MBq' ? inMci(molybdenum, v.moUnit) * 1000 : molybdenum;
  const measuredRatio = microcuries / inMci(technetium, activityUnit(v.tcUnit, 'mCi'));
  const hours = Math.max(num(v.hoursUntilUse) || 0, 0);
  const ratioAtUse =
    (measuredRatio * remainingFraction(hours, MO99_HALF_LIFE_H)) / remainingFraction(hours, NM_HALF_LIFE_H.tc99m);
  const shownRatio = round(ratioAtUse, 4);
  if (!allNumbers(shownRatio)) return { error: '请填写有效的洗脱至给药间隔（小时）' };
  const { level } = bandOf(ratioAtUse, [
    { above: 0.15, level: 'high' },
    { above: 0.12, level: 'warn' },
    { from: 0, level: 'ok' },
  ]);
  const aluminium = lookUp(ALUMINIUM_FINDINGS, v.alBreak) ?? '';

  return {
    primary: { label: 'Mo 突破判定', value: level === 'high' ? '不合格（超限）' : '合格（≤限值）', unit: '' },
    // `level` judges only the molybdenum in the solution from the technetium generator. If the solution contains too
    // much aluminium, the result must not be green.
    level: isYes(v.alBreak) ? worstLevel(level, 'warn') : level,
    lines: [
      line('测量时比值', `${round(measuredRatio, 4)} µCi/mCi`),
      line('预计给药时比值', `${shownRatio} µCi/mCi`),
      line('限值', '≤ 0.15 µCi Mo-99 / mCi Tc-99m'),
      line('间隔 (h)', hours),
      ...(aluminium ? [lineOrCaution(isYes(v.alBreak), 'Al', aluminium)] : []),
    ],
    interpret:
      'USP 及多数国家的限值：给药时每 mCi Tc-99m 中 Mo-99 不超过 0.15 µCi。Tc 衰变快于 Mo（Mo T½ ≈ 66 h，Tc-99m T½ = 6.01 h），洗脱液放置期间比值会升高，故限值针对给药时刻。以《中国药典》及本院质控与放行标准为准。',
  };
}

const nmMo99Breakthrough: ClinicalTool = {
  key: 'nm_mo99_breakthrough',
  name: '锝发生器 Mo-99 突破与铝突破速查',
  short: 'Mo-99突破',
  icon: '🧪',
  group: '核医学',
  desc: '将 Mo-99/Tc-99m 比值与给药时限值（≤0.15 µCi Mo / mCi Tc）对照，可填洗脱至给药的间隔（比值随时间升高）；铝突破作定性记录。',
  inputs: [
    number('tcActivity', 'Tc-99m 洗脱活度', { placeholder: '100' }),
    select('tcUnit', 'Tc 单位', MCI_OR_MBQ),
    number('moActivity', '测得 Mo-99 活度', { placeholder: '5' }),
    select('moUnit', 'Mo 单位', [
      ['uCi', 'µCi'],
      ['mCi', 'mCi'],
      ['MBq', 'MBq'],
    ]),
    number('hoursUntilUse', '洗脱至给药间隔（可选）', { unit: 'h', placeholder: '0', optional: true }),
    select(
      'alBreak',
      '铝突破定性（可选）',
      [
        ['unknown', '未测/未知'],
        ['0', '合格'],
        ['1', '不合格'],
      ],
      { optional: true },
    ),
  ],
  compute: computeNmMo99Breakthrough,
  note: `${NOT_NUCLEAR_MEDICINE_RULES} 限值参照 USP，以《中国药典》与本院质控为准。`,
};

const LU177_HALF_LIFE_D = 6.65;

function computeNmLu177Activity(v: ToolValues): CalcResult {
  const calibrated = num(v.aCal);
  const days = (num(v.days) || 0) + (num(v.hours) || 0) / 24 + (num(v.minutes) || 0) / 1440;
  if (!(calibrated > 0 && days >= 0)) return { error: '请填写有效校准活度与非负时间' };

  const unit = activityUnit(v.unit, 'MBq');
  const fractionLeft = remainingFraction(days, LU177_HALF_LIFE_D);

  return {
    primary: { label: 'A_inj', value: round(calibrated * fractionLeft, 4), unit },
    level: 'ok',
    lines: [
      line('%', `${round(fractionLeft * 100, 2)} %`),
      line('other', inOtherUnit(calibrated * fractionLeft, unit)),
      line('Δt', `${round(days, 4)} d`),
      line('T½', `${LU177_HALF_LIFE_D} d`),
    ],
    interpret: 'A=A_cal·e^(−λt)，λ=ln2/6.65 d。仅物理衰变。',
  };
}

const nmLu177Activity: ClinicalTool = {
  key: 'nm_lu177_activity',
  name: 'Lu-177 注射时刻活度（自校准衰变）',
  short: 'Lu-177注射活度',
  icon: '💉',
  group: '核医学',
  desc: '由校准活度与时间间隔计算注射时刻的 Lu-177 活度（T½ = 6.65 d）。',
  inputs: [
    number('aCal', '校准活度', { placeholder: '7400' }),
    select('unit', '单位', [
      ['MBq', 'MBq'],
      ['mCi', 'mCi'],
    ]),
    number('days', '间隔（天）', { unit: 'd', placeholder: '1' }),
    number('hours', '附加小时', { unit: 'h', placeholder: '0', optional: true }),
    number('minutes', '附加分钟', { unit: 'min', placeholder: '0', optional: true }),
  ],
  compute: computeNmLu177Activity,
  note: NOT_NUCLEAR_MEDICINE_RULES,
};

export const HOT_LAB: readonly ClinicalTool[] = [nmDecay, nmActivityConvert, nmMo99Breakthrough, nmLu177Activity];
