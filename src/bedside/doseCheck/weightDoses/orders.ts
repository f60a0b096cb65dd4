import { type Amount, amountOf, isRatePeriod, measureOf, type Period } from './amounts';
import { isOneOfSeveralDrugs, isSameDrug } from './drugNames';
import { narrowPeople } from './patient';
import type { People } from './people';
import type { Phrase } from './phrases';

// What an answer orders: doses, amounts and limits. `answer.ts` tells by an example how they are read.

/** What an answer says of people who get no amount with it, the gravest first. `words.ts` has the words of each. */
export const VERDICTS = ['forbidden', 'excepted', 'adjusted', 'asAdults', 'replaced', 'caution', 'unchanged'] as const;
export type Verdict = (typeof VERDICTS)[number];
/** Those that leave the dose to others. */
export const WITHHOLDS: readonly Verdict[] = ['forbidden', 'excepted', 'adjusted', 'asAdults'];

/** What a title, an item or a part of a sentence adds to all that stands under it or behind it. */
export type Scope = {
  /** Whose a dose is here: whoever is among all of these, and everybody where there are none. */
  people: readonly People[];
  /** The same without those who were named behind a dose, as the next one may have others: "茶碱 10 mg/kg 用于 12 岁以下，8 mg/kg 用于 12 岁及以上". */
  peopleBeforeDose: readonly People[];
  /** Whose it may be at most, as "老年患者：肾功能减退，应减量" may mean either. */
  peopleAtMost: readonly People[];
  /** The last one that is named. */
  drug: string;
  /** Whether it surely is the one in question. */
  isDrugCertain: boolean;
  /** "15 mg/kg 对乙酰氨基酚，10 mg/kg" may go on with another name behind the dose. */
  isDrugNamedAfterDose?: boolean;
  route: string;
  period?: Period;
  /** "头孢克洛（分 3 次）": whether the dose behind it may be a day's. */
  mayBeDailyDose?: boolean;
  /** "潮气量", "按理想体重" */
  isDoubtful: boolean;
  /** What "禁忌：" says of all whom it heads. */
  labelVerdict?: Verdict;
  /** The dose that what follows speaks of. */
  lastDose?: DoseOrder;
  /**
   * What was last said of some people without an amount: "老年人减半。" What held `after` holds again behind it; that may itself
   * have been judged, back to where nothing was said of anybody.
   */
  lastVerdict?: { verdict: Verdict; scopeBefore: Scope };
  /** Whether nobody gets a dose that stands here, as none can tell whose it is: "阿司匹林：儿童禁用，川崎病 30 mg/kg". */
  isForUnknownPeople?: boolean;
};

/** Whatever is given to somebody: a dose per kilogram, but also "成人 0.5 g", "老年人减半" and "儿童禁用". */
export type DoseOrder = Scope & {
  line: number;
  /** What it was read in, as written. */
  passage: string;
  phrase: Phrase;
  /** A dose per kilogram that can be worked out. */
  dose?: Amount;
  fixedAmount?: Amount;
  /** "0.02 mg/kg（最小 0.1 mg，最大 0.5 mg）" */
  minimum?: Amount;
  isDivided?: boolean;
  /** "老年人减半" */
  isReduction?: boolean;
  /** Whether its route is its own, and not the last dose's. */
  hasOwnRoute: boolean;
  isInBrackets: boolean;
  /** Whether what stands behind it has said whose it is. */
  hasPeopleAfter?: boolean;
  withAdrenaline?: boolean;
};

/** A limit with the dose that it surely belongs to. */
export type DoseLimit = Scope & {
  line: number;
  amount: Amount;
  limitedDose?: DoseOrder;
  isCertain: boolean;
  mayLimitAllDoses: boolean;
};

export type AnswerDoses = {
  orders: DoseOrder[];
  limits: DoseLimit[];
  foundPeople: People[];
};

/** A place in a passage. */
export type ReadingPosition = {
  answer: AnswerDoses;
  line: number;
  /** The line that it stands under. */
  titleLine?: number;
  passage: string;
  /** What that line leaves to it. */
  scopeAbove: Scope;
  /** What was said before the part that is read. With what this part adds it is `here`. */
  scope: Scope;
  /** The number of orders before the sentence. */
  ordersBeforeSentence: number;
  /** The settings around the open brackets. */
  openBrackets: { scope: Scope; isOnPeople: boolean; isExampleOrSolution: boolean }[];
  /** Whether an example or a solution is spoken of. */
  isExampleOrSolution: boolean;
  /** Whether the part before was a limit. */
  isLimit: boolean;
  /** Whether other lines stand under this one. */
  hasLinesBelow: boolean;
};

/** Where none is named, it may be any drug, and where several are, any of these. */
export const mayBeSameDrug = ({ drug }: { drug: string }, { drug: other }: { drug: string }) =>
  drug.includes(other) || other.includes(drug) || isSameDrug(drug, other) || isOneOfSeveralDrugs(drug, other);

/** "老年患者：肾功能减退，应减量" may mean either. */
export const anyOf = (whom: readonly People[]): readonly People[] => (whom.length > 1 ? [whom.flat()] : whom);

export const isDose = ({ amount }: Phrase) => amount?.kind === 'dose' || amount?.kind === 'unclearDose';

export function addOrder(
  { answer, line, passage, openBrackets }: ReadingPosition,
  here: Scope,
  phrase: Phrase,
  given?: Pick<DoseOrder, 'dose' | 'fixedAmount' | 'isReduction'>,
): DoseOrder {
  const isDoubtful = here.isDoubtful || Boolean(here.isForUnknownPeople && phrase.amount);
  const order = {
    ...{ ...here, ...given, isDoubtful, line, passage, phrase },
    isInBrackets: openBrackets.length > 0,
    hasOwnRoute: phrase.route !== '' || (here.route !== '' && answer.orders.at(-1)?.line !== line),
    withAdrenaline: phrase.has('withAdrenaline'),
  };
  answer.orders.push(order);
  return order;
}

/** "+ 5% GS 200 mL" names nothing that follows. */
export const isSolution = ({ fixedAmount, phrase }: DoseOrder) =>
  fixedAmount !== undefined && measureOf(fixedAmount) === 'volume' && phrase.drug !== undefined;

/** Reads a dose per kilogram or an amount that is given as it stands. */
export function readAmount(position: ReadingPosition, here: Scope, phrase: Phrase): void {
  const { scopeAbove, scope, answer, line } = position;
  const { kind, text } = phrase.amount!;
  const amount = kind === 'unclearDose' ? undefined : amountOf(text);
  if (phrase.has('minimum') && !isDose(phrase)) {
    const bounded = scope.lastDose ?? answer.orders.findLast(other => other.line === line);
    if (bounded?.dose) {
      bounded.minimum = amount;
      return;
    }
  }
  const isClear = amount && !phrase.has('adjusted', 'forbidden', 'noDose');
  const period = amount?.period ?? here.period;
  const dose = isClear && (period || !here.mayBeDailyDose) ? { ...amount, period } : undefined;
  const order = addOrder(position, here, phrase, isDose(phrase) ? { dose } : { fixedAmount: amount });
  const unnamed = isSolution(order) && { drug: '', isDrugCertain: false };
  // "茶碱：孕妇禁用，5 mg/kg（成人）" forbids nothing to adults.
  const { labelVerdict, peopleAtMost } = scopeAbove;
  position.scope = { ...here, ...unnamed, labelVerdict, peopleAtMost, period: scope.period, lastDose: order };
}

export function readLimit(position: ReadingPosition, here: Scope, phrase: Phrase, previous: Phrase | undefined): void {
  const { people, peopleBeforeDose, peopleAtMost, period, lastDose } = position.scope;
  // "茶碱 5 mg/kg，成人最大 0.6 g；多巴胺 1 mg/kg" goes on about everybody.
  position.scope = { ...here, ...(lastDose && { people, peopleBeforeDose }), peopleAtMost, period, lastDose };
  if (isDose(phrase)) readLimitByWeight(position, phrase);
  else addCap(position, here, phrase, previous);
}

/** Adds a limit with the dose that it surely belongs to. */
function addCap(position: ReadingPosition, here: Scope, phrase: Phrase, previous: Phrase | undefined): void {
  const { answer, line, ordersBeforeSentence } = position;
  const amount = amountOf(phrase.amount!.text);
  const of = phrase.drug ? undefined : limitedBy(amount, position);
  // "利福平：成人 10 mg/kg/d，儿童 15 mg/kg/d，均不超过 600 mg/d"
  const mayBeOnAll = phrase.after === 'comma' && answer.orders.length > ordersBeforeSentence + 1;
  const whomAtMost = of && !mayBeOnAll ? anyOf(phrase.people).reduce(narrowPeople, of.peopleAtMost) : here.peopleAtMost;
  const period = amount.period ?? phrase.period ?? periodOfLimit(of, previous);
  answer.limits.push({
    ...here,
    peopleAtMost: whomAtMost,
    line,
    amount: { ...amount, period },
    limitedDose: of,
    isCertain: phrase.hasOnlyDoseWords,
    mayLimitAllDoses: mayBeOnAll,
  });
}

/** A limit per kilogram gives no total, but may spoil one. */
function readLimitByWeight({ answer, ordersBeforeSentence, scope }: ReadingPosition, phrase: Phrase): void {
  // "50000 U/kg，最大 100 万 U"
  if (phrase.amount!.kind === 'unclearDose' && scope.lastDose) scope.lastDose.dose = undefined;
  // "利多卡因最大剂量 4.5 mg/kg，加肾上腺素 7 mg/kg", but not "速度不超过 1 mg/kg/min，剂量 20 mg/kg"
  const isOnDose = !phrase.has('rejected') && !isRatePeriod(amountOf(phrase.amount!.text).period);
  if (answer.orders.length === ordersBeforeSentence && isOnDose) scope.isDoubtful = true;
}

/** The last dose, or the last in the sentence that can be held against the limit: "氯化钙 20 mg/kg（10% 溶液 0.2 mL/kg），最大 10 mL". */
function limitedBy(
  amount: Amount,
  { answer, ordersBeforeSentence, scope: { lastDose } }: ReadingPosition,
): DoseOrder | undefined {
  const isOfKind = !lastDose?.dose || measureOf(lastDose.dose) === measureOf(amount);
  return isOfKind ? lastDose : answer.orders.slice(ordersBeforeSentence).findLast(({ dose }) => dose);
}

/** A limit that names no time is for as long as its dose, or as the limit before it: "每日不超过 60 mg/kg，且不超过 4 g". */
function periodOfLimit(of: DoseOrder | undefined, previous: Phrase | undefined): Period | undefined {
  const ofDose = of && !of.isDivided && !isRatePeriod(of.dose?.period) ? (of.dose?.period ?? '次') : undefined;
  const byWeight = previous?.has('limit') && previous.amount?.kind === 'dose' ? previous : undefined;
  const ofLimit = byWeight && (amountOf(byWeight.amount!.text).period ?? byWeight.period);
  return isRatePeriod(ofLimit) ? ofDose : (ofLimit ?? ofDose);
}
