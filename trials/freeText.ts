import { readFileSync } from 'node:fs';
import { readQuestion } from '#/agents/ask/question/readQuestion';
import { criticalHits } from '#/bedside/critical/criticalHits';
import { doseCheck } from '#/bedside/doseCheck/doseCheck';
import { safetyContext } from '#/bedside/safety/safetyContext';
import { emptySafety } from '#/bedside/safety/safetyRecord';

const linesOf = (name: string) =>
  readFileSync(new URL(name, import.meta.url), 'utf8')
    .trim()
    .split('\n');

/** With --show, each case that goes wrong is printed, too. */
const isShown = process.argv.includes('--show');

function report(name: string, count: number, of: number, goal: string) {
  console.log(`${name}: ${count} of ${of} (goal ${goal})`);
}

type Values = Readonly<Record<string, number>>;

const alertsOf = (params: Values) =>
  criticalHits(params).flatMap(({ key, level }) => (level === 'critical' ? [key] : []));

/**
 * A line of questions.tsv holds a question, what it tells of the patient and the agent. Behind a "?" stands what may be read
 * or not; "w" is the weight, and "age" is in years.
 */
function questions() {
  const counts = { right: 0, false: 0, lost: 0 };
  const lines = linesOf('questions.tsv');
  for (const line of lines) {
    const [question = '', json = '', agent = ''] = line.split('\t');
    const { age, w, ...truth } = JSON.parse(json);
    const { params, alerting } = readQuestion(question, [], agent).told;
    const { ef: _, ...read } = Object.fromEntries(Object.entries(params).map(([key, value]) => [key, Number(value)]));
    const isFree = (key: string) => `?${key}` in truth;
    const due = Object.fromEntries(Object.entries<number>(truth).filter(([key]) => !key.startsWith('?')));
    const isRight =
      Object.keys(read).every(key => key in due || isFree(key)) &&
      Object.entries(due).every(([key, value]) => Math.abs((read[key] ?? 0) - value) <= 0.002 * value);
    const raised = alertsOf({ age, ...read, ...alerting });
    const owed = alertsOf({ age, ...due });
    if (isRight) counts.right++;
    if (raised.some(key => !owed.includes(key) && !isFree(key))) counts.false++;
    if (owed.some(key => !raised.includes(key) && !isFree(key))) counts.lost++;
    if (isShown && !isRight) console.log(`  ${question} ${JSON.stringify(read)}`);
  }
  report('questions read rightly', counts.right, lines.length, '≥ 1200');
  report('false alerts', counts.false, lines.length, '≤ 5');
  report('lost alerts', counts.lost, lines.length, '0');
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
  report('wrong totals of a dose', counts.wrong, counts.panels, '≤ 50');
  report("patients' own doses with their total", counts.shown, counts.own, '≥ 1000');
}

questions();
answers();
