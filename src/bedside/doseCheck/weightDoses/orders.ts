import { type Amount, isRatePeriod, measureOf, type Period, parseAmount } from './amounts';
import { mayBeSameDrug } from './drugNames';
import { narrowToAnyOf } from './patient';
import type { Criteria, People } from './people';
import { hasDosePerKg, type Phrase } from './phrases';

/** Advice against the usual dose: "儿童禁用" (not for children) is `forbidden`, "老年人减半" (half) is `doseChanged`. */
const AGAINST_DOSE = ['forbidden', 'allExcept', 'doseChanged', 'doseOfAdults'] as const;
/** Advice without an amount, such as 慎用 (with caution). If a phrase has several kinds, the first one here counts. */
export const ALL_ADVICE = [...AGAINST_DOSE, 'otherDrugInstead', 'caution', 'sameDose'] as const;
export type Advice = (typeof ALL_ADVICE)[number];
export const ADVICE_AGAINST_DOSE: readonly Advice[] = AGAINST_DOSE;

/** The drug, the people, the route and other facts that the text before a dose gives about this dose. */
export type DoseFacts = {
  /** The people whom a dose is certainly for. An empty list means everybody. */
  certainPeople: Criteria;
  /** The people who are named before a dose. In "10 mg/kg 用于儿童，8 mg/kg" the children (儿童) only belong to 10 mg/kg. */
  peopleBeforeDose: Criteria;
  /** Everybody whom a dose may be for. "老年患者：肾功能减退，应减量" (old, weak kidneys) may mean all old people or only some. */
  possiblePeople: Criteria;
  drug: string;
  isDrugCertain: boolean;
  /** True if the drug stands after the previous dose: "15 mg/kg 布洛芬，10 mg/kg". The next dose may be of another drug. */
  isDrugFromDoseBefore?: boolean;
  route: string;
  period?: Period;
  /** True if the next dose may be the dose of a whole day: "头孢克洛（分 3 次）40 mg/kg" (in three parts). */
  mayBeDailyDose?: boolean;
  /** True if doses must not be multiplied by the patient's weight, as in "按理想体重" (by the ideal weight). */
  mustNotCalculate: boolean;
  /** The advice of a label. The people after the label get this advice: "禁忌：儿童" (forbidden: children). */
  adviceInLabel?: Advice;
  lastDose?: DoseOrder;
  /** Advice like "老年人减半" (half for old people) ends with its sentence. Then the facts before the advice count again. */
  lastAdvice?: { advice: Advice; factsBefore: DoseFacts };
  /** True if it is unclear who gets a dose after a ban: "儿童禁用，川崎病 30 mg/kg" (not for children; Kawasaki disease). */
  isForUnknownPeople?: boolean;
};

/** A dose, a reduction or a ban for some people: "10 mg/kg", "老年人减半" (half for the old), "儿童禁用" (not for children). */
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
  hasOwnRoute: boolean;
  isInBrackets: boolean;
  /** True if the people stand after their dose: "5 mg/kg（儿童）" (children). */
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

/** A line, or one dose of a table row, and what the text above it says about its doses. */
export type PassagePlace = {
  answer: AnswerDoses;
  lineIndex: number;
  titleIndex?: number;
  hasLinesBelow: boolean;
  passage: string;
  factsFromTitles: DoseFacts;
};

export type Position = PassagePlace & {
  phrases: readonly Phrase[];
  phrase: Phrase;
  previousPhrase?: Phrase;
  factsSoFar: DoseFacts;
  ordersBeforeSentence: number;
  openBrackets: { factsBeforeBracket: DoseFacts; isAboutPeople: boolean; isExplanation: boolean }[];
  /** True if amounts are only an example, a solution or a danger, and no doses: "5 mg/kg 可致骤停" (can stop the heart). */
  isExplanation: boolean;
  wasLastPhraseLimit: boolean;
};

export const ordersOfLine = ({ answer, lineIndex }: Position) =>
  answer.orders.filter(order => order.lineIndex === lineIndex);
export const ordersOfSentence = ({ answer, ordersBeforeSentence }: Position) =>
  answer.orders.slice(ordersBeforeSentence);

function addOrder(position: Position, facts: DoseFacts, details: Partial<DoseOrder>): DoseOrder {
  const { answer, lineIndex, passage, phrase, openBrackets } = position;
  const isFirstOrderOfLine = answer.orders.at(-1)?.lineIndex !== lineIndex;
  const isRouteNamedBeforeFirstOrder = isFirstOrderOfLine && facts.route !== '';
  const isDoseForUnknownPeople = facts.isForUnknownPeople === true && phrase.amount !== undefined;
  const place = { lineIndex, passage, phrase, isInBrackets: openBrackets.length > 0 };
  const order: DoseOrder = {
    ...facts,
    ...details,
    ...place,
    mustNotCalculate: facts.mustNotCalculate || isDoseForUnknownPeople,
    hasOwnRoute: phrase.route !== '' || isRouteNamedBeforeFirstOrder,
    withAdrenaline: phrase.has('withAdrenaline'),
  };
  answer.orders.push(order);
  return order;
}

/** Notes that the people in `facts` don't get the usual dose of a drug, for example after "儿童禁用" (not for children). */
export const excludePeopleFromUsualDose = (position: Position, facts: DoseFacts, isSmallerDoseAllowed = false) =>
  addOrder(position, facts, { isReduction: isSmallerDoseAllowed });

/** True for an amount in mL of a named fluid, which mostly dissolves another drug: "+ 5% GS 200 mL" (glucose). */
export const isSolution = ({ fixedAmount, phrase }: DoseOrder) =>
  fixedAmount !== undefined && measureOf(fixedAmount) === 'volume' && phrase.drug !== undefined;

export function readAmount(position: Position, facts: DoseFacts): void {
  const { factsSoFar, phrase } = position;
  const { kind, text } = phrase.amount!;
  const amount = kind === 'unclearDose' ? undefined : parseAmount(text);
  const isMinimum = phrase.has('minimum') && !hasDosePerKg(phrase);
  const doseBefore = factsSoFar.lastDose ?? ordersOfLine(position).at(-1);
  if (isMinimum && doseBefore?.dosePerKg) {
    doseBefore.minimum = amount;
    return;
  }
  const details = hasDosePerKg(phrase) ? { dosePerKg: wholeDose(amount, phrase, facts) } : { fixedAmount: amount };
  const dose = addOrder(position, facts, details);
  position.factsSoFar = factsAfterDose(position, facts, dose);
}

/** Returns a dose with its period, or undefined if the amount may only be a part or a change of the dose. */
function wholeDose(amount: Amount | undefined, phrase: Phrase, facts: DoseFacts): Amount | undefined {
  const period = amount?.period ?? facts.period;
  const mayBeForWholeDay = period === undefined && facts.mayBeDailyDose;
  const isOnlyChangeOrBan = phrase.has('doseChanged', 'forbidden', 'noDose');
  return amount && !mayBeForWholeDay && !isOnlyChangeOrBan ? { ...amount, period } : undefined;
}

function factsAfterDose({ factsFromTitles, factsSoFar }: Position, facts: DoseFacts, lastDose: DoseOrder): DoseFacts {
  // A ban ends at the next dose: "茶碱：孕妇禁用，5 mg/kg（成人）" (not in pregnancy; adults) doesn't forbid the drug to adults.
  const { adviceInLabel, possiblePeople } = factsFromTitles;
  const factsForNextDose = { ...facts, adviceInLabel, possiblePeople, period: factsSoFar.period, lastDose };
  // GS (glucose solution) is only the fluid in "+ 5% GS 200 mL", so the next dose is no dose of GS.
  return isSolution(lastDose) ? { ...factsForNextDose, drug: '', isDrugCertain: false } : factsForNextDose;
}

export function readLimit(position: Position, facts: DoseFacts): void {
  const { phrase } = position;
  const { certainPeople, peopleBeforeDose, possiblePeople, period, lastDose } = position.factsSoFar;
  // "成人最大 0.6 g；多巴胺 1 mg/kg" (adults at most): only the limit is for adults. The next dose is for everybody again.
  const peopleBeforeLimit = lastDose && { certainPeople, peopleBeforeDose };
  position.factsSoFar = { ...facts, ...peopleBeforeLimit, possiblePeople, period, lastDose };
  if (!hasDosePerKg(phrase)) {
    addLimit(position, facts);
    return;
  }
  const isLimitUnclear = phrase.amount!.kind === 'unclearDose';
  const dosesWithoutTotal = isLimitUnclear ? dosesOfUnclearLimit(position, facts) : [];
  for (const dose of dosesWithoutTotal) dose.dosePerKg = undefined;
  if (mayNextAmountsBeLimits(position)) position.factsSoFar.mustNotCalculate = true;
}

/** Returns the doses that may be above a limit whose number is unclear: "最大 .5 g", "最大 400 万 U" (at most). */
function dosesOfUnclearLimit({ answer, phrases, factsSoFar }: Position, facts: DoseFacts): DoseOrder[] {
  const isInUnits = ({ amount }: Phrase) => /[UI单]/.test(amount?.text ?? '');
  const dosesInUnits = answer.orders.filter(order => isInUnits(order.phrase));
  // Without a drug's name, "单次最大 400 万 U" is a limit for the drugs with doses in U, and not for those in mg. But in
  // "最大 400 万 U（青霉素）、2 g（头孢曲松）", the second limit may be for a dose in mg.
  const hasOnlyAmountsInUnits = phrases.every(phrase => !phrase.amount || isInUnits(phrase));
  const isForDosesInUnits = facts.drug === '' && hasOnlyAmountsInUnits && dosesInUnits.length > 0;
  const drugsWithLimit = isForDosesInUnits ? dosesInUnits : [facts];
  return answer.orders.filter(
    order => order === factsSoFar.lastDose || drugsWithLimit.some(drug => mayBeSameDrug(order, drug)),
  );
}

/** True if amounts after a limit are limits as well: "最大剂量 4.5 mg/kg，加肾上腺素 7 mg/kg" (largest dose; with adrenaline). */
function mayNextAmountsBeLimits(position: Position): boolean {
  const { amount, has } = position.phrase;
  const isAfterDose = ordersOfSentence(position).length > 0;
  const isLimitOfRate = amount?.kind === 'dosePerKg' && isRatePeriod(parseAmount(amount.text).period);
  return !isAfterDose && !isLimitOfRate && !has('rejected');
}

function addLimit(position: Position, facts: DoseFacts): void {
  const { answer, lineIndex, phrase } = position;
  const amount = parseAmount(phrase.amount!.text);
  const limitedDose = phrase.drug ? undefined : doseOfLimit(amount, position);
  // "利福平：成人 10 mg/kg/d，儿童 15 mg/kg/d，均不超过 600 mg/d" (both at most 600 mg) limits both doses.
  const mayLimitAllDoses = phrase.startsAfter === 'comma' && ordersOfSentence(position).length > 1;
  const peopleOfOneDose = mayLimitAllDoses ? undefined : limitedDose?.possiblePeople;
  const possiblePeople = peopleOfOneDose ? narrowToAnyOf(peopleOfOneDose, phrase.people) : facts.possiblePeople;
  const period = periodOfLimit(amount, position, limitedDose);
  const limit = { amount: { ...amount, period }, limitedDose, mayLimitAllDoses, isCertain: phrase.describesOnlyDose };
  answer.limits.push({ ...facts, ...limit, lineIndex, possiblePeople });
}

/** Returns the dose that a limit is for: in "20 mg/kg（0.2 mL/kg），最大 10 mL" (at most) the dose in mL. */
function doseOfLimit(limit: Amount, position: Position): DoseOrder | undefined {
  const { lastDose } = position.factsSoFar;
  const isComparable = !lastDose?.dosePerKg || measureOf(lastDose.dosePerKg) === measureOf(limit);
  return isComparable ? lastDose : ordersOfSentence(position).findLast(({ dosePerKg }) => dosePerKg);
}

function periodOfLimit(limit: Amount, { phrase, previousPhrase }: Position, limitedDose?: DoseOrder) {
  const ownPeriod = limit.period ?? phrase.period;
  return ownPeriod ?? periodOfFirstOfTwoLimits(previousPhrase) ?? periodOfLimitedDose(limitedDose);
}

/** Returns 日 (day) for "每日不超过 60 mg/kg，且不超过 4 g" (at most, per day), because the second limit is for a day, too. */
function periodOfFirstOfTwoLimits(phrase?: Phrase): Period | undefined {
  if (!phrase?.has('limit') || phrase.amount?.kind !== 'dosePerKg') return undefined;
  const period = parseAmount(phrase.amount.text).period ?? phrase.period;
  return isRatePeriod(period) ? undefined : period;
}

/** A dose's limit is for the same period as the dose. Returns undefined if the limit may be for another period. */
function periodOfLimitedDose(dose?: DoseOrder): Period | undefined {
  if (!dose) return undefined;
  const period = dose.dosePerKg?.period;
  const mayLimitDayOrEachPart = dose.isDivided;
  const mayLimitHourOrDay = isRatePeriod(period);
  return mayLimitDayOrEachPart || mayLimitHourOrDay ? undefined : (period ?? '次');
}
