import { AGENTS } from '#/core/agents/registry/registry';
import { DAY } from '#/core/time/durations';
import { utcDate } from '#/core/time/time';
import { catOf, KB_CATS, KB_TOPICS, topicsOf } from './hubCatalogue';
import type { HubItem } from './hubItem';
import type { KbStats } from './knowledgeStats';

export type Counts = Readonly<Record<string, number>>;

export type HubCounts = {
  /** The number of knowledge articles on the service's site, by agent id. `siteTotal` is the sum. */
  site: Counts;
  siteTotal: number;
  /** If an agent is chosen, this count and those below include only its articles. */
  last7: number;
  onPhone: number;
  fitting: number;
  kinds: Counts;
  kindsAreSiteWide: boolean;
  /** Includes only the articles of the chosen category. */
  topics: Counts;
};

type CountSources = {
  items: readonly HubItem[];
  agent: string;
  cat: string;
  fits: ReadonlyMap<number, unknown>;
  /** The number of each agent's articles at the last refresh. */
  totals?: Counts;
  stats: KbStats | null;
  agentStats: KbStats | null;
};

const WEEK = 7 * DAY;

/** Counts the articles under each key. Keys of the table without any article get a 0. */
export function countBy(
  items: readonly HubItem[],
  table: readonly { key: string }[],
  keysOf: (item: HubItem) => readonly string[],
): Counts {
  const counts = Object.fromEntries(table.map(({ key }) => [key, 0]));
  for (const item of items) for (const key of keysOf(item)) counts[key] = (counts[key] ?? 0) + 1;
  return counts;
}

/** Takes each count from the site's statistics. If a count is missing there, counts the articles on the phone. */
export function hubCounts({ items, agent, cat, fits, totals, stats: siteStats, agentStats }: CountSources): HubCounts {
  const itemsOf = (id: string) => items.filter(item => item.agents.includes(id));
  const countOnSite = (id: string) => {
    const countFromStatistics = siteStats?.byAgent[id] || (id === agent && agentStats?.total);
    return countFromStatistics || Math.max(totals?.[id] ?? 0, itemsOf(id).length);
  };
  const siteCounts = AGENTS.map(({ id }) => [id, countOnSite(id)] as const);
  const shownItems = agent ? itemsOf(agent) : items;
  const shownStats = agent ? agentStats : siteStats;
  const weekAgo = utcDate(Date.now() - WEEK);
  const kindStatistics = shownStats?.byKind ?? {};
  const hasKindStatistics = Object.keys(kindStatistics).length > 0;
  return {
    site: Object.fromEntries(siteCounts),
    siteTotal: siteStats?.total || siteCounts.reduce((sum, [, count]) => sum + count, 0),
    last7: shownStats?.last7 ?? shownItems.filter(({ date }) => date >= weekAgo).length,
    onPhone: shownItems.length,
    fitting: shownItems.filter(({ id }) => fits.has(id)).length,
    kinds: hasKindStatistics ? kindStatistics : countBy(shownItems, KB_CATS, item => [catOf(item)]),
    kindsAreSiteWide: hasKindStatistics,
    topics: countBy(cat ? shownItems.filter(item => catOf(item) === cat) : shownItems, KB_TOPICS, topicsOf),
  };
}

/** Formats a count in the Chinese way, with 万 for ten thousand: "9999", "1.2 万", "12 万". */
export const formatCount = (count: number) =>
  count < 10_000 ? String(count) : `${(count / 10_000).toFixed(count < 100_000 ? 1 : 0)} 万`;
