import { type Amount, amountOf, isRatePeriod, measureOf, type Period } from './amounts';
import { isOneOfSeveralDrugs, isSameDrug } from './drugNames';
import { narrowToAnyOf } from './patient';
import type { Criteria, People } from './people';
import type { Phrase } from './phrases';

// The doses, bans and limits of an answer. `readAnswerDoses.ts` explains with an example how they are read.

/** Advice against the usual dose: "儿童禁用" (not for children) is `forbidden`, "老年人减半" (half) is `doseChanged`. */
const AGAINST_DOSE = ['forbidden', 'allExcept', 'doseChanged', 'doseOfAdults'] as const;
/** All advice without an amount. If several kinds fit, the first one counts. */
export const KINDS_OF_ADVICE = [...AGAINST_DOSE, 'otherDrugInstead', 'caution', 'sameDose'] as const;
export type Advice = (typeof KINDS_OF_ADVICE)[number];
export const ADVICE_AGAINST_DOSE: readonly Advice[] = AGAINST_DOSE;

/** What the titles and phrases so far say about the next dose: its drug, its people, its route and so on. */
export type DoseFacts = {
  /** The people whom a dose is certainly for. An empty list means everybody. */
  certainPeople: Criteria;
  /** The people who are named before a dose. In "10 mg/kg 用于儿童，8 mg/kg" the children (儿童) only belong to 10 mg/kg. */
  peopleBeforeDose: Criteria;
  /** Everybody whom a dose may be for. "老年患者：肾功能减退，应减量" (old, weak kidneys) may mean all old people or only some. */
  possiblePeople: Criteria;
  drug: string;
  isDrugCertain: boolean;
  isDrugNamedAfterDose?: boolean;
  route: string;
  period?: Period;
  mayBeDailyDose?: boolean;
  /** True if doses must not be multiplied by the patient's weight, for example after "按理想体重" (by the ideal weight). */
  mustNotCalculate: boolean;
  /** The advice of a label for all people who are named after the label: "禁忌：儿童" (forbidden: children). */
  adviceInLabel?: Advice;
  lastDose?: DoseOrder;
  /** The last advice for some people, such as "老年人减半" (half for old people), and the facts before this advice. */
  lastAdvice?: { advice: Advice; factsBefore: DoseFacts };
  /** True if it is unclear for whom the next dose is: "阿司匹林：儿童禁用，川崎病 30 mg/kg" (not for children; Kawasaki disease). */
  isForUnknownPeople?: boolean;
};

/** An order of the answer for some people: "10 mg/kg", "成人 0.5 g", "老年人减半" (half the dose), "儿童禁用" (a ban). */
export type DoseOrder = DoseFacts & {
  lineIndex: number;
  passage: string;
  phrase: Phrase;
  dosePerKg?: Amount;
  fixedAmount?: Amount;
  /** The smallest amount that any patient gets: the 0.1 mg of "0.02 mg/kg（最小 0.1 mg）" (at least). */
  minimum?: Amount;
  isDivided?: boolean;
  isReduction?: boolean;
  /** True if the route is named for this dose, and not only for an earlier dose in the line. */
  hasOwnRoute: boolean;
  isInBrackets: boolean;
  arePeopleNamedAfter?: boolean;
  withAdrenaline?: boolean;
};

export type DoseLimit = DoseFacts & {
  lineIndex: number;
  amount: Amount;
  limitedDose?: DoseOrder;
  /** True if the phrase has no unknown words, which could change the meaning of the limit. */
  isCertain: boolean;
  mayLimitAllDoses: boolean;
};

export type AnswerDoses = { orders: DoseOrder[]; limits: DoseLimit[]; foundPeople: People[] };

export type Position = {
  answer: AnswerDoses;
  lineIndex: number;
  titleIndex?: number;
  passage: string;
  factsFromTitles: DoseFacts;
  phrases: readonly Phrase[];
  phraseIndex: number;
  phrase: Phrase;
  previousPhrase?: Phrase;
  factsSoFar: DoseFacts;
  ordersBeforeSentence: number;
  openBrackets: { factsBeforeBracket: DoseFacts; isAboutPeople: boolean; isExampleOrSolution: boolean }[];
  isExampleOrSolution: boolean;
  wasLastPhraseLimit: boolean;
  hasLinesBelow: boolean;
};

/** True if two names may mean the same drug. An empty name may mean any drug, "氯胺酮、咪达唑仑" either of the two drugs. */
export const mayBeSameDrug = ({ drug }: { drug: string }, { drug: other }: { drug: string }) =>
  drug.includes(other) || other.includes(drug) || isSameDrug(drug, other) || isOneOfSeveralDrugs(drug, other);

export const hasDosePerKg = ({ amount }: Phrase) => amount?.kind === 'dosePerKg' || amount?.kind === 'unclearDose';

type OrderDetails = Pick<DoseOrder, 'dosePerKg' | 'fixedAmount' | 'isReduction'>;

export function addOrder(position: Position, factsWithPhrase: DoseFacts, details: OrderDetails): DoseOrder {
  const { answer, lineIndex, passage, phrase, openBrackets } = position;
  const { route, isForUnknownPeople } = factsWithPhrase;
  const isFirstOrderOfLine = answer.orders.at(-1)?.lineIndex !== lineIndex;
  const isRouteNamedBeforeFirstOrder = isFirstOrderOfLine && route !== '';
  const isDoseForUnknownPeople = Boolean(isForUnknownPeople && phrase.amount);
  const order: DoseOrder = {
    ...factsWithPhrase,
    ...details,
    ...{ lineIndex, passage, phrase, isInBrackets: openBrackets.length > 0 },
    mustNotCalculate: factsWithPhrase.mustNotCalculate || isDoseForUnknownPeople,
    hasOwnRoute: phrase.route !== '' || isRouteNamedBeforeFirstOrder,
    withAdrenaline: phrase.has('withAdrenaline'),
  };
  answer.orders.push(order);
  return order;
}

/** Adds an order without a dose: these people don't get the usual dose of the drug. */
export const excludePeople = (position: Position, facts: DoseFacts, isReduction = false) =>
  addOrder(position, facts, { isReduction });

/** True for a volume with a name. This is mostly the fluid in which a drug is dissolved: "+ 5% GS 200 mL". */
export const isSolution = ({ fixedAmount, phrase }: DoseOrder) =>
  fixedAmount !== undefined && measureOf(fixedAmount) === 'volume' && phrase.drug !== undefined;

export function readAmount(position: Position, factsWithPhrase: DoseFacts): void {
  const { factsFromTitles, factsSoFar, answer, lineIndex, phrase } = position;
  const { kind, text } = phrase.amount!;
  const amount = kind === 'unclearDose' ? undefined : amountOf(text);
  const isMinimum = phrase.has('minimum') && !hasDosePerKg(phrase);
  const orderBefore = factsSoFar.lastDose ?? answer.orders.findLast(order => order.lineIndex === lineIndex);
  if (isMinimum && orderBefore?.dosePerKg) {
    orderBefore.minimum = amount;
    return;
  }
  const period = amount?.period ?? factsWithPhrase.period;
  const mayBeForWholeDay = period === undefined && factsWithPhrase.mayBeDailyDose;
  const isNoWholeDose = phrase.has('doseChanged', 'forbidden', 'noDose');
  const dosePerKg = amount && !isNoWholeDose && !mayBeForWholeDay ? { ...amount, period } : undefined;
  const details = hasDosePerKg(phrase) ? { dosePerKg } : { fixedAmount: amount };
  const lastDose = addOrder(position, factsWithPhrase, details);
  // A ban before a dose isn't for people after the dose: "茶碱：孕妇禁用，5 mg/kg（成人）" (not in pregnancy; adults).
  const { adviceInLabel, possiblePeople } = factsFromTitles;
  const periodBeforeDose = factsSoFar.period;
  const factsAfterDose = { ...factsWithPhrase, adviceInLabel, possiblePeople, period: periodBeforeDose, lastDose };
  // GS (glucose solution) is only the fluid in "+ 5% GS 200 mL", so the next dose is no dose of GS.
  const unknownDrug = { drug: '', isDrugCertain: false };
  position.factsSoFar = isSolution(lastDose) ? { ...factsAfterDose, ...unknownDrug } : factsAfterDose;
}

export function readLimit(position: Position, factsWithPhrase: DoseFacts): void {
  const { certainPeople, peopleBeforeDose, possiblePeople, period, lastDose } = position.factsSoFar;
  // "成人最大 0.6 g；多巴胺 1 mg/kg" (adults at most): only the limit is for adults. The next dose is for everybody again.
  const peopleBeforeLimit = lastDose && { certainPeople, peopleBeforeDose };
  position.factsSoFar = { ...factsWithPhrase, ...peopleBeforeLimit, possiblePeople, period, lastDose };
  if (hasDosePerKg(position.phrase)) readUncheckableLimit(position);
  else addLimit(position, factsWithPhrase);
}

function addLimit(position: Position, factsWithPhrase: DoseFacts): void {
  const { answer, lineIndex, ordersBeforeSentence, phrase } = position;
  const amount = amountOf(phrase.amount!.text);
  const limitedDose = phrase.drug ? undefined : doseOfLimit(amount, position);
  // "利福平：成人 10 mg/kg/d，儿童 15 mg/kg/d，均不超过 600 mg/d" (both at most 600 mg) limits both doses.
  const hasSeveralDosesBefore = answer.orders.length > ordersBeforeSentence + 1;
  const mayLimitAllDoses = phrase.startsAfter === 'comma' && hasSeveralDosesBefore;
  const isOnlyForOneDose = limitedDose && !mayLimitAllDoses;
  const peopleOfDose = isOnlyForOneDose && narrowToAnyOf(limitedDose.possiblePeople, phrase.people);
  const possiblePeople = peopleOfDose || factsWithPhrase.possiblePeople;
  const period = amount.period ?? phrase.period ?? impliedPeriodOfLimit(limitedDose, position);
  const limit = { amount: { ...amount, period }, limitedDose, mayLimitAllDoses, isCertain: phrase.hasOnlyDoseWords };
  answer.limits.push({ ...factsWithPhrase, ...limit, lineIndex, possiblePeople });
}

/** Reads a limit that is unclear or per kilogram. Doses that may be above this limit aren't calculated. */
function readUncheckableLimit({ answer, ordersBeforeSentence, factsSoFar, phrase }: Position): void {
  const { kind, text } = phrase.amount!;
  const isUnclear = kind === 'unclearDose';
  if (isUnclear) {
    const mayBeAboveLimit = (order: DoseOrder) => order === factsSoFar.lastDose || mayBeSameDrug(order, factsSoFar);
    for (const order of answer.orders.filter(mayBeAboveLimit)) order.dosePerKg = undefined;
  }
  // The next amounts may be limits, too: "利多卡因最大剂量 4.5 mg/kg，加肾上腺素 7 mg/kg" (largest dose, with adrenaline).
  const isFirstAmountOfSentence = answer.orders.length === ordersBeforeSentence;
  const isLimitOfRate = !isUnclear && isRatePeriod(amountOf(text).period);
  const mayNextAmountsBeLimits = isFirstAmountOfSentence && !isLimitOfRate && !phrase.has('rejected');
  if (mayNextAmountsBeLimits) factsSoFar.mustNotCalculate = true;
}

/** Returns the dose that a limit is for: in "20 mg/kg（0.2 mL/kg），最大 10 mL" (at most) the dose in mL. */
function doseOfLimit(limit: Amount, position: Position): DoseOrder | undefined {
  const { answer, ordersBeforeSentence, factsSoFar } = position;
  const { lastDose } = factsSoFar;
  const isComparable = !lastDose?.dosePerKg || measureOf(lastDose.dosePerKg) === measureOf(limit);
  return isComparable ? lastDose : answer.orders.slice(ordersBeforeSentence).findLast(({ dosePerKg }) => dosePerKg);
}

function impliedPeriodOfLimit(limitedDose: DoseOrder | undefined, position: Position): Period | undefined {
  const { amount, period, has } = position.previousPhrase ?? {};
  // "每日不超过 60 mg/kg，且不超过 4 g": both limits are for a day (每日).
  const isAfterLimitPerKg = has?.('limit') && amount?.kind === 'dosePerKg';
  const periodOfLimitBefore = isAfterLimitPerKg ? (amountOf(amount.text).period ?? period) : undefined;
  if (periodOfLimitBefore && !isRatePeriod(periodOfLimitBefore)) return periodOfLimitBefore;
  if (!limitedDose || limitedDose.isDivided || isRatePeriod(limitedDose.dosePerKg?.period)) return undefined;
  return limitedDose.dosePerKg?.period ?? '次';
}
