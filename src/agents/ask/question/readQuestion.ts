import type { AgentTurn } from '#/agents/ask/turns';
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

const NOT_READ: QuestionRead = { who: { introduces: false }, told: NOTHING_TOLD };

/** Two people in one question: nothing in it is said of one alone. */
export const isOfSeveral = ({ called = [] }: Description): boolean => called.length > 1;

let latest: { question: string; ward: readonly WardPatient[]; read: QuestionRead } | undefined;

/** The latest is kept: several ask about the same one at every key. */
export function readQuestion(question: string, ward: readonly WardPatient[]): QuestionRead {
  if (latest?.question !== question || latest.ward !== ward) latest = { question, ward, read: reading(question, ward) };
  return latest.read;
}

function reading(question: string, ward: readonly WardPatient[]): QuestionRead {
  if (isWorkflow(question)) return NOT_READ;
  const who = describedIn(question, ward);
  if (isOfSeveral(who)) return { who, told: NOTHING_TOLD };
  const told = toldIn(who.isMother ? asHerself(question) : question);
  if (CHANGED.test(question)) return { who, told };
  const { cr } = told.params;
  return { who: { ...who, cr: cr === undefined ? [] : [Number(cr)], allergy: told.allergies }, told };
}

const turnsRead = new WeakMap<AgentTurn, QuestionRead & { ward: readonly WardPatient[] }>();

/** The same of a question that was asked, which is read once. */
export function readTurn(turn: AgentTurn, ward: readonly WardPatient[]): QuestionRead {
  const known = turnsRead.get(turn);
  if (known?.ward === ward) return known;
  const read = { ...reading(turn.q, ward), ward };
  turnsRead.set(turn, read);
  return read;
}
