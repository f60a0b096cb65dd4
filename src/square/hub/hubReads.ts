/*
 * Remembers which articles the doctor has opened. `readOpenedItems` turns stored JSON into counts
 * with current keys, and `recordRead` updates the ids and both tables of counts in a single
 * change. Both use `sumByKey`, so equal keys are added up instead of overwriting each other.
 */
import { migrateSub } from '#/core/specialtyPacks/subspecialtyRenames';
import { asRecord, listOf, maybeNumber, tableOf } from '#/core/state/json';
import { liveDocument } from '#/core/state/liveDocument';
import { catOf } from './hubCatalogue';
import type { Counts } from './hubCounts';
import type { HubItem } from './hubItem';

/** The articles that the doctor has opened: the latest ids, and counts by "agent:subspecialty" and by category. */
export type HubReads = { ids: readonly number[]; subs: Counts; cats: Counts };

export const NO_READS: HubReads = { ids: [], subs: {}, cats: {} };

const MAX_IDS = 400;

export const subKey = (agent: string, sub: string) => `${agent}:${sub}`;

function sumByKey(counts: readonly (readonly [key: string, count: number])[]): Counts {
  const sums = new Map<string, number>();
  for (const [key, count] of counts) sums.set(key, (sums.get(key) ?? 0) + count);
  return Object.fromEntries(sums);
}

function readOpenedItems(json: unknown): HubReads {
  const { ids, subs, cats } = asRecord(json);
  // Two old subspecialties may now share one key: counts of 2 and 3 then become 5. A key without a
  // current subspecialty is dropped.
  const countsWithCurrentKeys = Object.entries(tableOf(maybeNumber)(subs)).flatMap(([key, count]) => {
    const [agent = '', oldSub = ''] = key.split(':');
    const sub = migrateSub(agent, oldSub);
    return sub ? [[subKey(agent, sub), count] as const] : [];
  });
  return { ids: listOf(maybeNumber)(ids), subs: sumByKey(countsWithCurrentKeys), cats: tableOf(maybeNumber)(cats) };
}

export const hubReads = liveDocument({ key: 'qv:kbhub:reads:v1', initial: NO_READS, read: readOpenedItems });

export function recordRead(item: HubItem): Promise<boolean> {
  // Each pair counts once: two agents and three subspecialties add six counts, but the category
  // gets one.
  const openedSubs = item.agents.flatMap(agent => item.subs.map(sub => [subKey(agent, sub), 1] as const));
  // A reopened article moves to the front, and ids beyond the latest 400 are dropped, while the
  // counts keep growing.
  return hubReads.change(({ ids, subs, cats }) => ({
    ids: [item.id, ...ids.filter(id => id !== item.id)].slice(0, MAX_IDS),
    subs: sumByKey([...Object.entries(subs), ...openedSubs]),
    cats: sumByKey([...Object.entries(cats), [catOf(item), 1]]),
  }));
}
