import { NUMBER, RANGE_SIGN } from './amounts';

/** From a value up to, but without, another. */
export type Span = readonly [from: number, below: number];

/** The people of certain ages or weights: whom a text surely means by them, and whom at most. */
export type Group = { of: 'age' | 'weight'; surely: Span; atMost: Span; inWords?: boolean };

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

const FROM = '≥|>=|不小于|不低于|(?<![不未])满';
const OVER = '[>＞]|大于|超过|高于';
const BELOW = '[<＜]|不足|不满|未满|小于|低于|不到';
const UP_TO = '[≤≦]|<=|不超过|不大于';
const BOUND_BEHIND = '[及或含（）()]{0,3}(以上|以下|以内|起)';

/** What may end the name of a group. */
export const PEOPLE = '(?: ?(?:患者|病人|[者人]))?';

const FIGURES = new RegExp(
  `(?:(${FROM})|(${UP_TO})|(${BELOW})|(${OVER}))? ?(${NUMBER})(?: ?(${UNIT}))?` +
    `(?:${RANGE_SIGN}[<＜]?(${NUMBER}))? ?(${UNIT})(?![/A-Za-z])(?: ?${BOUND_BEHIND})?${PEOPLE}`,
  'g',
);

/** Most texts have none, and are read quickly. */
const OWN_UNIT = new RegExp(`(?<!/ ?)${UNIT}`);

/** What a column or an item says of people in figures, and the unit of bare ones: "年龄（月）：3–6", "体重：10–20". */
const LABELLED = new RegExp(
  `((?:^[- ]*|[|，（(] ?)(?:儿童|患儿)?)(?:适用|患者)?(年龄|月龄|体重|人群|对象)[段组范围分阶]{0,2}(?: ?[（(/] ?(?:(${UNIT})|体重)[）)]?)?：([^|，（()）]*)`,
  'g',
);
const USUAL_UNITS: Readonly<Record<string, string>> = { 年龄: '岁', 月龄: '月龄', 体重: 'kg' };
const BARE = /^([^一-龥A-Za-z]*\d)(?= ?(?:[及或]?以[上下])? ?$)/;
/** "- 3–6 个月：", also as a column's name. */
const LEADING = new RegExp(
  `((?:^|\\|)[^一-龥A-Za-z|]*(?:年龄 ?)?${NUMBER}${RANGE_SIGN}${NUMBER}) ?个?月(?=：| ?每[次日])`,
  'g',
);

/** "15 kg ≤ 体重 < 40 kg" */
const FROM_BEFORE = new RegExp(`(${NUMBER} ?${UNIT}) ?(?:[≤≦]|<=|[<＜]) ?(?=(?:体重|年龄) ?[≤≦<＜])`, 'g');

/** Words ages and weights plainly that only their place tells from a length of time or a mere number. */
export const withPlainFigures = (text: string) =>
  text
    .replace(LABELLED, (_, start, of, unit = USUAL_UNITS[of], figures) => {
      const withUnit = unit ? figures.replace(BARE, `$1 ${unit}`) : figures;
      return start + withUnit.replace(/个?(月|天)(?!龄)/g, '$1龄');
    })
    .replace(LEADING, '$1 月龄')
    .replace(FROM_BEFORE, '≥$1 ');

/** Before a number of days or months, these make it a length of time: "疗程 3～6 个月", but "口服 ≥6 月". */
const LASTING =
  /(?:年|程|(?<!口)服|服[用药]|连用|用药|使用|应用|连续|持续|维持|继续|治疗|巩固|随访|至少|不?超过|共|每|隔|[前后第])(?:约|至少|时间|为|[ ：:≥>])*$/;
const PEOPLE_BEHIND = /^内?的?[婴幼小患儿新大禁忌慎不]/;
const AMOUNT_BEHIND = /^[ ：:|]*\d/;

/** The age as the patient's record has it. */
const rounded = (value: number) => Math.round(value * 1000) / 1000;
const LEAST_MORE = 0.001;

/** The groups that are named in figures: "2～12 岁", "≥6 个月", "<50 kg". */
export function figuresIn(text: string): Named[] {
  if (!OWN_UNIT.test(text)) return [];
  return [...text.matchAll(FIGURES)].flatMap((match): Named | [] => {
    const [whole, from, upTo, below, over, low, lowUnit, high, unit, behind] = match;
    const { of, size } = UNITS[unit!]!;
    const first = rounded(Number(low) * UNITS[lowUnit ?? unit!]!.size);
    // A child stays 12 for a year: whether "12 岁以下" means them can't be told.
    const after = rounded((Number(high ?? low) + 1) * size);
    const [start, end] = [match.index, match.index + whole.length];
    const isBound = Boolean(from || upTo || below || over || behind);

    // A single weight is the patient's own, or one to work with: "× 60 kg".
    if (of === 'weight' && !isBound && !high) return [];
    if (size < 1 && !unit!.endsWith('龄')) {
      const rest = text.slice(end);
      const isAge = PEOPLE_BEHIND.test(rest) || AMOUNT_BEHIND.test(rest);
      if (!isAge && (!isBound || (unit === '天' && behind !== '以下'))) return [];
      if (LASTING.test(text.slice(0, start) + (upTo ?? over ?? ''))) return [];
    }

    const meant = (surely: Span, atMost = surely): Named => ({ of, surely, atMost, start, end });
    if (high) return meant([first, rounded(Number(high) * size)], [first, after]);
    if (from || behind === '以上' || behind === '起') return meant([first, Infinity]);
    if (over) return meant([first + LEAST_MORE, Infinity]);
    if (below) return meant([0, first]);
    if (upTo || behind) return meant([0, first], [0, after]);
    return meant([first, after]);
  });
}
