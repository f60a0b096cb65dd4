import { NEWBORN_BELOW_YEARS } from '#/bedside/critical/person';
import { type Amount, isPerTime, isRatePeriod, largestSizeOf, measureOf, sizesOf } from './amounts';
import { IS_MEASURED, isSameDrug, namesSeveralDrugs } from './drugNames';
import { type AnswerDoses, type DoseLimit, type DoseOrder, mayBeSameDrug } from './orders';
import { areStepsWithin, claimsOf, MAYBE, membershipOf, NO, type PatientSpans, YES } from './patient';
import { isOneAge, isPatient, isPatientSelf, MONTH, type People } from './people';

type Dosed = DoseOrder & { dose: Amount };
/** A dose that is the patient's, with the limits that surely belong to it and its drug, or the several that it may be of. */
export type PatientDose = { order: Dosed; drug: string; limits: readonly Amount[] };

const isEqual = ({ dose }: DoseOrder, { dose: other }: DoseOrder) => dose?.numbers.join() === other?.numbers.join();

/** Whether a dose can be held against a limit. */
export function isComparable(cap: Amount, { period, unit }: Amount): boolean {
  if (measureOf(cap) !== measureOf({ unit })) return false;
  if (!isPerTime(period)) return !isRatePeriod(cap.period);
  return cap.period === period || (period === '日' && !cap.period);
}

/** A total that an answer has worked out is rounded. */
const ROUNDED = 1.05;

/**
 * The limits of a dose; undefined where its total is less than the least, over a limit that may be its own, or over an amount
 * that nothing explains.
 */
function capsOf(
  order: Dosed,
  limits: readonly DoseLimit[],
  orders: readonly DoseOrder[],
  weight: number,
): Amount[] | undefined {
  const { dose, drug, isDrugCertain, isDivided, line, minimum } = order;
  if (minimum && isComparable(minimum, dose) && sizesOf(dose, weight)[0]! < largestSizeOf(minimum)) return undefined;
  const isOver = (amount: Amount, times = 1) =>
    isComparable(amount, dose) && largestSizeOf(dose, weight) > largestSizeOf(amount) * times;
  // A bare cap behind a divided day's dose may be meant for either.
  const sure = limits.filter(({ amount, isCertain }) => isCertain && (!isDivided || amount.period));
  const own = sure.filter(({ limitedDose }) => limitedDose === order);
  // Below a table of one drug, "单次最大 1 g" names none.
  const isOnly = new Set(orders.map(other => other.drug)).size === 1;
  const onDrug = sure.filter(
    limit => !limit.limitedDose && isDrugCertain && (limit.isDrugCertain ? isSameDrug(limit.drug, drug) : isOnly),
  );
  const told = own.length > 0 ? own : onDrug;

  const isNear = (limit: DoseLimit) =>
    limit.limitedDose === order ||
    (limit.limitedDose?.dose
      ? own.length === 0 && mayBeSameDrug(limit, order)
      : limit.line === line || mayBeSameDrug(limit, order));
  const isSaid = ({ amount }: DoseLimit) => told.some(other => largestSizeOf(other.amount) === largestSizeOf(amount));
  const others = limits.filter(limit => isNear(limit) && !isSaid(limit));
  const isUnexplained = ({ fixedAmount, ...other }: DoseOrder) =>
    fixedAmount &&
    other.line === line &&
    !other.route &&
    !other.phrase.has('nextStep', 'divided') &&
    mayBeSameDrug(other, order) &&
    isOver(fixedAmount, ROUNDED);
  // "最大 6 mg / 12 mg" leaves open which one holds.
  const isOpen = told.some(({ amount }) =>
    [...told, ...others.filter(limit => mayBeSameDrug(limit, order))].some(
      other =>
        other.amount.period === amount.period &&
        largestSizeOf(other.amount) !== largestSizeOf(amount) &&
        isOver(amount),
    ),
  );
  const isDoubtful = isOpen || others.some(({ amount }) => isOver(amount));
  return isDoubtful || (own.length === 0 && orders.some(isUnexplained)) ? undefined : told.map(({ amount }) => amount);
}

/** "茶碱首剂 5 mg/kg（本例 300 mg）" only gives the total of its dose. */
function isWorkedOut(
  { fixedAmount, line, phrase, possiblePeople }: DoseOrder,
  orders: readonly DoseOrder[],
  weight: number,
): boolean {
  if (!fixedAmount || !phrase.people.every(isPatientSelf)) return false;
  return orders.some(({ dose, line: other }) => {
    if (!dose || (line !== other && !possiblePeople.some(isPatientSelf))) return false;
    const [least = 0, most = least] = sizesOf(fixedAmount);
    const [low = 0, high = low] = sizesOf(dose, weight);
    return low <= most * ROUNDED && least <= high * ROUNDED;
  });
}

type Path = readonly People[];

/** Whether a dose holds beside another one that may be the patient's, since that is for more people. */
function isWithinDose(order: Dosed, other: DoseOrder, weight: number): boolean {
  const totalOf = ({ dose, fixedAmount }: DoseOrder) =>
    dose ? largestSizeOf(dose, weight) : fixedAmount ? largestSizeOf(fixedAmount) : Infinity;
  // "70 岁女性" and "该患者" over an answer say nothing of which order is the more general.
  const withoutAge = (path: Path, { phrase }: DoseOrder) =>
    path.filter(people => !isOneAge(people) || phrase.people.includes(people));
  const isOverBoth = (people: People) =>
    isPatientSelf(people) && order.people.includes(people) && other.possiblePeople.includes(people);
  const withoutSelf = (path: Path) => path.filter(people => !isOverBoth(people));
  // Below "70 岁女性" the second counts in "茶碱：成人 5 mg/kg；老年人 2 mg/kg", and both in "茶碱 2 mg/kg（成人常规 5 mg/kg）".
  const path = totalOf(other) < totalOf(order) ? withoutAge(order.people, order) : order.people;
  return areStepsWithin(withoutSelf(path), withoutSelf(withoutAge(other.possiblePeople, other)));
}

/** Whether a dose holds beside a ban or a reduction for people of whom the patient may be one. */
function isWithinBan(order: Dosed, ban: DoseOrder, isBefore: boolean): boolean {
  if (ban.phrase.people.some(isPatientSelf)) return false;
  // Below "高龄，应减量。" the dose of "茶碱：本例 2 mg/kg" has been reduced.
  const isNamedSince = (people: People) => isPatientSelf(people) && !ban.people.includes(people);
  const withoutPatient = (path: Path) => path.filter(people => !isPatient(people));
  return (
    (!isBefore && order.people.some(isNamedSince)) ||
    areStepsWithin(withoutPatient(order.people), withoutPatient(ban.possiblePeople))
  );
}

/** Whether a dose holds beside another order of its drug that may be the patient's. */
function holdsBeside(order: Dosed, other: DoseOrder, isBefore: boolean, weight: number): boolean {
  // "茶碱 5 mg/kg（一般），2 mg/kg（本例）"
  if (isBefore && other.dose && other.line === order.line && other.phrase.people.some(isPatientSelf)) return false;
  // "考虑患者 70 岁高龄，建议减量", but not "患者 70 岁，80 kg：" over "茶碱 5 mg/kg，7 天内减量停药"
  const isReduction = isBefore && (other.isReduction || other.phrase.reducesDose);
  if (isReduction && other.possiblePeople.some(people => isOneAge(people) && !order.people.includes(people)))
    return false;
  return other.phrase.amount ? isWithinDose(order, other, weight) : isWithinBan(order, other, isBefore);
}

/** Whether another order says anything of a dose: it is of the same drug, or a ban on all that its line has. */
function isOnSame(order: Dosed, other: DoseOrder, isBefore: boolean, orders: readonly DoseOrder[]): boolean {
  const amount = other.dose ?? other.fixedAmount;
  if (amount && isRatePeriod(amount.period) !== isRatePeriod(order.dose.period)) return false;
  if (mayBeSameDrug(other, order)) return true;
  if (other.phrase.amount || other.phrase.drug || other.line !== order.line) return false;
  // "茶碱 5 mg/kg（6 个月以下禁用）或多巴胺 1 mg/kg" and "茶碱 5 mg/kg，老年人减量，多巴胺 1 mg/kg", but "四环素类（8 岁以下禁用）：多西环素 2 mg/kg"
  const hasOwn = orders.some(({ phrase, line, drug }) => phrase.amount && line === other.line && drug === other.drug);
  return !hasOwn || (isBefore && !other.isInBrackets);
}

/** What names nobody is other people's where an answer speaks of adults or newborns: they are nobody's usual patients. */
const isOfAge = ({ possiblePeople, dose, fixedAmount }: DoseOrder) =>
  (dose || fixedAmount) &&
  possiblePeople
    .flat(2)
    .some(group => group.kind === 'age' && (group.certain[0] >= 12 || group.possible[1] <= 2 * MONTH));

const isDosed = (order: DoseOrder): order is Dosed =>
  order.dose !== undefined && !order.isDoubtful && !IS_MEASURED.test(order.drug);

/**
 * The doses that are the patient's: they surely belong to whom it is for, and no other order of that drug is for people of
 * whom they may be one, unless it is the more general one.
 */
export function chosen({ orders, limits: caps, foundPeople }: AnswerDoses, patient: PatientSpans): PatientDose[] {
  const claims = claimsOf(foundPeople);
  const [weight] = patient.weight;
  const mayBeTheirs = orders.filter(
    order => membershipOf(order.possiblePeople, patient, claims) >= MAYBE && !isWorkedOut(order, orders, weight),
  );
  const isOthers = (order: Dosed) =>
    mayBeTheirs.some(other => {
      const isBefore = orders.indexOf(order) < orders.indexOf(other);
      return (
        isOnSame(order, other, isBefore, orders) &&
        !isEqual(order, other) &&
        !holdsBeside(order, other, isBefore, weight)
      );
    });
  const isNewborn = patient.age[0] < NEWBORN_BELOW_YEARS && orders.some(isOfAge);
  const isTheirs = ({ people }: DoseOrder) =>
    membershipOf(people, patient, claims) === YES && !(isNewborn && people.length === 0);
  const own = orders.filter(isDosed).filter(order => isTheirs(order) && !isOthers(order));
  // A cap that goes with others' dose says nothing.
  const theirs = caps.filter(
    ({ possiblePeople, limitedDose, mayLimitAllDoses }) =>
      membershipOf(possiblePeople, patient, claims) !== NO &&
      (!limitedDose?.dose || mayLimitAllDoses || own.some(order => order === limitedDose)),
  );
  return own.flatMap(order => {
    const limits = capsOf(order, theirs, mayBeTheirs, weight);
    return limits
      ? [{ order, drug: order.isDrugCertain || namesSeveralDrugs(order.drug) ? order.drug : '', limits }]
      : [];
  });
}
