import { isSameNote, localNote } from '#/bedside/doseCheck/doseNotes';
import type { DoseNote } from '#/core/agents/client/records';
import { round } from '#/tools/kit/round';
import { adultLimitsOf } from './adultLimits';
import { type Amount, isPerTime, isRatePeriod, largestSizeOf, measureOf, valuesOf } from './amounts';
import { mayBeSameDrug, namesSeveralDrugs } from './drugNames';
import { linesOf } from './lines';
import type { DoseOrder } from './orders';
import { patientOf } from './patient';
import { chooseDoses, isComparable, type PatientDose } from './patientDoses';
import { quotesOf } from './quotes';
import { MAX_ORDERS, readAnswerDoses } from './readAnswerDoses';
import { withoutRejected } from './rejected';

const MOST_NOTES = 8;

/** Small totals need more decimals: a newborn's 0.025 mg of adrenaline must not become 0.03 mg. */
function decimalsOf(total: number): number {
  if (total >= 100) return 0;
  if (total >= 10) return 1;
  if (total >= 0.1) return 2;
  return total >= 0.01 ? 3 : 5;
}

const periodText = ({ period, suffix }: Amount) => (period ? `/${suffix ?? period}` : '');

function totalText(dose: Amount, weight: number): string {
  const totals = valuesOf(dose).map(value => round(value * weight, decimalsOf(value * weight)));
  const per = isPerTime(dose.period) ? periodText(dose) : '';
  return `${dose.numbers.join('–')} ${dose.unit}/kg${per} × ${weight} kg = ${totals.join('–')} ${dose.unit}${per}`;
}

/** Writes a limit, with its period if the limit or the dose is for a length of time: "上限 4 g/日" (4 g per day). */
function limitText(limit: Amount, dose: Amount): string {
  const per = isPerTime(limit.period) || isPerTime(dose.period) ? periodText(limit) : '';
  return `上限 ${limit.numbers.join('–')} ${limit.unit}${per}`;
}

const WITHOUT_DRUG_NAME = '按体重给药';
const UNCONFIRMED = '（成人常用上限，未经临床医师确认）';

function noteOnTotal({ order, drug, limits: limitsInAnswer }: PatientDose, weight: number): DoseNote {
  const { dosePerKg, withAdrenaline } = order;
  const name = drug && !namesSeveralDrugs(drug) ? drug : WITHOUT_DRUG_NAME;
  const total = totalText(dosePerKg, weight);
  // The usual limit of adults only counts if the answer has no limit for the same time, such as a day.
  const hasLimitInAnswer = ({ period }: Amount) => limitsInAnswer.some(limit => limit.period === period);
  const adultLimits = adultLimitsOf(drug, withAdrenaline).filter(limit => !hasLimitInAnswer(limit));
  const limitsOfDose = [...limitsInAnswer, ...adultLimits].filter(limit => isComparable(limit, dosePerKg));
  const [lowestLimit] = limitsOfDose.sort((a, b) => largestSizeOf(a) - largestSizeOf(b));
  const isAboveLimit = lowestLimit && largestSizeOf(dosePerKg, weight) > largestSizeOf(lowestLimit);
  if (isAboveLimit) {
    const unconfirmed = adultLimits.includes(lowestLimit) ? UNCONFIRMED : '';
    return localNote('warn', name, `${total}，超过上限，按${limitText(lowestLimit, dosePerKg)}${unconfirmed}`);
  }
  const shownLimit = chooseShownLimit(dosePerKg, limitsInAnswer, lowestLimit);
  return localNote('info', name, shownLimit ? `${total}（${limitText(shownLimit, dosePerKg)}）` : total);
}

/** Chooses the limit to show beside a dose that is below all limits. A daily dose is best shown with a daily limit. */
function chooseShownLimit(dose: Amount, limits: readonly Amount[], lowestLimit?: Amount): Amount | undefined {
  const limitsWithSamePeriod = limits.filter(limit => (limit.period ?? '次') === (dose.period ?? '次'));
  if (lowestLimit && limitsWithSamePeriod.includes(lowestLimit)) return lowestLimit;
  const isLimitOfOtherKind = (limit: Amount) => isRatePeriod(limit.period) && !isRatePeriod(dose.period);
  return limitsWithSamePeriod[0] ?? limits.find(limit => !isLimitOfOtherKind(limit));
}

type Total = PatientDose & { note: DoseNote };

/** Leaves out repeated doses. If a dose in mg is above its limit, also leaves out the same dose in mL. */
function withoutNeedlessTotals(totals: readonly Total[]): Total[] {
  const totalsAboveLimit = totals.filter(({ note }) => note.level === 'warn');
  // In "0.1 mg/kg（即原液 0.033 mL/kg），最大 6 mg" (at most 6 mg), the limit also holds for the same dose in mL.
  const isSameDoseInOtherUnit = ({ order }: Total, { order: other }: Total) =>
    other.lineIndex === order.lineIndex &&
    other.drug === order.drug &&
    measureOf(other.dosePerKg) !== measureOf(order.dosePerKg);
  const isAboveLimitInOtherUnit = (total: Total) =>
    total.note.level !== 'warn' && totalsAboveLimit.some(other => isSameDoseInOtherUnit(total, other));
  const isRepeated = ({ drug, order, note }: Total, index: number) =>
    totals.some((other, otherIndex) => {
      if (other.note.text !== note.text) return false;
      if (other.drug === drug) return otherIndex < index;
      // A dose without a drug's name isn't needed if the same dose is also shown with the name.
      return drug === '' && other.order.lineIndex === order.lineIndex;
    });
  return totals.filter((total, index) => !isAboveLimitInOtherUnit(total) && !isRepeated(total, index));
}

function chooseTotals(totals: readonly Total[], isForbidden: (drug: string) => boolean): Total[] {
  const forbiddenDrugs = [...new Set(totals.map(({ drug }) => drug))].filter(isForbidden);
  const neededTotals = withoutNeedlessTotals(totals).filter(({ drug }) => !forbiddenDrugs.includes(drug));
  // If there are too many doses to show, those for a group like 儿童 (children) come before those for everybody.
  const namesPeople = ({ order }: PatientDose) => Number(order.certainPeople.length > 0);
  if (neededTotals.length > MOST_NOTES) neededTotals.sort((a, b) => namesPeople(b) - namesPeople(a));
  return neededTotals.slice(0, MOST_NOTES);
}

const hasOtherRoute = (order: DoseOrder, orders: readonly DoseOrder[]) =>
  orders.some(other => (other.dosePerKg || other.route) && mayBeSameDrug(other, order) && other.route !== order.route);

/** Multiplies the doses per kilogram in an answer by the patient's weight. Unclear doses are left out for safety. */
export function weightDoses(
  answer: string,
  weight: number,
  age?: number,
  isForbidden: (drug: string) => boolean = () => false,
  /** Replaces words for people with the patient's illness or pregnancy by 本患者 (this patient): 孕妇 (pregnant women). */
  addressToPatient = (text: string) => text,
): DoseNote[] {
  const lines = withoutRejected(linesOf(answer));
  const answerDoses = readAnswerDoses(lines, addressToPatient);
  if (answerDoses.orders.length > MAX_ORDERS) return [];
  const dosesForPatient = chooseDoses(answerDoses, lines, patientOf(weight, age));
  const totals = dosesForPatient.map((dose): Total => ({ ...dose, note: noteOnTotal(dose, weight) }));
  const shownTotals = chooseTotals(totals, isForbidden);
  const isShown = ({ note }: Total) => shownTotals.some(shown => isSameNote(shown.note, note));
  const ordersWithTotal = totals.filter(isShown).map(({ order }) => order);
  return shownTotals.map(({ note, order }) => {
    const ordersOfNote = totals.filter(other => isSameNote(other.note, note)).map(total => total.order);
    const words = quotesOf(ordersOfNote, { lines, ordersWithTotal, addressToPatient });
    const routes = [...new Set(ordersOfNote.flatMap(({ route }) => route.split('、')))].filter(Boolean).join('、');
    const needsRoute = routes && hasOtherRoute(order, answerDoses.orders);
    return { ...note, drug: needsRoute ? `${note.drug} ${routes}` : note.drug, words };
  });
}
