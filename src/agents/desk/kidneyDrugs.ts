/*
 * Chooses the metformin advice for an eGFR and prepares the inputs from which that eGFR is
 * calculated. drugCardBasis turns the patient's values into the standard form's fields and adds a
 * caveat drawn from the lab values and the safety record. Its result holds no eGFR: metforminBand
 * takes the finished number separately.
 */
import type { DeskValues } from '#/agents/deskForm/deskValues';
import { ADULT_AGE } from '#/bedside/critical/person';
import { decimal } from '#/bedside/numbers/decimal';
import { estimateCaveat } from '#/bedside/safety/estimateCaveat';
import { hasCreatinineRisen } from '#/bedside/safety/safetyContext';
import type { SafetyRecord } from '#/bedside/safety/safetyRecord';
import type { PatientValues } from '#/core/agents/client/records';
import { joinNonEmpty } from '#/core/text/joinTexts';
import { EMPTY_SHIFT, shiftParams } from './minimalDesk';

export const DRUG_GAPS = {
  sglt2Note: '有心衰或慢性肾病时优先考虑。库内要点只写「看 eGFR 下限」，没有给出数字，开之前核对说明书。',
  doacNote: '选药和减量看年龄、体重和肾功能。库内要点没有写剂量分档。HAS-BLED ≥3 不是停抗凝的理由。',
};

/** The agents with advice on drugs by kidney function, each with the knowledge articles behind this advice. */
export const DRUG_SEED_SLUGS: Readonly<Record<string, readonly string[]>> = {
  endo: ['endo-t2dm-drugs'],
  cardio: ['cardio-hfref', 'cardio-af-oac'],
};

/**
 * The order matters: metforminBand takes the first band whose `from` is reached, so the limits
 * must fall from top to bottom.
 */
export const METFORMIN_BANDS = [
  { key: 'usual', from: 45, band: '≥45', action: '一般可用' },
  { key: 'reduce', from: 30, band: '30–45', action: '已在用的减量，不新开' },
  { key: 'stop', from: -Infinity, band: '<30', action: '停用' },
] as const;

const NO_BAND = { key: 'none', band: '—', action: '还没有计算器给出的 eGFR' } as const;

/**
 * An eGFR that is blank or missing fails even the comparison with -Infinity, so it gets NO_BAND
 * and not the advice to stop.
 */
export const metforminBand = (egfr: unknown) => METFORMIN_BANDS.find(({ from }) => decimal(egfr) >= from) ?? NO_BAND;

/** Returns the inputs for calculating the eGFR. `caveat` is a reason not to dose by this eGFR, such as a pregnancy. */
export function drugCardBasis(
  params: PatientValues['params'],
  { renal, liver, decompensated, preg, crBefore }: SafetyRecord,
): { values: DeskValues; caveat: string } {
  // A missing age gives NaN, which is not below the limit, so such a patient goes on to the adult
  // branch.
  const isChild = Number(params.age) < ADULT_AGE;
  if (isChild) return { values: EMPTY_SHIFT, caveat: '18 岁以下不套用成人 eGFR 公式' };
  const { ph, hco3, lactate } = params;
  // A missing lab value makes its comparison false, so one abnormal result is enough and absent
  // ones don't warn.
  const hasAcidosis = decimal(ph) < 7.3 || decimal(hco3) < 18 || decimal(lactate) >= 4;
  const liverState = decompensated ? '肝功能失代偿' : `Child-Pugh ${liver}`;
  const liverCaveat = decompensated || liver === 'B' || liver === 'C' ? `${liverState}：用药先看肝功能` : '';
  // The liver warning is used only if estimateCaveat has nothing to say. The acidosis warning is
  // joined on separately.
  const estimateOrLiver =
    estimateCaveat({ renal, preg, rising: hasCreatinineRisen(params.cr, crBefore) }) || liverCaveat;
  // shiftParams leaves out implausible values, so the blanks of EMPTY_SHIFT remain in their place.
  return {
    values: { ...EMPTY_SHIFT, ...shiftParams(params) },
    caveat: joinNonEmpty('；', [hasAcidosis && '酸中毒或高乳酸时不用二甲双胍和 SGLT2 抑制剂', estimateOrLiver]),
  };
}
