import { decimal } from '#/bedside/numbers/decimal';
import { round } from '#/tools/kit/round';
import { CRITICAL_VALUES, type CriticalValue } from './criticalValues';

/** `key` is the parameter's, or "infantFever". */
export type CriticalHit = { key: string; level: 'critical' | 'warn'; text: string };

export const CHILD_BELOW_YEARS = 14;
const INFANT_BELOW_YEARS = 0.25;
const INFANT_FEVER = 38;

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
export function criticalHits(params: Readonly<Record<string, unknown>> | null | undefined): CriticalHit[] {
  if (!params) return [];
  const age = decimal(params.age);
  const hits = CRITICAL_VALUES.filter(row => !(row.adultOnly && age < CHILD_BELOW_YEARS)).flatMap(
    row => hitOf(row, decimal(params[row.key])) ?? [],
  );
  const temp = decimal(params.temp);
  if (age < INFANT_BELOW_YEARS && temp >= INFANT_FEVER) {
    const text = `小于 3 月龄发热 ${round(temp, 2)} ℃（按严重细菌感染风险评估）`;
    hits.push({ key: 'infantFever', level: 'critical', text });
  }
  return [...hits.filter(hit => hit.level === 'critical'), ...hits.filter(hit => hit.level === 'warn')];
}

export function criticalSentence(hits: readonly CriticalHit[]): string {
  const texts = hits.filter(hit => hit.level === 'critical').map(hit => hit.text);
  return texts.length > 0 ? `危急值提示：${texts.join('；')}。请先说明紧急处理。` : '';
}
