/*
 * Calculates three spot urine ratios, two for protein and one for albumin, each over creatinine in
 * the same unit. Every compute refuses missing or negative amounts, divides, grades the unrounded
 * ratio with bandOf and returns it with its level and lines. The two protein calculators use the
 * same limits and share two optional hints, which are spread into the lines so that one that does
 * not apply leaves no gap.
 */
import { number } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { num } from '#/tools/kit/read';
import { bandOf, line, lineIf } from '#/tools/kit/result';
import { fixed, round } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

/** Explains how to convert g/L. This is only a hint, because a low value may also be healthy urine in mg/dL. */
const gramsPerLitreHint = (protein: number) =>
  lineIf(protein > 0 && protein < 4, '提示', '若化验单为 g/L，请 × 100 后重填');

/**
 * Neither protein form asks about pregnancy, so the line is worded as a condition and appears for
 * every patient from 0.3 up. It sees the unrounded ratio: 0.299 shows as 0.30 but brings no hint.
 */
const pregnancyHint = (ratio: number) =>
  lineIf(ratio >= 0.3, '妊娠', '孕 20 周后 ≥0.3 已达子痫前期的蛋白尿标准，查血压');

const upcr: ClinicalTool = {
  key: 'upcr',
  name: '尿蛋白/肌酐比估算 24h 尿蛋白',
  short: 'UPCR',
  icon: '🫘',
  group: '肾功能与给药',
  desc: '用随机尿蛋白与肌酐比值估算 24 小时尿蛋白定量。',
  ages: 'from14',
  inputs: [
    number('prot', '尿蛋白', { unit: 'mg/dL', placeholder: '如 200（mg/L ÷ 10）' }),
    number('cr', '尿肌酐', { unit: 'mg/dL', placeholder: '如 100（mmol/L × 11.3）' }),
  ],
  compute(v) {
    const protein = num(v.prot);
    const creatinine = num(v.cr);
    // Urine without protein is a valid result, so zero passes. Creatinine is the divisor and must
    // be above zero.
    if (!(protein >= 0 && creatinine > 0)) return { error: '请填写尿蛋白与尿肌酐(同为 mg/dL)' };

    // With both in mg/dL the ratio is mg per mg, and the same number is read as grams per day: 350
    // / 100 = 3.5.
    const ratio = protein / creatinine;
    // These limits are repeated in urinePcr. Changing them in one place only would make the two
    // calculators grade the same urine differently.
    const { level, text } = bandOf(ratio, [
      { from: 3.5, level: 'high', text: '≥3.5 肾病范围蛋白尿' },
      { from: 0.5, level: 'warn', text: '0.5–3.5 中等量蛋白尿' },
      { from: 0.15, level: 'info', text: '0.15–0.5 轻度蛋白尿' },
      { from: -Infinity, level: 'ok', text: '<0.15 正常范围' },
    ]);

    // The pregnancy hint depends on the ratio, the unit hint on the protein as typed. Protein 3.9
    // with creatinine 10 gives 0.39 and shows both.
    return {
      primary: { label: '估计 24h 尿蛋白', value: round(ratio, 2), unit: 'g/24h' },
      level,
      lines: [line('判读', text), ...pregnancyHint(ratio), ...gramsPerLitreHint(protein)],
      interpret:
        '随机尿蛋白(mg/dL)/尿肌酐(mg/dL) ≈ 24h 尿蛋白(g)。晨尿较准；受肌肉量、剧烈运动、极端尿量影响。⚠️ 若尿肌酐为 mmol/L，需先换算(×11.3 为 mg/dL)。精确定量仍以 24h 留尿为准。',
    };
  },
  note: '供执业医师参考；注意尿肌酐单位，精确定量需 24h 留尿。',
};

const urinePcr: ClinicalTool = {
  key: 'urine_pcr',
  name: '尿蛋白/肌酐比（估 24h）',
  short: 'UPCR',
  icon: '🧫',
  category: '肾脏',
  desc: '点尿蛋白/肌酐比估算日蛋白尿，适用于难以留 24 小时尿时。',
  ages: 'from14',
  inputs: [
    number('uprot', '尿蛋白', { unit: 'mg/dL', placeholder: '如 100（mg/L ÷ 10）' }),
    number('ucr', '尿肌酐', { unit: 'mg/dL', placeholder: '如 100（mmol/L × 11.3）' }),
  ],
  compute(v) {
    const protein = num(v.uprot);
    const creatinine = num(v.ucr);
    if (!(protein >= 0 && creatinine > 0)) return { error: '请输入尿蛋白与尿肌酐（mg/dL）。' };

    const ratio = protein / creatinine;
    const { level, text } = bandOf(ratio, [
      { from: 3.5, level: 'high', text: '>=3.5 — nephrotic-range proteinuria cue' },
      { from: 0.5, level: 'warn', text: '0.5–3.4 — significant proteinuria band' },
      { from: 0.15, level: 'info', text: '0.15–0.49 — moderate elevation band' },
      { from: -Infinity, level: 'ok', text: '<0.15 — nearer normal spot ratio band' },
    ]);

    // The ratio appears twice, as g/g and, times 1000, as mg/g: 350 over 100 shows 3.50 and 3500.
    // The value is text from fixed, which keeps the trailing zero, whereas upcr returns a number
    // from round.
    return {
      primary: { label: 'UPCR', value: fixed(ratio, 2), unit: 'g/g (≈g/day)' },
      level,
      lines: [
        line('mg/g Cr', fixed(ratio * 1000, 0)),
        line('Cue', text),
        ...pregnancyHint(ratio),
        ...gramsPerLitreHint(protein),
      ],
      interpret:
        'In many adults the spot ratio in mg/mg approximates the 24-hour protein in g/day. Confirm the nephrotic-range cue (≥3.5 g/day) in clinical context; first-morning samples reduce orthostatic noise. The estimate is not exact at extremes of muscle mass, in acute kidney injury or in very dilute urine.',
    };
  },
  note: `Standard spot UPCR estimation. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

const uacr: ClinicalTool = {
  key: 'uacr',
  name: '尿白蛋白/肌酐比（UACR）',
  short: 'UACR',
  icon: '🧪',
  category: '肾脏',
  desc: 'UACR ≈ 点尿白蛋白/尿肌酐，白蛋白尿分期辅助（KDIGO 风格）。',
  inputs: [
    number('ualb', 'Urine albumin', { unit: 'mg/dL', placeholder: '如 3.0（mg/L ÷ 10）' }),
    number('ucr', 'Urine creatinine', { unit: 'mg/dL', placeholder: '如 100（mmol/L × 11.3）' }),
  ],
  compute(v) {
    const albumin = num(v.ualb);
    const creatinine = num(v.ucr);
    if (!(albumin >= 0 && creatinine > 0)) return { error: 'Enter urine albumin and creatinine (mg/dL).' };

    // The factor 1000 turns mg per mg into mg per g: 3 / 100 gives 30, the lowest A2 value.
    const ratio = (albumin / creatinine) * 1000;
    const { level, text } = bandOf(ratio, [
      { from: 300, level: 'high', text: '>=300 mg/g — A3 severely increased albuminuria band' },
      { from: 30, level: 'warn', text: '30–299 mg/g — A2 moderately increased band' },
      { from: -Infinity, level: 'ok', text: '<30 mg/g — A1 normal to mildly increased band' },
    ]);

    // One gram of creatinine is about 8.84 mmol, so dividing by 8.84 turns 30 mg/g into 3.4
    // mg/mmol.
    return {
      primary: { label: 'UACR', value: fixed(ratio, 0), unit: 'mg/g' },
      level,
      lines: [line('≈ mg/mmol', fixed(ratio / 8.84, 1)), line('Cue', text)],
      interpret:
        'UACR is urine albumin divided by urine creatinine (both in mg/dL), times 1000, in mg/g. Teaching bands: <30 (A1), 30–299 (A2), ≥300 (A3). Prefer first-morning samples, and confirm persistence before calling albuminuria chronic. The ratio is not the same as 24-hour albumin excretion.',
    };
  },
  note: `Standard spot UACR arithmetic (KDIGO-style bands). ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

export const PROTEINURIA: readonly ClinicalTool[] = [upcr, urinePcr, uacr];
