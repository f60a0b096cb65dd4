import { decimal } from '#/bedside/numbers/decimal';
import { round } from '#/tools/kit/round';
import { CRITICAL_VALUES, type CriticalHit, type CriticalValue } from './criticalValues';
import { motherAndNewbornHits } from './motherAndNewborn';
import { CHILD_BELOW_YEARS, FIRST_DAY_BELOW_YEARS, INFANT_BELOW_YEARS, type Person } from './person';

export const usesAdultLimits = (hits: readonly CriticalHit[]): boolean => !hits.some(({ ownLimit }) => ownLimit);

/** Values by parameter key, and whose they are. */
type Params =
  | (Readonly<Record<string, unknown>> & Pick<Person, 'renal' | 'maternity' | 'preterm' | 'birthWeeks'>)
  | null
  | undefined;

const FEVER_BELOW_YEARS = 0.25;
const INFANT_FEVER = 38;

const INFANT_PULSE = { low: 80, high: 220, ownLimit: true } as const;
const FIRST_DAY_GLUCOSE = { low: 2.5, ownLimit: true } as const;

type Limits = CriticalValue & Pick<CriticalHit, 'ownLimit'>;

/** The limits at an age; a child's leave out what may be healthy at some age. */
function limitsAt(age: number): readonly Limits[] {
  if (!(age < CHILD_BELOW_YEARS)) return CRITICAL_VALUES;
  // A whole 0 stands for the first year.
  const inFirstDay = age > 0 && age < FIRST_DAY_BELOW_YEARS;
  return CRITICAL_VALUES.filter(row => row.adultOnly !== 'all').map(row => ({
    ...row,
    ...(row.adultOnly && { warnHigh: undefined, high: undefined }),
    ...(row.key === 'hr' && age < INFANT_BELOW_YEARS && INFANT_PULSE),
    ...(row.key === 'glu' && inFirstDay && FIRST_DAY_GLUCOSE),
  }));
}

const ONLY_A_WARNING = '需关注';

/** Of a hit's text, where its level isn't kept. */
export const mentionsCriticalValue = (text: string): boolean => !text.endsWith(`${ONLY_A_WARNING}）`);

function hitOf(row: Limits, value: number): CriticalHit | undefined {
  const { key, label, unit, low = -Infinity, high = Infinity, warnHigh = Infinity, ownLimit } = row;
  const hit = (level: CriticalHit['level'], limit: string, note?: string) => ({
    key,
    level,
    text: `${label} ${round(value, 2)}${unit ? ` ${unit}` : ''}（${limit}${note ? `，${note}` : ''}）`,
    ownLimit,
  });
  if (value < low) return hit('critical', `<${low}`, row.lowNote);
  if (value >= high) return hit('critical', `≥${high}`, row.highNote);
  if (value >= warnHigh) return hit('warn', `≥${warnHigh}`, ONLY_A_WARNING);
}

/** A QT is as long as the pulse is slow: only corrected by the rate does it tell a risk. Without one it is told as it is. */
function qtHit(row: CriticalValue, qt: number, hr: number): CriticalHit | undefined {
  return hr > 0 ? hitOf(row, round(qt / Math.cbrt(60 / hr))) : hitOf({ ...row, label: 'QT' }, qt);
}

/** The values beyond their limits, the critical ones first. */
export function criticalHits(params: Params): CriticalHit[] {
  if (!params) return [];
  const { renal, maternity, preterm, birthWeeks } = params;
  const age = decimal(params.age);
  const special = motherAndNewbornHits(params, { age, maternity, preterm, birthWeeks });
  const usual = limitsAt(age).flatMap(row => {
    const value = decimal(params[row.key]);
    return (row.key === 'qt' ? qtHit(row, value, decimal(params.hr)) : hitOf(row, value)) ?? [];
  });
  const known = [
    ...special.map(({ key }) => (key === 'bp' ? 'sbp' : key)),
    // A high creatinine is what somebody is dialysed for.
    ...(renal === 'dialysis' ? ['cr'] : []),
    // The last glucose may be one that has its own name.
    ...(['fbg', 'ppg'].some(key => decimal(params[key]) === decimal(params.glu)) ? ['glu'] : []),
  ];
  const hits = [...special, ...usual.filter(({ key }) => !known.includes(key))];
  const temp = decimal(params.temp);
  if (age < FEVER_BELOW_YEARS && temp >= INFANT_FEVER) {
    const text = `小于 3 月龄发热 ${round(temp, 2)} ℃（按严重细菌感染风险评估）`;
    hits.push({ key: 'infantFever', level: 'critical', text, ownLimit: true });
  }
  return [...hits.filter(hit => hit.level === 'critical'), ...hits.filter(hit => hit.level === 'warn')];
}

/** Says which of a child's values were held against no limit: that they raise no alert must not reassure. */
export function uncheckedNote(params: Params): string {
  const unchecked = CRITICAL_VALUES.some(({ key, adultOnly }) => adultOnly && decimal(params?.[key]) >= 0);
  const age = decimal(params?.age);
  if (!unchecked || !(age < CHILD_BELOW_YEARS)) return '';
  return age < INFANT_BELOW_YEARS
    ? '婴儿的心率只在 <80 或 ≥220、呼吸只在 <8 时提示，其余界值和血压未核对，请按年龄判断'
    : '儿童的心率、呼吸只在 <40、<8 时提示，其余界值和血压未核对，请按年龄判断';
}

export function criticalSentence(hits: readonly CriticalHit[]): string {
  const texts = hits.filter(hit => hit.level === 'critical').map(hit => hit.text);
  return texts.length > 0 ? `危急值提示：${texts.join('；')}。请先说明紧急处理。` : '';
}
