import { isWorkflowQuestion } from '#/agents/ask/question/readQuestion';
import type { AskRequest } from '#/core/agents/client/records';
import { staleTimePrefix } from '#/workbench/patients/valueTimes';
import { wasStopped } from './turnSteps';
import { type AgentTurn, isRecentTurn, namelessTurn, subjectKeyOf } from './turns';

const MAX_TURNS = 3;
const MAX_ANSWER_LENGTH = 1500;

const wasAnsweredByService = ({ a, mode }: AgentTurn) => a && mode !== 'local';

const withoutBed = ({ q }: AgentTurn) => q.replace(/\s|\d+床/g, '');
const withoutNumbers = ({ q }: AgentTurn) => q.replace(/[\s\d.]/g, '');

/** True if the next question corrects the stopped one: it has the same words, but another bed or other numbers. */
function corrects(next: AgentTurn, stopped: AgentTurn): boolean {
  // If the doctor asks an old question again, this doesn't correct the stopped question.
  if (next.again) return false;
  const isSameSubject = subjectKeyOf(next) === subjectKeyOf(stopped);
  const containsStoppedQuestion = withoutBed(next).includes(withoutBed(stopped));
  const differsOnlyInNumbers = withoutNumbers(next) === withoutNumbers(stopped);
  return containsStoppedQuestion || (isSameSubject && differsOnlyInNumbers);
}

/**
 * True if the doctor stopped this question and then asked it again with a correction. The correction can only be the
 * next question that has an answer or, if there is none, `lastTurn`.
 */
export const wasReplacedByCorrection = (turn: AgentTurn, turns: readonly AgentTurn[], lastTurn: AgentTurn): boolean =>
  wasStopped(turn) && corrects(turns.find(later => later.id > turn.id && later.a) ?? lastTurn, turn);

/** Returns the questions about the same person. Adds those about articles if no question about a person came later. */
function relatedTurns(next: AgentTurn, earlierTurns: readonly AgentTurn[]): readonly AgentTurn[] {
  const { id: nextAskedAt } = next;
  // Without a patient record, a question from more than two hours ago may be about somebody else.
  const isAboutSamePerson = (turn: AgentTurn) =>
    subjectKeyOf(turn) === subjectKeyOf(next) && (next.pid || isRecentTurn(turn, nextAskedAt));
  const isAboutArticle = ({ topic }: AgentTurn) => topic === true;
  const lastIndexAboutPerson = earlierTurns.findLastIndex(turn => !isAboutArticle(turn));
  return earlierTurns.filter((turn, index) =>
    isAboutArticle(turn) ? index > lastIndexAboutPerson : isAboutSamePerson(turn),
  );
}

/** True if an imaging workflow of the app has written the question. Such a question begins a new examination. */
const beginsExamination = ({ q }: AgentTurn) => isWorkflowQuestion(q);

/** Returns the last three questions and answers about the same person and examination, to send with the next one. */
export function historyBefore(next: AgentTurn, turns: readonly AgentTurn[], now = Date.now()): AskRequest['history'] {
  if (next.topic || beginsExamination(next)) return [];
  const earlierTurns = turns.filter(turn => turn.id < next.id);
  const related = relatedTurns(next, earlierTurns);
  const examinationStart = Math.max(0, related.findLastIndex(beginsExamination));
  return related
    .slice(examinationStart)
    .filter(wasAnsweredByService)
    .filter(turn => !wasReplacedByCorrection(turn, earlierTurns, next))
    .slice(-MAX_TURNS)
    .map(namelessTurn)
    .map(({ id: askedAt, pid, q, a }) => ({
      q: (pid ? staleTimePrefix(askedAt, now) : '') + q,
      a: a.slice(0, MAX_ANSWER_LENGTH),
    }));
}
