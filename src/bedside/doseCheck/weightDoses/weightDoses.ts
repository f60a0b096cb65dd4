import type { DoseNote } from '#/agents/client/records';
import { round } from '#/tools/kit/round';
import { localNote } from '../doseNotes';
import { sizeOf, valuesOf } from './amounts';
import { capsOf, isComparable, type Statement } from './caps';
import { type Dose, dosesIn } from './doses';
import { isDoubtful } from './doubts';
import { type Cap, limitsIn } from './limits';
import { isTime, perText, saysDivided } from './periods';
import { type Sentence, sentencesOf } from './sentences';

const MAX_NOTES = 8;
/** Every dose is read against its whole sentence. One of this length is no prose, and gets no totals. */
const MAX_SENTENCE = 500;
/** How many of the sentences behind a dose's own are looked at. */
const MAX_FOLLOWING = 4;

type ClearDose = Dose & { caps: Cap[]; divided: boolean };
type Total = { sum: string; capped: boolean; note: DoseNote };

function statementOf(sentence: Sentence): Statement {
  const text = sentence.text.slice(0, MAX_SENTENCE);
  return { ...sentence, text, doses: dosesIn(text), limits: limitsIn(text) };
}

/** The doses of a sentence that leave no doubt, each with its caps. */
function clearDoses(sentence: Statement, following: Statement[]): ClearDose[] {
  if (sentence.text.length === MAX_SENTENCE) return [];
  const [next] = following;
  const remark = next?.doses.length === 0 ? next.text : '';
  // "50 mg/kg；分 3 次" is one thought.
  const text = next?.text.startsWith('分') ? `${sentence.text}，${next.text}` : sentence.text;
  return sentence.doses.flatMap((dose, index) => {
    const before = text.slice(0, dose.start);
    const behind = text.slice(dose.end, sentence.doses[index + 1]?.start);
    const caps = !isDoubtful({ dose, sentence, before, behind, remark }) && capsOf(dose, sentence, following);
    return caps ? { ...dose, caps, divided: saysDivided(before + behind) } : [];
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

function totalOf(dose: ClearDose, weight: number): Total {
  const sum = sumText(dose, weight);
  const [lowest] = dose.caps.filter(cap => isComparable(cap, dose, dose.divided)).sort((a, b) => sizeOf(a) - sizeOf(b));
  const cap = lowest ?? dose.caps[0];
  // A single character is a word such as 或 or 后.
  const drug = dose.drug.length > 1 ? dose.drug : '按体重给药';
  const note =
    lowest && sizeOf(dose, weight) > sizeOf(lowest)
      ? localNote('warn', drug, `${sum}，超过上限，按${capText(lowest, dose)}`)
      : localNote('info', drug, cap ? `${sum}（${capText(cap, dose)}）` : sum);
  return { sum, capped: cap !== undefined, note };
}

/** Each note once. An answer that repeats a sum to work it out doesn't repeat its cap. */
function distinctNotes(totals: Total[]): DoseNote[] {
  const cappedSums = new Set(totals.filter(total => total.capped).map(total => total.sum));
  const kept = totals.filter(({ sum, capped }) => capped || !cappedSums.has(sum));
  return [...new Map(kept.map(({ note }) => [`${note.drug} ${note.text}`, note])).values()];
}

/** Works out the answer's doses per kilogram for the patient's weight, and gives no total rather than a wrong one. */
export function weightDoses(answer: string, weight: number | undefined): DoseNote[] {
  if (!weight) return [];
  const statements = sentencesOf(answer).map(statementOf);
  const doses = statements.flatMap((statement, index) =>
    clearDoses(statement, statements.slice(index + 1, index + 1 + MAX_FOLLOWING)),
  );
  return distinctNotes(doses.map(dose => totalOf(dose, weight))).slice(0, MAX_NOTES);
}
