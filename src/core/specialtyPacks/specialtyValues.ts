import { patientPack } from './specialtyPacks';
import type { PackField, SpecValues } from './types';

export const DOUBTFUL_SUFFIX = '（请核对）';

const DECIMAL = /^[+-]?(\d+\.?\d*|\.\d+)(e[+-]?\d+)?$/i;

/** The number in a numeric field, or null if the text isn't a number within the field's limits. */
export function specNumber(field: PackField, value: string | undefined): number | null {
  const typed = (value ?? '').trim();
  if (field.type !== 'num' || !DECIMAL.test(typed)) return null;
  const number = Number(typed);
  return number >= field.lo && number <= field.hi ? number : null;
}

const roundedText = (number: number) => String(Number.isInteger(number) ? number : Math.round(number * 100) / 100);

/** Writes a field's value with its label. Also shows an impossible number, which calculations ignore. */
export function fieldText(field: PackField, value: string | undefined): string {
  const typed = (value ?? '').trim();
  if (typed === '') return '';
  if (field.type === 'num') {
    const number = specNumber(field, typed);
    const { unit = '' } = field;
    const unitText = unit && unit !== '%' ? ` ${unit}` : unit;
    if (number === null) return `${field.label} ${typed}${unitText}${DOUBTFUL_SUFFIX}`;
    return `${field.label} ${roundedText(number)}${unitText}`;
  }
  const isScoreOrGrade = field.type === 'select' && /^[0-9IV]+$/.test(typed);
  if (isScoreOrGrade) {
    const isRomanGrade = /^[IV]+$/.test(typed);
    return `${field.label} ${typed}${isRomanGrade ? ' 级' : ''}`;
  }
  return `${field.label}：${typed}`;
}

/** Lists a patient's risk factors and earlier diseases that are ticked in the form. */
export function flagsLine(packId: string | null | undefined, values: SpecValues | null | undefined): string {
  return patientPack(packId)
    .flags.filter(flag => hasFlag(values, flag.key))
    .map(flag => flag.label)
    .join('、');
}

/** The option that is chosen in a field. Undefined if the present specialty's form doesn't have the field or option. */
export function chosen({ specId, spec }: { specId: string; spec: SpecValues }, key: string): string | undefined {
  const field = patientPack(specId).fields.find(field => field.key === key);
  return field?.type === 'select' ? field.options.find(option => option === spec[key]) : undefined;
}

export function hasFlag(values: SpecValues | null | undefined, key: string): boolean {
  return values?.[`flag_${key}`] === '1';
}
