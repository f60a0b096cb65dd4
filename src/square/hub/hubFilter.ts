import { memoizeByObject } from '#/core/state/memoize';
import { catOf, topicsOf } from './hubCatalogue';
import { byDate, type HubItem } from './hubItem';

export const HUB_SORTS = [
  { key: 'new', label: '最新' },
  { key: 'hot', label: '最热门' },
  { key: 'share', label: '转发最多' },
] as const;

export type HubSort = (typeof HUB_SORTS)[number]['key'];

/** A field that is absent or empty doesn't filter anything. */
export type HubFilter = {
  agent?: string;
  cat?: string;
  topic?: string;
  q?: string;
  sort: HubSort;
  /** The ids that the service found for `q`. Unlike the phone, the service searches the whole text of an article. */
  hits?: ReadonlySet<number>;
};

/** The relevance of an article that only the service found: below every article that the phone found. */
const SERVICE_HIT_RELEVANCE = 0.5;

const ORDERS: Record<HubSort, (a: HubItem, b: HubItem) => number> = {
  new: byDate,
  hot: (a, b) => (b.views ?? 0) - (a.views ?? 0) || byDate(a, b),
  share: (a, b) => (b.shares ?? 0) - (a.shares ?? 0) || byDate(a, b),
};

export const norm = (text: string) => text.toLowerCase().replace(/\s+/g, '');

export const textOf = memoizeByObject((item: HubItem) => ({
  title: norm(item.title + (item.titleEn ?? '')),
  kw: norm(item.keywords.join('')),
  body: norm(item.summary + item.keyPoints.join('') + item.sourceName),
}));

function pointsFor(term: string, { title, kw, body }: ReturnType<typeof textOf>): number {
  if (title.includes(term)) return 5;
  if (kw.includes(term)) return 3;
  return body.includes(term) ? 1 : 0;
}

/** Returns 0 if the article lacks one of the search terms. */
function relevanceOf(item: HubItem, terms: readonly string[]): number {
  const text = textOf(item);
  let sum = 0;
  for (const term of terms) {
    const points = pointsFor(term, text);
    if (points === 0) return 0;
    sum += points;
  }
  return sum;
}

/** During a search, the button for this sort order says 相关 (relevance). */
const BY_RELEVANCE_DURING_SEARCH: HubSort = 'new';

export function filterHub(items: readonly HubItem[], { agent, cat, topic, q = '', sort, hits }: HubFilter): HubItem[] {
  const filtered = items.filter(
    item =>
      (!agent || item.agents.includes(agent)) &&
      (!cat || catOf(item) === cat) &&
      (!topic || topicsOf(item).includes(topic)),
  );
  const compareItems = ORDERS[sort];
  const terms = q.split(/\s+/).map(norm).filter(Boolean);
  if (terms.length === 0) return filtered.sort(compareItems);
  const relevanceByService = (item: HubItem) => (hits?.has(item.id) ? SERVICE_HIT_RELEVANCE : 0);
  const isByRelevance = sort === BY_RELEVANCE_DURING_SEARCH;
  return filtered
    .map(item => ({ item, relevance: relevanceOf(item, terms) || relevanceByService(item) }))
    .filter(({ relevance }) => relevance > 0)
    .sort((a, b) => (isByRelevance && b.relevance - a.relevance) || compareItems(a.item, b.item))
    .map(({ item }) => item);
}
