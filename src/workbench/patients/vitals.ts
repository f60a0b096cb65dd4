import { PLAUSIBLE, valueWithin } from '#/bedside/numbers/decimal';
import type { SpecialtyPack, VitalKey } from '#/core/specialtyPacks/types';

/** `lo` and `hi` are the inclusive bounds of a plausible value. */
export type VitalDef = { key: VitalKey; label: string; unit: string; lo: number; hi: number; group: 'vital' | 'lab' };

/** The values as the doctor typed them, by their key. */
export type VitalValues = Readonly<Record<string, string | undefined>>;

/** The titles of timeline events: the doctor has saved the vital signs, or a specialty form. */
export const VITALS_SAVED = '更新体征/检验';
export const specialtyFormSavedTitle = (specialty: string) => `更新${specialty}专科信息`;

export const VITALS: readonly VitalDef[] = [
  { key: 'sbp', label: '收缩压', unit: 'mmHg', lo: 30, hi: 300, group: 'vital' },
  { key: 'dbp', label: '舒张压', unit: 'mmHg', lo: 10, hi: 200, group: 'vital' },
  { key: 'hr', label: '心率', unit: '次/分', lo: 10, hi: 300, group: 'vital' },
  { key: 'rr', label: '呼吸', unit: '次/分', lo: 2, hi: 80, group: 'vital' },
  { key: 'spo2', label: 'SpO₂', unit: '%', lo: 30, hi: 100, group: 'vital' },
  { key: 'temp', label: '体温', unit: '℃', lo: 25, hi: 45, group: 'vital' },
  { key: 'gcs', label: 'GCS', unit: '分', lo: 3, hi: 15, group: 'vital' },
  { key: 'k', label: 'K⁺', unit: 'mmol/L', lo: 1, hi: 10, group: 'lab' },
  { key: 'na', label: 'Na⁺', unit: 'mmol/L', lo: 90, hi: 200, group: 'lab' },
  { key: 'glu', label: '血糖', unit: 'mmol/L', lo: 0.5, hi: 80, group: 'lab' },
  { key: 'urea', label: '尿素', unit: 'mmol/L', lo: 0.3, hi: 100, group: 'lab' },
  { key: 'hb', label: 'Hb', unit: 'g/L', lo: 10, hi: 250, group: 'lab' },
  { key: 'plt', label: 'PLT', unit: '×10⁹/L', lo: 0, hi: 2000, group: 'lab' },
  { key: 'wbc', label: 'WBC', unit: '×10⁹/L', lo: 0.1, hi: 1000, group: 'lab' },
  { key: 'lactate', label: '乳酸', unit: 'mmol/L', lo: 0.1, hi: 40, group: 'lab' },
  { key: 'inr', label: 'INR', unit: '', lo: 0.5, hi: 30, group: 'lab' },
];

/** Returns the highest plausible value. A diastolic pressure must be below the systolic one. */
export function highestPlausible({ key, hi }: VitalDef, vitals: VitalValues): number {
  if (key !== 'dbp') return hi;
  const systolic = valueWithin(vitals.sbp, PLAUSIBLE.sbp) ?? Infinity;
  return Math.min(hi, systolic - 1);
}

export const plausibleVital = (vital: VitalDef, vitals: VitalValues): number | undefined =>
  valueWithin(vitals[vital.key], [vital.lo, highestPlausible(vital, vitals)]);

/** Returns the vitals that a form shows: those of the specialty first, then all others or only those with a value. */
export function shownVitals({ vitalsFirst }: SpecialtyPack, hasValue: (key: VitalKey) => boolean, all: boolean) {
  if (vitalsFirst.length === 0) return VITALS;
  return [
    ...vitalsFirst.flatMap(key => VITALS.filter(vital => vital.key === key)),
    ...VITALS.filter(({ key }) => !vitalsFirst.includes(key) && (all || hasValue(key))),
  ];
}
