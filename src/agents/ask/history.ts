import { isWorkflow } from '#/agents/ask/question/readQuestion';
import type { AskRequest } from '#/agents/client/records';
import { olderMark } from '#/workbench/patients/valueTimes';
import { type AgentTurn, isCurrent, namelessTurn, subjectOf } from './turns';

const HISTORY_TURNS = 3;
const HISTORY_ANSWER = 1500;

/** Of one that was stopped before its first word: what its question told counts all the same. */
const UNANSWERED = '（未作答）';

/**
 * What the service is reminded of: the last questions before a turn about the same person and examination, with its answers
 * as far as they were written. A ward patient's may be days old.
 */
export function historyBefore(next: AgentTurn, turns: readonly AgentTurn[], now = Date.now()): AskRequest['history'] {
  if (next.topic) return [];
  const before = turns.filter(turn => turn.id < next.id);
  const isOfPerson = (turn: AgentTurn) => subjectOf(turn) === subjectOf(next) && (next.pid || isCurrent(turn, next.id));
  // An article that was asked about just before may be what the question goes on with.
  const lastPerson = before.findLastIndex(turn => !turn.topic);
  const earlier = before.filter((turn, index) => (turn.topic ? index > lastPerson : isOfPerson(turn)));
  const examination = [...earlier, next].map(({ q }) => isWorkflow(q)).lastIndexOf(true);
  return earlier
    .slice(Math.max(examination, 0))
    .filter(({ a, error, mode }) => (a || !error) && mode !== 'local')
    .slice(-HISTORY_TURNS)
    .map(namelessTurn)
    .map(({ id, pid, q, a }) => ({
      q: (pid ? olderMark(id, now) : '') + q,
      a: a.slice(0, HISTORY_ANSWER) || UNANSWERED,
    }));
}
