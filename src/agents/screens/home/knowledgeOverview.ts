import { agentApi } from '#/core/agents/client/agentApi';
import type { KbItem } from '#/core/agents/client/records';
import { settlePooled } from '#/core/agents/client/settlePooled';
import { AGENTS } from '#/core/agents/registry/registry';
import type { AgentDef, AgentProfile } from '#/core/agents/registry/types';

/** The figures are absent, not 0, when no agent has answered. `card` is that of the agent `agentId`. */
export type KnowledgeOverview = { total?: number; last7?: number; agentId: string; card?: KbItem | null };

/** The size of the live agents' knowledge bases; an agent counts only with both of its replies. */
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
      api.brief(agent === selected ? profile : agent.defaults, 7),
    ]);
    return [{ agent, total, last7: brief?.last7 ?? 0, card: brief?.card }];
  });
  const answered = (await settlePooled(tasks, 2)).flatMap(task => (task.status === 'fulfilled' ? task.value : []));
  const sum = (figure: 'total' | 'last7') =>
    answered.length > 0 ? answered.reduce((all, reply) => all + reply[figure], 0) : undefined;
  const card = answered.find(({ agent }) => agent === selected)?.card;
  return { total: sum('total'), last7: sum('last7'), agentId: selected.id, card };
}
