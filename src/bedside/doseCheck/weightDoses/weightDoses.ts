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

const MAX_NOTES = 8;

/** A newborn's 0.025 mg of adrenaline must not become 0.03 mg, nor a smaller dose 0. */
const decimalsOf = (total: number) => (total >= 100 ? 0 : total >= 10 ? 1 : total >= 0.1 ? 2 : total >= 0.01 ? 3 : 5);

const perText = ({ period, suffix }: Amount) => (period ? `/${suffix ?? period}` : '');

function sumText(dose: Amount, weight: number): string {
  const totals = valuesOf(dose).map(value => round(value * weight, decimalsOf(value * weight)));
  const per = isPerTime(dose.period) ? perText(dose) : '';
  return `${dose.numbers.join('–')} ${dose.unit}/kg${per} × ${weight} kg = ${totals.join('–')} ${dose.unit}${per}`;
}

/** "/次" goes without saying beside a single dose. */
function capText(cap: Amount, dose: Amount): string {
  const per = isPerTime(cap.period) || isPerTime(dose.period) ? perText(cap) : '';
  return `上限 ${cap.numbers.join('–')} ${cap.unit}${per}`;
}

const NO_DRUG = '按体重给药';
const UNCONFIRMED = '（成人常用上限，未经临床医师确认）';

function noteOn({ order: { dose, withAdrenaline }, drug, limits }: PatientDose, weight: number): DoseNote {
  const name = drug && !namesSeveralDrugs(drug) ? drug : NO_DRUG;
  const sum = sumText(dose, weight);
  const fixed = adultLimitsOf(drug, withAdrenaline).filter(({ period }) => !limits.some(cap => cap.period === period));
  const [lowest] = [...limits, ...fixed]
    .filter(cap => isComparable(cap, dose))
    .sort((a, b) => largestSizeOf(a) - largestSizeOf(b));
  if (lowest && largestSizeOf(dose, weight) > largestSizeOf(lowest)) {
    const unconfirmed = fixed.includes(lowest) ? UNCONFIRMED : '';
    return localNote('warn', name, `${sum}，超过上限，按${capText(lowest, dose)}${unconfirmed}`);
  }
  // A fixed limit goes without saying until a dose is over it.
  const isOfSameTime = (cap: Amount) => (cap.period ?? '次') === (dose.period ?? '次');
  // "最大 0.5 mg，儿童最大 0.3 mg"
  const isTheirs = (cap: Amount) => cap === lowest && isOfSameTime(cap);
  const told =
    limits.find(isTheirs) ??
    limits.find(isOfSameTime) ??
    limits.find(cap => !isRatePeriod(cap.period) || isRatePeriod(dose.period));
  return localNote('info', name, told ? `${sum}（${capText(told, dose)}）` : sum);
}

const isSame = (note: DoseNote, { drug, text }: DoseNote) => note.drug === drug && note.text === text;

/**
 * Works out the answer's doses per kilogram for the patient. A wrong total harms, and a missing one doesn't, since the answer
 * stands right above. None is given of a drug that `isMentionForbidden`. A text that is `addressToPatient` names the patient
 * where it means a state of theirs, but not where it means their age, which is read here.
 */
export function weightDoses(
  answer: string,
  weight: number | undefined,
  age?: number,
  isBarred: (drug: string) => boolean = () => false,
  addressed = (text: string) => text,
): DoseNote[] {
  if (!weight) return [];
  const lines = withoutRejected(linesOf(answer));
  const read = readAnswerDoses(lines, addressed);
  if (read.orders.length > MAX_ORDERS) return [];
  const choices = chooseDoses(read, patientOf(weight, age)).map(choice => ({
    ...choice,
    note: noteOn(choice, weight),
  }));
  const barred = [...new Set(choices.map(({ drug }) => drug))].filter(isBarred);
  const tooMuch = choices.filter(({ note }) => note.level === 'warn').map(({ order }) => order);
  // Over the cap of "0.1 mg/kg（即原液 0.033 mL/kg），最大 6 mg" the volume is too much as well.
  const isTooMuch = ({ line, drug, dose }: DoseOrder) =>
    tooMuch.some(other => other.line === line && other.drug === drug && measureOf(other.dose) !== measureOf(dose!));
  const distinct = choices.filter(
    ({ drug, order, note }, at) =>
      !barred.includes(drug) &&
      (note.level === 'warn' || !isTooMuch(order)) &&
      // "异烟肼 | 肾功能正常 5 mg/kg | 本例 5 mg/kg" gives one sum, though the first names no drug for sure.
      !choices.some(
        (other, place) =>
          other.note.text === note.text &&
          (other.drug === drug ? place < at : !drug && other.order.line === order.line),
      ),
  );
  const isForSome = ({ order }: PatientDose) => Number(order.people.length > 0);
  if (distinct.length > MAX_NOTES) distinct.sort((a, b) => isForSome(b) - isForSome(a));
  const shown = distinct.slice(0, MAX_NOTES);
  const told = choices.filter(({ note }) => shown.some(other => isSame(other.note, note)));
  const orders = told.map(({ order }) => order);
  return shown.map(({ order, note }) => {
    const places = orders.filter((_, at) => isSame(told[at]!.note, note));
    const words = quotesOf(places, orders, lines, addressed);
    const route = [...new Set(places.flatMap(other => other.route.split('、')))].filter(Boolean).join('、');
    // 0.01 mg/kg of adrenaline into a vein and 0.1 mg/kg into the trachea must not be mistaken for each other.
    const isOther = (other: DoseOrder) => mayBeSameDrug(other, order) && other.route !== order.route;
    const isOneOfSeveral = route && read.orders.some(other => (other.dose || other.route) && isOther(other));
    return { ...note, drug: isOneOfSeveral ? `${note.drug} ${route}` : note.drug, words };
  });
}
