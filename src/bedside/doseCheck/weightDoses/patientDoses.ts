import { NEWBORN_BELOW_YEARS } from '#/bedside/critical/person';
import { type Amount, isPerTime, isRatePeriod, largestSizeOf, measureOf, sizesOf } from './amounts';
import { IS_MEASURED, isSameDrug, namesSeveralDrugs } from './drugNames';
import { type AnswerDoses, type DoseLimit, type DoseOrder, mayBeSameDrug } from './orders';
import { claimsOf, isEverybodyIncluded, membershipOf, NO, type PatientSpans, YES } from './patient';
import { type Group, isOneAge, isPatient, isPatientSelf, MONTH, type People, type PeopleCriteria } from './people';

type OrderWithDose = DoseOrder & { dosePerKg: Amount };
/** A dose for the patient, with the limits that certainly belong to it. `drug` is empty if the drug is unclear. */
export type PatientDose = { order: OrderWithDose; drug: string; limits: readonly Amount[] };

const hasSameNumbers = ({ dosePerKg }: DoseOrder, other: DoseOrder) =>
  dosePerKg?.numbers.join() === other.dosePerKg?.numbers.join();

/** True if a limit and a dose can be compared. A limit of 400 mg can't be compared with a dose in mL or in mg/min. */
export function isComparable(limit: Amount, { period, unit }: Amount): boolean {
  if (measureOf(limit) !== measureOf({ unit })) return false;
  if (!isPerTime(period)) return !isRatePeriod(limit.period);
  return limit.period === period || (period === '日' && !limit.period);
}

/** The total in an answer may be rounded: 5 % more than the calculated total still counts as the same. */
const ROUNDED_UP = 1.05;

/** Returns the limits that surely apply to a dose: its own limits or, if it has none, the limits of its drug. */
function certainLimitsOf(order: OrderWithDose, { limits, orders }: AnswerDoses): DoseLimit[] {
  const { drug, isDrugCertain, isDivided } = order;
  // If a daily dose is given in parts, a limit without a period is unclear: it may be for the day or for each part.
  const clearLimits = limits.filter(({ amount, isCertain }) => isCertain && (!isDivided || amount.period));
  const ownLimits = clearLimits.filter(({ limitedDose }) => limitedDose === order);
  if (ownLimits.length > 0) return ownLimits;
  // A limit without a drug's name, like "单次最大 1 g" (at most 1 g at once), only applies if the answer has a single drug.
  const hasOnlyOneDrug = new Set(orders.map(other => other.drug)).size === 1;
  const isForDrug = (limit: DoseLimit) => (limit.isDrugCertain ? isSameDrug(limit.drug, drug) : hasOnlyOneDrug);
  return clearLimits.filter(limit => !limit.limitedDose && isDrugCertain && isForDrug(limit));
}

/** Returns the limits that surely apply to a dose, or undefined if another amount makes the dose doubtful. */
function limitsOfClearDose(order: OrderWithDose, possible: AnswerDoses, weight: number): Amount[] | undefined {
  const { dosePerKg, lineIndex, minimum } = order;
  const isBelowMinimum =
    minimum && isComparable(minimum, dosePerKg) && sizesOf(dosePerKg, weight)[0]! < largestSizeOf(minimum);
  if (isBelowMinimum) return undefined;
  const isTotalAbove = (amount: Amount, tolerance = 1) =>
    isComparable(amount, dosePerKg) && largestSizeOf(dosePerKg, weight) > largestSizeOf(amount) * tolerance;
  const certainLimits = certainLimitsOf(order, possible);
  const hasOwnLimit = certainLimits.some(({ limitedDose }) => limitedDose === order);
  const mayLimitDose = (limit: DoseLimit) => {
    if (limit.limitedDose === order) return true;
    if (limit.limitedDose?.dosePerKg) return !hasOwnLimit && mayBeSameDrug(limit, order);
    return limit.lineIndex === lineIndex || mayBeSameDrug(limit, order);
  };
  const sizeOf = ({ amount }: DoseLimit) => largestSizeOf(amount);
  const isCertainLimit = (limit: DoseLimit) => certainLimits.some(other => sizeOf(other) === sizeOf(limit));
  const possibleLimits = possible.limits.filter(limit => mayLimitDose(limit) && !isCertainLimit(limit));
  if (possibleLimits.some(({ amount }) => isTotalAbove(amount))) return undefined;

  // "最大 6 mg / 12 mg" (at most) has two limits. A dose above one of them isn't calculated: the right limit is unclear.
  const limitsOfDrug = [...certainLimits, ...possibleLimits.filter(limit => mayBeSameDrug(limit, order))];
  const hasOtherLimit = (limit: DoseLimit) =>
    limitsOfDrug.some(other => other.amount.period === limit.amount.period && sizeOf(other) !== sizeOf(limit));
  if (certainLimits.some(limit => isTotalAbove(limit.amount) && hasOtherLimit(limit))) return undefined;

  // A smaller amount beside the dose may be the right one: for 60 kg, "茶碱 5 mg/kg，200 mg" may mean 300 mg or 200 mg.
  const isUnexplainedAmount = ({ fixedAmount, ...other }: DoseOrder) =>
    fixedAmount &&
    other.lineIndex === lineIndex &&
    !other.route &&
    !other.phrase.has('nextStep', 'divided') &&
    mayBeSameDrug(other, order) &&
    isTotalAbove(fixedAmount, ROUNDED_UP);
  if (!hasOwnLimit && possible.orders.some(isUnexplainedAmount)) return undefined;
  return certainLimits.map(({ amount }) => amount);
}

/** True if an amount is only the total of a dose: for 60 kg, the 300 mg of "茶碱 5 mg/kg（300 mg）" are 5 mg/kg × 60 kg. */
function isCalculatedTotal(order: DoseOrder, orders: readonly DoseOrder[], weight: number): boolean {
  const { fixedAmount, lineIndex, phrase, possiblePeople } = order;
  if (!fixedAmount || !phrase.people.every(isPatientSelf)) return false;
  const [smallestAmount = 0, largestAmount = smallestAmount] = sizesOf(fixedAmount);
  const isAboutPatient = possiblePeople.some(isPatientSelf);
  return orders.some(other => {
    const mayBeItsTotal = isAboutPatient || other.lineIndex === lineIndex;
    if (!other.dosePerKg || !mayBeItsTotal) return false;
    const [smallestTotal = 0, largestTotal = smallestTotal] = sizesOf(other.dosePerKg, weight);
    return smallestTotal <= largestAmount * ROUNDED_UP && smallestAmount <= largestTotal * ROUNDED_UP;
  });
}

/** Returns how much a patient of this weight gets, or `Infinity` if the order has no clear amount. */
function totalOf({ dosePerKg, fixedAmount }: DoseOrder, weight: number): number {
  if (dosePerKg) return largestSizeOf(dosePerKg, weight);
  return fixedAmount ? largestSizeOf(fixedAmount) : Infinity;
}

/** True if another dose doesn't replace this one: an infant gets the dose for infants, not that for all children. */
function isValidBesideDose(order: OrderWithDose, other: DoseOrder, weight: number): boolean {
  // If "该患者" (this patient) stands above both doses, these words don't decide which of the two doses is right.
  const isPatientAboveBoth = (people: People) =>
    isPatientSelf(people) && order.certainPeople.includes(people) && other.possiblePeople.includes(people);
  const withoutPatientAbove = (criteria: PeopleCriteria) => criteria.filter(people => !isPatientAboveBoth(people));
  // An age in the title, like "70 岁女性" (a woman of 70), matters only if it may explain the smaller of the two doses.
  const withoutAgeAbove = (criteria: PeopleCriteria, { phrase }: DoseOrder) =>
    criteria.filter(people => !isOneAge(people) || phrase.people.includes(people));
  const isLargerDose = totalOf(order, weight) > totalOf(other, weight);
  const people = isLargerDose ? withoutAgeAbove(order.certainPeople, order) : order.certainPeople;
  const otherPeople = withoutAgeAbove(other.possiblePeople, other);
  return isEverybodyIncluded(withoutPatientAbove(people), withoutPatientAbove(otherPeople));
}

/** True if a dose stays valid although the answer also has a ban or a reduction that may be for the patient. */
function isValidBesideBan(order: OrderWithDose, ban: DoseOrder, isBeforeBan: boolean): boolean {
  if (ban.phrase.people.some(isPatientSelf)) return false;
  // "高龄，应减量。茶碱：本例 2 mg/kg" (old, so less; this patient): the 2 mg/kg for this patient are the reduced dose.
  const isPatientNamedAfterBan = (people: People) => isPatientSelf(people) && !ban.certainPeople.includes(people);
  if (!isBeforeBan && order.certainPeople.some(isPatientNamedAfterBan)) return true;
  const withoutPatient = (criteria: PeopleCriteria) => criteria.filter(people => !isPatient(people));
  return isEverybodyIncluded(withoutPatient(order.certainPeople), withoutPatient(ban.possiblePeople));
}

/** True if a dose stays valid although another order for the same drug may be for the patient, too. */
function isValidBeside(order: OrderWithDose, other: DoseOrder, isBeforeOther: boolean, weight: number): boolean {
  // "茶碱 5 mg/kg（一般），2 mg/kg（本例）": the dose for this patient (本例) replaces the usual dose (一般).
  const isOtherDoseForPatient =
    isBeforeOther && other.dosePerKg && other.lineIndex === order.lineIndex && other.phrase.people.some(isPatientSelf);
  if (isOtherDoseForPatient) return false;
  // If a later reduction repeats the patient's age, it is for this patient: "考虑患者 70 岁高龄，建议减量" (70 years old, so less).
  const isReduction = isBeforeOther && (other.isReduction || other.phrase.reducesDose);
  const namesAgeAgain = other.possiblePeople.some(people => isOneAge(people) && !order.certainPeople.includes(people));
  if (isReduction && namesAgeAgain) return false;
  return other.phrase.amount ? isValidBesideDose(order, other, weight) : isValidBesideBan(order, other, isBeforeOther);
}

/** True if another order may replace a dose, because it is for the same drug or forbids all drugs of the line. */
function mayReplaceDose(other: DoseOrder, order: OrderWithDose, orders: readonly DoseOrder[]): boolean {
  // The rate of an infusion doesn't replace a single dose, and a single dose doesn't replace a rate.
  const amount = other.dosePerKg ?? other.fixedAmount;
  if (amount && isRatePeriod(amount.period) !== isRatePeriod(order.dosePerKg.period)) return false;
  if (mayBeSameDrug(other, order)) return true;
  const isBanWithoutName = !other.phrase.amount && !other.phrase.drug;
  if (!isBanWithoutName || other.lineIndex !== order.lineIndex) return false;
  // A ban on a class also forbids the drug after it: "四环素类（8 岁以下禁用）：多西环素 2 mg/kg" (tetracyclines, not below 8 years).
  const isBanOnOtherDose = orders.some(
    ({ phrase, lineIndex, drug }) => phrase.amount && lineIndex === other.lineIndex && drug === other.drug,
  );
  const isBanAfterDose = orders.indexOf(order) < orders.indexOf(other) && !other.isInBrackets;
  return !isBanOnOtherDose || isBanAfterDose;
}

const isAdultOrNewborn = ({ kind, certainSpan, possibleSpan }: Group) =>
  kind === 'age' && (certainSpan[0] >= 12 || possibleSpan[1] <= 2 * MONTH);
const isForAdultsOrNewborns = ({ possiblePeople, dosePerKg, fixedAmount }: DoseOrder) =>
  (dosePerKg || fixedAmount) && possiblePeople.flat(2).some(isAdultOrNewborn);

const hasClearDose = (order: DoseOrder): order is OrderWithDose =>
  order.dosePerKg !== undefined && !order.isUnsafeToCalculate && !IS_MEASURED.test(order.drug);

/** Chooses the doses that are certainly for the patient and that no other order replaces. */
export function chooseDoses({ orders, limits, foundPeople }: AnswerDoses, patient: PatientSpans): PatientDose[] {
  const inclusionByLimit = claimsOf(foundPeople);
  const membershipIn = (people: PeopleCriteria) => membershipOf(people, patient, inclusionByLimit);
  const [weight] = patient.weight;
  const ordersForPatient = orders.filter(({ possiblePeople }) => membershipIn(possiblePeople) !== NO);
  const possibleOrders = ordersForPatient.filter(order => !isCalculatedTotal(order, orders, weight));
  const isReplaced = (order: OrderWithDose) =>
    possibleOrders.some(other => {
      if (!mayReplaceDose(other, order, orders) || hasSameNumbers(order, other)) return false;
      const isBeforeOther = orders.indexOf(order) < orders.indexOf(other);
      return !isValidBeside(order, other, isBeforeOther, weight);
    });
  // If an answer has a special dose for adults or for newborns, a newborn doesn't get the doses that name no people.
  const isNewborn = patient.age[0] < NEWBORN_BELOW_YEARS;
  const needsPeople = isNewborn && orders.some(isForAdultsOrNewborns);
  const isForPatient = ({ certainPeople }: DoseOrder) =>
    membershipIn(certainPeople) === YES && !(needsPeople && certainPeople.length === 0);
  const chosenOrders = orders.filter(hasClearDose).filter(order => isForPatient(order) && !isReplaced(order));
  const possibleLimits = limits.filter(({ possiblePeople, limitedDose, mayLimitAllDoses }) => {
    const isDoseChosen = chosenOrders.some(order => order === limitedDose);
    const isOnlyForOtherDose = limitedDose?.dosePerKg && !isDoseChosen && !mayLimitAllDoses;
    return membershipIn(possiblePeople) !== NO && !isOnlyForOtherDose;
  });
  const possible = { orders: possibleOrders, limits: possibleLimits, foundPeople };
  return chosenOrders.flatMap(order => {
    const limitsOfDose = limitsOfClearDose(order, possible, weight);
    const drug = order.isDrugCertain || namesSeveralDrugs(order.drug) ? order.drug : '';
    return limitsOfDose ? [{ order, drug, limits: limitsOfDose }] : [];
  });
}
