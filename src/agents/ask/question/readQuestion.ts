import type { WardPatient } from '#/workbench/patients/patient';
import { type Described, describedIn } from './describedIn';
import type { Description } from './description';
import { withPlainNumbers } from './plainNumbers';
import { type Told, toldIn } from './toldValues';

/** What a question says: whom it is about, and what it tells of them. */
export type QuestionRead = { who: Described; told: Told };

const NOTHING_TOLD: Told = { params: {}, unclear: [], alerting: {}, allergies: [] };

/** An imaging workflow's question. It begins another examination, and the doctor has said whose. */
export const isWorkflow = (question: string): boolean => question.startsWith('【工作流·');

/** Two people in one question: nothing in it is said of one alone. */
export const isOfSeveral = ({ called = [] }: Description): boolean => called.length > 1;

/** Each key asks for all of a conversation's questions and adds the one being typed: more than a night has. */
const MOST_KEPT = 500;
/** Each of them may be a pasted report. */
const MOST_BEFORE = 5;
const kept = new Map<string, QuestionRead>();
let keptFor: readonly WardPatient[] | undefined;

/**
 * Reads each once for the ward as it is: several ask about the same one at every key. "复查 2.9" is told what by the
 * questions `before` it about the same person.
 */
export function readQuestion(
  question: string,
  ward: readonly WardPatient[],
  agentId: string,
  before: readonly string[] = [],
): QuestionRead {
  if (keptFor !== ward) kept.clear();
  keptFor = ward;
  const recent = before.slice(-MOST_BEFORE);
  const key = [agentId, ...recent, question].join(' ');
  const read =
    kept.get(key) ??
    (recent.length > 0
      ? readBehind(recent, question, readQuestion(question, ward, agentId))
      : reading(question, ward, agentId));
  // The one that was asked for last goes last.
  kept.delete(key);
  kept.set(key, read);
  if (kept.size > MOST_KEPT) kept.delete(kept.keys().next().value!);
  return read;
}

function readBehind(before: readonly string[], question: string, alone: QuestionRead): QuestionRead {
  const isTold = Object.keys(alone.told.params).length > 0;
  if (isTold || !/\d/.test(question) || isWorkflow(question) || isOfSeveral(alone.who)) return alone;
  return { ...alone, told: toldIn(withPlainNumbers(question), before.map(withPlainNumbers)) };
}

function reading(typed: string, ward: readonly WardPatient[], agentId: string): QuestionRead {
  if (isWorkflow(typed)) return { who: { introduces: false }, told: NOTHING_TOLD };
  const question = withPlainNumbers(typed);
  const who = describedIn(question, ward, agentId === 'peds');
  if (isOfSeveral(who)) return { who, told: NOTHING_TOLD };
  // Who is asked about is no relative: "妈妈", "王建萍女儿".
  const told = toldIn((who.themselves ?? []).reduce((text, word) => text.replaceAll(word, '她'), question));
  if (who.hasChanged) return { who, told };
  const { cr } = told.params;
  return { who: { ...who, cr: cr === undefined ? [] : [Number(cr)], allergy: told.allergies }, told };
}
