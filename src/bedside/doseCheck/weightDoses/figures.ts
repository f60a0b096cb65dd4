import { NUMBER, RANGE_SIGN } from './amounts';

/** From a value up to, but without, another. */
export type Span = readonly [from: number, below: number];

export const NOBODY: Span = [0, 0];
export const ANYBODY: Span = [0, Infinity];

/** The people of certain ages or weights: whom a text surely means by them, and whom at most. */
export type Group = {
  of: 'age' | 'weight';
  surely: Span;
  atMost: Span;
  inWords?: boolean;
  /** Those on its upper limit, where a text counts them in: "12 岁及以下". */
  top?: Span;
};

/** A group where a text names it. */
export type Named = Group & { start: number; end: number };

const DAY = 1 / 365;
export const MONTH = 1 / 12;
/** The longer of two that begin alike comes first. */
const UNITS: Readonly<Record<string, { of: Group['of']; size: number }>> = {
  周岁: { of: 'age', size: 1 },
  岁: { of: 'age', size: 1 },
  个月: { of: 'age', size: MONTH },
  月龄: { of: 'age', size: MONTH },
  月: { of: 'age', size: MONTH },
  天龄: { of: 'age', size: DAY },
  天: { of: 'age', size: DAY },
  kg: { of: 'weight', size: 1 },
  公斤: { of: 'weight', size: 1 },
  千克: { of: 'weight', size: 1 },
};
const UNIT = `(?:${Object.keys(UNITS).join('|')})`;

const FROM = '≥|>=|大于或?等于|不小于|不低于|(?<![不未])满';
const OVER = '[>＞]|大于|超过|高于';
const BELOW = '[<＜]|不足|不满|未满|小于|低于|不到';
const UP_TO = '[≤≦]|<=|小于或?等于|不超过|不大于';
const BOUND_BEHIND = '([及或含（）()]{0,3})(以上|以下|以内|起)';
/** A figure beside these is compared in words that aren't read: "达到 10 kg 后", "介于 10 kg", "6 月龄内：". */
const COMPARED_BEFORE = /(?:[多少介等]于|未及|[达至到出多少含括]) ?$/;
const COMPARED_BEHIND = /^ ?(?:[（(][^（()）]*[）)])?(?:[及或]其)?(?:[以之往][上下内外前后间]|[内后](?![一-龥]))/;

/** What may end the name of a group. */
export const PEOPLE = '(?: ?(?:患者|病人|[者人]))?';

const FIGURES = new RegExp(
  `(?:(${FROM})|(${UP_TO})|(${BELOW})|(${OVER}))? ?(${NUMBER})(?: ?(${UNIT})(?: ?以上)?)?` +
    `(?:${RANGE_SIGN}(?:(${UP_TO})|(${BELOW}))? ?(${NUMBER}))?([）)])? ?(${UNIT})(?![/A-Za-z])(?: ?${BOUND_BEHIND})?${PEOPLE}`,
  'g',
);

/** Most texts have none, and are read quickly. */
const OWN_UNIT = new RegExp(`(?<!/ ?)${UNIT}`);

/** What a column or an item says of people in figures, and the unit of bare ones: "年龄（月）：3–6", "体重：10–20". */
const LABELLED = new RegExp(
  `((?:^[- ]*|[|，（(] ?)(?:儿童|患儿)?)(?:适用|患者)?(年龄|月龄|体重|人群|对象)[段组范围分阶]{0,2}(?: ?[（(/] ?(?:(${UNIT})|体重)[）)]?)?：((?:[^|，（()）]|，(?= ?[≤≦<＜]))*)`,
  'g',
);
const USUAL_UNITS: Readonly<Record<string, string>> = { 年龄: '岁', 月龄: '月龄', 体重: 'kg' };
const BARE = /^((?:[^一-龥A-Za-z]|[年龄体重且])*\d)(?= ?(?:[及或]?以[上下])? ?$)/;
/** "- 3–6 个月：", also as a column's name. */
const LEADING = new RegExp(
  `((?:^|\\|)[^一-龥A-Za-z|]*(?:年龄 ?)?${NUMBER}${RANGE_SIGN}${NUMBER}) ?个?月(?=：| ?每[次日])`,
  'g',
);

const UPPER_END = `(?:${UP_TO}|${BELOW}) ?${NUMBER} ?(${UNIT})`;
/** "10<体重≤33 kg" */
const FROM_BEFORE = new RegExp(
  `(${NUMBER})(?: ?(${UNIT}))? ?(?:([<＜])(?!=)|${UP_TO}) ?(?:体重|年龄|[A-Z]) ?(?=${UPPER_END})`,
  'g',
);
/** "≥10 且 <33 kg" */
const FROM_BARE = new RegExp(`((?:${FROM}|${OVER}) ?${NUMBER})(?= ?[，、且但而]* ?${UPPER_END})`, 'g');
/** "不超过 10 kg" is no limit of a dose. */
const NOT_OVER = new RegExp(`(?<=龄)不超过|不超过(?= ?${NUMBER} ?(?:周?岁|kg|公斤|千克)(?![/A-Za-z]))`, 'g');

/** "12 岁（含）以下", "12 岁以下（含 12 岁）", "6–12 岁（不含 12 岁）" */
const COUNTED = new RegExp(`(以[上下内])? ?[（(](不)?包?[含括](?: ?${NUMBER} ?${UNIT})?[）)](以[上下内])?`, 'g');

/** Words ages and weights plainly that only their place tells from a length of time or a mere number. */
export const withPlainFigures = (text: string) =>
  text
    .replace(COUNTED, (whole, before = '', not, behind = '') => {
      const bound = before + behind;
      // "12 岁（不含）以上" stays, and is left unread.
      return not ? (bound === '以上' ? whole : bound) : bound && `及${bound}`;
    })
    .replace(LABELLED, (_, start, of, unit = USUAL_UNITS[of], figures) => {
      const withUnit = unit ? figures.replace(BARE, `$1 ${unit}`) : figures;
      return start + withUnit.replace(/个?(月|天)(?!龄)/g, '$1龄');
    })
    .replace(LEADING, '$1 月龄')
    .replace(NOT_OVER, '≤')
    .replace(FROM_BEFORE, (_, low, unit, over, nextUnit) => `${over ? '>' : '≥'}${low} ${unit ?? nextUnit} `)
    .replace(FROM_BARE, '$1 $2');

/** So far before a figure its words are read. */
const REACH = 20;
/** Before a number of days or months, these make it a length of time: "疗程 3～6 个月", but "口服 ≥6 月". */
const LASTING =
  /(?:年|程|(?<!口)服|服[用药]|连用|用药|使用|应用|连续|持续|维持|继续|治疗|巩固|随访|至少|(?<!龄不?)不?超过|共|每|隔|[前后第])(?:约|至少|时间|为|[ ：:≥>])*$/;
const PEOPLE_BEHIND = /^内?的?[婴幼小患儿新大禁忌慎不]/;
const AMOUNT_BEHIND = /^[ ：:|]*\d/;

/** The age as the patient's record has it. */
const rounded = (value: number) => Math.round(value * 1000) / 1000;
const LEAST_MORE = 0.001;

/** The groups that are named in figures: "2～12 岁", "≥6 个月", "<50 kg". */
export function figuresIn(text: string): Named[] {
  if (!OWN_UNIT.test(text)) return [];
  const figures: Named[] = [];
  for (const next of boundsIn(text)) {
    const last = figures.at(-1);
    const isOne = /^[ 、且但而]*$/.test(text.slice(last?.end, next.start));
    figures.push(last && isOne && areEnds(last, next) ? joined(figures.pop()!, next) : next);
  }
  return figures;
}

/** "10 kg 以上、33 kg 以下" are the two ends of one group, "65 岁以上、12 岁以下" two groups. */
const areEnds = (low: Group, high: Group) =>
  low.of === high.of && low.surely[1] === Infinity && high.surely[0] === 0 && low.surely[0] < high.surely[1];
const joined = (low: Named, high: Named): Named => ({
  ...high,
  surely: [low.surely[0], high.surely[1]],
  atMost: [low.atMost[0], high.atMost[1]],
  start: low.start,
});

function boundsIn(text: string): Named[] {
  return [...text.matchAll(FIGURES)].flatMap((match): Named | [] => {
    const [whole, from, upTo, below, over, low, lowUnit, highUpTo, highBelow, high, bracket, unit, counted, behind] =
      match;
    const { of, size } = UNITS[unit!]!;
    const [start, end] = [match.index, match.index + whole.length];
    const [before, rest] = [text.slice(Math.max(0, start - REACH), start), text.slice(end)];
    const isBound = Boolean(from || upTo || below || over || highUpTo || highBelow || behind || whole.includes('以上'));
    const isUnread = !isBound && (bracket || (!high && (COMPARED_BEFORE.test(before) || COMPARED_BEHIND.test(rest))));

    // A single weight is the patient's own, or one to work with: "× 60 kg".
    if (of === 'weight' && !isBound && !high && !isUnread) return [];
    if (size < 1 && !unit!.endsWith('龄')) {
      const isAge = PEOPLE_BEHIND.test(rest) || AMOUNT_BEHIND.test(rest);
      if (!isAge && (!isBound || (unit === '天' && behind !== '以下'))) return [];
      if (LASTING.test(before) || LASTING.test(before + (upTo ?? over ?? ''))) return [];
    }

    const meant = (surely: Span, atMost = surely, top?: Span): Named => ({ of, surely, atMost, top, start, end });
    if (isUnread) return meant(NOBODY, ANYBODY);
    const first = rounded(Number(low) * UNITS[lowUnit ?? unit!]!.size) + (over ? LEAST_MORE : 0);
    const last = rounded(Number(high ?? low) * size);
    // A child stays 12 for a year: whether "12 岁以下" means them can't be told.
    const after = of === 'age' ? rounded((Number(high ?? low) + 1) * size) : last + LEAST_MORE;
    if (!high && (from || over || behind === '以上' || behind === '起')) return meant([first, Infinity]);
    if (!high && !isBound) return meant([first, after]);
    const least = high ? first : 0;
    if (high ? highBelow : below) return meant([least, last]);
    if (!(high ? highUpTo : upTo) && !counted) return meant([least, last], [least, after]);
    const top: Span = [last, size === 1 ? after : last + LEAST_MORE];
    return meant([least, top[1]], [least, after], top);
  });
}
