import { localNote } from '#/bedside/doseCheck/doseNotes';
import type { DoseNote } from '#/core/agents/client/records';
import { round } from '#/tools/kit/round';
import { adultLimitsOf } from './adultLimits';
import { type Amount, isPerTime, isRatePeriod, largestSizeOf, measureOf, valuesOf } from './amounts';
import { namesSeveralDrugs } from './drugNames';
import { linesOf } from './lines';
import { type DoseOrder, mayBeSameDrug } from './orders';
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

/** Writes a limit. The period is left out if the limit and the dose are both for a single time. */
function limitText(limit: Amount, dose: Amount): string {
  const per = isPerTime(limit.period) || isPerTime(dose.period) ? periodText(limit) : '';
  return `上限 ${limit.numbers.join('–')} ${limit.unit}${per}`;
}

const WITHOUT_DRUG_NAME = '按体重给药';
const UNCONFIRMED = '（成人常用上限，未经临床医师确认）';

function noteOnTotal({ order: { dosePerKg, withAdrenaline }, drug, limits }: PatientDose, weight: number): DoseNote {
  const name = drug && !namesSeveralDrugs(drug) ? drug : WITHOUT_DRUG_NAME;
  const total = totalText(dosePerKg, weight);
  // A limit in the answer replaces the limit for adults with the same period.
  const isInAnswer = ({ period }: Amount) => limits.some(limit => limit.period === period);
  const adultLimits = adultLimitsOf(drug, withAdrenaline).filter(limit => !isInAnswer(limit));
  const comparableLimits = [...limits, ...adultLimits].filter(limit => isComparable(limit, dosePerKg));
  const [lowestLimit] = comparableLimits.sort((a, b) => largestSizeOf(a) - largestSizeOf(b));
  const isAboveLimit = lowestLimit && largestSizeOf(dosePerKg, weight) > largestSizeOf(lowestLimit);
  if (isAboveLimit) {
    const unconfirmed = adultLimits.includes(lowestLimit) ? UNCONFIRMED : '';
    return localNote('warn', name, `${total}，超过上限，按${limitText(lowestLimit, dosePerKg)}${unconfirmed}`);
  }
  const limit = limitToMention(dosePerKg, limits, lowestLimit);
  return localNote('info', name, limit ? `${total}（${limitText(limit, dosePerKg)}）` : total);
}

/** Chooses the limit to show beside a dose that is below all limits: mostly the lowest limit for the same time. */
function limitToMention(dose: Amount, limits: readonly Amount[], lowestLimit: Amount | undefined): Amount | undefined {
  const isForSameTime = (limit: Amount) => (limit.period ?? '次') === (dose.period ?? '次');
  const mayBeCompared = (limit: Amount) => !isRatePeriod(limit.period) || isRatePeriod(dose.period);
  return (
    limits.find(limit => limit === lowestLimit && isForSameTime(limit)) ??
    limits.find(isForSameTime) ??
    limits.find(mayBeCompared)
  );
}

type Total = PatientDose & { note: DoseNote };
const isSameNote = (note: DoseNote, { drug, text }: DoseNote) => note.drug === drug && note.text === text;

/** Leaves out repeated totals. Also leaves out a total in mL if the same dose in mg is above its limit. */
function withoutNeedlessTotals(totals: readonly Total[]): Total[] {
  const ordersAboveLimit = totals.filter(({ note }) => note.level === 'warn').map(({ order }) => order);
  // In "0.1 mg/kg（即原液 0.033 mL/kg），最大 6 mg" (solution; at most) the mL are too much if the mg are above the limit.
  const isOtherUnitOf = (order: DoseOrder, other: PatientDose['order']) =>
    other.lineIndex === order.lineIndex &&
    other.drug === order.drug &&
    measureOf(other.dosePerKg) !== measureOf(order.dosePerKg!);
  const isVolumeAboveLimit = ({ order, note }: Total) =>
    note.level !== 'warn' && ordersAboveLimit.some(other => isOtherUnitOf(order, other));
  const isRepeated = ({ drug, order, note }: Total, index: number) =>
    totals.some((other, otherIndex) => {
      if (other.note.text !== note.text) return false;
      if (other.drug === drug) return otherIndex < index;
      // If two totals are equal, the one with the drug's name stays: "异烟肼 | 肾功能正常 5 mg/kg | 本例 5 mg/kg".
      return drug === '' && other.order.lineIndex === order.lineIndex;
    });
  return totals.filter((total, index) => !isVolumeAboveLimit(total) && !isRepeated(total, index));
}

function chooseTotals(totals: readonly Total[], isForbidden: (drug: string) => boolean): Total[] {
  const forbiddenDrugs = [...new Set(totals.map(({ drug }) => drug))].filter(isForbidden);
  const neededTotals = withoutNeedlessTotals(totals).filter(({ drug }) => !forbiddenDrugs.includes(drug));
  // If there are too many totals, doses for named people come before doses for everybody.
  const namesPeople = ({ order }: PatientDose) => Number(order.certainPeople.length > 0);
  if (neededTotals.length > MOST_NOTES) neededTotals.sort((a, b) => namesPeople(b) - namesPeople(a));
  return neededTotals.slice(0, MOST_NOTES);
}

/** True if the drug of an order is also given by another route, like adrenaline into a vein and the trachea. */
const hasOtherRoute = (order: DoseOrder, allOrders: readonly DoseOrder[]) =>
  allOrders.some(
    other => (other.dosePerKg || other.route) && mayBeSameDrug(other, order) && other.route !== order.route,
  );

/**
 * Multiplies the doses per kilogram in an answer by the patient's weight. An unclear dose gets no total, because a
 * wrong total can do harm. A drug for which `isForbidden` is true gets no total either. `addressToPatient` replaces
 * each illness or pregnancy that the patient has by 本患者 (this patient).
 */
export function weightDoses(
  answer: string,
  weight: number | undefined,
  age?: number,
  isForbidden: (drug: string) => boolean = () => false,
  addressToPatient = (text: string) => text,
): DoseNote[] {
  if (!weight) return [];
  const lines = withoutRejected(linesOf(answer));
  const answerDoses = readAnswerDoses(lines, addressToPatient);
  if (answerDoses.orders.length > MAX_ORDERS) return [];
  const withNote = (patientDose: PatientDose): Total => ({ ...patientDose, note: noteOnTotal(patientDose, weight) });
  const totals = chooseDoses(answerDoses, patientOf(weight, age)).map(withNote);
  const shownTotals = chooseTotals(totals, isForbidden);
  const ordersWith = (notes: readonly DoseNote[]) =>
    totals.filter(({ note }) => notes.some(other => isSameNote(other, note))).map(({ order }) => order);
  const ordersWithTotal = ordersWith(shownTotals.map(({ note }) => note));
  return shownTotals.map(({ order, note }) => {
    const ordersOfNote = ordersWith([note]);
    const words = quotesOf(ordersOfNote, { lines, ordersWithTotal, addressToPatient });
    const routes = [...new Set(ordersOfNote.flatMap(({ route }) => route.split('、')))].filter(Boolean).join('、');
    const needsRoute = routes && hasOtherRoute(order, answerDoses.orders);
    return { ...note, drug: needsRoute ? `${note.drug} ${routes}` : note.drug, words };
  });
}
