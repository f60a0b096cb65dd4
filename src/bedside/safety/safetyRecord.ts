import { asNumber, asRecord, asText, asTexts, listOf, maybeNumber, maybeText } from '#/core/state/json';
import { HOUR } from '#/core/time/durations';
import { readTimes, type Times } from '#/core/values/times';

export const RENAL_OPTIONS = [
  { key: '', label: '未注明' },
  { key: 'aki', label: '急性肾损伤' },
  { key: 'dialysis', label: '透析' },
] as const;

export const LIVER_OPTIONS = [
  { key: '', label: '未注明' },
  { key: 'A', label: 'Child-Pugh A' },
  { key: 'B', label: 'Child-Pugh B' },
  { key: 'C', label: 'Child-Pugh C' },
] as const;

export const PREG_OPTIONS = [
  { key: '', label: '否/不适用' },
  { key: 'preg', label: '妊娠' },
  { key: 'lact', label: '哺乳期' },
] as const;

export const CONTRAST_FLAGS = [
  { key: 'metformin', label: '在用二甲双胍' },
  { key: 'asthma', label: '哮喘/多种过敏' },
  { key: 'thyroid', label: '甲亢/拟行碘-131' },
  { key: 'hf', label: '心衰/需限液' },
  { key: 'implant', label: '起搏器/金属植入物' },
] as const;

export const NO_ALLERGY = '无已知过敏';

export const ALLERGY_GROUPS: readonly string[] = [
  NO_ALLERGY,
  '青霉素',
  '头孢菌素',
  '磺胺',
  '喹诺酮',
  '大环内酯',
  '氨基糖苷',
  '阿司匹林/NSAIDs',
  '碘对比剂',
  '阿片类',
  '肝素',
];

export const CONTRAST_ALLERGY: readonly string[] = [NO_ALLERGY, '碘对比剂', '钆对比剂'];

export const MAX_OTHER_ALLERGIES = 40;
const MAX_ALLERGY_LABELS = 12;

/** An agent's form clears the patient's weight, creatinine, allergies and so on after this time without a change. */
export const SAFETY_LIFE_MS = 12 * HOUR;

/** The doctor's entries about one patient for the safety of drugs and contrast agents, as typed. */
export type SafetyRecord = {
  /** kg */
  weight: string;
  /** µmol/L */
  cr: string;
  /** An earlier creatinine, which shows if `cr` has risen. */
  crBefore?: string;
  crBeforeAt?: number;
  /** The oldest of the three creatinines: `crEarlier`, `crBefore`, `cr`. */
  crEarlier?: string;
  /** The time of the last rise of the creatinine, not counting a rise from `crBefore` to `cr`. */
  crRoseAt?: number;
  renal: (typeof RENAL_OPTIONS)[number]['key'];
  liver: (typeof LIVER_OPTIONS)[number]['key'];
  /** True if the liver is decompensated, but nobody has entered its class. */
  decompensated?: boolean;
  preg: (typeof PREG_OPTIONS)[number]['key'];
  allergies: readonly string[];
  allergyOther: string;
  /** Keys of `CONTRAST_FLAGS`. */
  contrast?: readonly string[];
  /** The time of the last change, and of each value. A patient's record has neither: its times are in `vitalsAt`. */
  savedAt?: number;
  at?: Times;
};

export const emptySafety = (): SafetyRecord => ({
  weight: '',
  cr: '',
  renal: '',
  liver: '',
  preg: '',
  allergies: [],
  allergyOther: '',
});

export const EMPTY_SAFETY: SafetyRecord = emptySafety();

export function safetyFilled(record: SafetyRecord): boolean {
  const { weight, cr, renal, liver, preg, allergies, allergyOther, contrast } = record;
  return Boolean(weight || cr || renal || liver || preg || allergies.length || allergyOther.trim() || contrast?.length);
}

const knownKey = <Key extends string>(options: readonly { key: Key }[], value: unknown) =>
  options.find(({ key }) => key === value)?.key ?? '';

/** Reads a patient's stored weight, creatinine, allergies and so on, even expired ones. Unreadable values are empty. */
export function readSafety(json: unknown): SafetyRecord {
  const stored = asRecord(json);
  return {
    weight: asText(stored.weight),
    cr: asText(stored.cr),
    crBefore: maybeText(stored.crBefore),
    crBeforeAt: maybeNumber(stored.crBeforeAt),
    crEarlier: maybeText(stored.crEarlier),
    crRoseAt: maybeNumber(stored.crRoseAt),
    renal: knownKey(RENAL_OPTIONS, stored.renal),
    liver: knownKey(LIVER_OPTIONS, stored.liver),
    preg: knownKey(PREG_OPTIONS, stored.preg),
    allergies: listOf(label => (typeof label === 'string' ? label : undefined))(stored.allergies).slice(
      0,
      MAX_ALLERGY_LABELS,
    ),
    allergyOther: asText(stored.allergyOther).slice(0, MAX_OTHER_ALLERGIES),
    contrast: asTexts(stored.contrast).filter(key => knownKey(CONTRAST_FLAGS, key)),
  };
}

/** Reads weight, creatinine, allergies and so on from an agent's form. All are empty 12 hours after the last change. */
export function reviveSafety(json: unknown, now = Date.now()): SafetyRecord {
  const stored = asRecord(json);
  const savedAt = asNumber(stored.savedAt);
  return savedAt > now - SAFETY_LIFE_MS ? { ...readSafety(stored), savedAt, at: readTimes(stored.at) } : emptySafety();
}
