import { denoise } from '#/tools/kit/round';

/** All units with their sizes: 1 g is 1000 mg. Only units of the same measure can be compared. */
const UNITS_BY_MEASURE: Readonly<Record<string, Readonly<Record<string, number>>>> = {
  // The microgram is written with the Greek letter or with the micro sign, which look the same.
  mass: { mg: 1, g: 1000, μg: 0.001, µg: 0.001, ug: 0.001, mcg: 0.001 },
  activity: { U: 1, IU: 1, 单位: 1 },
  volume: { mL: 1, ml: 1 },
  moles: { mmol: 1 },
  equivalents: { mEq: 1 },
};
const SIZE_BY_UNIT: Readonly<Record<string, number>> = Object.assign({}, ...Object.values(UNITS_BY_MEASURE));

/** The time that an amount is for: a minute, an hour, a day or a week. 次 means a single dose. */
export type Period = '分钟' | '小时' | '日' | '周' | '次';
export const isPerTime = (period: Period | undefined) => period !== undefined && period !== '次';
/** True for the rate of an infusion: "0.1 μg/kg/min". */
export const isRatePeriod = (period: Period | undefined) => period === '分钟' || period === '小时';

/** The period for each spelling after a unit: the "min" of "μg/kg/min" means 分钟 (minute). */
const PERIOD_BY_SUFFIX: Readonly<Record<string, Period>> = {
  ...{ min: '分钟', 分钟: '分钟', h: '小时', hr: '小时', 小时: '小时' },
  ...{ d: '日', day: '日', '24h': '日', '24小时': '日', 天: '日', 日: '日', 周: '周' },
  ...{ 次: '次', 剂: '次', dose: '次' },
};

// Parts of regular expressions. They have "\s" for a blank, because `words.ts` splits its lists of words at blanks.

export const RANGE_SIGN = '\\s?[-–—－−~～〜至到]{1,2}\\s?';
export const NUMBER = '\\d+(?:,\\d{3})*(?:\\.\\d+)?';
export const UNIT = `(?:${Object.keys(SIZE_BY_UNIT).join('|')})(?![A-Za-z])`;
export const PER_KG = '/\\s?(?:kg|公斤|千克)';
export const NUMBER_OR_RANGE = `${NUMBER}(?:${RANGE_SIGN}${NUMBER})?`;
export const AMOUNT = `${NUMBER_OR_RANGE}\\s?${UNIT}`;
export const PERIOD_SUFFIX = `\\s?[/·•.]\\s?(?:24\\s?(?:h|小时)|${Object.keys(PERIOD_BY_SUFFIX).join('|')})(?![A-Za-z])`;

/** `numbers` has one number or the two ends of a range. `suffix` is the period as written: "min" for 分钟 (minute). */
export type Amount = { numbers: readonly string[]; unit: string; period?: Period; suffix?: string };
/** Matches the 5 and the 10 of "5–10 mg/24h". The 24 is excluded, because it stands after a slash. */
const NUMBER_OF_AMOUNT = new RegExp(`(?<!/\\s?\\d*)${NUMBER}`, 'g');
const FIRST_UNIT = new RegExp(UNIT);
const LAST_SUFFIX = /[/·•.]\s?(24 ?(?:h|小时)|[a-z]+|小时|分钟|[天日周次剂])[^/·•.]*$/;

export function parseAmount(text: string): Amount {
  const [, suffix = ''] = LAST_SUFFIX.exec(text) ?? [];
  const period = PERIOD_BY_SUFFIX[suffix.replace(' ', '')];
  const numbers = text.match(NUMBER_OF_AMOUNT) ?? [];
  return { numbers: numbers.slice(0, 2), unit: FIRST_UNIT.exec(text)![0], ...(period && { period, suffix }) };
}

export const valuesOf = ({ numbers }: Amount) => numbers.map(number => Number(number.replaceAll(',', '')));
export const measureOf = ({ unit }: Pick<Amount, 'unit'>) =>
  Object.keys(UNITS_BY_MEASURE).find(measure => unit in UNITS_BY_MEASURE[measure]!)!;

/** Returns the size of each number, so that amounts with different units can be compared: 2000 for "2 g". */
export const sizesOf = (amount: Amount, weightKg = 1) =>
  // Without `denoise`, a rounding error could lift a dose over its limit.
  valuesOf(amount).map(value => denoise(value * weightKg * SIZE_BY_UNIT[amount.unit]!));
export const largestSizeOf = (amount: Amount, weightKg = 1) => sizesOf(amount, weightKg).at(-1)!;
