import { patientPack } from './specialtyPacks';
import type { PackField, SpecValues } from './types';

/** Behind a value that can hardly be right. */
export const DOUBTFUL_SUFFIX = '（请核对）';

const DECIMAL = /^[+-]?(\d+\.?\d*|\.\d+)(e[+-]?\d+)?$/i;

/** The value of a numeric field, or null when it does not read as a number within the field's bounds. */
export function specNumber(field: PackField, value: string | undefined): number | null {
  const typed = (value ?? '').trim();
  if (field.type !== 'num' || !DECIMAL.test(typed)) return null;
  const number = Number(typed);
  return number >= field.lo && number <= field.hi ? number : null;
}

const shownNumber = (number: number) => String(Number.isInteger(number) ? number : Math.round(number * 100) / 100);

/** A filled field with its label. An implausible number counts for nothing, but the reader is to see it. */
export function fieldText(field: PackField, value: string | undefined): string {
  const typed = (value ?? '').trim();
  if (typed === '') return '';
  if (field.type === 'num') {
    const number = specNumber(field, typed);
    const unit = field.unit === '%' || !field.unit ? (field.unit ?? '') : ` ${field.unit}`;
    return `${field.label} ${number === null ? typed : shownNumber(number)}${unit}${number === null ? DOUBTFUL_SUFFIX : ''}`;
  }
  if (field.type === 'select' && /^[0-9IV]+$/.test(typed)) {
    return `${field.label} ${typed}${/^[IV]+$/.test(typed) ? ' 级' : ''}`;
  }
  return `${field.label}：${typed}`;
}

/** The set history and risk flags of a patient in one line. */
export function flagsLine(packId: string | null | undefined, values: SpecValues | null | undefined): string {
  return patientPack(packId)
    .flags.filter(flag => hasFlag(values, flag.key))
    .map(flag => flag.label)
    .join('、');
}

/** The answer to a choice. Those of an earlier specialty stay stored: only what the present form shows counts. */
export function chosen({ specId, spec }: { specId: string; spec: SpecValues }, key: string): string | undefined {
  const field = patientPack(specId).fields.find(field => field.key === key);
  return field?.type === 'select' ? field.options.find(option => option === spec[key]) : undefined;
}

export function hasFlag(values: SpecValues | null | undefined, key: string): boolean {
  return values?.[`flag_${key}`] === '1';
}
