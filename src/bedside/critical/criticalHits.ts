import { decimal } from '#/bedside/numbers/decimal';
import { round } from '#/tools/kit/round';
import { CRITICAL_VALUES, type CriticalValue } from './criticalValues';

/** `key` is the parameter's, or "infantFever". */
export type CriticalHit = { key: string; level: 'critical' | 'warn'; text: string };

type Params = Readonly<Record<string, unknown>> | null | undefined;

export const CHILD_BELOW_YEARS = 14;
const INFANT_BELOW_YEARS = 0.25;
const INFANT_FEVER = 38;

const CHILD_LIMITS = CRITICAL_VALUES.filter(row => row.adultOnly !== 'all').map(row =>
  row.adultOnly ? { ...row, warnHigh: undefined, high: undefined } : row,
);

function hitOf(row: CriticalValue, value: number): CriticalHit | undefined {
  const { key, label, unit, low = -Infinity, high = Infinity, warnHigh = Infinity } = row;
  const hit = (level: CriticalHit['level'], limit: string, note?: string) => ({
    key,
    level,
    text: `${label} ${round(value, 2)}${unit ? ` ${unit}` : ''}（${limit}${note ? `，${note}` : ''}）`,
  });
  if (value < low) return hit('critical', `<${low}`, row.lowNote);
  if (value >= high) return hit('critical', `≥${high}`, row.highNote);
  if (value >= warnHigh) return hit('warn', `≥${warnHigh}`, '需关注');
}

/** The values beyond their limits, the critical ones first. */
export function criticalHits(params: Params): CriticalHit[] {
  if (!params) return [];
  const age = decimal(params.age);
  const hits = (age < CHILD_BELOW_YEARS ? CHILD_LIMITS : CRITICAL_VALUES).flatMap(
    row => hitOf(row, decimal(params[row.key])) ?? [],
  );
  const temp = decimal(params.temp);
  if (age < INFANT_BELOW_YEARS && temp >= INFANT_FEVER) {
    const text = `小于 3 月龄发热 ${round(temp, 2)} ℃（按严重细菌感染风险评估）`;
    hits.push({ key: 'infantFever', level: 'critical', text });
  }
  return [...hits.filter(hit => hit.level === 'critical'), ...hits.filter(hit => hit.level === 'warn')];
}

/** Says which of a child's values were held against no limit: that they raise no alert must not reassure. */
export function uncheckedNote(params: Params): string {
  const unchecked = CRITICAL_VALUES.some(({ key, adultOnly }) => adultOnly && decimal(params?.[key]) >= 0);
  return unchecked && decimal(params?.age) < CHILD_BELOW_YEARS
    ? '儿童的心率、呼吸只在 <40、<8 时提示，其余界值和血压未核对，请按年龄判断'
    : '';
}

export function criticalSentence(hits: readonly CriticalHit[]): string {
  const texts = hits.filter(hit => hit.level === 'critical').map(hit => hit.text);
  return texts.length > 0 ? `危急值提示：${texts.join('；')}。请先说明紧急处理。` : '';
}
