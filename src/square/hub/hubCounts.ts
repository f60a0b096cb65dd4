import { AGENTS } from '#/core/agents/registry/registry';
import { DAY } from '#/core/time/durations';
import { catOf, KB_CATS, KB_TOPICS, topicsOf } from './hubCatalogue';
import type { HubItem } from './hubItem';
import type { KbStats } from './knowledgeStats';

export type Counts = Readonly<Record<string, number>>;

export type HubCounts = {
  /** Number of items on the service's site, by agent id. `siteTotal` is the sum. */
  site: Counts;
  siteTotal: number;
  /** If an agent is chosen, this count and those below include only its items. */
  last7: number;
  onPhone: number;
  fitting: number;
  kinds: Counts;
  kindsAreSiteWide: boolean;
  /** Includes only the items of the chosen category. */
  topics: Counts;
};

type CountSources = {
  items: readonly HubItem[];
  agent: string;
  cat: string;
  fits: ReadonlyMap<number, unknown>;
  /** The size of each agent's library at the last refresh. */
  totals?: Counts;
  stats: KbStats | null;
  agentStats: KbStats | null;
};

const WEEK = 7 * DAY;

/** Counts the items under each key. Keys of the table without any item get a 0. */
export function countBy(
  items: readonly HubItem[],
  table: readonly { key: string }[],
  keysOf: (item: HubItem) => readonly string[],
): Counts {
  const counts = Object.fromEntries(table.map(({ key }) => [key, 0]));
  for (const item of items) for (const key of keysOf(item)) counts[key] = (counts[key] ?? 0) + 1;
  return counts;
}

/** Takes each count from the site's statistics. If a count is missing there, counts the items on the phone. */
export function hubCounts({ items, agent, cat, fits, totals, stats: siteStats, agentStats }: CountSources): HubCounts {
  const onPhoneByAgent = countBy(items, [], item => item.agents);
  const siteCount = (id: string) => {
    const countFromStatistics = siteStats?.byAgent[id] || (id === agent && agentStats?.total);
    const countAtLastRefresh = totals?.[id] ?? 0;
    return countFromStatistics || Math.max(countAtLastRefresh, onPhoneByAgent[id] ?? 0);
  };
  const agentItems = agent ? items.filter(item => item.agents.includes(agent)) : items;
  const { last7, byKind = {} } = (agent ? agentStats : siteStats) ?? {};
  const kindsAreSiteWide = Object.keys(byKind).length > 0;
  const weekAgo = new Date(Date.now() - WEEK).toISOString().slice(0, 10);
  return {
    site: Object.fromEntries(AGENTS.map(({ id }) => [id, siteCount(id)])),
    siteTotal: siteStats?.total || AGENTS.reduce((sum, { id }) => sum + siteCount(id), 0),
    last7: last7 ?? agentItems.filter(({ date }) => date >= weekAgo).length,
    onPhone: agentItems.length,
    fitting: agentItems.filter(({ id }) => fits.has(id)).length,
    kinds: kindsAreSiteWide ? byKind : countBy(agentItems, KB_CATS, item => [catOf(item)]),
    kindsAreSiteWide,
    topics: countBy(cat ? agentItems.filter(item => catOf(item) === cat) : agentItems, KB_TOPICS, topicsOf),
  };
}

/** Formats a count in the Chinese way, with 万 for ten thousand: "9999", "1.2 万", "12 万". */
export const formatCount = (count: number) =>
  count < 10_000 ? String(count) : `${(count / 10_000).toFixed(count < 100_000 ? 1 : 0)} 万`;
