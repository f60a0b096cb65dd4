import { NEWBORN_BELOW_YEARS } from '#/bedside/critical/person';
import { type Amount, isSpeed, isTime, kindOf, sizeOf, sizesOf } from './amounts';
import { areSeveral, IS_MEASURED, isSameDrug } from './drugNames';
import { type Answer, type Cap, mayBeSame, type Order } from './orders';
import { claimsOf, isAmong, isPathWithin, MAYBE, NO, type Patient, YES } from './patient';
import { isOneAge, isPatient, isSelf, MONTH, type Whom } from './people';

type Dosed = Order & { dose: Amount };
/** A dose that is the patient's, with the limits that surely belong to it and its drug, or the several that it may be of. */
export type Choice = { order: Dosed; drug: string; caps: readonly Amount[] };

const isEqual = ({ dose }: Order, { dose: other }: Order) => dose?.numbers.join() === other?.numbers.join();

/** Whether a dose can be held against a limit. */
export function isComparable(cap: Amount, { period, unit, numbers }: Amount): boolean {
  if (kindOf(cap) !== kindOf({ unit, numbers })) return false;
  if (!isTime(period)) return !isSpeed(cap.period);
  return cap.period === period || (period === '日' && !cap.period);
}

/** A total that an answer has worked out is rounded. */
const ROUNDED = 1.05;

/**
 * The limits of a dose; undefined where its total is less than the least, over a limit that may be its own, or over an amount
 * that nothing explains.
 */
function capsOf(order: Dosed, caps: readonly Cap[], orders: readonly Order[], weight: number): Amount[] | undefined {
  const { dose, drug, isNamed, isDivided, line, least } = order;
  if (least && isComparable(least, dose) && sizesOf(dose, weight)[0]! < sizeOf(least)) return undefined;
  const isOver = (amount: Amount, times = 1) =>
    isComparable(amount, dose) && sizeOf(dose, weight) > sizeOf(amount) * times;
  // A bare cap behind a divided day's dose may be meant for either.
  const sure = caps.filter(({ amount, isSure }) => isSure && (!isDivided || amount.period));
  const own = sure.filter(({ of }) => of === order);
  // Below a table of one drug, "单次最大 1 g" names none.
  const isOnly = new Set(orders.map(other => other.drug)).size === 1;
  const onDrug = sure.filter(cap => !cap.of && isNamed && (cap.isNamed ? isSameDrug(cap.drug, drug) : isOnly));
  const told = own.length > 0 ? own : onDrug;

  const isNear = (cap: Cap) =>
    cap.of === order ||
    (cap.of?.dose ? own.length === 0 && mayBeSame(cap, order) : cap.line === line || mayBeSame(cap, order));
  const isSaid = ({ amount }: Cap) => told.some(other => sizeOf(other.amount) === sizeOf(amount));
  const others = caps.filter(cap => isNear(cap) && !isSaid(cap));
  const isUnexplained = ({ fixed, ...other }: Order) =>
    fixed &&
    other.line === line &&
    !other.route &&
    !other.part.has('further', 'shared') &&
    mayBeSame(other, order) &&
    isOver(fixed, ROUNDED);
  // "最大 6 mg / 12 mg" leaves open which one holds.
  const isOpen = told.some(({ amount }) =>
    [...told, ...others.filter(cap => mayBeSame(cap, order))].some(
      other => other.amount.period === amount.period && sizeOf(other.amount) !== sizeOf(amount) && isOver(amount),
    ),
  );
  const isDoubtful = isOpen || others.some(({ amount }) => isOver(amount));
  return isDoubtful || (own.length === 0 && orders.some(isUnexplained)) ? undefined : told.map(({ amount }) => amount);
}

/** "茶碱首剂 5 mg/kg（本例 300 mg）" only gives the total of its dose. */
function isWorkedOut({ fixed, line, part, whomAtMost }: Order, orders: readonly Order[], weight: number): boolean {
  if (!fixed || !part.whom.every(isSelf)) return false;
  return orders.some(({ dose, line: other }) => {
    if (!dose || (line !== other && !whomAtMost.some(isSelf))) return false;
    const [least = 0, most = least] = sizesOf(fixed);
    const [low = 0, high = low] = sizesOf(dose, weight);
    return low <= most * ROUNDED && least <= high * ROUNDED;
  });
}

type Path = readonly Whom[];

/** Whether a dose holds beside another one that may be the patient's, since that is for more people. */
function isWithinDose(order: Dosed, other: Order, weight: number): boolean {
  const totalOf = ({ dose, fixed }: Order) => (dose ? sizeOf(dose, weight) : fixed ? sizeOf(fixed) : Infinity);
  // "70 岁女性" and "该患者" over an answer say nothing of which order is the more general.
  const withoutAge = (path: Path, { part }: Order) => path.filter(whom => !isOneAge(whom) || part.whom.includes(whom));
  const isOverBoth = (whom: Whom) => isSelf(whom) && order.whom.includes(whom) && other.whomAtMost.includes(whom);
  const withoutSelf = (path: Path) => path.filter(whom => !isOverBoth(whom));
  // Below "70 岁女性" the second counts in "茶碱：成人 5 mg/kg；老年人 2 mg/kg", and both in "茶碱 2 mg/kg（成人常规 5 mg/kg）".
  const path = totalOf(other) < totalOf(order) ? withoutAge(order.whom, order) : order.whom;
  return isPathWithin(withoutSelf(path), withoutSelf(withoutAge(other.whomAtMost, other)));
}

/** Whether a dose holds beside a ban or a reduction for people of whom the patient may be one. */
function isWithinBan(order: Dosed, ban: Order, isBefore: boolean): boolean {
  if (ban.part.whom.some(isSelf)) return false;
  // Below "高龄，应减量。" the dose of "茶碱：本例 2 mg/kg" has been reduced.
  const isNamedSince = (whom: Whom) => isSelf(whom) && !ban.whom.includes(whom);
  const withoutPatient = (path: Path) => path.filter(whom => !isPatient(whom));
  return (
    (!isBefore && order.whom.some(isNamedSince)) ||
    isPathWithin(withoutPatient(order.whom), withoutPatient(ban.whomAtMost))
  );
}

/** Whether a dose holds beside another order of its drug that may be the patient's. */
function holdsBeside(order: Dosed, other: Order, isBefore: boolean, weight: number): boolean {
  // "茶碱 5 mg/kg（一般），2 mg/kg（本例）"
  if (isBefore && other.dose && other.line === order.line && other.part.whom.some(isSelf)) return false;
  // "考虑患者 70 岁高龄，建议减量", but not "患者 70 岁，80 kg：" over "茶碱 5 mg/kg，7 天内减量停药"
  const isReduction = isBefore && (other.isReduced || other.part.isReduced);
  if (isReduction && other.whomAtMost.some(whom => isOneAge(whom) && !order.whom.includes(whom))) return false;
  return other.part.amount ? isWithinDose(order, other, weight) : isWithinBan(order, other, isBefore);
}

/** Whether another order says anything of a dose: it is of the same drug, or a ban on all that its line has. */
function isOnSame(order: Dosed, other: Order, isBefore: boolean, orders: readonly Order[]): boolean {
  const amount = other.dose ?? other.fixed;
  if (amount && isSpeed(amount.period) !== isSpeed(order.dose.period)) return false;
  if (mayBeSame(other, order)) return true;
  if (other.part.amount || other.part.drug || other.line !== order.line) return false;
  // "茶碱 5 mg/kg（6 个月以下禁用）或多巴胺 1 mg/kg" and "茶碱 5 mg/kg，老年人减量，多巴胺 1 mg/kg", but "四环素类（8 岁以下禁用）：多西环素 2 mg/kg"
  const hasOwn = orders.some(({ part, line, drug }) => part.amount && line === other.line && drug === other.drug);
  return !hasOwn || (isBefore && !other.isInBrackets);
}

/** What names nobody is other people's where an answer speaks of adults or newborns: they are nobody's usual patients. */
const isOfAge = ({ whomAtMost, dose, fixed }: Order) =>
  (dose || fixed) &&
  whomAtMost.flat(2).some(group => group.of === 'age' && (group.surely[0] >= 12 || group.atMost[1] <= 2 * MONTH));

const isDosed = (order: Order): order is Dosed =>
  order.dose !== undefined && !order.isDoubtful && !IS_MEASURED.test(order.drug);

/**
 * The doses that are the patient's: they surely belong to whom it is for, and no other order of that drug is for people of
 * whom they may be one, unless it is the more general one.
 */
export function chosen({ orders, caps, found }: Answer, patient: Patient): Choice[] {
  const claims = claimsOf(found);
  const [weight] = patient.weight;
  const mayBeTheirs = orders.filter(
    order => isAmong(order.whomAtMost, patient, claims) >= MAYBE && !isWorkedOut(order, orders, weight),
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
  const isTheirs = ({ whom }: Order) => isAmong(whom, patient, claims) === YES && !(isNewborn && whom.length === 0);
  const own = orders.filter(isDosed).filter(order => isTheirs(order) && !isOthers(order));
  // A cap that goes with others' dose says nothing.
  const theirs = caps.filter(
    ({ whomAtMost, of, mayBeOnAll }) =>
      isAmong(whomAtMost, patient, claims) !== NO && (!of?.dose || mayBeOnAll || own.some(order => order === of)),
  );
  return own.flatMap(order => {
    const limits = capsOf(order, theirs, mayBeTheirs, weight);
    return limits ? [{ order, drug: order.isNamed || areSeveral(order.drug) ? order.drug : '', caps: limits }] : [];
  });
}
