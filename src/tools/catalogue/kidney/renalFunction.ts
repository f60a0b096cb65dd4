import { CREATININE_UNIT, checkCreatinine } from '#/tools/kit/creatinine';
import { number, SEX } from '#/tools/kit/fields';
import { CKD_STAGES, ckdEpi2021, cockcroftGault, UMOL_PER_MGDL } from '#/tools/kit/kidney';
import { num } from '#/tools/kit/read';
import { bandOf, line } from '#/tools/kit/result';
import { denoise, round } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

const egfr: ClinicalTool = {
  key: 'egfr',
  name: 'eGFR 估算肾小球滤过率',
  short: 'eGFR',
  icon: '🫘',
  group: '肾功能与给药',
  desc: 'CKD-EPI 2021（去种族）公式，按血肌酐、年龄、性别估算 eGFR 并给出 CKD 分期。',
  inputs: [
    number('scr', '血肌酐 Scr', {
      placeholder: '如 80',
      exampleBy: { field: 'scrUnit', values: { umol: '80', mgdl: '1.0' } },
    }),
    CREATININE_UNIT,
    number('age', '年龄', { unit: '岁', placeholder: '如 60' }),
    SEX,
  ],
  compute(v) {
    const scr = num(v.scr);
    const age = num(v.age);
    if (!(scr > 0 && age > 0 && v.sex)) return { error: '请填写血肌酐、年龄并选择性别' };
    const creatinine = checkCreatinine(
      scr,
      v.scrUnit,
      '数值超出常见范围，请确认肌酐单位（1 mg/dL ≈ 88.4 µmol/L）；透析或肌酐未达稳态时 eGFR 不适用。',
    );
    if (creatinine.error !== undefined) return creatinine;

    const gfr = denoise(ckdEpi2021({ mgdl: creatinine.mgdl, age, female: v.sex === 'F' }));

    return {
      primary: { label: 'eGFR', value: round(gfr, 1), unit: 'mL/min/1.73m²' },
      level: gfr >= 60 ? 'ok' : gfr >= 30 ? 'warn' : 'high',
      lines: [...creatinine.lines, line('CKD 分期', bandOf(gfr, CKD_STAGES).text)],
      interpret:
        'CKD-EPI 2021（去种族）公式。eGFR 仅为估算，急性肾损伤、肌肉量异常、孕期等情况下可能不准；CKD 分期还需结合尿白蛋白与持续时间。',
    };
  },
  note: '供执业医师参考，不替代临床判断；肌酐快速变化时 eGFR 不可靠。',
};

const crcl: ClinicalTool = {
  key: 'crcl',
  name: '肌酐清除率 Cockcroft-Gault',
  short: '肌酐清除率',
  icon: '💊',
  group: '肾功能与给药',
  desc: 'Cockcroft-Gault 公式估算肌酐清除率，常用于药物剂量调整。',
  inputs: [
    number('age', '年龄', { unit: '岁' }),
    number('weight', '体重', { unit: 'kg' }),
    number('scr', '血肌酐 Scr'),
    CREATININE_UNIT,
    SEX,
  ],
  compute(v) {
    const age = num(v.age);
    const weight = num(v.weight);
    const scr = num(v.scr);
    // Beyond 140 years the formula turns negative.
    if (!(age > 0 && age <= 140 && weight > 0 && scr > 0 && v.sex))
      return { error: '请填写年龄、体重、血肌酐并选择性别' };
    const creatinine = checkCreatinine(
      scr,
      v.scrUnit,
      '数值超出常见范围，请确认肌酐单位（1 mg/dL ≈ 88.4 µmol/L）；透析或肌酐未达稳态时 Cockcroft-Gault 估算 不适用。',
    );
    if (creatinine.error !== undefined) return creatinine;

    const clearance = denoise(cockcroftGault({ mgdl: creatinine.mgdl, age, weight, female: v.sex === 'F' }));

    return {
      primary: { label: '肌酐清除率 CrCl', value: round(clearance, 1), unit: 'mL/min' },
      level: clearance >= 60 ? 'ok' : clearance >= 30 ? 'warn' : 'high',
      lines: creatinine.lines,
      interpret:
        'Cockcroft-Gault 公式。用实际体重，肥胖或水肿者结果可能偏差，必要时用校正/理想体重。该式总体偏向高估，药品说明书多基于此式时仍以其为准；一般肾功能评估更推荐 eGFR。',
    };
  },
  note: '供执业医师参考；药物剂量调整请结合药品说明书与临床。',
};

const schwartz: ClinicalTool = {
  key: 'schwartz',
  name: 'Schwartz 儿童 eGFR',
  short: 'Schwartz',
  icon: '🧒',
  group: '儿科',
  desc: '床旁 Schwartz 公式估算儿童肾小球滤过率。',
  inputs: [
    number('ht', '身高', { unit: 'cm', placeholder: '如 100' }),
    number('scr', '血肌酐', { unit: 'μmol/L', placeholder: '如 44' }),
  ],
  compute(v) {
    const height = num(v.ht);
    const creatinine = num(v.scr);
    if (!(height > 0 && creatinine > 0)) return { error: '请填写身高与血肌酐' };

    const filtration = (0.413 * height) / (creatinine / UMOL_PER_MGDL);
    const { level } = bandOf(filtration, [
      { from: 90, level: 'ok' },
      { from: 60, level: 'info' },
      { from: 30, level: 'warn' },
      { from: -Infinity, level: 'high' },
    ]);

    return {
      primary: { label: 'eGFR', value: round(filtration), unit: 'mL/min/1.73m²' },
      level,
      lines: [line('公式', '0.413 × 身高(cm) / 血肌酐(mg/dL)')],
      interpret:
        '床旁(bedside)Schwartz 公式，适用于 1–16 岁、基于标准化(IDMS)肌酐。早产/新生儿、肌肉量异常、急性肾损伤动态变化时不准确。结果按 CKD 分期解读需结合临床。',
    };
  },
  note: '供执业医师参考；适用于儿童稳态肌酐，急性期不准确。',
};

export const RENAL_FUNCTION: readonly ClinicalTool[] = [egfr, crcl, schwartz];
