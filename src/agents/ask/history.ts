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

/** True if the next question corrects the stopped one: the same words for another bed, or with other numbers. */
function corrects(next: AgentTurn, stopped: AgentTurn): boolean {
  // An old question that is asked again corrects nothing.
  if (next.again) return false;
  const isSameSubject = subjectKeyOf(next) === subjectKeyOf(stopped);
  return (
    withoutBed(next).includes(withoutBed(stopped)) ||
    (isSameSubject && withoutNumbers(next) === withoutNumbers(stopped))
  );
}

/**
 * True if the doctor stopped a question and then corrected it in the next question that was answered. If `turns` has no
 * such question, `lastTurn` is the next one.
 */
export const wasWithdrawn = (turn: AgentTurn, turns: readonly AgentTurn[], lastTurn: AgentTurn): boolean =>
  wasStopped(turn) && corrects(turns.find(later => later.id > turn.id && later.a) ?? lastTurn, turn);

/**
 * Returns the earlier questions and answers that are sent with a question: the last three about the same person and the
 * same examination. They must be recent, except for a ward patient. Left out are questions that the doctor has
 * withdrawn or that the service has not answered.
 */
export function historyBefore(next: AgentTurn, turns: readonly AgentTurn[], now = Date.now()): AskRequest['history'] {
  if (next.topic) return [];
  const earlierTurns = turns.filter(turn => turn.id < next.id);
  const isAboutSamePerson = (turn: AgentTurn) =>
    subjectKeyOf(turn) === subjectKeyOf(next) && (next.pid || isRecentTurn(turn, next.id));
  // Questions about an article are also sent, unless there was a question about a person after them.
  const lastIndexAboutPerson = earlierTurns.findLastIndex(turn => !turn.topic);
  const relatedTurns = earlierTurns.filter((turn, index) =>
    turn.topic ? index > lastIndexAboutPerson : isAboutSamePerson(turn),
  );
  const examinationStart = [...relatedTurns, next].findLastIndex(({ q }) => isWorkflowQuestion(q));
  return relatedTurns
    .slice(Math.max(examinationStart, 0))
    .filter(wasAnsweredByService)
    .filter(turn => !wasWithdrawn(turn, earlierTurns, next))
    .slice(-MAX_TURNS)
    .map(namelessTurn)
    .map(({ id, pid, q, a }) => ({
      q: (pid ? staleTimePrefix(id, now) : '') + q,
      a: a.slice(0, MAX_ANSWER_LENGTH),
    }));
}
