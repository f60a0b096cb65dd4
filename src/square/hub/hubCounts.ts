import { AGENTS } from '#/core/agents/registry/registry';
import { DAY } from '#/core/time/durations';
import { catOf, KB_CATS, KB_TOPICS, topicsOf } from './hubCatalogue';
import type { HubItem } from './hubItem';
import type { KbStats } from './knowledgeStats';

export type Counts = Readonly<Record<string, number>>;

export type HubCounts = {
  /** On the site, by agent and of all agents. */
  site: Counts;
  siteTotal: number;
  /** The others count the chosen agent's items only. */
  last7: number;
  onPhone: number;
  fitting: number;
  kinds: Counts;
  kindsAreSiteWide: boolean;
  /** Within the chosen category. */
  topics: Counts;
};

type Sources = {
  items: readonly HubItem[];
  agent: string;
  cat: string;
  fits: ReadonlyMap<number, unknown>;
  /** What the libraries said of their size when they were last read. */
  totals?: Counts;
  stats: KbStats | null;
  agentStats: KbStats | null;
};

const WEEK = 7 * DAY;

/** How many items have each key; every key of the table is there. */
export function countBy(
  items: readonly HubItem[],
  table: readonly { key: string }[],
  keysOf: (item: HubItem) => readonly string[],
): Counts {
  const counts = Object.fromEntries(table.map(({ key }) => [key, 0]));
  for (const item of items) for (const key of keysOf(item)) counts[key] = (counts[key] ?? 0) + 1;
  return counts;
}

/** Each figure from the site's statistics where they have it, else from what the phone holds. */
export function hubCounts({ items, agent, cat, fits, totals, stats, agentStats }: Sources): HubCounts {
  const held = countBy(items, [], item => item.agents);
  const siteCount = (id: string) =>
    stats?.byAgent[id] || (id === agent && agentStats?.total) || Math.max(totals?.[id] ?? 0, held[id] ?? 0);
  const own = agent ? items.filter(item => item.agents.includes(agent)) : items;
  const { last7, byKind = {} } = (agent ? agentStats : stats) ?? {};
  const kindsAreSiteWide = Object.keys(byKind).length > 0;
  const weekAgo = new Date(Date.now() - WEEK).toISOString().slice(0, 10);
  return {
    site: Object.fromEntries(AGENTS.map(({ id }) => [id, siteCount(id)])),
    siteTotal: stats?.total || AGENTS.reduce((sum, { id }) => sum + siteCount(id), 0),
    last7: last7 ?? own.filter(({ date }) => date >= weekAgo).length,
    onPhone: own.length,
    fitting: own.filter(({ id }) => fits.has(id)).length,
    kinds: kindsAreSiteWide ? byKind : countBy(own, KB_CATS, item => [catOf(item)]),
    kindsAreSiteWide,
    topics: countBy(cat ? own.filter(item => catOf(item) === cat) : own, KB_TOPICS, topicsOf),
  };
}

/** "9999", "1.2 万", "12 万". */
export const formatCount = (count: number) =>
  count < 10_000 ? String(count) : `${(count / 10_000).toFixed(count < 100_000 ? 1 : 0)} 万`;
