import type { AgentTurn } from '#/agents/ask/turns';
import { citedNumbers } from '#/core/agents/client/answerText';
import { kindLabel } from '#/core/agents/registry/registry';
import type { AgentDef } from '#/core/agents/registry/types';
import { joinWithDots } from '#/core/text/joinTexts';

/** `n` is the number by which the answer cites the source. */
type ShownSource = { id: number; n: number; title: string; sub: string };

/** Returns the sources that an answer cites. Returns all with `showAll`, and for offline answers, which cite none. */
export function shownSources(agent: AgentDef, { a, mode, sources }: AgentTurn, showAll: boolean): ShownSource[] {
  const cited = citedNumbers(a, sources.length);
  return sources
    .map(({ id, title, kind, sourceName, status }, index) => ({
      id,
      n: index + 1,
      title,
      sub: joinWithDots(kindLabel(agent, kind), sourceName, status !== 'approved' && '未审核'),
    }))
    .filter(({ n }) => showAll || mode === 'offline' || cited.includes(n));
}
