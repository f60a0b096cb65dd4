import type { WardPatient } from '#/workbench/patients/patient';
import { type MentionedPerson, readMentionedPerson } from './mentionedPerson';
import { isTreeQuestion } from './treeQuestion';

/** The person whom a question is about, described only by the question's words. */
type QuestionRead = { who: MentionedPerson };

/** True if an imaging workflow has written the question. Such a question begins a new examination. */
export const isWorkflowQuestion = (question: string): boolean => question.startsWith('【工作流·');

/** How many questions are cached: more than a doctor asks in one night. */
const MAX_CACHED = 500;
const cache = new Map<string, QuestionRead>();
let cachedWard: readonly WardPatient[] | undefined;

/** True if the app has written the question itself. Such a question describes no patient. */
const isReadyMade = (question: string) => isWorkflowQuestion(question) || isTreeQuestion(question);

/**
 * Reads whom a question is about. The result is cached until the ward changes, because every keystroke reads all
 * questions of the conversation several times.
 */
export function readQuestion(question: string, ward: readonly WardPatient[]): QuestionRead {
  if (cachedWard !== ward) cache.clear();
  cachedWard = ward;
  const read = cache.get(question) ?? { who: isReadyMade(question) ? {} : readMentionedPerson(question, ward) };
  // Moves the question to the end of the cache, so that the question that was read longest ago comes first.
  cache.delete(question);
  cache.set(question, read);
  const leastRecent = cache.keys().next().value!;
  if (cache.size > MAX_CACHED) cache.delete(leastRecent);
  return read;
}
