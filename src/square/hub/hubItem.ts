import type { KbItem } from '#/core/agents/client/records';
import { asFlag, asRecord, asText, asTexts, maybeNumber } from '#/core/state/json';

/** A short copy of a knowledge article. Never change a copy in place, because values derived from it are cached. */
export type HubItem = Readonly<{
  id: number;
  slug: string;
  title: string;
  titleEn?: string;
  kind: string;
  sourceType: string;
  sourceName: string;
  url: string;
  dept: string;
  subs: readonly string[];
  modality: readonly string[];
  keywords: readonly string[];
  summary: string;
  keyPoints: readonly string[];
  publishedAt: string;
  status: string;
  aiGenerated: boolean;
  views?: number;
  shares?: number;
  /** The agents to whose libraries the knowledge article belongs. */
  agents: readonly string[];
  /** "YYYY-MM-DD", or empty. */
  date: string;
}>;

function copyOf(item: Record<string, unknown>, id: number, agent: string, date: string): HubItem {
  return {
    id,
    slug: asText(item.slug),
    title: asText(item.title),
    titleEn: asText(item.titleEn) || undefined,
    kind: asText(item.kind),
    sourceType: asText(item.sourceType),
    sourceName: asText(item.sourceName),
    url: asText(item.url),
    dept: asText(item.dept),
    subs: asTexts(item.subs),
    modality: asTexts(item.modality),
    keywords: asTexts(item.keywords).slice(0, 8),
    summary: asText(item.summary).slice(0, 400),
    keyPoints: asTexts(item.keyPoints).slice(0, 3),
    publishedAt: asText(item.publishedAt),
    status: asText(item.status),
    aiGenerated: asFlag(item.aiGenerated),
    views: maybeNumber(item.views),
    shares: maybeNumber(item.shares),
    agents: [agent],
    date: date.slice(0, 10),
  };
}

export const slim = (item: KbItem, agent: string): HubItem =>
  copyOf(item, item.id, agent, item.publishedAt || item.createdAt || '');

/** Reads a knowledge article from an agent's stored cache. */
export function readHubItem(json: unknown, agent: string): HubItem | undefined {
  const item = asRecord(json);
  const id = maybeNumber(item.id);
  return id === undefined ? undefined : copyOf(item, id, agent, asText(item.date));
}

/** Newest first, undated last. */
export const byDate = (a: HubItem, b: HubItem) => (a.date === b.date ? 0 : a.date < b.date ? 1 : -1);

export function upsert(fresh: readonly HubItem[], old: readonly HubItem[]): HubItem[] {
  const seen = new Set<number>();
  return [...fresh, ...old].filter(({ id }) => !seen.has(id) && seen.add(id));
}

/** Merges the articles of several agents, newest first. A shared article appears once, with a list of its agents. */
export function merge(lists: readonly (readonly HubItem[])[]): HubItem[] {
  const byId = new Map<number, HubItem>();
  for (const item of lists.flat()) {
    const earlier = byId.get(item.id);
    const withAllAgents = earlier && { ...earlier, agents: [...new Set([...earlier.agents, ...item.agents])] };
    byId.set(item.id, withAllAgents ?? item);
  }
  return [...byId.values()].sort(byDate);
}
