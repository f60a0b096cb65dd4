import { type Amount, amountOf, isRatePeriod, kindOf, type Period } from './amounts';
import { isAmongSeveral, isSameDrug } from './drugNames';
import { narrowPeople } from './patient';
import type { People } from './people';
import type { Phrase } from './phrases';

// What an answer orders: doses, amounts and limits. `answer.ts` tells by an example how they are read.

/** What an answer says of people who get no amount with it, the gravest first. `words.ts` has the words of each. */
export const VERDICTS = ['none', 'except', 'adjusted', 'asAdults', 'instead', 'care', 'same'] as const;
export type Verdict = (typeof VERDICTS)[number];
/** Those that leave the dose to others. */
export const WITHHOLDS: readonly Verdict[] = ['none', 'except', 'adjusted', 'asAdults'];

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
  isNamed: boolean;
  /** "15 mg/kg 对乙酰氨基酚，10 mg/kg" may go on with another name behind the dose. */
  isNamedBehind?: boolean;
  route: string;
  period?: Period;
  /** "头孢克洛（分 3 次）": whether the dose behind it may be a day's. */
  isShared?: boolean;
  /** "潮气量", "按理想体重" */
  isDoubtful: boolean;
  /** What "禁忌：" says of all whom it heads. */
  label?: Verdict;
  /** The dose that what follows speaks of. */
  order?: DoseOrder;
  /**
   * What was last said of some people without an amount: "老年人减半。" What held `before` holds again behind it; that may itself
   * have been judged, back to where nothing was said of anybody.
   */
  judged?: { verdict: Verdict; before: Scope };
  /** Whether nobody gets a dose that stands here, as none can tell whose it is: "阿司匹林：儿童禁用，川崎病 30 mg/kg". */
  isUnassigned?: boolean;
};

/** Whatever is given to somebody: a dose per kilogram, but also "成人 0.5 g", "老年人减半" and "儿童禁用". */
export type DoseOrder = Scope & {
  line: number;
  /** What it was read in, as written. */
  passage: string;
  part: Phrase;
  /** A dose per kilogram that can be worked out. */
  dose?: Amount;
  fixed?: Amount;
  /** "0.02 mg/kg（最小 0.1 mg，最大 0.5 mg）" */
  least?: Amount;
  isDivided?: boolean;
  /** "老年人减半" */
  isReduced?: boolean;
  /** Whether its route is its own, and not the last dose's. */
  isByRoute: boolean;
  isInBrackets: boolean;
  /** Whether what stands behind it has said whose it is. */
  isGiven?: boolean;
  withAdrenaline?: boolean;
};

/** A limit with the dose that it surely belongs to. */
export type DoseLimit = Scope & { line: number; amount: Amount; of?: DoseOrder; isSure: boolean; mayBeOnAll: boolean };

export type AnswerDoses = {
  orders: DoseOrder[];
  caps: DoseLimit[];
  found: People[];
};

/** A place in a passage. */
export type ReadingPosition = {
  answer: AnswerDoses;
  line: number;
  /** The line that it stands under. */
  title?: number;
  passage: string;
  /** What that line leaves to it. */
  above: Scope;
  /** What was said before the part that is read. With what this part adds it is `here`. */
  setting: Scope;
  /** The number of orders before the sentence. */
  sentence: number;
  /** The settings around the open brackets. */
  around: { setting: Scope; isOnPeople: boolean; isAside: boolean }[];
  /** Whether an example or a solution is spoken of. */
  isAside: boolean;
  /** Whether the part before was a limit. */
  isLimited: boolean;
  /** Whether other lines stand under this one. */
  isTitle: boolean;
};

/** Where none is named, it may be any drug, and where several are, any of these. */
export const mayBeSameDrug = ({ drug }: { drug: string }, { drug: other }: { drug: string }) =>
  drug.includes(other) || other.includes(drug) || isSameDrug(drug, other) || isAmongSeveral(drug, other);

/** "老年患者：肾功能减退，应减量" may mean either. */
export const anyOf = (whom: readonly People[]): readonly People[] => (whom.length > 1 ? [whom.flat()] : whom);

export const isDose = ({ amount }: Phrase) => amount?.kind === 'dose' || amount?.kind === 'unclear';

export function addOrder(
  { answer, line, passage, around }: ReadingPosition,
  here: Scope,
  phrase: Phrase,
  given?: Pick<DoseOrder, 'dose' | 'fixed' | 'isReduced'>,
): DoseOrder {
  const isDoubtful = here.isDoubtful || Boolean(here.isUnassigned && phrase.amount);
  const order = {
    ...{ ...here, ...given, isDoubtful, line, passage, part: phrase },
    isInBrackets: around.length > 0,
    isByRoute: phrase.route !== '' || (here.route !== '' && answer.orders.at(-1)?.line !== line),
    withAdrenaline: phrase.has('added'),
  };
  answer.orders.push(order);
  return order;
}

/** "+ 5% GS 200 mL" names nothing that follows. */
export const isSolution = ({ fixed, part }: DoseOrder) =>
  fixed !== undefined && kindOf(fixed) === 'volume' && part.drug !== undefined;

/** Reads a dose per kilogram or an amount that is given as it stands. */
export function readAmount(position: ReadingPosition, here: Scope, phrase: Phrase): void {
  const { above, setting, answer, line } = position;
  const { kind, text } = phrase.amount!;
  const amount = kind === 'unclear' ? undefined : amountOf(text);
  if (phrase.has('least') && !isDose(phrase)) {
    const bounded = setting.order ?? answer.orders.findLast(other => other.line === line);
    if (bounded?.dose) {
      bounded.least = amount;
      return;
    }
  }
  const isClear = amount && !phrase.has('adjusted', 'none', 'over');
  const period = amount?.period ?? here.period;
  const dose = isClear && (period || !here.isShared) ? { ...amount, period } : undefined;
  const order = addOrder(position, here, phrase, isDose(phrase) ? { dose } : { fixed: amount });
  const unnamed = isSolution(order) && { drug: '', isNamed: false };
  // "茶碱：孕妇禁用，5 mg/kg（成人）" forbids nothing to adults.
  const { label, peopleAtMost } = above;
  position.setting = { ...here, ...unnamed, label, peopleAtMost, period: setting.period, order };
}

export function readLimit(position: ReadingPosition, here: Scope, phrase: Phrase, previous: Phrase | undefined): void {
  const { people, peopleBeforeDose, peopleAtMost, period, order } = position.setting;
  // "茶碱 5 mg/kg，成人最大 0.6 g；多巴胺 1 mg/kg" goes on about everybody.
  position.setting = { ...here, ...(order && { people, peopleBeforeDose }), peopleAtMost, period, order };
  if (isDose(phrase)) readLimitByWeight(position, phrase);
  else addCap(position, here, phrase, previous);
}

/** Adds a limit with the dose that it surely belongs to. */
function addCap(position: ReadingPosition, here: Scope, phrase: Phrase, previous: Phrase | undefined): void {
  const { answer, line, sentence } = position;
  const amount = amountOf(phrase.amount!.text);
  const of = phrase.drug ? undefined : limitedBy(amount, position);
  // "利福平：成人 10 mg/kg/d，儿童 15 mg/kg/d，均不超过 600 mg/d"
  const mayBeOnAll = phrase.before === 'mark' && answer.orders.length > sentence + 1;
  const whomAtMost = of && !mayBeOnAll ? anyOf(phrase.people).reduce(narrowPeople, of.peopleAtMost) : here.peopleAtMost;
  const period = amount.period ?? phrase.period ?? periodOfLimit(of, previous);
  answer.caps.push({
    ...here,
    peopleAtMost: whomAtMost,
    line,
    amount: { ...amount, period },
    of,
    isSure: phrase.isPlain,
    mayBeOnAll,
  });
}

/** A limit per kilogram gives no total, but may spoil one. */
function readLimitByWeight({ answer, sentence, setting }: ReadingPosition, phrase: Phrase): void {
  // "50000 U/kg，最大 100 万 U"
  if (phrase.amount!.kind === 'unclear' && setting.order) setting.order.dose = undefined;
  // "利多卡因最大剂量 4.5 mg/kg，加肾上腺素 7 mg/kg", but not "速度不超过 1 mg/kg/min，剂量 20 mg/kg"
  const isOnDose = !phrase.has('rejected') && !isRatePeriod(amountOf(phrase.amount!.text).period);
  if (answer.orders.length === sentence && isOnDose) setting.isDoubtful = true;
}

/** The last dose, or the last in the sentence that can be held against the limit: "氯化钙 20 mg/kg（10% 溶液 0.2 mL/kg），最大 10 mL". */
function limitedBy(amount: Amount, { answer, sentence, setting: { order } }: ReadingPosition): DoseOrder | undefined {
  const isOfKind = !order?.dose || kindOf(order.dose) === kindOf(amount);
  return isOfKind ? order : answer.orders.slice(sentence).findLast(({ dose }) => dose);
}

/** A limit that names no time is for as long as its dose, or as the limit before it: "每日不超过 60 mg/kg，且不超过 4 g". */
function periodOfLimit(of: DoseOrder | undefined, previous: Phrase | undefined): Period | undefined {
  const ofDose = of && !of.isDivided && !isRatePeriod(of.dose?.period) ? (of.dose?.period ?? '次') : undefined;
  const byWeight = previous?.has('limit') && previous.amount?.kind === 'dose' ? previous : undefined;
  const ofLimit = byWeight && (amountOf(byWeight.amount!.text).period ?? byWeight.period);
  return isRatePeriod(ofLimit) ? ofDose : (ofLimit ?? ofDose);
}
