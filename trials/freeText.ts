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
/** In questions.tsv and answers.jsonl, a "?" marks entries that may be there or not. */
const isOptional = (entry: string) => entry.startsWith('?');

/** With `--show`, each wrong case is printed. */
const printsCases = process.argv.includes('--show');

function report(name: string, count: number, total: number, comparison: '≤' | '≥', goal: number) {
  console.log(`${name}: ${count} of ${total} (goal ${comparison} ${goal})`);
  if (comparison === '≤' ? count > goal : count < goal) process.exitCode = 1;
}

/** The values of a healthy adult in the workbench. */
const HEALTHY_ADULT: Readonly<Record<string, number>> = {
  ...{ age: 47, weight: 71, height: 171, sbp: 121, dbp: 76, map: 91, hr: 73, rr: 15, temp: 36.6, spo2: 98, fio2: 21 },
  ...{ gcs: 15, nihss: 0, ph: 7.41, paco2: 41, pao2: 94, hco3: 24.3, lactate: 0.9, na: 139, k: 4.1, cl: 103 },
  ...{ a1c: 5.4, glu: 5.3, ketone: 0.1, urea: 5.1, cr: 69, egfr: 107, crcl: 117, bili: 11, alb: 43, ldl: 2.3 },
  ...{ ntprobnp: 61, hb: 141, hct: 42.5, plt: 221, wbc: 6.3, inr: 1.01, lvef: 63, qt: 391, qtc: 409, fev1: 97 },
  ...{ pplat: 16, peep: 5, vt: 451, tbsa: 0, crl: 46 },
};

/** Values that the app computes from another one. */
const VALUES_COMPUTED_FROM: Readonly<Record<string, readonly string[]>> = {
  sbp: ['map'],
  dbp: ['map'],
  cr: ['egfr', 'crcl'],
  age: ['egfr', 'crcl'],
  weight: ['crcl'],
};

/** Counts questions that state a value while the app also sends another number for it, from the patient's record. */
function countContradictedQuestions() {
  const counts = { withValues: 0, wrong: 0 };
  for (const line of linesOf('questions.tsv')) {
    const [question = '', json = ''] = line.split('\t');
    const { w: weight, age, ...others } = JSON.parse(json);
    // The age counts only from 14 on, because the app doesn't send an adult's record with a question about a child.
    const stated: Record<string, number> = { ...others, ...(weight && { weight }), ...(age >= ADULT_AGE && { age }) };
    const sent = omitNamedValues(HEALTHY_ADULT, namedFigures(question));
    const countedKeys = Object.keys(stated).filter(key => !isOptional(key));
    const contradicted = countedKeys
      .filter(key => stated[key] !== HEALTHY_ADULT[key])
      .flatMap(key => [key, ...(VALUES_COMPUTED_FROM[key] ?? [])])
      .filter(key => key in sent);
    counts.withValues += Number(countedKeys.length > 0);
    counts.wrong += Number(contradicted.length > 0);
    if (printsCases && contradicted.length > 0) console.log(`  ${question} ${contradicted}`);
  }
  report('questions beside which the record sends another number', counts.wrong, counts.withValues, '≤', 5);
}

const PATIENTS: Readonly<Record<string, { age: number; sex: 'F' | 'M'; weight: string }>> = {
  newborn: { age: 5 / 365, sex: 'F', weight: '3.2' },
  infant: { age: 8 / 12, sex: 'M', weight: '8.5' },
  child: { age: 6, sex: 'M', weight: '20' },
  adult: { age: 35, sex: 'M', weight: '70' },
  old: { age: 80, sex: 'M', weight: '60' },
};

const textBeforeSlash = (text: string) => text.split('/')[0] ?? '';
const numbersIn = (text: string) => (text.match(/\d+(?:\.\d+)?/g) ?? []).map(Number).join();

/** Counts doses for which the dose check shows a total, which is the dose per kilogram times the weight. */
function countDoseTotals() {
  const counts = { cases: 0, wrongTotals: 0, ownDoses: 0, ownDosesWithTotal: 0 };
  for (const line of linesOf('answers.jsonl')) {
    const { text, doses } = JSON.parse(line) as { text: string; doses: Record<string, string[]> };
    for (const [name, ownDoses] of Object.entries(doses)) {
      const { weight, ...person } = PATIENTS[name]!;
      const notes = doseCheck(text, safetyContext({ ...emptySafety(), weight }, person), person);
      const notesWithTotal = notes.filter(note => note.text.includes(' = '));
      const dosesWithTotal = notesWithTotal.map(note => numbersIn(textBeforeSlash(note.text)));
      const wrongDoses = dosesWithTotal.filter(dose => !ownDoses.some(ownDose => numbersIn(ownDose) === dose));
      const requiredDoses = ownDoses.filter(ownDose => !isOptional(ownDose));
      counts.cases++;
      counts.wrongTotals += wrongDoses.length;
      counts.ownDoses += requiredDoses.length;
      counts.ownDosesWithTotal += requiredDoses.filter(dose => dosesWithTotal.includes(numbersIn(dose))).length;
      if (printsCases && wrongDoses.length > 0) console.log(`  ${name} ${wrongDoses}: ${text}`);
    }
  }
  report('wrong totals of a dose', counts.wrongTotals, counts.cases, '≤', 40);
  report("patients' own doses with their total", counts.ownDosesWithTotal, counts.ownDoses, '≥', 1060);
}

countContradictedQuestions();
countDoseTotals();
