import { decimal } from '#/bedside/numbers/decimal';
import type { DeskValues } from '#/bedside/pack/deskValues';
import type { PatientFieldPack } from '#/bedside/pack/fieldPack';
import { ageRule } from '#/bedside/pack/genericDesk';
import { ageYears } from '#/bedside/pack/genericParams';

export const DRUG_GAPS = {
  sglt2Note: '有心衰或慢性肾病时优先考虑。库内要点只写「看 eGFR 下限」，没有给出数字，开之前核对说明书。',
  doacNote: '选药和减量看年龄、体重和肾功能。库内要点没有写剂量分档。HAS-BLED ≥3 不是停抗凝的理由。',
};

/** The agents that have a drug card, each with the knowledge items that the card rests on. */
export const DRUG_SEED_SLUGS: Readonly<Record<string, readonly string[]>> = {
  endo: ['endo-t2dm-drugs'],
  cardio: ['cardio-hfref', 'cardio-af-oac'],
};

export const METFORMIN_BANDS = [
  { key: 'usual', from: 45, band: '≥45', action: '一般可用' },
  { key: 'reduce', from: 30, band: '30–45', action: '已在用的减量，不新开' },
  { key: 'stop', from: -Infinity, band: '<30', action: '停用' },
] as const;

const NO_BAND = { key: 'none', band: '—', action: '还没有计算器给出的 eGFR' } as const;

export const metforminBand = (egfr: unknown) => METFORMIN_BANDS.find(({ from }) => decimal(egfr) >= from) ?? NO_BAND;

/** A pack may hold the age in months or days, and an infant of 20 days must not get an adult's eGFR. */
export function withAgeInYears(pack: PatientFieldPack | null, values: DeskValues): DeskValues {
  return pack && ageRule(pack) ? { ...values, age: ageYears(pack, values, 1) } : values;
}
