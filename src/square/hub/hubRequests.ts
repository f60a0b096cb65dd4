import { agentApi } from '#/core/agents/client/agentApi';
import type { KbQuery, TodayPicks } from '#/core/agents/client/records';
import { settlePooled } from '#/core/agents/client/settlePooled';
import { AGENTS } from '#/core/agents/registry/registry';
import type { AgentDef } from '#/core/agents/registry/types';
import { type HubItem, merge, slim } from './hubItem';

export type LibraryPage = { total: number; items: readonly HubItem[] };

export type HubPick = TodayPicks['items'][number] & { agent: string };

const PARALLEL_SEARCHES = 3;

/** Fetches one page of the list of an agent's knowledge articles. Resolves to null if the request fails. */
export function libraryPage(agent: AgentDef, query: KbQuery): Promise<LibraryPage | null> {
  return agentApi(agent)
    .search(query)
    .then(
      ({ total, items }) => ({ total, items: items.map(item => slim(item, agent.id)) }),
      () => null,
    );
}

/** Lets the service search the articles of every agent, and returns the first page of matches from each. */
export async function searchHubRemote(q: string): Promise<HubItem[]> {
  const pages = await settlePooled(
    AGENTS.map(agent => () => libraryPage(agent, { q, page: 1 })),
    PARALLEL_SEARCHES,
  );
  return merge(pages.map(page => (page.status === 'fulfilled' && page.value?.items) || []));
}

/** Fetches today's recommended articles of all agents. An article that several agents recommend is returned once. */
export async function fetchHubPicks(): Promise<HubPick[]> {
  const lists = await Promise.all(
    AGENTS.map(agent =>
      agentApi(agent)
        .todayPicks()
        .then(
          ({ items }) => items.map(pick => ({ ...pick, agent: agent.id })),
          () => [],
        ),
    ),
  );
  const picks = lists.flat().filter(pick => pick.path);
  return picks.filter((pick, index) => picks.findIndex(({ id }) => id === pick.id) === index);
}
