import { number, select } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { potassiumCautions } from '#/tools/kit/potassium';
import { num } from '#/tools/kit/read';
import { line, withCautions } from '#/tools/kit/result';
import { fixed } from '#/tools/kit/round';
import type { CalcResult, ClinicalTool, ToolValues } from '#/tools/types';

/** Returns the distance to the goal, but no dose: a serum level says too little about the body's stores. */
function distanceToGoal(label: string, current: number, goal: number, unit: string): CalcResult {
  if (!(current > 0 && goal > 0)) return { error: '请输入当前值与目标值。' };

  return {
    primary: { label, value: fixed(goal - current, 2), unit },
    level: 'info',
    lines: [line('说明', '血清浓度不能完全反映体内总量。')],
    interpret:
      '本页只显示与目标值的差值，不输出补充总量或给药方案；补充按现行指南、说明书与本机构流程决定，并结合肾功能与持续丢失。',
  };
}

const MASS_OR_MOLAR = [
  ['mg', 'mg/dL'],
  ['mmol', 'mmol/L'],
] as const;

const chosenUnit = (v: ToolValues) => (v.unit === 'mmol' ? 'mmol/L' : 'mg/dL');

/** The results don't depend on these fields, but the text for the medical record contains them. */
const WEIGHT_AND_FACTOR = [
  number('wt', 'Weight', { unit: 'kg', param: 'weight', placeholder: 'e.g. 70' }),
  number('factor', 'Distribution factor', { unit: 'L/kg', placeholder: '0.2' }),
];

const potassiumDeficit: ClinicalTool = {
  key: 'potassium_deficit',
  name: '钾缺失估算',
  short: 'K 缺失',
  icon: '🔋',
  category: '肾脏',
  desc: '显示血钾与目标值的差值（ΔK），不输出补钾总量。',
  inputs: [
    number('k_now', 'Current serum K', { unit: 'mEq/L', placeholder: 'e.g. 2.8' }),
    number('k_goal', 'Goal serum K', { unit: 'mEq/L', placeholder: 'e.g. 4.0' }),
    number('wt', '体重', { unit: 'kg', param: 'weight', placeholder: 'e.g. 70' }),
    select(
      'factor',
      '分布系数',
      [
        ['0.4', '0.4 L/kg（常用教学）'],
        ['0.3', '0.3 L/kg（保守/部分女性教学）'],
        ['0.5', '0.5 L/kg（偏高估计）'],
      ],
      { optional: true },
    ),
  ],
  compute(v) {
    const potassium = num(v.k_now);
    const result = distanceToGoal('ΔK', potassium, num(v.k_goal), 'mEq/L');
    return result.error === undefined ? withCautions(result, ...potassiumCautions(potassium)) : result;
  },
  note: ONLY_CLINICIANS_NOT_JUDGEMENT,
};

const chlorideDeficit: ClinicalTool = {
  key: 'chloride_deficit',
  name: '氯缺乏估算',
  short: 'Cl 缺乏',
  icon: '🧂',
  category: '肾脏',
  desc: '显示血氯与目标值的差值（ΔCl），不输出补氯量。',
  inputs: [
    number('cl_now', '当前血氯', { unit: 'mmol/L', placeholder: 'e.g. 90' }),
    number('cl_goal', '目标血氯', { unit: 'mmol/L', placeholder: 'e.g. 100' }),
  ],
  compute(v) {
    const current = num(v.cl_now);
    const goal = num(v.cl_goal);
    if (!(current > 0 && goal > 0)) return { error: '请输入当前与目标血氯（mmol/L）。' };
    if (goal <= current) return { error: 'Goal Cl should be greater than current Cl for a deficit estimate.' };

    return {
      primary: { label: '氯离子差', value: fixed(goal - current, 1), unit: 'mmol/L' },
      level: 'info',
      lines: [],
      interpret:
        '本页只显示氯离子浓度差（目标 − 当前），不输出补氯量：分布系数没有可靠出处。补液与电解质纠正按本机构流程。',
    };
  },
  note: `Luke RG, Galla JH. Chloride-depletion alkalosis. J Am Soc Nephrol 2012. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

const magnesiumDeficit: ClinicalTool = {
  key: 'magnesium_deficit',
  name: '镁缺乏估算',
  short: 'Mg 缺乏',
  icon: '🧂',
  category: '肾脏',
  desc: '显示血清镁与目标值的差值（ΔMg），不输出补充总量。',
  inputs: [
    select('unit', 'Mg units', MASS_OR_MOLAR),
    number('mg_now', 'Current Mg', { unit: 'mg/dL or mmol/L', placeholder: 'e.g. 1.4' }),
    number('mg_goal', 'Goal Mg', { unit: 'mg/dL or mmol/L', placeholder: 'e.g. 2.0' }),
    ...WEIGHT_AND_FACTOR,
  ],
  compute: v => distanceToGoal('ΔMg', num(v.mg_now), num(v.mg_goal), chosenUnit(v)),
  note: ONLY_CLINICIANS_NOT_JUDGEMENT,
};

const phosphateDeficit: ClinicalTool = {
  key: 'phosphate_deficit',
  name: '磷缺乏估算',
  short: '磷缺乏',
  icon: '🧂',
  category: '肾脏',
  desc: '显示血磷与目标值的差值（ΔPO₄），不输出补磷总量。',
  inputs: [
    select('unit', 'Phosphate units', MASS_OR_MOLAR),
    number('po_now', 'Current phosphate', { unit: 'mg/dL or mmol/L', placeholder: 'e.g. 1.5' }),
    number('po_goal', 'Goal phosphate', { unit: 'mg/dL or mmol/L', placeholder: 'e.g. 3.0' }),
    ...WEIGHT_AND_FACTOR,
  ],
  compute: v => distanceToGoal('ΔPO₄', num(v.po_now), num(v.po_goal), chosenUnit(v)),
  note: ONLY_CLINICIANS_NOT_JUDGEMENT,
};

export const ELECTROLYTE_DEFICITS: readonly ClinicalTool[] = [
  potassiumDeficit,
  chlorideDeficit,
  magnesiumDeficit,
  phosphateDeficit,
];
