import { type Amount, amountOf, NUMBER, PER_KG, RANGE_SIGN, UNIT } from './amounts';
import { drugAbove } from './drugNames';
import { type Per, periodOfSuffix, periodsIn, SUFFIX, withoutOtherAmounts } from './periods';
import { clauseBefore, type Sentence } from './sentences';

/** A dose per kilogram as it is written, whether or not it can be worked out. */
export type Dose = Amount &
  Per & {
    /** Where its first number starts and its unit ends in the sentence. */
    start: number;
    end: number;
    drug: string;
    /** Those of its sentence. */
    titles: readonly string[];
    /** How it gets into the body, empty where that can't be told. */
    route: string;
  };

/** "10–15 mg/kg/d", also as "10 mg/kg～15 mg/kg·d". */
const PER_KILOGRAM = new RegExp(
  `(${NUMBER})(?:(?: ?(${UNIT})${PER_KG}(?=${RANGE_SIGN}${NUMBER} ?\\2))?${RANGE_SIGN}(${NUMBER}))? ?(${UNIT}) ?${PER_KG}` +
    `(?:(?: ?[/·•] ?|\\.)(${SUFFIX}))?`,
  'g',
);

export const dosesIn = ({ text, titles }: Sentence, drugs: ReadonlyMap<number, string>): Dose[] =>
  [...text.matchAll(PER_KILOGRAM)].map(({ 0: whole, 1: low, 3: high, 4: unit, 5: suffix, index }) => ({
    ...amountOf(low!, high, unit!),
    start: index,
    end: index + whole.length,
    drug: drugs.get(index) || drugAbove(titles),
    titles,
    route: '',
    period: suffix ? periodOfSuffix(suffix) : periodsIn(withoutOtherAmounts(clauseBefore(text, index))).at(-1),
    suffix,
  }));
