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

/** Writes a limit. Its period is left out if both the limit and the dose are for one time. */
function limitText(limit: Amount, dose: Amount): string {
  const per = isPerTime(limit.period) || isPerTime(dose.period) ? periodText(limit) : '';
  return `上限 ${limit.numbers.join('–')} ${limit.unit}${per}`;
}

const WITHOUT_DRUG_NAME = '按体重给药';
const UNCONFIRMED = '（成人常用上限，未经临床医师确认）';

/** Returns the note with the total of a dose. The note is a warning if the total is over a limit. */
function noteOnTotal({ order: { dose, withAdrenaline }, drug, limits }: PatientDose, weight: number): DoseNote {
  const name = drug && !namesSeveralDrugs(drug) ? drug : WITHOUT_DRUG_NAME;
  const total = totalText(dose, weight);
  const hasOwnLimit = ({ period }: Amount) => limits.some(limit => limit.period === period);
  const adultLimits = adultLimitsOf(drug, withAdrenaline).filter(limit => !hasOwnLimit(limit));
  const [lowest] = [...limits, ...adultLimits]
    .filter(limit => isComparable(limit, dose))
    .sort((a, b) => largestSizeOf(a) - largestSizeOf(b));
  if (lowest && largestSizeOf(dose, weight) > largestSizeOf(lowest)) {
    const unconfirmed = adultLimits.includes(lowest) ? UNCONFIRMED : '';
    return localNote('warn', name, `${total}，超过上限，按${limitText(lowest, dose)}${unconfirmed}`);
  }

  // If no limit is exceeded, the note names one of the answer: first the lowest one for the same time.
  const isForSameTime = (limit: Amount) => (limit.period ?? '次') === (dose.period ?? '次');
  const namedLimit =
    limits.find(limit => limit === lowest && isForSameTime(limit)) ??
    limits.find(isForSameTime) ??
    limits.find(limit => !isRatePeriod(limit.period) || isRatePeriod(dose.period));
  return localNote('info', name, namedLimit ? `${total}（${limitText(namedLimit, dose)}）` : total);
}

type Total = PatientDose & { note: DoseNote };

const isSameNote = (note: DoseNote, { drug, text }: DoseNote) => note.drug === drug && note.text === text;

/** Leaves out repeated totals, and the volume of a dose that is over its limit. */
function withoutNeedlessTotals(totals: readonly Total[]): Total[] {
  const ordersOverLimit = totals.filter(({ note }) => note.level === 'warn').map(({ order }) => order);
  // "0.1 mg/kg（即原液 0.033 mL/kg），最大 6 mg": if the mg are over the limit, the mL are too much, too.
  const isVolumeOverLimit = ({ order: { line, drug, dose }, note }: Total) =>
    note.level !== 'warn' &&
    ordersOverLimit.some(
      other => other.line === line && other.drug === drug && measureOf(other.dose) !== measureOf(dose),
    );
  const isRepeated = ({ drug, order, note }: Total, place: number) =>
    totals.some((other, otherPlace) => {
      if (other.note.text !== note.text) return false;
      if (other.drug === drug) return otherPlace < place;
      // In "异烟肼 | 肾功能正常 5 mg/kg | 本例 5 mg/kg" both totals are the same, but only one has the name of the drug.
      return !drug && other.order.line === order.line;
    });
  return totals.filter((total, place) => !isVolumeOverLimit(total) && !isRepeated(total, place));
}

/**
 * Calculates the totals of an answer's doses per kilogram for the patient. A dose that leaves a doubt gets none,
 * because a wrong total does harm, while a missing one doesn't: the answer stands right above.
 *
 * Drugs for which `isForbidden` is true get no total. `addressToPatient` writes 本患者 (this patient) for each state that
 * the patient has, but not for the age, which is read here.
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
  const totals = chooseDoses(answerDoses, patientOf(weight, age)).map(
    (patientDose): Total => ({ ...patientDose, note: noteOnTotal(patientDose, weight) }),
  );
  const forbiddenDrugs = [...new Set(totals.map(({ drug }) => drug))].filter(isForbidden);
  const neededTotals = withoutNeedlessTotals(totals).filter(({ drug }) => !forbiddenDrugs.includes(drug));
  // If there are too many, doses for certain people come before those for everybody.
  const namesPeople = ({ order }: PatientDose) => Number(order.people.length > 0);
  if (neededTotals.length > MOST_NOTES) neededTotals.sort((a, b) => namesPeople(b) - namesPeople(a));
  const shownTotals = neededTotals.slice(0, MOST_NOTES);

  const totalsWithShownNote = totals.filter(({ note }) => shownTotals.some(shown => isSameNote(shown.note, note)));
  const ordersWithNote = totalsWithShownNote.map(({ order }) => order);
  return shownTotals.map(({ order, note }) => {
    const orders = ordersWithNote.filter((_, at) => isSameNote(totalsWithShownNote[at]!.note, note));
    const words = quotesOf(orders, ordersWithNote, lines, addressToPatient);
    // The route is only shown if the drug has other doses by other routes, like adrenaline into a vein and the trachea.
    const route = [...new Set(orders.flatMap(other => other.route.split('、')))].filter(Boolean).join('、');
    const hasOtherRoute = (other: DoseOrder) => mayBeSameDrug(other, order) && other.route !== order.route;
    const needsRoute = route && answerDoses.orders.some(other => (other.dose || other.route) && hasOtherRoute(other));
    return { ...note, drug: needsRoute ? `${note.drug} ${route}` : note.drug, words };
  });
}
