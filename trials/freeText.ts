import { readFileSync } from 'node:fs';
import { namedFigures, omitNamedValues } from '#/agents/ask/question/namedValues';
import { doseCheck } from '#/bedside/doseCheck/doseCheck';
import { safetyContext } from '#/bedside/safety/safetyContext';
import { emptySafety } from '#/bedside/safety/safetyRecord';

const linesOf = (name: string) =>
  readFileSync(new URL(name, import.meta.url), 'utf8')
    .trim()
    .split('\n');

const ADULT_AGE = 14;
/** In questions.tsv and answers.jsonl, a "?" marks results that are right, but not required. */
const isOptional = (entry: string) => entry.startsWith('?');

/** With `--show`, each wrong case is printed. */
const printsCases = process.argv.includes('--show');

function report(name: string, count: number, total: number, goal: { atMost: number } | { atLeast: number }) {
  const isReached = 'atMost' in goal ? count <= goal.atMost : count >= goal.atLeast;
  console.log(`${name}: ${count} of ${total} (goal ${'atMost' in goal ? `≤ ${goal.atMost}` : `≥ ${goal.atLeast}`})`);
  if (!isReached) process.exitCode = 1;
}

/** The values in the patient's record, which the app may send with each question. The patient is a healthy adult. */
const HEALTHY_ADULT: Readonly<Record<string, number>> = {
  ...{ age: 47, weight: 71, height: 171, sbp: 121, dbp: 76, map: 91, hr: 73, rr: 15, temp: 36.6, spo2: 98, fio2: 21 },
  ...{ gcs: 15, nihss: 0, ph: 7.41, paco2: 41, pao2: 94, hco3: 24.3, lactate: 0.9, na: 139, k: 4.1, cl: 103 },
  ...{ a1c: 5.4, glu: 5.3, ketone: 0.1, urea: 5.1, cr: 69, egfr: 107, crcl: 117, bili: 11, alb: 43, ldl: 2.3 },
  ...{ ntprobnp: 61, hb: 141, hct: 42.5, plt: 221, wbc: 6.3, inr: 1.01, lvef: 63, qt: 391, qtc: 409, fev1: 97 },
  ...{ pplat: 16, peep: 5, vt: 451, tbsa: 0, crl: 46 },
};

const VALUES_COMPUTED_FROM: Readonly<Record<string, readonly string[]>> = {
  sbp: ['map'],
  dbp: ['map'],
  cr: ['egfr', 'crcl'],
  age: ['egfr', 'crcl'],
  weight: ['crcl'],
};

/** Reads the values that a question states, by their keys. */
function readStatedValues(json: string): [key: string, value: number][] {
  const { w: weight, age, ...others } = JSON.parse(json);
  // A child's age can't contradict the adult's record: with a question about a child, the app sends none of its values.
  const stated = { ...others, ...(weight && { weight }), ...(age >= ADULT_AGE && { age }) };
  return Object.entries<number>(stated).filter(([key]) => !isOptional(key));
}

/** Counts questions that state a value while the app also sends another number for it, from the patient's record. */
function countContradictedQuestions() {
  let [withValues, contradicted] = [0, 0];
  for (const line of linesOf('questions.tsv')) {
    const [question = '', json = ''] = line.split('\t');
    const statedValues = readStatedValues(json);
    const valuesSentFromRecord = omitNamedValues(HEALTHY_ADULT, namedFigures(question));
    const contradictions = statedValues
      .filter(([key, value]) => value !== HEALTHY_ADULT[key])
      .flatMap(([key]) => [key, ...(VALUES_COMPUTED_FROM[key] ?? [])])
      .filter(key => key in valuesSentFromRecord);
    if (statedValues.length > 0) withValues++;
    if (contradictions.length > 0) contradicted++;
    if (printsCases && contradictions.length > 0) console.log(`  ${question} ${contradictions}`);
  }
  report('questions beside which the record sends another number', contradicted, withValues, { atMost: 5 });
}

const PATIENTS: Readonly<Record<string, { age: number; sex: 'F' | 'M'; weight: string }>> = {
  newborn: { age: 5 / 365, sex: 'F', weight: '3.2' },
  infant: { age: 8 / 12, sex: 'M', weight: '8.5' },
  child: { age: 6, sex: 'M', weight: '20' },
  adult: { age: 35, sex: 'M', weight: '70' },
  old: { age: 80, sex: 'M', weight: '60' },
};

const numbersIn = (text: string) => (text.match(/\d+(?:\.\d+)?/g) ?? []).map(Number).join();

/** Returns the doses per kilogram for which the dose check shows a total: 10 in "10 mg/kg × 20 kg = 200 mg". */
function dosesWithTotal(answer: string, patient: string): string[] {
  const { weight, ...person } = PATIENTS[patient]!;
  const notes = doseCheck(answer, safetyContext({ ...emptySafety(), weight }, person), person);
  const notesWithTotal = notes.filter(note => note.text.includes(' = '));
  return notesWithTotal.map(note => numbersIn(note.text.split('/')[0]!));
}

/** Counts doses for which the dose check shows a total, which is the dose per kilogram times the weight. */
function countDoseTotals() {
  const counts = { cases: 0, wrong: 0, required: 0, requiredAndShown: 0 };
  for (const line of linesOf('answers.jsonl')) {
    const { text, doses } = JSON.parse(line) as { text: string; doses: Record<string, string[]> };
    for (const [patient, rightDoses] of Object.entries(doses)) {
      const shownDoses = dosesWithTotal(text, patient);
      const wrongDoses = shownDoses.filter(shown => !rightDoses.some(right => numbersIn(right) === shown));
      const requiredDoses = rightDoses.filter(dose => !isOptional(dose));
      counts.cases++;
      counts.wrong += wrongDoses.length;
      counts.required += requiredDoses.length;
      counts.requiredAndShown += requiredDoses.filter(dose => shownDoses.includes(numbersIn(dose))).length;
      if (printsCases && wrongDoses.length > 0) console.log(`  ${patient} ${wrongDoses}: ${text}`);
    }
  }
  report('wrong totals of a dose', counts.wrong, counts.cases, { atMost: 40 });
  report("patients' own doses with their total", counts.requiredAndShown, counts.required, { atLeast: 1060 });
}

countContradictedQuestions();
countDoseTotals();
