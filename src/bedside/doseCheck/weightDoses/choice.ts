import { NEWBORN_BELOW_YEARS } from '#/bedside/critical/person';
import { type Amount, isSpeed, isTime, kindOf, sizeOf, sizesOf } from './amounts';
import { IS_MEASURED } from './drugNames';
import { type Answer, type Cap, mayBeSame, type Order } from './orders';
import { claimsOf, isAmong, isPathWithin, MAYBE, NO, type Patient, YES } from './patient';
import { isOneAge, isPatient, isSelf, MONTH, type Whom } from './people';

type Dosed = Order & { dose: Amount };
/** A dose that is the patient's, with the limits that surely belong to it. */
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

/** The limits of a dose; undefined where its total is over one that may be its own, or over an amount that nothing explains. */
function capsOf(order: Dosed, caps: readonly Cap[], orders: readonly Order[], weight: number): Amount[] | undefined {
  const { dose, drug, isNamed, isDivided, line } = order;
  const isOver = (amount: Amount, times = 1) =>
    isComparable(amount, dose) && sizeOf(dose, weight) > sizeOf(amount) * times;
  // A bare cap behind a divided day's dose may be meant for either.
  const sure = caps.filter(({ amount, isSure }) => isSure && (!isDivided || amount.period));
  const own = sure.filter(({ of }) => of === order);
  // Below a table of one drug, "单次最大 1 g" names none.
  const isOnly = new Set(orders.map(other => other.drug)).size === 1;
  const onDrug = sure.filter(cap => !cap.of && isNamed && (cap.isNamed ? cap.drug === drug : isOnly));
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

/**
 * The doses that are the patient's: they surely belong to whom it is for, and no other order of that drug is for people of
 * whom they may be one, unless it is the more general one.
 */
export function chosen({ orders, caps, found }: Answer, patient: Patient): Choice[] {
  const claims = claimsOf(found);
  const [weight] = patient.weight;
  // "8 mg/kg（本例 560 mg）"
  const isWorkedOut = ({ fixed, line, part, surely }: Order) =>
    fixed !== undefined &&
    part.whom.every(isSelf) &&
    orders.some(({ dose, line: other }) => {
      if (!dose || (line !== other && !surely.some(isSelf))) return false;
      const [least = 0, most = least] = sizesOf(fixed);
      const [low = 0, high = low] = sizesOf(dose, weight);
      return low <= most * ROUNDED && least <= high * ROUNDED;
    });
  const mayBeTheirs = orders.filter(order => isAmong(order.surely, patient, claims) >= MAYBE && !isWorkedOut(order));
  // "82 岁女性" over an answer says nothing of which order is the more general.
  const withoutAge = (path: readonly Whom[], { part }: Order) =>
    path.filter(whom => !isOneAge(whom) || part.whom.includes(whom));
  const totalOf = ({ dose, fixed }: Order) => (dose ? sizeOf(dose, weight) : fixed ? sizeOf(fixed) : Infinity);
  const withoutPatient = (path: readonly Whom[]) => path.filter(whom => !isPatient(whom));
  const isFor = (order: Order, other: Order) => {
    const isBefore = orders.indexOf(order) < orders.indexOf(other);
    // "肾功能正常 15 mg/kg | 本例 10 mg/kg"
    if (isBefore && other.dose && other.line === order.line && other.part.whom.some(isSelf)) return false;
    // "患者 82 岁高龄，建议减量", but not "82 岁女性：甲泼尼龙 1 mg/kg，第 4 天减量"
    const isReduction = isBefore && (other.isReduced || other.part.isReduced);
    if (isReduction && other.surely.some(whom => isOneAge(whom) && !order.whom.includes(whom))) return false;
    if (other.part.amount) {
      // "82 岁女性：丙泊酚 2 mg/kg（老年人 1 mg/kg）", but "丙泊酚 1 mg/kg（成人常规 2 mg/kg）"
      const path = totalOf(other) < totalOf(order) ? withoutAge(order.whom, order) : order.whom;
      return isPathWithin(path, withoutAge(other.surely, other));
    }
    if (other.part.whom.some(isSelf)) return false;
    const isReduced = order.whom.some(isSelf) && !isBefore;
    return isReduced || isPathWithin(withoutPatient(order.whom), withoutPatient(other.surely));
  };
  const isOthers = (order: Dosed) =>
    mayBeTheirs.some(other => {
      const amount = other.dose ?? other.fixed;
      const isOfKind = !amount || isSpeed(amount.period) === isSpeed(order.dose.period);
      const isOnLine = !other.part.amount && !other.part.drug && other.line === order.line;
      return isOfKind && (mayBeSame(other, order) || isOnLine) && !isFor(order, other) && !isEqual(order, other);
    });
  // What names nobody is other people's where an answer speaks of adults or newborns: they are nobody's usual patients.
  const isOfAge = ({ surely, dose, fixed }: Order) =>
    (dose || fixed) &&
    surely.flat(2).some(group => group.of === 'age' && (group.surely[0] >= 12 || group.atMost[1] <= 2 * MONTH));
  const isNewborn = patient.age[0] < NEWBORN_BELOW_YEARS && orders.some(isOfAge);
  const isTheirs = ({ whom }: Order) => isAmong(whom, patient, claims) === YES && !(isNewborn && whom.length === 0);
  const isDosed = (order: Order): order is Dosed =>
    order.dose !== undefined && !order.isDoubtful && !IS_MEASURED.test(order.drug);
  const own = orders.filter(isDosed).filter(order => isTheirs(order) && !isOthers(order));
  // A cap that goes with others' dose says nothing.
  const theirs = caps.filter(
    ({ surely, of, mayBeOnAll }) =>
      isAmong(surely, patient, claims) !== NO && (!of?.dose || mayBeOnAll || own.some(order => order === of)),
  );
  return own.flatMap(order => {
    const limits = capsOf(order, theirs, mayBeTheirs, weight);
    return limits ? [{ order, drug: order.isNamed ? order.drug : '', caps: limits }] : [];
  });
}
