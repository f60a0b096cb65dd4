import { CREATININE_UNIT, checkCreatinine } from '#/tools/kit/creatinine';
import { number, SEX, yesNo } from '#/tools/kit/fields';
import { cockcroftGault } from '#/tools/kit/kidney';
import { chosen, isYes, num } from '#/tools/kit/read';
import { type Caution, line, lineIf, withCautions } from '#/tools/kit/result';
import { denoise, round, roundDose } from '#/tools/kit/round';
import type {
  CalcError,
  CalcResult,
  CalcSuccess,
  ClinicalTool,
  ResultLine,
  ToolInput,
  ToolValues,
} from '#/tools/types';
import { CHEMO_NO_ADVICE, CHEMO_PROTOCOL_FIRST } from './chemotherapyNotes';

const GFR_CAP = 125;

/** The clearance of carboplatin by other organs than the kidneys, in mL/min. */
const NON_RENAL_CLEARANCE = 25;

const highAucCaution = (auc: number): Caution => ({ when: auc > 8, text: 'AUC 高于常用范围，请核对' });

const GFR_MISSING = { error: '请填写 GFR，或提供年龄/体重/性别/肌酐以计算 Cockcroft–Gault' };

/** The fields for the GFR, for its upper limit of 125, and for the values that estimate a GFR if none is entered. */
function gfrInputs(examples: { age?: string; weight?: string; creatinine?: string } = {}): ToolInput[] {
  return [
    number('gfr', 'GFR / CrCl（若空则用 CG）', { unit: 'mL/min', placeholder: '80', optional: true }),
    yesNo('capGfr', 'GFR 封顶 125？'),
    number('age', '年龄', { unit: '岁', param: 'age', placeholder: examples.age, optional: true }),
    number('weightKg', '体重', { unit: 'kg', placeholder: examples.weight, optional: true }),
    { ...SEX, optional: true },
    number('scr', '血肌酐', { param: 'cr', placeholder: examples.creatinine, optional: true }),
    { ...CREATININE_UNIT, optional: true },
  ];
}

/** The GFR in mL/min. If it was estimated, `lines` contain the creatinine. */
type Gfr = CalcError | { error?: undefined; value: number; source: string; lines: ResultLine[] };

function enteredOrEstimatedGfr(v: ToolValues): Gfr {
  const age = num(v.age);
  if (age < 18) return { error: 'Calvert 与 Cockcroft–Gault 公式仅适用于成人；<18 岁请按儿科方案计算' };
  if (num(v.gfr) > 0) return { value: num(v.gfr), source: '直接输入', lines: [] };

  const weight = num(v.weightKg);
  const scr = num(v.scr);
  if (!(age < 120 && weight > 0 && weight < 400 && scr > 0 && chosen(SEX, v))) return GFR_MISSING;
  const creatinine = checkCreatinine(
    scr,
    v.scrUnit,
    '数值超出常见范围，请确认肌酐单位（1 mg/dL ≈ 88.4 µmol/L）；透析或肌酐未达稳态时 Cockcroft–Gault 估算不适用。',
  );
  if (creatinine.error !== undefined) return creatinine;

  const clearance = cockcroftGault({ mgdl: creatinine.mgdl, age, weight, female: v.sex === 'F' });
  return { value: round(clearance, 1), source: 'Cockcroft–Gault', lines: creatinine.lines };
}

function capGfrIfChosen(gfr: number, v: ToolValues) {
  const isCapped = isYes(v.capGfr) && gfr > GFR_CAP;
  const usedGfr = isCapped ? GFR_CAP : gfr;
  return {
    isCapped,
    usedGfr,
    usedLine: line('所用 GFR', `${round(usedGfr, 1)} mL/min${isCapped ? '（已封顶 125）' : ''}`),
  };
}

function computeChemoCalvert(v: ToolValues): CalcResult {
  const auc = num(v.targetAuc);
  if (!(auc > 0 && auc <= 12)) return { error: '请填写有效目标 AUC（通常 2–7）' };
  const gfr = enteredOrEstimatedGfr(v);
  if (gfr.error !== undefined) return gfr;

  const { isCapped, usedGfr, usedLine } = capGfrIfChosen(gfr.value, v);
  const uncapped = round(gfr.value, 1);
  const doseAt = (clearance: number) => roundDose(auc * (clearance + NON_RENAL_CLEARANCE), 1);

  const result: CalcSuccess = {
    primary: { label: '卡铂剂量', value: doseAt(usedGfr), unit: 'mg' },
    level: isCapped ? 'warn' : 'ok',
    lines: [
      usedLine,
      ...lineIf(uncapped !== round(usedGfr, 1), '原始 GFR', `${uncapped} mL/min`),
      line('GFR 来源', gfr.source),
      ...gfr.lines,
      line('AUC', auc),
      line('公式', 'Dose = AUC × (GFR + 25)'),
    ],
    interpret:
      'Calvert（1989）公式：卡铂剂量 = 目标 AUC ×（GFR + 25）。原研究以 ⁵¹Cr-EDTA 清除率实测 GFR，以 Cockcroft–Gault 等估算的肌酐清除率代入会带来误差。许多方案将 GFR 封顶于 125 mL/min（可选）。肥胖、肌酐偏低与截肢者须个体化处理。剂量以方案与说明书为准，并须经药师审核。',
  };
  return withCautions(result, highAucCaution(auc), {
    when: usedGfr > GFR_CAP,
    text: `GFR >125 且未封顶：GFR 为估算值时，剂量不宜超过 AUC × 150 = ${doseAt(GFR_CAP)} mg（FDA 2010）`,
  });
}

const chemoCalvert: ClinicalTool = {
  key: 'chemo_calvert',
  name: '卡铂 Calvert 剂量',
  short: 'Calvert卡铂',
  icon: '💉',
  group: '化疗与肿瘤给药',
  desc: '由目标 AUC 与 GFR（或 Cockcroft–Gault）计算卡铂剂量：Dose = AUC×(GFR+25)；可选将 GFR 封顶于 125 mL/min。',
  doses: '卡铂',
  ages: 'adults',
  inputs: [
    number('targetAuc', '目标 AUC', { unit: 'mg·min/mL', placeholder: '5' }),
    ...gfrInputs({ age: '60', weight: '70', creatinine: '80' }),
  ],
  compute: computeChemoCalvert,
  note: CHEMO_NO_ADVICE,
};

function computeChemoCarboAucFromDose(v: ToolValues): CalcResult {
  const dose = num(v.doseMg);
  if (!(dose > 0)) return { error: '请填写卡铂剂量' };
  const gfr = enteredOrEstimatedGfr(v);
  if (gfr.error !== undefined) return gfr;

  const { usedGfr, usedLine } = capGfrIfChosen(gfr.value, v);
  const auc = denoise(dose / (usedGfr + NON_RENAL_CLEARANCE));

  const result: CalcSuccess = {
    primary: { label: 'AUC', value: round(auc, 2), unit: 'mg·min/mL' },
    level: 'ok',
    lines: [usedLine, ...gfr.lines, line('公式', 'AUC = Dose / (GFR + 25)')],
    interpret: '反向 Calvert：AUC≈Dose/(GFR+25)。用于核对已给剂量对应的暴露。可选 GFR 封顶 125。方案优先。',
  };
  return withCautions(result, highAucCaution(auc));
}

const chemoCarboAucFromDose: ClinicalTool = {
  key: 'chemo_carbo_auc_from_dose',
  name: '卡铂反向 AUC（由剂量）',
  short: '反向AUC',
  icon: '🔁',
  group: '化疗与肿瘤给药',
  desc: '由已知的卡铂剂量与 GFR 反推暴露：AUC = Dose/(GFR+25)。',
  ages: 'adults',
  inputs: [number('doseMg', '卡铂剂量', { unit: 'mg', unitCheck: 'grams', placeholder: '500' }), ...gfrInputs()],
  compute: computeChemoCarboAucFromDose,
  note: CHEMO_PROTOCOL_FIRST,
};

export const CARBOPLATIN: readonly ClinicalTool[] = [chemoCalvert, chemoCarboAucFromDose];
