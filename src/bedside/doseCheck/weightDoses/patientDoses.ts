import { ADULT_AGE, NEWBORN_BELOW_YEARS } from '#/bedside/critical/person';
import { type Amount, isPerTime, isRatePeriod, largestSizeOf, measureOf, sizesOf } from './amounts';
import { IS_MEASURED, isSameDrug, mayBeSameDrug, namesSeveralDrugs } from './drugNames';
import type { Line } from './lines';
import { loadingDoseMatcher } from './loadingDoses';
import type { AnswerDoses, DoseLimit, DoseOrder } from './orders';
import { chancesByLimitOf, isEverybodyIncluded, membershipOf, NO, type PatientSpans, YES } from './patient';
import { type Criteria, type Group, groupsOf, isOneAge, isPatient, isPatientSelf, MONTH, type People } from './people';

type OrderWithDose = DoseOrder & { dosePerKg: Amount };
/** A dose for the patient, with the limits that certainly belong to it. `drug` is empty if the drug is unclear. */
export type PatientDose = { order: OrderWithDose; drug: string; limits: readonly Amount[] };
const numbersOf = ({ dosePerKg }: DoseOrder) => dosePerKg?.numbers.join();

/** True if a limit and a dose can be compared. A limit of 400 mg can't be compared with a dose in mL or in mg/min. */
export function isComparable(limit: Amount, { period, unit }: Amount): boolean {
  if (measureOf(limit) !== measureOf({ unit })) return false;
  if (!isPerTime(period)) return !isRatePeriod(limit.period);
  return limit.period === period || (period === '日' && !limit.period);
}

/** The total in an answer may be rounded: 5 % more than the calculated total still counts as the same. */
const ROUNDED_UP = 1.05;

function certainLimitsOf(order: OrderWithDose, { limits, orders }: AnswerDoses): DoseLimit[] {
  const { drug, isDrugCertain, isDivided } = order;
  // If a daily dose is given in parts, a limit without a period is unclear: it may be for the day or for each part.
  const mayBeForDayOrPart = ({ amount }: DoseLimit) => isDivided && amount.period === undefined;
  const clearLimits = limits.filter(limit => limit.isCertain && !mayBeForDayOrPart(limit));
  const limitsOfThisDose = clearLimits.filter(({ limitedDose }) => limitedDose === order);
  if (limitsOfThisDose.length > 0) return limitsOfThisDose;
  if (!isDrugCertain) return [];
  // A limit without a drug's name, like "单次最大 1 g" (at most 1 g at once), only applies if the answer has a single drug.
  const hasOnlyOneDrug = new Set(orders.map(other => other.drug)).size === 1;
  const isForDrug = (limit: DoseLimit) => (limit.isDrugCertain ? isSameDrug(limit.drug, drug) : hasOnlyOneDrug);
  return clearLimits.filter(limit => !limit.limitedDose && isForDrug(limit));
}

/** Returns the limits that surely apply to a dose, or undefined if the dose itself or a possible limit is unclear. */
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
  // "最大 6 mg / 12 mg" (at most) has two limits. A dose above one of them isn't shown: the right limit is unclear.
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

type Sizes = readonly number[];
const overlap = ([from = 0, to = from]: Sizes, [otherFrom = 0, otherTo = otherFrom]: Sizes) =>
  otherFrom <= to * ROUNDED_UP && from <= otherTo * ROUNDED_UP;

/** True if an amount is only the total of a dose: for 60 kg, the 300 mg of "茶碱 5 mg/kg（300 mg）" are 5 mg/kg × 60 kg. */
function isCalculatedTotal(order: DoseOrder, orders: readonly DoseOrder[], weight: number): boolean {
  const { fixedAmount, phrase, possiblePeople } = order;
  const isForOtherPeople = !phrase.people.every(isPatientSelf);
  if (!fixedAmount || isForOtherPeople) return false;
  const isTotal = ({ dosePerKg }: DoseOrder) => dosePerKg && overlap(sizesOf(fixedAmount), sizesOf(dosePerKg, weight));
  const mayBeOnOtherLine = possiblePeople.some(isPatientSelf);
  return orders.some(dose => (mayBeOnOtherLine || dose.lineIndex === order.lineIndex) && isTotal(dose));
}

function totalOf({ dosePerKg, fixedAmount }: DoseOrder, weight: number): number {
  if (dosePerKg) return largestSizeOf(dosePerKg, weight);
  return fixedAmount ? largestSizeOf(fixedAmount) : Infinity;
}

/** True if a dose is for the same people as another dose, or for fewer: a dose for infants beside one for children. */
function isAtLeastAsSpecific(order: OrderWithDose, other: DoseOrder, weight: number): boolean {
  // If "该患者" (this patient) stands above both doses, these words don't decide which of the two doses is right.
  const isPatientAboveBoth = (people: People) =>
    isPatientSelf(people) && order.certainPeople.includes(people) && other.possiblePeople.includes(people);
  const isAgeInTitle = (people: People, { phrase }: DoseOrder) => isOneAge(people) && !phrase.people.includes(people);
  // For safety, "70 岁女性" (a woman of 70) in a title may only be the reason for a smaller dose, not for a larger one.
  const isLargerDose = totalOf(order, weight) > totalOf(other, weight);
  const mayBeReasonForDose = (people: People) => !isLargerDose || !isAgeInTitle(people, order);
  const people = order.certainPeople.filter(each => !isPatientAboveBoth(each) && mayBeReasonForDose(each));
  const otherPeople = other.possiblePeople.filter(each => !isPatientAboveBoth(each) && !isAgeInTitle(each, other));
  return isEverybodyIncluded(people, otherPeople);
}

function isExemptFromBan(order: OrderWithDose, ban: DoseOrder, isBeforeBan: boolean): boolean {
  if (ban.phrase.people.some(isPatientSelf)) return false;
  // A dose for 本例 (this patient) stays valid after "高龄，应减量" (old people need less), because it is already reduced.
  const isPatientNamedAfterBan = (people: People) => isPatientSelf(people) && !ban.certainPeople.includes(people);
  if (!isBeforeBan && order.certainPeople.some(isPatientNamedAfterBan)) return true;
  const withoutPatient = (criteria: Criteria) => criteria.filter(people => !isPatient(people));
  return isEverybodyIncluded(withoutPatient(order.certainPeople), withoutPatient(ban.possiblePeople));
}

/** True if the next dose in the line is for this patient (本例), and so replaces the usual one: "5 mg/kg，2 mg/kg（本例）". */
const isPatientsOwnDose = (next: DoseOrder, { lineIndex }: DoseOrder) =>
  next.dosePerKg !== undefined && next.lineIndex === lineIndex && next.phrase.people.some(isPatientSelf);

/** True for a reduction that names the patient's age after the dose: "考虑患者 70 岁高龄，建议减量" (70 years old, so less). */
function isReducedForPatientsAge(next: DoseOrder, { certainPeople }: DoseOrder): boolean {
  const isReduction = next.isReduction || next.phrase.reducesDose;
  const isAgeNamedAfterDose = (people: People) => isOneAge(people) && !certainPeople.includes(people);
  return isReduction && next.possiblePeople.some(isAgeNamedAfterDose);
}

/** Words that say how often a dose is given: "q12h", 透析后 (after dialysis). QT and 每次 (each time) are excluded. */
const HOW_OFTEN = /q(?!t)|隔|[日天]|每(?!次)|[bt]id|\d ?(?:h|小时)|透析后|浓度/i;
/** True if both doses are per day or both per hour, or if neither says how often it is given. */
function areComparable({ passage, dosePerKg }: DoseOrder, other: DoseOrder): boolean {
  const [period, otherPeriod] = [dosePerKg?.period, other.dosePerKg?.period];
  if (isPerTime(period) || isPerTime(otherPeriod)) return period === otherPeriod;
  return !HOW_OFTEN.test(`${passage} ${other.passage}`);
}

const isIllness = ({ kind }: Group) => kind === 'conditionOfPatient';
/** True for old people and children. 成人 (adults) are excluded, because their dose is the usual one. */
const isOldOrYoung = ({ kind, possibleSpan: [from, below] }: Group) =>
  kind === 'age' && (from >= 60 || below <= ADULT_AGE);

/** True if the first dose is only for the patient's age, and the other dose only for the patient's illness. */
function areForAgeAndIllness({ possiblePeople }: DoseOrder, other: DoseOrder): boolean {
  const groups = groupsOf(possiblePeople);
  const otherGroups = groupsOf(other.possiblePeople);
  const isOnlyForAge = groups.some(isOldOrYoung) && !groups.some(isIllness);
  return isOnlyForAge && otherGroups.some(isIllness) && !otherGroups.some(isOldOrYoung);
}

function isOverruledBy(order: OrderWithDose, other: DoseOrder, isBeforeOther: boolean, weight: number): boolean {
  const isOtherForThisPatient = isPatientsOwnDose(other, order) || isReducedForPatientsAge(other, order);
  if (isBeforeOther && isOtherForThisPatient) return true;
  if (!other.phrase.amount) return !isExemptFromBan(order, other, isBeforeOther);
  // If one dose is for the patient's age and the other one for the illness, the smaller dose counts.
  const excess = totalOf(order, weight) - totalOf(other, weight);
  const isOneForAgeAndOneForIllness = areForAgeAndIllness(order, other) || areForAgeAndIllness(other, order);
  if (excess !== 0 && isOneForAgeAndOneForIllness && areComparable(order, other)) return excess > 0;
  return !isAtLeastAsSpecific(order, other, weight);
}

/** True if another dose or ban may be about the same drug. "儿童禁用" (not for children) may forbid all drugs of a line. */
function mayBeAboutSameDrug(order: OrderWithDose, other: DoseOrder, orders: readonly DoseOrder[]): boolean {
  const otherAmount = other.dosePerKg ?? other.fixedAmount;
  const isOnlyOneOfThemRate = isRatePeriod(otherAmount?.period) !== isRatePeriod(order.dosePerKg.period);
  if (otherAmount && isOnlyOneOfThemRate) return false;
  return mayBeSameDrug(other, order) || mayForbidAllDrugsOfLine(other, order, orders);
}

/** True for a ban on a class of drugs: "四环素类（8 岁以下禁用）：多西环素 2 mg/kg" (tetracyclines, not below 8 years). */
function mayForbidAllDrugsOfLine(ban: DoseOrder, order: OrderWithDose, orders: readonly DoseOrder[]): boolean {
  const isBanWithoutDrugName = !ban.phrase.amount && !ban.phrase.drug;
  if (!isBanWithoutDrugName || ban.lineIndex !== order.lineIndex) return false;
  const isAfterThisDose = orders.indexOf(order) < orders.indexOf(ban) && !ban.isInBrackets;
  const dosesOfLine = orders.filter(({ phrase, lineIndex }) => phrase.amount && lineIndex === ban.lineIndex);
  const isOnDrugWithOwnDose = dosesOfLine.some(({ drug }) => drug === ban.drug);
  return isAfterThisDose || !isOnDrugWithOwnDose;
}

const isAdultOrNewborn = ({ kind, certainSpan, possibleSpan }: Group) =>
  kind === 'age' && (certainSpan[0] >= 12 || possibleSpan[1] <= 2 * MONTH);
const isForAdultsOrNewborns = ({ possiblePeople, dosePerKg, fixedAmount }: DoseOrder) =>
  (dosePerKg || fixedAmount) && groupsOf(possiblePeople).some(isAdultOrNewborn);
const hasClearDose = (order: DoseOrder): order is OrderWithDose =>
  order.dosePerKg !== undefined && !order.mustNotCalculate && !IS_MEASURED.test(order.drug);

export function chooseDoses(answer: AnswerDoses, lines: readonly Line[], patient: PatientSpans): PatientDose[] {
  const { orders, limits, foundPeople } = answer;
  const [weight] = patient.weight;
  const chancesByLimit = chancesByLimitOf(foundPeople);
  const membershipIn = (people: Criteria) => membershipOf(people, patient, chancesByLimit);
  const mayBeForPatient = ({ possiblePeople }: DoseOrder | DoseLimit) => membershipIn(possiblePeople) !== NO;
  const possibleOrders = orders.filter(order => mayBeForPatient(order) && !isCalculatedTotal(order, orders, weight));
  const isLoadingDoseBesideMaintenance = loadingDoseMatcher(lines);
  const isOverruled = (order: OrderWithDose) =>
    possibleOrders.some(other => {
      if (!mayBeAboutSameDrug(order, other, orders) || numbersOf(order) === numbersOf(other)) return false;
      if (isLoadingDoseBesideMaintenance(order, other)) return false;
      const isBeforeOther = orders.indexOf(order) < orders.indexOf(other);
      return isOverruledBy(order, other, isBeforeOther, weight);
    });
  // For a newborn, a dose that names no people doesn't count if the answer has a dose for adults or for newborns.
  const isNewborn = patient.age[0] < NEWBORN_BELOW_YEARS;
  const areUnnamedPeopleOlder = isNewborn && orders.some(isForAdultsOrNewborns);
  const isForPatient = ({ certainPeople }: DoseOrder) =>
    certainPeople.length > 0 ? membershipIn(certainPeople) === YES : !areUnnamedPeopleOlder;
  const chosenOrders = orders.filter(hasClearDose).filter(order => isForPatient(order) && !isOverruled(order));
  const isLimitOfOtherDose = ({ limitedDose, mayLimitAllDoses }: DoseLimit) =>
    limitedDose?.dosePerKg && !mayLimitAllDoses && !chosenOrders.some(order => order === limitedDose);
  const possibleLimits = limits.filter(limit => mayBeForPatient(limit) && !isLimitOfOtherDose(limit));
  const possible = { orders: possibleOrders, limits: possibleLimits, foundPeople };
  return chosenOrders.flatMap(order => {
    const limitsOfDose = limitsOfClearDose(order, possible, weight);
    const drug = order.isDrugCertain || namesSeveralDrugs(order.drug) ? order.drug : '';
    return limitsOfDose ? [{ order, drug, limits: limitsOfDose }] : [];
  });
}
