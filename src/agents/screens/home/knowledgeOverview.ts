import { agentApi } from '#/core/agents/client/agentApi';
import type { KbItem } from '#/core/agents/client/records';
import { settlePooled } from '#/core/agents/client/settlePooled';
import { AGENTS } from '#/core/agents/registry/registry';
import type { AgentDef, AgentProfile } from '#/core/agents/registry/types';

const MAX_PARALLEL_AGENTS = 2;
const BRIEF_DAYS = 7;

/**
 * The number of items in all knowledge bases (`total`), and how many of them were added in the last 7 days (`last7`).
 * If the service doesn't reply, both are missing, not 0. `card` is the item that the agent `agentId` recommends today.
 */
type KnowledgeOverview = { total?: number; last7?: number; agentId: string; card?: KbItem | null };

/** Counts the items in the knowledge bases of all agents. An agent is left out if one of its two requests fails. */
export async function knowledgeOverview(
  selected: AgentDef,
  profile: AgentProfile,
  signal: AbortSignal,
): Promise<KnowledgeOverview> {
  const tasks = AGENTS.map(agent => async () => {
    if (signal.aborted) return [];
    const api = agentApi(agent);
    const [{ total }, brief] = await Promise.all([
      api.search({ page: 1 }),
      api.brief(agent === selected ? profile : agent.defaults, BRIEF_DAYS),
    ]);
    return [{ agent, total, last7: brief?.last7 ?? 0, card: brief?.card }];
  });
  const outcomes = await settlePooled(tasks, MAX_PARALLEL_AGENTS);
  const replies = outcomes.flatMap(outcome => (outcome.status === 'fulfilled' ? outcome.value : []));
  const sum = (key: 'total' | 'last7') =>
    replies.length > 0 ? replies.reduce((total, reply) => total + reply[key], 0) : undefined;
  const card = replies.find(({ agent }) => agent === selected)?.card;
  return { total: sum('total'), last7: sum('last7'), agentId: selected.id, card };
}
