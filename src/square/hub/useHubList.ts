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

/** What the doctor has chosen in the hub; an empty text chooses nothing. */
export type HubView = { agent: string; topic: string; q: string; sort: HubSort; mineSort: MineSort; dir: string };

export type HubList = ReturnType<typeof useHubList>;

const NONE: readonly HubItem[] = [];
const SEARCH_PAUSE = 600;
const PREPARED_AT_ONCE = 200;

/** The phone's items, then those that only the service has found for the search text. */
function useWorkingSet(held: readonly HubItem[], q: string) {
  const asked = q.length >= 2 ? q : null;
  const { latest } = useLoad(asked, () => searchHubRemote(q), { pauseMs: SEARCH_PAUSE });
  const found = latest?.key === q && latest.data.length > 0 ? latest.data : undefined;
  const set = useMemo(() => {
    if (!found) return { items: held, hits: undefined };
    const heldIds = new Set(held.map(({ id }) => id));
    return {
      items: [...held, ...found.filter(({ id }) => !heldIds.has(id))],
      hits: new Set(found.map(({ id }) => id)),
    };
  }, [held, found]);
  return { ...set, searchPending: asked !== null && latest?.key !== q };
}

/** Makes the search texts in idle moments, so that the first keystroke is as quick as the others. */
function usePreparedSearch(items: readonly HubItem[]) {
  useEffect(() => {
    let cancel = () => {};
    const prepareFrom = (start: number) => {
      cancel = interactions.after(() => {
        for (const item of items.slice(start, start + PREPARED_AT_ONCE)) textOf(item);
        if (start + PREPARED_AT_ONCE < items.length) prepareFrom(start + PREPARED_AT_ONCE);
      });
    };
    prepareFrom(0);
    return () => cancel();
  }, [items]);
}

/** Everything that the hub derives from its thousands of items, each part only when what it rests on changes. */
export function useHubList({ snap, stats }: HubState, cat: string, { agent, topic, q, sort, mineSort, dir }: HubView) {
  const held = snap?.items ?? NONE;
  const totals = snap?.totals;
  const { items, hits, searchPending } = useWorkingSet(held, q.trim());
  usePreparedSearch(held);

  const specialty = useSpecialty();
  const main = specialty.chosen ? specialty.agent?.id : undefined;
  const profiles = useMyProfiles();
  const reads = useDocument(hubReads).value;
  const { fits, dirs } = useMemo(() => personalize(items, profiles, reads, main), [items, profiles, reads, main]);
  // A direction that the doctor has since dropped must not go on emptying the list.
  const liveDir = dirs.some(({ key }) => key === dir) ? dir : '';

  const listed = useMemo(
    () =>
      cat === MINE
        ? filterMine(items, fits, { agent, q, hits, sort: mineSort, dir: liveDir })
        : filterHub(items, { agent, cat, topic, q, sort, hits }),
    [items, fits, agent, cat, topic, q, sort, mineSort, liveDir, hits],
  );

  const agentStats = useAgentKbStats(agent);
  const counts = useMemo(
    () => hubCounts({ items, agent, cat, fits, totals, stats, agentStats }),
    [items, agent, cat, fits, totals, stats, agentStats],
  );

  return { listed, searchPending, counts, fits, dirs, dir: liveDir, main, profiles, readIds: reads.ids };
}
