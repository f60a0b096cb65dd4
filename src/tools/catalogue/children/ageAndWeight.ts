/*
 * Estimates a child's weight from the age, and corrects the age of a preterm baby for the early
 * birth. Both tools read the form values, return an `error` before any arithmetic if something is
 * missing or out of range, and round only for display. The age correction works in weeks
 * throughout.
 */
import { GUIDELINE_TOOL, number, select } from '#/tools/kit/fields';
import { allNumbers, num } from '#/tools/kit/read';
import { line } from '#/tools/kit/result';
import { denoise, round } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

function weightByAge(age: number, inMonths: boolean): { kg: number; formula: string } {
  if (inMonths) return { kg: 0.5 * age + 4, formula: '0.5×月龄+4' };
  // Exactly 5 years still uses the first formula: 2×5+8 = 18 kg, while 5.5 years gives 3×5.5+7 =
  // 23.5 kg.
  return age <= 5 ? { kg: 2 * age + 8, formula: '2×岁+8' } : { kg: 3 * age + 7, formula: '3×岁+7' };
}

const pedsWeight: ClinicalTool = {
  key: 'peds_weight',
  name: '儿童体重估算（APLS）',
  short: '儿童体重',
  icon: '🧒',
  ...GUIDELINE_TOOL,
  desc: '无法称重时按 APLS 年龄公式（Luscombe 2007）估算儿童体重，用于药物剂量与器械选择。',
  inputs: [
    select('unit', '年龄单位', [
      ['m', '月（0–12月）'],
      ['y', '岁（1–12岁）'],
    ]),
    number('age', '年龄', { placeholder: '如 3' }),
  ],
  compute(v) {
    const age = num(v.age);
    // Written as a negated `>=` so that NaN is refused too. An age of 0 passes and gives 4 kg in
    // months.
    if (!(age >= 0 && v.unit)) return { error: '请选择单位并填写年龄' };

    const inMonths = v.unit === 'm';
    if (inMonths && age > 12) return { error: '月龄请≤12，更大请用‘岁’' };
    // The two units meet at one year: 12 months and 1 year both give 10 kg.
    if (!inMonths && (age < 1 || age > 12)) return { error: '岁数请在 1–12（<1岁请用月龄）' };

    const { kg, formula } = weightByAge(age, inMonths);

    return {
      primary: { label: '估计体重', value: round(kg, 1), unit: 'kg' },
      level: 'info',
      lines: [line('公式', formula)],
      interpret:
        'APLS 年龄-体重估算（公式见 Luscombe 2007），仅用于无法称重的紧急情况（药物剂量、器械型号、除颤能量等）；有实测体重时一律以实测为准。肥胖或发育异常儿童的估算偏差较大。',
    };
  },
  note: '供执业医师参考；紧急估算用，能称重以实测为准。',
};

const WEEKS_PER_MONTH = 52 / 12;

const correctedAge: ClinicalTool = {
  key: 'corrected_age',
  name: '早产儿矫正年龄',
  short: '矫正年龄',
  icon: '👶',
  group: '儿科',
  desc: '按出生孕周计算早产儿矫正年龄，用于发育评估与随访。',
  inputs: [
    number('val', '实际(生后)年龄', { placeholder: '如 16' }),
    select('unit', '单位', [
      ['w', '周'],
      ['m', '月'],
    ]),
    number('ga', '出生孕周', { unit: '周', placeholder: '如 32' }),
  ],
  compute(v) {
    const age = num(v.val);
    const gestation = num(v.ga);
    if (!allNumbers(age, gestation) || !v.unit) return { error: '请填写生后年龄、单位与出生孕周' };
    if (gestation < 22 || gestation > 42) return { error: '出生孕周请在 22–42 周' };

    const weeksEarly = denoise(40 - gestation);
    // Born at 32 weeks and now 16 weeks old: 16 − 8 = 8 weeks. Three months after birth at 27
    // weeks must give exactly 0, because a tiny negative rounding error would lead into the branch
    // for babies not yet at term.
    const corrected = denoise((v.unit === 'm' ? age * WEEKS_PER_MONTH : age) - weeksEarly);
    // A result of 0 means the due date is reached and counts as a normal age. Below that, the sign
    // is turned round to show the weeks still to go.
    if (corrected < 0)
      return {
        primary: { label: '矫正年龄', value: '未达预产期', unit: '' },
        level: 'info',
        lines: [line('距预产期', `${round(-corrected, 1)} 周`)],
        interpret: '当前尚未到预产期（矫正胎龄仍 <40 周）。',
      };

    return {
      primary: { label: '矫正年龄', value: round(corrected, 1), unit: '周' },
      level: 'info',
      lines: [
        line('约合', `${round(corrected / WEEKS_PER_MONTH, 1)} 月`),
        line('早产周数', `${round(weeksEarly, 1)} 周`),
      ],
      interpret:
        '矫正年龄 = 生后年龄 − (40 − 出生孕周)。早产儿生长发育评估通常用至约 24 月龄（部分至 2–3 岁），之后多按实际年龄。',
    };
  },
  note: '供执业医师参考；早产儿发育评估通常矫正至约 24 月龄。',
};

export const AGE_AND_WEIGHT: readonly ClinicalTool[] = [pedsWeight, correctedAge];
