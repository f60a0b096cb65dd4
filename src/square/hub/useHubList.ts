import { useEffect, useMemo } from 'react';
import { useSpecialty } from '#/core/agents/specialty/useSpecialty';
import { useDocument } from '#/core/state/useDocument';
import { useLoad } from '#/core/state/useLoad';
import { interactions } from '#/platform/interactions';
import { MINE } from './hubCatalogue';
import { hubCounts } from './hubCounts';
import { filterHub, type HubSort, textOf } from './hubFilter';
import type { HubItem } from './hubItem';
import { hubReads } from './hubReads';
import { searchHubRemote } from './hubRequests';
import type { HubState } from './hubStore';
import { filterMine, type MineSort, personalize } from './personalize';
import { useAgentKbStats } from './useKnowledgeHub';
import { useMyProfiles } from './useMyProfiles';

/** The search text, filters and order for the list of knowledge articles. An empty text stands for no choice. */
export type HubView = { agent: string; topic: string; q: string; sort: HubSort; mineSort: MineSort; dir: string };

export type HubList = ReturnType<typeof useHubList>;

const NO_ITEMS: readonly HubItem[] = [];
const SEARCH_PAUSE_MS = 600;
const PREPARED_AT_ONCE = 200;

/** Returns the articles on the phone, followed by those that only the service found for the search text. */
function useItemsWithServiceHits(onPhone: readonly HubItem[], q: string) {
  const serviceQuery = q.length >= 2 ? q : null;
  const { latest } = useLoad(serviceQuery, () => searchHubRemote(q), { pauseMs: SEARCH_PAUSE_MS });
  const found = latest?.key === q && latest.data.length > 0 ? latest.data : undefined;
  const itemsAndHits = useMemo(() => {
    if (!found) return { items: onPhone, hits: undefined };
    const idsOnPhone = new Set(onPhone.map(({ id }) => id));
    return {
      items: [...onPhone, ...found.filter(({ id }) => !idsOnPhone.has(id))],
      hits: new Set(found.map(({ id }) => id)),
    };
  }, [onPhone, found]);
  return { ...itemsAndHits, searchPending: serviceQuery !== null && latest?.key !== q };
}

/** Prepares the articles' search texts in idle moments, so that the first keystroke is as quick as the later ones. */
function usePreparedSearch(items: readonly HubItem[]) {
  useEffect(() => {
    let cancel = () => {};
    const prepareFrom = (start: number) => {
      cancel = interactions.after(() => {
        // `textOf` stores its result for the later search.
        for (const item of items.slice(start, start + PREPARED_AT_ONCE)) textOf(item);
        if (start + PREPARED_AT_ONCE < items.length) prepareFrom(start + PREPARED_AT_ONCE);
      });
    };
    prepareFrom(0);
    return () => cancel();
  }, [items]);
}

/** Filters, ranks and counts thousands of articles. Each part is calculated again only if its inputs change. */
export function useHubList({ snap, stats }: HubState, cat: string, { agent, topic, q, sort, mineSort, dir }: HubView) {
  const onPhone = snap?.items ?? NO_ITEMS;
  const totals = snap?.totals;
  const { items, hits, searchPending } = useItemsWithServiceHits(onPhone, q.trim());
  usePreparedSearch(onPhone);

  const specialty = useSpecialty();
  const mainAgentId = specialty.chosen ? specialty.agent?.id : undefined;
  const profiles = useMyProfiles();
  const reads = useDocument(hubReads).value;
  const { fits, dirs } = useMemo(
    () => personalize(items, profiles, reads, mainAgentId),
    [items, profiles, reads, mainAgentId],
  );
  // Ignores a chosen interest that the doctor no longer has. Otherwise the list would be empty.
  const followedDir = dirs.some(({ key }) => key === dir) ? dir : '';

  const listed = useMemo(
    () =>
      cat === MINE
        ? filterMine(items, fits, { agent, q, hits, sort: mineSort, dir: followedDir })
        : filterHub(items, { agent, cat, topic, q, sort, hits }),
    [items, fits, agent, cat, topic, q, sort, mineSort, followedDir, hits],
  );

  const agentStats = useAgentKbStats(agent);
  const counts = useMemo(
    () => hubCounts({ items, agent, cat, fits, totals, stats, agentStats }),
    [items, agent, cat, fits, totals, stats, agentStats],
  );

  return { listed, searchPending, counts, fits, dirs, dir: followedDir, mainAgentId, profiles, readIds: reads.ids };
}
