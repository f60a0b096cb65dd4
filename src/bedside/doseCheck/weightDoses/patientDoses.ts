import { NEWBORN_BELOW_YEARS } from '#/bedside/critical/person';
import { type Amount, isPerTime, isRatePeriod, largestSizeOf, measureOf, sizesOf } from './amounts';
import { IS_MEASURED, isSameDrug, namesSeveralDrugs } from './drugNames';
import { type AnswerDoses, type DoseLimit, type DoseOrder, mayBeSameDrug } from './orders';
import { areStepsWithin, claimsOf, MAYBE, membershipOf, NO, type PatientSpans, YES } from './patient';
import { isOneAge, isPatient, isPatientSelf, MONTH, type People, type PeopleSteps } from './people';

/** An order with a dose per kilogram. */
type OrderWithDose = DoseOrder & { dose: Amount };

/** A dose for the patient, with its certain limits. The drug is empty if it is unclear. */
export type PatientDose = { order: OrderWithDose; drug: string; limits: readonly Amount[] };

const hasSameNumbers = ({ dose }: DoseOrder, { dose: other }: DoseOrder) =>
  dose?.numbers.join() === other?.numbers.join();

/** True if a limit can be compared with a dose: their units measure the same, and both are for the same time. */
export function isComparable(limit: Amount, { period, unit }: Amount): boolean {
  if (measureOf(limit) !== measureOf({ unit })) return false;
  if (!isPerTime(period)) return !isRatePeriod(limit.period);
  return limit.period === period || (period === '日' && !limit.period);
}

/** An answer may round the total of a dose up by so much. */
const ROUNDED_UP = 1.05;

/** Returns the certain limits of a dose. Returns undefined if an amount in the answer leaves a doubt about the dose. */
function limitsOfDose(
  order: OrderWithDose,
  limits: readonly DoseLimit[],
  orders: readonly DoseOrder[],
  weight: number,
): Amount[] | undefined {
  const { dose, drug, isDrugCertain, isDivided, line, minimum } = order;
  const isBelowMinimum = minimum && isComparable(minimum, dose) && sizesOf(dose, weight)[0]! < largestSizeOf(minimum);
  if (isBelowMinimum) return undefined;
  const isTotalOver = (amount: Amount, tolerance = 1) =>
    isComparable(amount, dose) && largestSizeOf(dose, weight) > largestSizeOf(amount) * tolerance;

  // If a daily dose is divided, a limit without a period may be for the day or for each part.
  const certainLimits = limits.filter(({ amount, isCertain }) => isCertain && (!isDivided || amount.period));
  const ownLimits = certainLimits.filter(({ limitedDose }) => limitedDose === order);
  // "单次最大 1 g" below a table names no drug. It belongs to the dose if the answer has only one drug.
  const isOnlyDrug = new Set(orders.map(other => other.drug)).size === 1;
  const limitsOfDrug = certainLimits.filter(
    limit => !limit.limitedDose && isDrugCertain && (limit.isDrugCertain ? isSameDrug(limit.drug, drug) : isOnlyDrug),
  );
  const doseLimits = ownLimits.length > 0 ? ownLimits : limitsOfDrug;

  const mayLimitDose = (limit: DoseLimit) => {
    if (limit.limitedDose === order) return true;
    if (limit.limitedDose?.dose) return ownLimits.length === 0 && mayBeSameDrug(limit, order);
    return limit.line === line || mayBeSameDrug(limit, order);
  };
  const isKnown = ({ amount }: DoseLimit) =>
    doseLimits.some(limit => largestSizeOf(limit.amount) === largestSizeOf(amount));
  const possibleLimits = limits.filter(limit => mayLimitDose(limit) && !isKnown(limit));
  if (possibleLimits.some(({ amount }) => isTotalOver(amount))) return undefined;

  // "最大 6 mg / 12 mg" has two limits for the same time, and doesn't say which one counts.
  const limitsOfSameDrug = [...doseLimits, ...possibleLimits.filter(limit => mayBeSameDrug(limit, order))];
  const hasOtherLimit = (amount: Amount) =>
    limitsOfSameDrug.some(
      other => other.amount.period === amount.period && largestSizeOf(other.amount) !== largestSizeOf(amount),
    );
  if (doseLimits.some(({ amount }) => isTotalOver(amount) && hasOtherLimit(amount))) return undefined;

  // An unexplained amount below the total may be the right dose: the 200 mg of "茶碱 5 mg/kg，200 mg".
  const isUnexplainedAmount = ({ fixedAmount, ...other }: DoseOrder) =>
    fixedAmount &&
    other.line === line &&
    !other.route &&
    !other.phrase.has('nextStep', 'divided') &&
    mayBeSameDrug(other, order) &&
    isTotalOver(fixedAmount, ROUNDED_UP);
  if (ownLimits.length === 0 && orders.some(isUnexplainedAmount)) return undefined;
  return doseLimits.map(({ amount }) => amount);
}

/** True for an amount that is only the calculated total of a dose: "茶碱首剂 5 mg/kg（本例 300 mg）". */
function isCalculatedTotal(
  { fixedAmount, line, phrase, possiblePeople }: DoseOrder,
  orders: readonly DoseOrder[],
  weight: number,
): boolean {
  if (!fixedAmount || !phrase.people.every(isPatientSelf)) return false;
  return orders.some(({ dose, line: lineOfDose }) => {
    if (!dose || (line !== lineOfDose && !possiblePeople.some(isPatientSelf))) return false;
    const [smallest = 0, largest = smallest] = sizesOf(fixedAmount);
    const [smallestTotal = 0, largestTotal = smallestTotal] = sizesOf(dose, weight);
    return smallestTotal <= largest * ROUNDED_UP && smallest <= largestTotal * ROUNDED_UP;
  });
}

/** True if the patient gets a dose although another one may be for the patient, too: that one is for more people. */
function countsBesideDose(order: OrderWithDose, other: DoseOrder, weight: number): boolean {
  const totalOf = ({ dose, fixedAmount }: DoseOrder) => {
    if (dose) return largestSizeOf(dose, weight);
    return fixedAmount ? largestSizeOf(fixedAmount) : Infinity;
  };
  // "70 岁女性" or "该患者" above the whole answer doesn't say which of two doses is for more people.
  const withoutAgeAbove = (steps: PeopleSteps, { phrase }: DoseOrder) =>
    steps.filter(people => !isOneAge(people) || phrase.people.includes(people));
  const isPatientAboveBoth = (people: People) =>
    isPatientSelf(people) && order.people.includes(people) && other.possiblePeople.includes(people);
  const withoutPatientAbove = (steps: PeopleSteps) => steps.filter(people => !isPatientAboveBoth(people));
  // If the answer begins with the patient's age, that speaks for the smaller of two doses only.
  const isLarger = totalOf(other) < totalOf(order);
  const people = isLarger ? withoutAgeAbove(order.people, order) : order.people;
  return areStepsWithin(withoutPatientAbove(people), withoutPatientAbove(withoutAgeAbove(other.possiblePeople, other)));
}

/** True if the patient gets a dose although a ban or a reduction may be for the patient, too. */
function countsBesideBan(order: OrderWithDose, ban: DoseOrder, isBeforeBan: boolean): boolean {
  if (ban.phrase.people.some(isPatientSelf)) return false;
  // Below "高龄，应减量。" the dose of "茶碱：本例 2 mg/kg" is already reduced for the patient (本例).
  const isPatientNamedAfterBan = (people: People) => isPatientSelf(people) && !ban.people.includes(people);
  if (!isBeforeBan && order.people.some(isPatientNamedAfterBan)) return true;
  const withoutPatient = (steps: PeopleSteps) => steps.filter(people => !isPatient(people));
  return areStepsWithin(withoutPatient(order.people), withoutPatient(ban.possiblePeople));
}

/** True if the patient gets a dose although another order for its drug may be for the patient, too. */
function countsBeside(order: OrderWithDose, other: DoseOrder, isBeforeOther: boolean, weight: number): boolean {
  // "茶碱 5 mg/kg（一般），2 mg/kg（本例）": the second dose is for this patient (本例).
  const isReplacedForPatient =
    isBeforeOther && other.dose && other.line === order.line && other.phrase.people.some(isPatientSelf);
  if (isReplacedForPatient) return false;
  // "考虑患者 70 岁高龄，建议减量" (less, because of the age of 70) is for this patient, because it names the age again.
  const isReduction = isBeforeOther && (other.isReduction || other.phrase.reducesDose);
  const namesAgeAgain = other.possiblePeople.some(people => isOneAge(people) && !order.people.includes(people));
  if (isReduction && namesAgeAgain) return false;
  return other.phrase.amount ? countsBesideDose(order, other, weight) : countsBesideBan(order, other, isBeforeOther);
}

/** True if another order concerns a dose: it has the same drug, or forbids all drugs of the line. */
function isAboutDose(
  other: DoseOrder,
  order: OrderWithDose,
  isBeforeOther: boolean,
  orders: readonly DoseOrder[],
): boolean {
  const amount = other.dose ?? other.fixedAmount;
  if (amount && isRatePeriod(amount.period) !== isRatePeriod(order.dose.period)) return false;
  if (mayBeSameDrug(other, order)) return true;
  if (other.phrase.amount || other.phrase.drug || other.line !== order.line) return false;
  // "四环素类（8 岁以下禁用）：多西环素 2 mg/kg" forbids 多西环素, because the first name has no dose of its own.
  const hasDrugOwnDose = orders.some(
    ({ phrase, line, drug }) => phrase.amount && line === other.line && drug === other.drug,
  );
  return !hasDrugOwnDose || (isBeforeOther && !other.isInBrackets);
}

/** True for a dose or an amount that is only for adults, or only for newborns. */
const isForAdultsOrNewborns = ({ possiblePeople, dose, fixedAmount }: DoseOrder) =>
  (dose || fixedAmount) &&
  possiblePeople
    .flat(2)
    .some(({ kind, certain, possible }) => kind === 'age' && (certain[0] >= 12 || possible[1] <= 2 * MONTH));

const hasClearDose = (order: DoseOrder): order is OrderWithDose =>
  order.dose !== undefined && !order.isDoubtful && !IS_MEASURED.test(order.drug);

/** Chooses the doses that are certainly for the patient, and that no other order replaces. */
export function chooseDoses({ orders, limits, foundPeople }: AnswerDoses, patient: PatientSpans): PatientDose[] {
  const claims = claimsOf(foundPeople);
  const [weight] = patient.weight;
  const possibleOrders = orders.filter(
    order => membershipOf(order.possiblePeople, patient, claims) >= MAYBE && !isCalculatedTotal(order, orders, weight),
  );
  const isReplaced = (order: OrderWithDose) =>
    possibleOrders.some(other => {
      const isBeforeOther = orders.indexOf(order) < orders.indexOf(other);
      return (
        isAboutDose(other, order, isBeforeOther, orders) &&
        !hasSameNumbers(order, other) &&
        !countsBeside(order, other, isBeforeOther, weight)
      );
    });
  // If an answer has a dose only for adults or only for newborns, a dose that names nobody isn't for newborns.
  const needsPeople = patient.age[0] < NEWBORN_BELOW_YEARS && orders.some(isForAdultsOrNewborns);
  const isForPatient = ({ people }: DoseOrder) =>
    membershipOf(people, patient, claims) === YES && !(needsPeople && people.length === 0);
  const chosenOrders = orders.filter(hasClearDose).filter(order => isForPatient(order) && !isReplaced(order));

  // A limit counts only if its own dose is chosen, or if it may limit all doses.
  const possibleLimits = limits.filter(
    ({ possiblePeople, limitedDose, mayLimitAllDoses }) =>
      membershipOf(possiblePeople, patient, claims) !== NO &&
      (!limitedDose?.dose || mayLimitAllDoses || chosenOrders.some(order => order === limitedDose)),
  );
  return chosenOrders.flatMap(order => {
    const doseLimits = limitsOfDose(order, possibleLimits, possibleOrders, weight);
    const drug = order.isDrugCertain || namesSeveralDrugs(order.drug) ? order.drug : '';
    return doseLimits ? [{ order, drug, limits: doseLimits }] : [];
  });
}
