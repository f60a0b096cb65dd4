import type { WardPatient } from '#/workbench/patients/patient';
import { asHerself, type Described, describedIn } from './describedIn';
import type { Description } from './description';
import { type Told, toldIn } from './toldValues';

/** What a question says: whom it is about, and what it tells of them. */
export type QuestionRead = { who: Described; told: Told };

const NOTHING_TOLD: Told = { params: {}, unclear: [], alerting: {}, allergies: [] };

/** A creatinine that is told as a change speaks for nobody else. */
const CHANGED = /[升降涨掉][到至高低]|复查|→|->|变[成为]|[又也]/;

/** An imaging workflow's question. It begins another examination, and the doctor has said whose. */
export const isWorkflow = (question: string): boolean => question.startsWith('【工作流·');

/** Two people in one question: nothing in it is said of one alone. */
export const isOfSeveral = ({ called = [] }: Description): boolean => called.length > 1;

/** A conversation's questions, with the one that is being typed. */
const MOST_KEPT = 30;
const kept = new Map<string, QuestionRead>();
let keptFor: readonly WardPatient[] | undefined;

/** Reads each once for the ward as it is: several ask about the same one at every key. */
export function readQuestion(question: string, ward: readonly WardPatient[]): QuestionRead {
  if (keptFor !== ward) kept.clear();
  keptFor = ward;
  const read = kept.get(question) ?? reading(question, ward);
  // The one that was asked for last goes last.
  kept.delete(question);
  kept.set(question, read);
  if (kept.size > MOST_KEPT) kept.delete(kept.keys().next().value!);
  return read;
}

function reading(question: string, ward: readonly WardPatient[]): QuestionRead {
  if (isWorkflow(question)) return { who: { introduces: false }, told: NOTHING_TOLD };
  const who = describedIn(question, ward);
  if (isOfSeveral(who)) return { who, told: NOTHING_TOLD };
  const told = toldIn(who.isMother ? asHerself(question) : question);
  if (CHANGED.test(question)) return { who, told };
  const { cr } = told.params;
  return { who: { ...who, cr: cr === undefined ? [] : [Number(cr)], allergy: told.allergies }, told };
}
