import { type AgentTurn, namelessTurn, phaseOf } from '#/agents/ask/turns';
import { scrub } from '#/core/text/scrubber';
import { markedAnswer } from './unfinished';

/** A turn as strangers may read it, in a post or a long image. */
export function forOthers(turn: AgentTurn): Pick<AgentTurn, 'q' | 'a'> {
  const { q, a } = namelessTurn(turn);
  const gaps = { unfinished: phaseOf(turn) !== 'whole', unsent: turn.unsent };
  return { q: scrub(q), a: scrub(markedAnswer(a, gaps)) };
}
