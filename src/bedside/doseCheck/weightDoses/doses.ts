import { drugWord } from '../drugWord';
import { type Amount, amountOf, NUMBER, RANGE_SIGN, UNIT } from './amounts';
import { type Per, periodOfSuffix, periodsIn, SUFFIX, withoutPeriods } from './periods';
import { clauseBefore } from './sentences';

/** A dose per kilogram as it is written, whether or not it can be worked out. */
export type Dose = Amount &
  Per & {
    /** Where its first number starts and its unit ends in the sentence. */
    start: number;
    end: number;
    drug: string;
  };

/** "10–15 mg/kg/d", also as "10 mg/kg～15 mg/kg·d". */
const PER_KILOGRAM = new RegExp(
  `(${NUMBER})(?:(?: ?(${UNIT})/kg(?=${RANGE_SIGN}${NUMBER} ?\\2))?${RANGE_SIGN}(${NUMBER}))? ?(${UNIT}) ?/ ?kg` +
    `(?:(?: ?[/·•] ?|\\.)(${SUFFIX}))?`,
  'g',
);
const NAME_AT_END = /([一-龥A-Za-z][一-龥A-Za-z-]{0,11})[ ：:（(<>＜＞≥]*$/;
/** The 小时内 of "3 小时内晶体液" is no part of the name. */
const DURATION = /\d ?(?:分钟|小时|[天日周次])[内后]?/g;
const NAME_REACH = 30;

/** The name that stands before the amount at `index`; empty where there is none, or only fillers. */
export function nameBefore(text: string, index: number): string {
  const before = withoutPeriods(text.slice(Math.max(0, index - NAME_REACH), index)).replace(DURATION, '，');
  return drugWord(NAME_AT_END.exec(before)?.[1] ?? '');
}

export function dosesIn(text: string): Dose[] {
  return [...text.matchAll(PER_KILOGRAM)].map(({ 0: whole, 1: low, 3: high, 4: unit, 5: suffix, index }) => ({
    ...amountOf(low!, high, unit!),
    start: index,
    end: index + whole.length,
    drug: nameBefore(text, index),
    period: suffix ? periodOfSuffix(suffix) : periodsIn(clauseBefore(text, index)).at(-1),
    suffix,
  }));
}
