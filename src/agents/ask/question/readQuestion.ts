import type { WardPatient } from '#/workbench/patients/patient';
import { type MentionedPerson, readMentionedPerson } from './mentionedPerson';
import { isTreeQuestion } from './treeQuestion';

/** What the phone reads in a question: whom it is about. */
type QuestionRead = { who: MentionedPerson };

/** An imaging workflow's question. It begins another examination, and the doctor has said whose. */
export const isWorkflowQuestion = (question: string): boolean => question.startsWith('【工作流·');

/** Each key asks for all of a conversation's questions and adds the one being typed: more than a night has. */
const MOST_KEPT = 500;
const kept = new Map<string, QuestionRead>();
let keptFor: readonly WardPatient[] | undefined;

/** What the phone has written itself describes nobody. */
const isReadyMade = (question: string) => isWorkflowQuestion(question) || isTreeQuestion(question);

/** Reads each once for the ward as it is: several ask about the same one at every key. */
export function readQuestion(question: string, ward: readonly WardPatient[]): QuestionRead {
  if (keptFor !== ward) kept.clear();
  keptFor = ward;
  const read = kept.get(question) ?? { who: isReadyMade(question) ? {} : readMentionedPerson(question, ward) };
  // The one that was asked for last goes last.
  kept.delete(question);
  kept.set(question, read);
  if (kept.size > MOST_KEPT) kept.delete(kept.keys().next().value!);
  return read;
}
