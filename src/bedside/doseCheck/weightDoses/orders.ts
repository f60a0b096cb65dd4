import { type Amount, amountOf, isSpeed, kindOf, type Period } from './amounts';
import { isAmongSeveral, isSameDrug } from './drugNames';
import type { Part } from './parts';
import { narrowed } from './patient';
import type { Whom } from './people';

// What an answer orders: doses, amounts and limits. `answer.ts` tells by an example how they are read.

/** What an answer says of people who get no amount with it, the gravest first. `words.ts` has the words of each. */
export const VERDICTS = ['none', 'except', 'adjusted', 'asAdults', 'instead', 'care', 'same'] as const;
export type Verdict = (typeof VERDICTS)[number];
/** Those that leave the dose to others. */
export const WITHHOLDS: readonly Verdict[] = ['none', 'except', 'adjusted', 'asAdults'];

/** What a title, an item or a part of a sentence adds to all that stands under it or behind it. */
export type Setting = {
  /** Whose a dose is here: whoever is among all of these, and everybody where there are none. */
  whom: readonly Whom[];
  /** The same without those who were named behind a dose, as the next one may have others: "茶碱 10 mg/kg 用于 12 岁以下，8 mg/kg 用于 12 岁及以上". */
  whomInFront: readonly Whom[];
  /** Whose it may be at most, as "老年患者：肾功能减退，应减量" may mean either. */
  whomAtMost: readonly Whom[];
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
  order?: Order;
  /**
   * What was last said of some people without an amount: "老年人减半。" What held `before` holds again behind it; that may itself
   * have been judged, back to where nothing was said of anybody.
   */
  judged?: { verdict: Verdict; before: Setting };
  /** Whether nobody gets a dose that stands here, as none can tell whose it is: "阿司匹林：儿童禁用，川崎病 30 mg/kg". */
  isUnassigned?: boolean;
};

/** Whatever is given to somebody: a dose per kilogram, but also "成人 0.5 g", "老年人减半" and "儿童禁用". */
export type Order = Setting & {
  line: number;
  /** What it was read in, as written. */
  passage: string;
  part: Part;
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
export type Cap = Setting & { line: number; amount: Amount; of?: Order; isSure: boolean; mayBeOnAll: boolean };

export type Answer = {
  orders: Order[];
  caps: Cap[];
  found: Whom[];
};

/** A place in a passage. */
export type Place = {
  answer: Answer;
  line: number;
  /** The line that it stands under. */
  title?: number;
  passage: string;
  /** What that line leaves to it. */
  above: Setting;
  /** What was said before the part that is read. With what this part adds it is `here`. */
  setting: Setting;
  /** The number of orders before the sentence. */
  sentence: number;
  /** The settings around the open brackets. */
  around: { setting: Setting; isOnPeople: boolean; isAside: boolean }[];
  /** Whether an example or a solution is spoken of. */
  isAside: boolean;
  /** Whether the part before was a limit. */
  isLimited: boolean;
  /** Whether other lines stand under this one. */
  isTitle: boolean;
};

/** Where none is named, it may be any drug, and where several are, any of these. */
export const mayBeSame = ({ drug }: { drug: string }, { drug: other }: { drug: string }) =>
  drug.includes(other) || other.includes(drug) || isSameDrug(drug, other) || isAmongSeveral(drug, other);

/** "老年患者：肾功能减退，应减量" may mean either. */
export const anyOf = (whom: readonly Whom[]): readonly Whom[] => (whom.length > 1 ? [whom.flat()] : whom);

export const isDose = ({ amount }: Part) => amount?.kind === 'dose' || amount?.kind === 'unclear';

export function addOrder(
  { answer, line, passage, around }: Place,
  here: Setting,
  part: Part,
  given?: Pick<Order, 'dose' | 'fixed' | 'isReduced'>,
): Order {
  const isDoubtful = here.isDoubtful || Boolean(here.isUnassigned && part.amount);
  const order = {
    ...{ ...here, ...given, isDoubtful, line, passage, part },
    isInBrackets: around.length > 0,
    isByRoute: part.route !== '' || (here.route !== '' && answer.orders.at(-1)?.line !== line),
    withAdrenaline: part.has('added'),
  };
  answer.orders.push(order);
  return order;
}

/** "+ 5% GS 200 mL" names nothing that follows. */
export const isSolution = ({ fixed, part }: Order) =>
  fixed !== undefined && kindOf(fixed) === 'volume' && part.drug !== undefined;

/** Reads a dose per kilogram or an amount that is given as it stands. */
export function readAmount(place: Place, here: Setting, part: Part): void {
  const { above, setting, answer, line } = place;
  const { kind, text } = part.amount!;
  const amount = kind === 'unclear' ? undefined : amountOf(text);
  if (part.has('least') && !isDose(part)) {
    const bounded = setting.order ?? answer.orders.findLast(other => other.line === line);
    if (bounded?.dose) {
      bounded.least = amount;
      return;
    }
  }
  const isClear = amount && !part.has('adjusted', 'none', 'over');
  const period = amount?.period ?? here.period;
  const dose = isClear && (period || !here.isShared) ? { ...amount, period } : undefined;
  const order = addOrder(place, here, part, isDose(part) ? { dose } : { fixed: amount });
  const unnamed = isSolution(order) && { drug: '', isNamed: false };
  // "茶碱：孕妇禁用，5 mg/kg（成人）" forbids nothing to adults.
  const { label, whomAtMost } = above;
  place.setting = { ...here, ...unnamed, label, whomAtMost, period: setting.period, order };
}

export function readLimit(place: Place, here: Setting, part: Part, previous: Part | undefined): void {
  const { whom, whomInFront, whomAtMost, period, order } = place.setting;
  // "茶碱 5 mg/kg，成人最大 0.6 g；多巴胺 1 mg/kg" goes on about everybody.
  place.setting = { ...here, ...(order && { whom, whomInFront }), whomAtMost, period, order };
  if (isDose(part)) readLimitByWeight(place, part);
  else addCap(place, here, part, previous);
}

/** Adds a limit with the dose that it surely belongs to. */
function addCap(place: Place, here: Setting, part: Part, previous: Part | undefined): void {
  const { answer, line, sentence } = place;
  const amount = amountOf(part.amount!.text);
  const of = part.drug ? undefined : limitedBy(amount, place);
  // "利福平：成人 10 mg/kg/d，儿童 15 mg/kg/d，均不超过 600 mg/d"
  const mayBeOnAll = part.before === 'mark' && answer.orders.length > sentence + 1;
  const whomAtMost = of && !mayBeOnAll ? anyOf(part.whom).reduce(narrowed, of.whomAtMost) : here.whomAtMost;
  const period = amount.period ?? part.period ?? periodOfLimit(of, previous);
  answer.caps.push({ ...here, whomAtMost, line, amount: { ...amount, period }, of, isSure: part.isPlain, mayBeOnAll });
}

/** A limit per kilogram gives no total, but may spoil one. */
function readLimitByWeight({ answer, sentence, setting }: Place, part: Part): void {
  // "50000 U/kg，最大 100 万 U"
  if (part.amount!.kind === 'unclear' && setting.order) setting.order.dose = undefined;
  // "利多卡因最大剂量 4.5 mg/kg，加肾上腺素 7 mg/kg", but not "速度不超过 1 mg/kg/min，剂量 20 mg/kg"
  const isOnDose = !part.has('rejected') && !isSpeed(amountOf(part.amount!.text).period);
  if (answer.orders.length === sentence && isOnDose) setting.isDoubtful = true;
}

/** The last dose, or the last in the sentence that can be held against the limit: "氯化钙 20 mg/kg（10% 溶液 0.2 mL/kg），最大 10 mL". */
function limitedBy(amount: Amount, { answer, sentence, setting: { order } }: Place): Order | undefined {
  const isOfKind = !order?.dose || kindOf(order.dose) === kindOf(amount);
  return isOfKind ? order : answer.orders.slice(sentence).findLast(({ dose }) => dose);
}

/** A limit that names no time is for as long as its dose, or as the limit before it: "每日不超过 60 mg/kg，且不超过 4 g". */
function periodOfLimit(of: Order | undefined, previous: Part | undefined): Period | undefined {
  const ofDose = of && !of.isDivided && !isSpeed(of.dose?.period) ? (of.dose?.period ?? '次') : undefined;
  const byWeight = previous?.has('limit') && previous.amount?.kind === 'dose' ? previous : undefined;
  const ofLimit = byWeight && (amountOf(byWeight.amount!.text).period ?? byWeight.period);
  return isSpeed(ofLimit) ? ofDose : (ofLimit ?? ofDose);
}
