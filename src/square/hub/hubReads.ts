import { migrateSub } from '#/core/specialtyPacks/subspecialtyRenames';
import { asRecord, listOf, maybeNumber, tableOf } from '#/core/state/json';
import { liveDocument } from '#/core/state/liveDocument';
import { catOf } from './hubCatalogue';
import type { Counts } from './hubCounts';
import type { HubItem } from './hubItem';

/** The items that the doctor has opened: the latest ids, and counts by "agent:subspecialty" and by category. */
export type HubReads = { ids: readonly number[]; subs: Counts; cats: Counts };

export const NO_READS: HubReads = { ids: [], subs: {}, cats: {} };

const MAX_IDS = 400;

export const subKey = (agent: string, sub: string) => `${agent}:${sub}`;

function addCounts(counts: Counts, more: readonly (readonly [key: string, count: number])[]): Counts {
  const sums = new Map(Object.entries(counts));
  for (const [key, count] of more) sums.set(key, (sums.get(key) ?? 0) + count);
  return Object.fromEntries(sums);
}

function readReads(json: unknown): HubReads {
  const { ids, subs, cats } = asRecord(json);
  const countsByCurrentKey = Object.entries(tableOf(maybeNumber)(subs)).flatMap(([key, count]) => {
    const [agent = '', oldSub = ''] = key.split(':');
    const sub = migrateSub(agent, oldSub);
    return sub ? [[subKey(agent, sub), count] as const] : [];
  });
  return { ids: listOf(maybeNumber)(ids), subs: addCounts({}, countsByCurrentKey), cats: tableOf(maybeNumber)(cats) };
}

export const hubReads = liveDocument({ key: 'qv:kbhub:reads:v1', initial: NO_READS, read: readReads });

export function recordRead(item: HubItem): Promise<boolean> {
  const openedSubs = item.agents.flatMap(agent => item.subs.map(sub => [subKey(agent, sub), 1] as const));
  return hubReads.change(({ ids, subs, cats }) => ({
    ids: [item.id, ...ids.filter(id => id !== item.id)].slice(0, MAX_IDS),
    subs: addCounts(subs, openedSubs),
    cats: addCounts(cats, [[catOf(item), 1]]),
  }));
}
