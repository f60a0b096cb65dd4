import { remembered } from '#/core/state/remembered';
import { catOf, topicsOf } from './hubCatalogue';
import { byDate, type HubItem } from './hubItem';

export const HUB_SORTS = [
  { key: 'new', label: '最新' },
  { key: 'hot', label: '最热门' },
  { key: 'share', label: '转发最多' },
] as const;

export type HubSort = (typeof HUB_SORTS)[number]['key'];

/** What is absent or empty lets everything pass. */
export type HubFilter = {
  agent?: string;
  cat?: string;
  topic?: string;
  q?: string;
  sort: HubSort;
  /** The ids that the service found for `q`, which reads more of an item than the phone has. */
  hits?: ReadonlySet<number>;
};

const SERVICE_HIT = 0.5;

const ORDERS: Record<HubSort, (a: HubItem, b: HubItem) => number> = {
  new: byDate,
  hot: (a, b) => (b.views ?? 0) - (a.views ?? 0) || byDate(a, b),
  share: (a, b) => (b.shares ?? 0) - (a.shares ?? 0) || byDate(a, b),
};

export const norm = (text: string) => text.toLowerCase().replace(/\s+/g, '');

export const textOf = remembered((item: HubItem) => ({
  title: norm(item.title + (item.titleEn ?? '')),
  kw: norm(item.keywords.join('')),
  body: norm(item.summary + item.keyPoints.join('') + item.sourceName),
}));

/** 0 unless every term is found. */
function score(item: HubItem, terms: readonly string[]): number {
  const { title, kw, body } = textOf(item);
  let sum = 0;
  for (const term of terms) {
    const points = title.includes(term) ? 5 : kw.includes(term) ? 3 : body.includes(term) ? 1 : 0;
    if (points === 0) return 0;
    sum += points;
  }
  return sum;
}

/** With a search text, the sort "new" is by relevance. */
export function filterHub(items: readonly HubItem[], { agent, cat, topic, q = '', sort, hits }: HubFilter): HubItem[] {
  const kept = items.filter(
    item =>
      (!agent || item.agents.includes(agent)) &&
      (!cat || catOf(item) === cat) &&
      (!topic || topicsOf(item).includes(topic)),
  );
  const terms = q.split(/\s+/).map(norm).filter(Boolean);
  if (terms.length === 0) return kept.sort(ORDERS[sort]);
  return kept
    .map(item => ({ item, relevance: score(item, terms) || (hits?.has(item.id) ? SERVICE_HIT : 0) }))
    .filter(({ relevance }) => relevance > 0)
    .sort((a, b) => (sort === 'new' && b.relevance - a.relevance) || ORDERS[sort](a.item, b.item))
    .map(({ item }) => item);
}
