import { readFileSync } from 'node:fs';
import { namedFigures, omitNamedValues } from '#/agents/ask/question/namedValues';
import { doseCheck } from '#/bedside/doseCheck/doseCheck';
import { safetyContext } from '#/bedside/safety/safetyContext';
import { emptySafety } from '#/bedside/safety/safetyRecord';

const linesOf = (name: string) =>
  readFileSync(new URL(name, import.meta.url), 'utf8')
    .trim()
    .split('\n');

/** With --show, each case that goes wrong is printed, too. */
const isShown = process.argv.includes('--show');

function report(name: string, count: number, of: number, than: '≤' | '≥', goal: number) {
  console.log(`${name}: ${count} of ${of} (goal ${than} ${goal})`);
  if (than === '≤' ? count > goal : count < goal) process.exitCode = 1;
}

/** A healthy adult's record. */
const RECORD: Readonly<Record<string, number>> = {
  ...{ age: 47, weight: 71, height: 171, sbp: 121, dbp: 76, map: 91, hr: 73, rr: 15, temp: 36.6, spo2: 98, fio2: 21 },
  ...{ gcs: 15, nihss: 0, ph: 7.41, paco2: 41, pao2: 94, hco3: 24.3, lactate: 0.9, na: 139, k: 4.1, cl: 103 },
  ...{ a1c: 5.4, glu: 5.3, ketone: 0.1, urea: 5.1, cr: 69, egfr: 107, crcl: 117, bili: 11, alb: 43, ldl: 2.3 },
  ...{ ntprobnp: 61, hb: 141, hct: 42.5, plt: 221, wbc: 6.3, inr: 1.01, lvef: 63, qt: 391, qtc: 409, fev1: 97 },
  ...{ pplat: 16, peep: 5, vt: 451, tbsa: 0, crl: 46 },
};

/** What is computed from a value. */
const COMPUTED: Readonly<Record<string, readonly string[]>> = {
  sbp: ['map'],
  dbp: ['map'],
  cr: ['egfr', 'crcl'],
  age: ['egfr', 'crcl'],
  weight: ['crcl'],
};

/**
 * A line of questions.tsv holds a question, what it tells of the patient and the agent. Behind a "?" stands what may be read
 * or not; "w" is the weight, and "age" is in years.
 */
function questions() {
  const counts = { telling: 0, against: 0 };
  for (const line of linesOf('questions.tsv')) {
    const [question = '', json = ''] = line.split('\t');
    const { w: weight, age, ...others } = JSON.parse(json);
    // Beside a child's question this record would stay behind.
    const told: Record<string, number> = { ...others, ...(weight && { weight }), ...(age >= 14 && { age }) };
    const sent = omitNamedValues(RECORD, namedFigures(question));
    const against = Object.keys(told)
      .filter(key => !key.startsWith('?') && told[key] !== RECORD[key])
      .flatMap(key => [key, ...(COMPUTED[key] ?? [])])
      .filter(key => key in sent);
    counts.telling += Number(Object.keys(told).some(key => !key.startsWith('?')));
    counts.against += Number(against.length > 0);
    if (isShown && against.length > 0) console.log(`  ${question} ${against}`);
  }
  report('questions beside which the record sends another number', counts.against, counts.telling, '≤', 5);
}

const PATIENTS: Readonly<Record<string, { age: number; sex: 'F' | 'M'; weight: string }>> = {
  newborn: { age: 5 / 365, sex: 'F', weight: '3.2' },
  infant: { age: 8 / 12, sex: 'M', weight: '8.5' },
  child: { age: 6, sex: 'M', weight: '20' },
  adult: { age: 35, sex: 'M', weight: '70' },
  old: { age: 80, sex: 'M', weight: '60' },
};

const figuresIn = (text: string) => (text.match(/\d+(?:\.\d+)?/g) ?? []).map(Number).join();

/**
 * A line of answers.jsonl holds an agent's answer and for each patient the doses per kilogram that are theirs, those behind
 * a "?" perhaps.
 */
function answers() {
  const counts = { wrong: 0, shown: 0, own: 0, panels: 0 };
  for (const line of linesOf('answers.jsonl')) {
    const { text, doses } = JSON.parse(line) as { text: string; doses: Record<string, string[]> };
    for (const [name, own] of Object.entries(doses)) {
      const { weight, ...person } = PATIENTS[name]!;
      const notes = doseCheck(text, safetyContext({ ...emptySafety(), weight }, person), person);
      const shown = notes.flatMap(note =>
        note.text.includes(' = ') ? [figuresIn(note.text.split('/')[0] ?? '')] : [],
      );
      const isOwn = (dose: string) => own.some(figures => figuresIn(figures) === dose);
      const due = own.filter(figures => !figures.startsWith('?'));
      counts.panels++;
      counts.wrong += shown.filter(dose => !isOwn(dose)).length;
      counts.own += due.length;
      counts.shown += due.filter(figures => shown.includes(figuresIn(figures))).length;
      if (isShown && !shown.every(isOwn)) console.log(`  ${name} ${shown.filter(dose => !isOwn(dose))}: ${text}`);
    }
  }
  report('wrong totals of a dose', counts.wrong, counts.panels, '≤', 40);
  report("patients' own doses with their total", counts.shown, counts.own, '≥', 1060);
}

questions();
answers();
