import { decimal } from '#/bedside/numbers/decimal';
import { round } from '#/tools/kit/round';
import { CRITICAL_VALUES, type CriticalHit, type CriticalValue } from './criticalValues';
import { motherAndNewbornHits } from './motherAndNewborn';
import {
  CHILD_BELOW_YEARS,
  CO2_RETENTION_ABOVE,
  FIRST_DAY_BELOW_YEARS,
  INFANT_BELOW_YEARS,
  type Person,
} from './person';

export const usesAdultLimits = (hits: readonly CriticalHit[]): boolean =>
  !hits.some(({ isForMotherOrBaby }) => isForMotherOrBaby);

/** The patient's values, and the facts that decide which values cause an alert. */
type Params =
  | (Readonly<Record<string, unknown>> & Pick<Person, 'renal' | 'maternity' | 'retainsCo2' | 'preterm' | 'birthWeeks'>)
  | null
  | undefined;

const FEVER_ALERT_BELOW_YEARS = 0.25;
const INFANT_FEVER_CELSIUS = 38;

const INFANT_HEART_RATE = { low: 80, high: 220, isForMotherOrBaby: true } as const;
const FIRST_DAY_GLUCOSE = { low: 2.5, isForMotherOrBaby: true } as const;

type Limits = CriticalValue & Pick<CriticalHit, 'isForMotherOrBaby'>;

/** Returns the limits for an age. Below 14 years, limits that healthy children often exceed are left out. */
function limitsForAge(years: number): readonly Limits[] {
  const isChild = years < CHILD_BELOW_YEARS;
  if (!isChild) return CRITICAL_VALUES;
  const mayMeanAnyDayOfFirstYear = years <= 0;
  const isFirstDay = years < FIRST_DAY_BELOW_YEARS && !mayMeanAnyDayOfFirstYear;
  return CRITICAL_VALUES.filter(limits => limits.adultOnly !== 'all').map(limits => ({
    ...limits,
    ...(limits.adultOnly === 'upper' && { warnHigh: undefined, high: undefined }),
    ...(limits.key === 'hr' && years < INFANT_BELOW_YEARS && INFANT_HEART_RATE),
    ...(limits.key === 'glu' && isFirstDay && FIRST_DAY_GLUCOSE),
  }));
}

const WARNING_NOTE = '需关注';

/** True if the text of an alert is about a critical value, and false if it is only a warning. */
export const mentionsCriticalValue = (text: string): boolean => !text.endsWith(`${WARNING_NOTE}）`);

function hitFor(limits: Limits, value: number): CriticalHit | undefined {
  const { key, label, unit, low = -Infinity, high = Infinity, warnHigh = Infinity, isForMotherOrBaby } = limits;
  const createHit = (level: CriticalHit['level'], limit: string, note?: string) => ({
    key,
    level,
    text: `${label} ${round(value, 2)}${unit ? ` ${unit}` : ''}（${limit}${note ? `，${note}` : ''}）`,
    isForMotherOrBaby,
  });
  if (value < low) return createHit('critical', `<${low}`, limits.lowNote);
  if (value >= high) return createHit('critical', `≥${high}`, limits.highNote);
  if (value >= warnHigh) return createHit('warn', `≥${warnHigh}`, WARNING_NOTE);
}

/** Adapts the limits for the oxygen saturation to adults who retain CO₂, because too much oxygen harms them. */
function withOxygenTarget(limits: Limits, { age, retainsCo2, paco2 }: NonNullable<Params>): Limits {
  if (decimal(age) < CHILD_BELOW_YEARS) return limits;
  if (retainsCo2) return { ...limits, low: 88, lowNote: '低氧，目标 88–92%' };
  // A high CO₂ alone changes only the note, because it may also come from exhaustion.
  const mayRetainCo2 = decimal(paco2) > CO2_RETENTION_ABOVE;
  return mayRetainCo2 ? { ...limits, lowNote: '低氧，CO₂ 潴留者目标 88–92%' } : limits;
}

/** Judges a QT by its corrected length, because a slow heart makes every QT longer. */
function qtHit(limits: CriticalValue, qtMs: number, heartRate: number): CriticalHit | undefined {
  if (!(heartRate > 0)) return hitFor({ ...limits, label: 'QT' }, qtMs);
  const secondsPerBeat = 60 / heartRate;
  return hitFor(limits, round(qtMs / Math.cbrt(secondsPerBeat)));
}

/** True if the general alert for a value would repeat another alert, or say what is normal for this patient. */
function isGeneralAlertNeedless(
  key: string,
  params: NonNullable<Params>,
  specialHits: readonly CriticalHit[],
): boolean {
  const isHighAsAlwaysOnDialysis = key === 'cr' && params.renal === 'dialysis';
  const repeatsOtherGlucose =
    key === 'glu' && ['fbg', 'ppg'].some(otherKey => decimal(params[otherKey]) === decimal(params.glu));
  // The special alert `bp` is about both the systolic and the diastolic pressure.
  const specialKey = key === 'sbp' ? 'bp' : key;
  return isHighAsAlwaysOnDialysis || repeatsOtherGlucose || specialHits.some(hit => hit.key === specialKey);
}

/** Returns an alert for each value beyond its limits, the critical ones first. */
export function criticalHits(params: Params): CriticalHit[] {
  if (!params) return [];
  const { maternity, preterm, birthWeeks } = params;
  const age = decimal(params.age);
  const specialHits = motherAndNewbornHits(params, { age, maternity, preterm, birthWeeks });
  const generalHits = limitsForAge(age).flatMap(limits => {
    const value = decimal(params[limits.key]);
    if (limits.key === 'qt') return qtHit(limits, value, decimal(params.hr)) ?? [];
    if (limits.key === 'spo2') return hitFor(withOxygenTarget(limits, params), value) ?? [];
    return hitFor(limits, value) ?? [];
  });
  const hits = [...specialHits, ...generalHits.filter(({ key }) => !isGeneralAlertNeedless(key, params, specialHits))];

  const temp = decimal(params.temp);
  if (age < FEVER_ALERT_BELOW_YEARS && temp >= INFANT_FEVER_CELSIUS) {
    const text = `小于 3 月龄发热 ${round(temp, 2)} ℃（按严重细菌感染风险评估）`;
    hits.push({ key: 'infantFever', level: 'critical', text, isForMotherOrBaby: true });
  }
  return [...hits.filter(hit => hit.level === 'critical'), ...hits.filter(hit => hit.level === 'warn')];
}

/** Says which values of a child get no alert. Without this note, a missing alert would look like "all is well". */
export function uncheckedValuesNote(params: Params): string {
  const hasUncheckedValue = CRITICAL_VALUES.some(({ key, adultOnly }) => adultOnly && decimal(params?.[key]) >= 0);
  const age = decimal(params?.age);
  const isChild = age < CHILD_BELOW_YEARS;
  if (!hasUncheckedValue || !isChild) return '';
  return age < INFANT_BELOW_YEARS
    ? '婴儿心率 <80 或 ≥220、呼吸 <8 时才提示；呼吸过快和血压异常不会提示，请按年龄判断；其余按成人界值（小婴儿个别项目除外）'
    : '儿童心率 <40、呼吸 <8 时才提示；心率或呼吸过快、血压异常不会提示，请按年龄判断；其余按成人界值';
}

export function criticalSentence(hits: readonly CriticalHit[]): string {
  const texts = hits.filter(hit => hit.level === 'critical').map(hit => hit.text);
  return texts.length > 0 ? `危急值提示：${texts.join('；')}。请先说明紧急处理。` : '';
}
