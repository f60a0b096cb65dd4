import { isWorkflowQuestion } from '#/agents/ask/question/readQuestion';
import type { AskRequest } from '#/core/agents/client/records';
import { staleTimePrefix } from '#/workbench/patients/valueTimes';
import { wasStopped } from './turnSteps';
import { type AgentTurn, isRecentTurn, namelessTurn, subjectKeyOf } from './turns';

const HISTORY_TURNS = 3;
const HISTORY_ANSWER = 1500;

const counts = ({ a, mode }: AgentTurn) => a && mode !== 'local';

/** Without its bed, whose number may have been the mistake. */
const wordsOf = ({ q }: AgentTurn, unread = /\s|\d+床/g) => q.replace(unread, '');

/**
 * Whether the question right behind one that was stopped asks the same of another, or with other figures. An old one that
 * is asked again corrects nothing.
 */
const isTakenBack = (stopped: AgentTurn, next: AgentTurn): boolean =>
  !next.again &&
  (wordsOf(next).includes(wordsOf(stopped)) ||
    (subjectKeyOf(next) === subjectKeyOf(stopped) && wordsOf(next, /[\s\d.]/g) === wordsOf(stopped, /[\s\d.]/g)));

/** Whether a question was stopped for such a mistake, by those behind it up to `last`. */
export const wasWithdrawn = (turn: AgentTurn, before: readonly AgentTurn[], last: AgentTurn): boolean =>
  wasStopped(turn) && isTakenBack(turn, before.find(one => one.id > turn.id && one.a) ?? last);

/**
 * What the service is reminded of: the last questions before a turn about the same person and examination, with its answers
 * as far as they were written. A ward patient's may be days old. What was stopped before its first word is taken for a
 * mistake.
 */
export function historyBefore(next: AgentTurn, turns: readonly AgentTurn[], now = Date.now()): AskRequest['history'] {
  if (next.topic) return [];
  const before = turns.filter(turn => turn.id < next.id);
  const isOfPerson = (turn: AgentTurn) =>
    subjectKeyOf(turn) === subjectKeyOf(next) && (next.pid || isRecentTurn(turn, next.id));
  // An article that was asked about just before may be what the question goes on with.
  const lastPerson = before.findLastIndex(turn => !turn.topic);
  const earlier = before.filter((turn, index) => (turn.topic ? index > lastPerson : isOfPerson(turn)));
  const examination = [...earlier, next].map(({ q }) => isWorkflowQuestion(q)).lastIndexOf(true);
  return earlier
    .slice(Math.max(examination, 0))
    .filter(counts)
    .filter(turn => !wasWithdrawn(turn, before, next))
    .slice(-HISTORY_TURNS)
    .map(namelessTurn)
    .map(({ id, pid, q, a }) => ({
      q: (pid ? staleTimePrefix(id, now) : '') + q,
      a: a.slice(0, HISTORY_ANSWER),
    }));
}
