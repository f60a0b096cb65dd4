import { type Amount, amountOf, NUMBER, PER_KG, RANGE_SIGN, UNIT } from './amounts';
import { type Per, periodOfSuffix, periodsIn, SUFFIX } from './periods';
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
  `(${NUMBER})(?:(?: ?(${UNIT})${PER_KG}(?=${RANGE_SIGN}${NUMBER} ?\\2))?${RANGE_SIGN}(${NUMBER}))? ?(${UNIT}) ?${PER_KG}` +
    `(?:(?: ?[/·•] ?|\\.)(${SUFFIX}))?`,
  'g',
);

export function dosesIn(text: string, drugs: ReadonlyMap<number, string>): Dose[] {
  return [...text.matchAll(PER_KILOGRAM)].map(({ 0: whole, 1: low, 3: high, 4: unit, 5: suffix, index }) => ({
    ...amountOf(low!, high, unit!),
    start: index,
    end: index + whole.length,
    drug: drugs.get(index) ?? '',
    period: suffix ? periodOfSuffix(suffix) : periodsIn(clauseBefore(text, index)).at(-1),
    suffix,
  }));
}
