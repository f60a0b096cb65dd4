import type { DoseNote } from '#/agents/client/records';
import { round } from '#/tools/kit/round';
import { localNote } from '../doseNotes';
import { DRUGS } from '../drugs';
import { kindOf, sizeOf, valuesOf, withPlainDoses } from './amounts';
import { type Dose, dosesIn } from './doses';
import { drugsIn, namesAlone, topicOf } from './drugNames';
import { type Address, addresseeOf, addressOf, TO_ANYONE } from './forWhom';
import { areAmong, type Groups, type Patient, patientOf, withoutGroups, withPlainGroups } from './groups';
import { type Cap, limitsIn, withPlainLimits } from './limits';
import { withNotesInPlace } from './notesBelow';
import { isSpeed, isTime, perText, saysDivided, withoutOtherAmounts } from './periods';
import {
  cellsBehind,
  MAX_BEHIND,
  type Piece,
  piecesOf,
  type Statement,
  upToFixedDose,
  withPeopleJoined,
} from './pieces';
import { partRemarks, purposeIn, type Remark, remarksOn } from './remarks';
import { routesIn, withRoutes } from './routes';
import { clausesOf, type Sentence, sentencesOf } from './sentences';
import { isWholeDose } from './wholeDose';
import { capsOf, isComparable } from './whoseLimit';

const MAX_NOTES = 8;
/** Enough to choose from: no answer that is read by a doctor has more. */
const MAX_TOTALS = 60;
/** Every dose is read against its whole sentence. One with as much is no prose, and gets no totals. */
const MAX_SENTENCE = 500;
const MAX_DOSES = 12;

/** `whom` are the patient's groups that it is for, none where it names nobody. */
type ClearDose = Dose & { caps: Cap[]; divided: boolean; whom: Groups; purpose: string };
/** `isHeld` is a total that was held against a cap that the answer names. */
type Total = { sum: string; isHeld: boolean; dose: ClearDose; note: DoseNote };

/** Most of an answer has no doses, and isn't read. What stands below a table is near to all its rows. */
function nearDoses(sentences: Sentence[]): Sentence[] {
  let distance = Infinity;
  return sentences.filter(({ line }, index) => {
    distance = line.hasDose ? 0 : distance + Number(line.kind !== 'row');
    return distance <= MAX_BEHIND || sentences[index + 1]?.line.hasDose;
  });
}

/** A sentence with the people whom it addresses from its start, and the last drug that it speaks of. */
type Read = Statement & { address: Address; drug: string; label: string };

function readSentence(sentence: Sentence, previous: Read | undefined): Read {
  const text = withPeopleJoined(withPlainGroups(withPlainLimits(sentence.text))).slice(0, MAX_SENTENCE);
  // "- 或按 0.01 mg/kg 计算" goes on with the item above.
  const goesOn = (!sentence.opensLine || /^[- ]*或/.test(text)) && previous;
  const address = goesOn
    ? addressOf(previous.text, previous.address)
    : addressOf(sentence.titles.map(title => withPlainGroups(`${title}：`)).join('。'), TO_ANYONE);
  const earlier = goesOn ? previous.drug : '';
  const drugs = drugsIn({ ...sentence, text }, earlier, topicOf(sentence, previous?.drug));
  const limits = limitsIn(text);
  // "最大 80 mg/kg" limits the dose beside it.
  const isLimit = ({ start }: Dose) => limits.some(limit => limit.start < start && start < limit.end);
  const written = dosesIn({ ...sentence, text }, drugs).filter(dose => !isLimit(dose));
  const doses = withRoutes(written, { ...sentence, text }, goesOn ? previous.doses.at(-1) : undefined);
  const drug = [...drugs.values()].at(-1) ?? earlier;
  // "肺炎：婴儿 40 mg/kg；儿童 50 mg/kg"
  const own = /^\D*：/.exec(sentence.opensLine ? sentence.line.text : text)?.[0] ?? '';
  const label = purposeOf(own, drug) || !goesOn ? own : previous.label;
  return { ...sentence, text, doses, pieces: piecesOf(text, doses, limits), address, drug, label };
}

/** What a dose is of: a single dose and a speed of the same drug stand beside each other. */
const subjectOf = ({ drug, period }: Dose) => `${drug} ${isTime(period) ? period : ''}`;

/** What a label says beside its drug and its people. */
const purposeOf = (label: string, drug: string) => purposeIn(withoutGroups(label).replaceAll(drug || ' ', ' '));

/** It ends what "维持：" says of the doses behind it. */
const FIRST_DOSE = /首剂|负荷/;
/** "人群：婴儿 | 脑膜炎：" */
const OTHER_HEADS = /[^|]*：(?=[^|]*\|)/g;

/** "50 mg/kg；分 3 次" is one thought, and so is "- 剂量：50 mg/kg" over "- 途径：口服" and "- 用法：每日分 3 次". */
function sharedOut(behind: Read[]): string {
  const isOther = ({ dose, groups, isWay }: Piece) => dose || groups.length > 0 || !isWay;
  const piece = behind.flatMap(({ pieces }) => pieces).find(other => isOther(other) || saysDivided(other.text));
  return piece && !isOther(piece) ? `，${piece.text}` : '';
}

/** The doses of a sentence that are surely the patient's and whole, each with its caps. */
function clearDoses(statements: Read[], index: number, remarks: Remark[], patient: Patient): ClearDose[] {
  const sentence = statements[index]!;
  if (sentence.text.length === MAX_SENTENCE || sentence.doses.length > MAX_DOSES) return [];
  const next = statements[index + 1];
  const remark = next?.doses.length === 0 ? next.text : '';
  const text = sentence.text + sharedOut(statements.slice(index + 1, index + 1 + MAX_BEHIND));
  let { address, label } = sentence;
  return sentence.doses.flatMap((dose, place) => {
    const before = text.slice(0, dose.start);
    const behind = text.slice(dose.end, sentence.doses[place + 1]?.start);
    const last = sentence.doses[place - 1];
    address = addressOf(text.slice(last?.start ?? 0, dose.end), address);
    const own = withoutOtherAmounts(text.slice(last?.end ?? 0, dose.start)).replace(OTHER_HEADS, '');
    const clause = clausesOf(own).at(-1)!;
    if (purposeOf(clause, dose.drug) || FIRST_DOSE.test(clause)) label = clause;
    if (!isWholeDose({ dose, sentence, before, behind, remark })) return [];
    const further = cellsBehind(dose, statements, index);
    const whom = addresseeOf(address, further.flatMap(upToFixedDose), patient);
    if (!whom) return [];
    const caps = capsOf(dose, sentence.pieces, further, remarksOn(dose, sentence, remarks, patient), patient);
    const purpose = [...sentence.titles, sentence.subject ?? '', label]
      .map(part => purposeOf(part, dose.drug))
      .filter(Boolean)
      .join();
    return caps ? { ...dose, caps, divided: saysDivided(before + behind), whom, purpose } : [];
  });
}

/** A newborn's 0.025 mg of adrenaline must not become 0.03 mg, nor a smaller dose 0. */
const decimalsOf = (total: number) => (total >= 100 ? 0 : total >= 10 ? 1 : total >= 0.1 ? 2 : total >= 0.01 ? 3 : 5);

function sumText(dose: Dose, weight: number): string {
  const totals = valuesOf(dose).map(value => round(value * weight, decimalsOf(value * weight)));
  const per = isTime(dose.period) ? perText(dose) : '';
  return `${dose.numbers.join('–')} ${dose.unit}/kg${per} × ${weight} kg = ${totals.join('–')} ${dose.unit}${per}`;
}

/** "/次" goes without saying beside a single dose. */
function capText(cap: Cap, dose: Dose): string {
  const per = isTime(cap.period) || isTime(dose.period) ? perText(cap) : '';
  return `上限 ${cap.numbers.join('–')} ${cap.unit}${per}`;
}

const NO_DRUG = '按体重给药';
const UNCONFIRMED = '（成人常用上限，未经临床医师确认）';

function totalOf(dose: ClearDose, weight: number): Total {
  const sum = sumText(dose, weight);
  const [lowest] = dose.caps.filter(cap => isComparable(cap, dose, dose.divided)).sort((a, b) => sizeOf(a) - sizeOf(b));
  const isOver = lowest !== undefined && sizeOf(dose, weight) > sizeOf(lowest);
  // A fixed limit goes without saying until a dose is over it, and one in milligrams stands beside the milligrams.
  const isTold = (cap: Cap) => !cap.isFixed && (kindOf(dose) !== 'volume' || kindOf(cap) === 'volume');
  const [cap] = [lowest, ...dose.caps].filter(cap => cap && isTold(cap));
  const drug = dose.drug || NO_DRUG;
  const note = isOver
    ? localNote('warn', drug, `${sum}，超过上限，按${capText(lowest, dose)}${lowest.isFixed ? UNCONFIRMED : ''}`)
    : localNote('info', drug, cap ? `${sum}（${capText(cap, dose)}）` : sum);
  return { sum, isHeld: lowest !== undefined && !lowest.isFixed, dose, note };
}

/**
 * A dose without a cap may share that of the drug's next dose, as in "40 mg/kg，随后 1 mg/kg/h，最大 3 g". Over the cap of
 * "0.1 mg/kg（即原液 0.033 mL/kg），最大 6 mg" the volume is too much as well.
 */
const mayBeOver = ({ dose }: Total, { dose: other, note }: Total, weight: number) =>
  other.drug === dose.drug &&
  (kindOf(other) === kindOf(dose)
    ? other.caps.some(
        cap => !cap.isFixed && isComparable(cap, dose, dose.divided) && sizeOf(dose, weight) > sizeOf(cap),
      )
    : note.level === 'warn');

/** An answer that repeats a drug's sum to work it out doesn't repeat its cap, and may not repeat its name. */
const isRepeated = ({ sum, dose }: Total, other: Total) =>
  other.isHeld &&
  other.sum === sum &&
  ['', other.dose.drug].includes(dose.drug) &&
  other.dose.route.includes(dose.route);

/** The totals but for those that no cap was found for, though another one's may hold. */
const withoutDoubtful = (totals: Total[], weight: number) =>
  totals.filter(
    total => total.isHeld || !totals.some(other => isRepeated(total, other) || mayBeOver(total, other, weight)),
  );

/** Whether a dose counts in the other's place: no infusion in a bolus's, nor a rectal dose in that of one into a vein. */
const replaces = (own: ClearDose, other: ClearDose) =>
  own.drug === other.drug &&
  own.purpose === other.purpose &&
  isSpeed(own) === isSpeed(other) &&
  (!own.route || !other.route || own.route === other.route) &&
  areAmong(own.whom, other.whom) &&
  !areAmong(other.whom, own.whom);

/**
 * Of several groups that have the patient, the narrowest one's dose counts. Beside any, or a newborn's and adults', one that
 * names nobody is other people's.
 */
function withoutOthers(totals: Total[], { mayBeNewborn, adultsApart }: Patient): Total[] {
  const named = totals.map(({ dose }) => dose).filter(({ whom }) => whom.length > 0);
  const own = new Set(named.map(subjectOf));
  const isOthers = (dose: ClearDose) =>
    dose.whom.length > 0
      ? named.some(other => replaces(other, dose))
      : (dose.drug !== '' && own.has(subjectOf(dose))) || (mayBeNewborn && (own.size > 0 || adultsApart));
  return totals.filter(({ dose }) => !isOthers(dose));
}

/** 0.01 mg/kg of adrenaline into a vein and 0.1 mg/kg into the trachea must not be mistaken for each other. */
function withRoute({ dose: { drug, route }, note }: Total, totals: Total[]): DoseNote {
  // A dose that names no drug may be any one's.
  const isOneOfSeveral =
    route.includes('、') || totals.some(({ dose }) => (!drug || dose.drug === drug) && dose.route !== route);
  return route && isOneOfSeveral ? { ...note, drug: `${note.drug} ${route}` } : note;
}

/** By what a total may be forbidden. "霍乱" is no known drug's name, and may be a purpose of the drug above it. */
const namesOf = ({ dose: { drug, titles } }: Total) =>
  Object.values(DRUGS).some(names => names.test(drug)) ? [drug] : [drug, ...namesAlone(titles)];

/**
 * Works out the answer's doses per kilogram for the patient, and gives no total rather than a wrong one, nor one of a drug
 * that `isBarred`.
 */
export function weightDoses(
  answer: string,
  weight: number | undefined,
  age?: number,
  isBarred: (drug: string) => boolean = () => false,
): DoseNote[] {
  if (!weight) return [];
  const patient = patientOf(answer, weight, age);
  const read: Read[] = [];
  for (const sentence of nearDoses(sentencesOf(withNotesInPlace(withPlainDoses(answer))))) {
    read.push(readSentence(sentence, read.at(-1)));
  }
  const { statements, remarks } = partRemarks(read);
  const totals = new Map<string, Total>();
  for (let index = 0; index < statements.length && totals.size < MAX_TOTALS; index++) {
    for (const dose of clearDoses(statements, index, remarks, patient)) {
      const total = totalOf(dose, weight);
      const key = `${total.note.drug} ${total.note.text}`;
      dose.route = routesIn(`${totals.get(key)?.dose.route ?? ''} ${dose.route}`);
      totals.set(key, total);
    }
  }
  const theirs = withoutDoubtful(withoutOthers([...totals.values()], patient), weight);
  const barred = [...new Set(theirs.flatMap(namesOf))].filter(isBarred);
  const found = theirs.filter(total => !namesOf(total).some(name => barred.includes(name)));
  if (found.length > MAX_NOTES) found.sort((a, b) => Number(b.dose.whom.length > 0) - Number(a.dose.whom.length > 0));
  return found.slice(0, MAX_NOTES).map(total => withRoute(total, [...totals.values()]));
}
