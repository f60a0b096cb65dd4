import { denoise } from '#/tools/kit/round';

/** Units of one kind can be compared; the size is in the kind's first unit. */
const UNITS: Readonly<Record<string, { kind: string; size: number }>> = {
  mg: { kind: 'mass', size: 1 },
  g: { kind: 'mass', size: 1000 },
  // The microgram comes with the Greek letter and with the micro sign.
  μg: { kind: 'mass', size: 0.001 },
  µg: { kind: 'mass', size: 0.001 },
  ug: { kind: 'mass', size: 0.001 },
  mcg: { kind: 'mass', size: 0.001 },
  U: { kind: 'activity', size: 1 },
  IU: { kind: 'activity', size: 1 },
  单位: { kind: 'activity', size: 1 },
  mL: { kind: 'volume', size: 1 },
  ml: { kind: 'volume', size: 1 },
  mmol: { kind: 'moles', size: 1 },
  mEq: { kind: 'equivalents', size: 1 },
};

/** What an amount is given per: a time, or one administration. */
export type Period = '分钟' | '小时' | '日' | '周' | '次';
export const isTime = (period: Period | undefined) => period !== undefined && period !== '次';
/** "0.1 μg/kg/min" */
export const isRatePeriod = (period: Period | undefined) => period === '分钟' || period === '小时';

const SUFFIXES: Readonly<Record<string, Period>> = {
  ...{ min: '分钟', 分钟: '分钟', h: '小时', hr: '小时', 小时: '小时' },
  ...{ d: '日', day: '日', '24h': '日', '24小时': '日', 天: '日', 日: '日', 周: '周' },
  ...{ 次: '次', 剂: '次', dose: '次' },
};

/** Pieces of patterns, with "\s" for a blank as the tables have it. */
export const RANGE_SIGN = '\\s?[-–—－−~～〜至到]{1,2}\\s?';
export const NUMBER = '\\d+(?:,\\d{3})*(?:\\.\\d+)?';
export const UNIT = `(?:${Object.keys(UNITS).join('|')})(?![A-Za-z])`;
export const PER_KG = '/\\s?(?:kg|公斤|千克)';
export const NUMBERS = `${NUMBER}(?:${RANGE_SIGN}${NUMBER})?`;
export const AMOUNT = `${NUMBERS}\\s?${UNIT}`;
export const SUFFIX = `\\s?[/·•.]\\s?(?:24\\s?(?:h|小时)|${Object.keys(SUFFIXES).join('|')})(?![A-Za-z])`;

/** One number or the two ends of a range, as written, with what it is given per and the spelling of that behind the unit. */
export type Amount = { numbers: readonly string[]; unit: string; period?: Period; suffix?: string };

const READ_NUMBER = new RegExp(`(?<!/\\s?\\d*)${NUMBER}`, 'g');
const READ_UNIT = new RegExp(UNIT);
const READ_SUFFIX = /[/·•.]\s?(24 ?(?:h|小时)|[a-z]+|小时|分钟|[天日周次剂])[^/·•.]*$/;

/** Reads "10–15 mg/kg/d" and "0.5 g/次". */
export function amountOf(text: string): Amount {
  const [, suffix = ''] = READ_SUFFIX.exec(text) ?? [];
  const period = SUFFIXES[suffix.replace(' ', '')];
  const numbers = text.match(READ_NUMBER) ?? [];
  return { numbers: numbers.slice(0, 2), unit: READ_UNIT.exec(text)![0], ...(period && { period, suffix }) };
}

export const valuesOf = ({ numbers }: Amount) => numbers.map(number => Number(number.replaceAll(',', '')));

export const kindOf = ({ unit }: Amount) => UNITS[unit]!.kind;

/** Both ends, for comparing amounts of one kind. Binary noise must not lift a dose over its cap. */
export const sizesOf = (amount: Amount, times = 1) =>
  valuesOf(amount).map(value => denoise(value * times * UNITS[amount.unit]!.size));
export const largestSizeOf = (amount: Amount, times = 1) => sizesOf(amount, times).at(-1)!;
