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

export const RANGE_SIGN = ' ?[-–—－−~～〜至到]{1,2} ?';
export const NUMBER = /(?<!\d)(?:\d{1,3}(?:,\d{3})+|\d+)(?:\.\d+)?/.source;
export const UNIT = `(?:${Object.keys(UNITS).join('|')})(?![A-Za-z])`;
export const PER_KG = '/ ?(?:kg|公斤|千克)';
/** "0.3–0.5 mg". Its three groups are the arguments of `amountOf`. */
export const AMOUNT = `(${NUMBER})(?:${RANGE_SIGN}(${NUMBER}))? ?(${UNIT})`;
export const AN_AMOUNT = new RegExp(AMOUNT);
const NUMERAL = `(?:${NUMBER}|[一两二三四五六七八九十数多]{1,3})`;
/** How many of something, in digits or in words: "2", "2～3", "两". */
export const HOW_MANY = `${NUMERAL}(?:(?:${RANGE_SIGN}| ?或 ?)${NUMERAL})?`;

/** "一分钟 2 μg/kg", but not "静推 1 分钟 2 mg/kg" and "第 1 分钟" */
const A_MINUTE =
  /[一1](?<!(?:[每第首初前后隔过十间少推注滴入至、–～~-]|\d) ?[一1]) ?分钟(?= ?(?:不超过|最[大多高])? ?\d)/g;
/** "儿童慎用，必要时 0.2 mg/kg" gives a child's dose. */
const WITH_CARE = new RegExp(`慎用，(?=(?:必要时|[确如]需)[^，。；\\n]*${PER_KG})`, 'g');

/** Words doses plainly: "mg/(kg·d)" and "mg·kg⁻¹·d⁻¹" are mg/kg/d. */
export const withPlainDoses = (text: string) =>
  text
    .replace(A_MINUTE, '每分钟')
    .replace(WITH_CARE, '')
    .replace(/\/ ?[（(] ?(kg|公斤|千克) ?[·•・∙⋅.*×/] ?([^ ，。（()）]{1,5}) ?[）)]/g, '/$1/$2')
    .replace(/ ?[·•・∙⋅] ?([A-Za-z\d次天日]{1,4}) ?(?:⁻¹|\^?[-−–]1(?!\d))/g, '/$1');

/** One number or the two ends of a range, as written. */
export type Amount = { numbers: string[]; unit: string };

export const amountOf = (low: string, high: string | undefined, unit: string): Amount => ({
  numbers: high ? [low, high] : [low],
  unit,
});

export const valuesOf = ({ numbers }: Amount) => numbers.map(number => Number(number.replaceAll(',', '')));

export const kindOf = ({ unit }: Amount) => UNITS[unit]!.kind;

/** The upper end, for comparing amounts of one kind. Binary noise must not lift a dose over its cap. */
export const sizeOf = (amount: Amount, times = 1) =>
  denoise(valuesOf(amount).at(-1)! * times * UNITS[amount.unit]!.size);
