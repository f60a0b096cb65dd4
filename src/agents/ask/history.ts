import { isWorkflow } from '#/agents/ask/context/askContext';
import { personNamed } from '#/agents/ask/context/namedPatient';
import { type Described, describeTwo } from '#/agents/ask/context/samePatient';
import type { AskRequest } from '#/agents/client/records';
import { present } from '#/bedside/numbers/decimal';
import { HOUR } from '#/core/time/durations';
import { type AgentTurn, namelessTurn, subjectOf } from './turns';

const HISTORY_TURNS = 3;
const HISTORY_ANSWER = 1500;
/** Without a ward patient nothing tells later whom an answer was about. */
export const HISTORY_LIFE_MS = 2 * HOUR;

/** Whom a turn speaks of, by what went along with it or else by its own words. */
function describedIn({ q, params: { age, sex, weight } = {} }: AgentTurn): Described {
  return { ...personNamed(q), ...present({ age, sex, weight }) };
}

/** The first of some turns since which nobody else is spoken of; one that describes nobody goes on about the last person. */
function startOfCase(turns: readonly AgentTurn[]): number {
  let person: Described = {};
  let start = 0;
  turns.forEach((turn, index) => {
    const described = describedIn(turn);
    const another = describeTwo(person, described);
    person = another ? described : { ...person, ...described };
    if (another) start = index;
  });
  return start;
}

/** What the service is reminded of: its last answers before a turn that went well, about the same examination. */
export function historyBefore(next: AgentTurn, turns: readonly AgentTurn[]): AskRequest['history'] {
  const since = next.pid ? 0 : next.id - HISTORY_LIFE_MS;
  const earlier = turns.filter(turn => turn.id < next.id && turn.id >= since && subjectOf(turn) === subjectOf(next));
  const examination = [...earlier, next].map(({ q }) => isWorkflow(q)).lastIndexOf(true);
  // Where nobody of the ward is meant, only their words tell one patient from the next.
  const start = next.pid ? 0 : startOfCase([...earlier, next]);
  return earlier
    .slice(Math.max(examination, start))
    .filter(({ a, error, mode }) => a && !error && mode !== 'local')
    .slice(-HISTORY_TURNS)
    .map(namelessTurn)
    .map(({ q, a }) => ({ q, a: a.slice(0, HISTORY_ANSWER) }));
}
