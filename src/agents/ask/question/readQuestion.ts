import type { WardPatient } from '#/workbench/patients/patient';
import { type Described, describedIn } from './describedIn';
import type { Description } from './description';

/** What the phone reads in a question: whom it is about. */
export type QuestionRead = { who: Described };

/** An imaging workflow's question. It begins another examination, and the doctor has said whose. */
export const isWorkflow = (question: string): boolean => question.startsWith('【工作流·');

/** Two people in one question: nothing in it is said of one alone. */
export const isOfSeveral = ({ called = [] }: Description): boolean => called.length > 1;

/** Each key asks for all of a conversation's questions and adds the one being typed: more than a night has. */
const MOST_KEPT = 500;
const kept = new Map<string, QuestionRead>();
let keptFor: readonly WardPatient[] | undefined;

/** Reads each once for the ward as it is: several ask about the same one at every key. */
export function readQuestion(question: string, ward: readonly WardPatient[], agentId: string): QuestionRead {
  if (keptFor !== ward) kept.clear();
  keptFor = ward;
  const key = `${agentId} ${question}`;
  const read = kept.get(key) ?? {
    who: isWorkflow(question) ? { introduces: false } : describedIn(question, ward, agentId === 'peds'),
  };
  // The one that was asked for last goes last.
  kept.delete(key);
  kept.set(key, read);
  if (kept.size > MOST_KEPT) kept.delete(kept.keys().next().value!);
  return read;
}
