import { withTextbookTerms } from '#/agents/ask/offline/layWords';
import type { OfflineQuestion } from '#/agents/ask/offline/offlineQuestion';
import type { ContentBlock, KbItem, KbPage } from '#/core/agents/client/records';
import { getAgent } from '#/core/agents/registry/registry';
import { escapeRegExp } from '#/core/text/patterns';
import { DAY } from '#/core/time/durations';
import { catOf } from '#/square/hub/hubCatalogue';
import { slim } from '#/square/hub/hubItem';
import { archiveEntries } from './archive';
import { SEEDS } from './seeds';

/** A knowledge item with its agent, its full text and the account that submitted it. */
export type Item = Required<Omit<KbItem, 'via' | 'url'>> & {
  agent: string;
  url?: string;
  titleEn?: string;
  keywords?: readonly string[];
  /** The digest that the agents quote; only the staff see it. */
  sectionsText?: string;
  content: readonly ContentBlock[];
  answer?: string;
  author?: number;
  /** A pathway, told as an article: an answer is written from it only where nothing else fits. */
  archived?: boolean;
  featured?: boolean;
  /** The days, in Beijing, on which it is the day's item. */
  daily?: readonly string[];
  /** Why it was rejected. */
  note?: string;
  imagesLearned?: number;
  /** In the bin: it keeps its status for the day that it is restored. */
  deleted?: boolean;
};

const PAGE_SIZE = 20;

export const now = () => new Date().toISOString();

const paragraphs = (texts: readonly string[]): ContentBlock[] => texts.map(text => ({ t: 'p', text }));

/** How many days ago an agent's items came in; those that a brief lists are its newest. */
const AGES = [0.2, 2, 5, 12, 20, 28];
const IN_BRIEF: readonly string[] = ['guideline', 'paper', 'article'];

const items: Item[] = SEEDS.map((seed, n) => {
  const own = SEEDS.filter(({ agent }) => agent === seed.agent);
  const newestFirst = own.toSorted((a, b) => Number(IN_BRIEF.includes(b.kind)) - Number(IN_BRIEF.includes(a.kind)));
  const age = AGES[newestFirst.indexOf(seed)] ?? 30;
  const createdAt = new Date(Date.now() - age * DAY).toISOString();
  return {
    ...seed,
    id: 1001 + n,
    status: 'approved',
    sourceType: seed.kind === 'paper' ? 'pubmed' : seed.kind === 'guideline' ? 'guideline' : 'seed',
    publishedAt: createdAt.slice(0, 10),
    createdAt,
    views: 40 + ((n * 37) % 260),
    shares: (n * 11) % 23,
    content: paragraphs([seed.summary, ...seed.keyPoints]),
  };
});

// Older than every seed, so that briefs and picks keep to those.
const ARCHIVE_FROM = 2001;
items.push(
  ...archiveEntries().map((entry, n): Item => {
    const createdAt = new Date(Date.now() - (32 + ((n * 53) % 700)) * DAY).toISOString();
    return {
      ...entry,
      id: ARCHIVE_FROM + n,
      status: 'approved',
      sourceType: 'seed',
      publishedAt: createdAt.slice(0, 10),
      createdAt,
      views: (n * 71) % 900,
      shares: (n * 13) % 41,
      archived: true,
    };
  }),
);

let lastId = Math.max(...items.map(({ id }) => id));

/** What doctors submit shows at once, marked as not reviewed; what is crawled waits for its approval. */
export const isListed = ({ deleted, status, sourceType }: Item) =>
  !deleted && (status === 'approved' || (status === 'pending' && ['link', 'qa'].includes(sourceType)));

/** Whatever their state: for the staff alone. */
export const storedItems = (): readonly Item[] => items;

/** Only these are put forward or answered with: what doctors submit is listed before anybody has looked at it. */
export const isApproved = ({ status }: Item) => status === 'approved';

export const allItems = (): readonly Item[] => items.filter(isListed);
export const itemsOf = (agent: string) => allItems().filter(item => item.agent === agent);
export const findItem = (id: string | number) => allItems().find(item => item.id === Number(id));

export const purgeItem = (item: Item) => items.splice(items.indexOf(item), 1);

export function addItem(part: Pick<Item, 'agent' | 'title' | 'summary' | 'sourceType'> & Partial<Item>): Item {
  const created = now();
  const item: Item = {
    kind: 'article',
    subs: [],
    keyPoints: [],
    status: 'pending',
    sourceName: '医生投稿',
    publishedAt: created.slice(0, 10),
    createdAt: created,
    views: 0,
    shares: 0,
    content: paragraphs([part.summary]),
    ...part,
    id: ++lastId,
  };
  items.push(item);
  return item;
}

/** As lists show it: without the full text. */
export function brief({ content: _, answer: __, author: ___, sectionsText: ____, ...item }: Item): KbItem {
  return item;
}

const textOf = ({ title, keywords = [], summary, keyPoints, agent }: Item) =>
  [title, ...keywords, summary, ...keyPoints, getAgent(agent)?.name].join(' ').toLowerCase();

export const newest = (a: Item, b: Item) => b.createdAt.localeCompare(a.createdAt);
const ORDERS: Readonly<Record<string, (a: Item, b: Item) => number>> = {
  new: newest,
  hot: (a, b) => b.views - a.views,
  share: (a, b) => b.shares - a.shares,
};

export function search(agent: string, query: URLSearchParams): KbPage {
  const words = (query.get('q') ?? '').toLowerCase().split(/\s+/).filter(Boolean);
  const [sub, kind] = [query.get('sub'), query.get('kind')];
  const sort = query.get('sort') ?? (words.length > 0 ? 'rel' : 'new');
  const page = Math.max(1, Number(query.get('page')) || 1);
  const found = itemsOf(agent)
    .filter(item => words.every(word => textOf(item).includes(word)))
    .filter(item => (!sub || item.subs.includes(sub)) && (!kind || item.kind === kind));
  const inTitle = (item: Item) => words.filter(word => item.title.toLowerCase().includes(word)).length;
  found.sort(ORDERS[sort] ?? ((a, b) => inTitle(b) - inTitle(a) || newest(a, b)));
  const start = (page - 1) * PAGE_SIZE;
  return {
    total: found.length,
    page,
    pageSize: PAGE_SIZE,
    sort,
    items: found.slice(start, start + PAGE_SIZE).map(brief),
  };
}

/** How one asks, not what about. */
const ASKING = /什么时候|第一个小时|怎么处理|多少|多久|哪些|哪种|什么|怎么|处理|建议|需要|可以|小时|首选/g;

/** What may be asked of any patient: "某床下一步用什么药？" */
const OF_ANY_PATIENT =
  /某床|〔已隐去〕|下一步|接下来|现在|目前|今天|这个|病人|患者|病情|治疗|方案|检查|诊断|鉴别|考虑|完善|注意|严重|预后|出院|住院|抗生素|[他她还要该能会用做查治办选样给请药吗呢了的有是]/g;

export const namesNothing = (question: string): boolean =>
  !/[\p{L}\d]/u.test(question.replace(ASKING, '').replace(OF_ANY_PATIENT, ''));

/** Behind another letter a Latin word is none: "NSTEMI". */
const holds = (text: string, word: string) =>
  new RegExp((/^[a-z]/i.test(word) ? '(?<![a-z])' : '') + escapeRegExp(word), 'i').test(text);

/** The length of the longest name of an item's subject that a question has; 0 without any. */
function namedIn(text: string, { title, keywords = [] }: Item): number {
  const names = [title.split('：')[0]!, ...keywords].map(withTextbookTerms);
  const found = names.filter(name => name.split(' ').every(word => holds(text, word)));
  return Math.max(0, ...found.map(({ length }) => length));
}

/** The reviewed items whose subject a question names, best first. The paediatricians' are for children, and they for nobody else. */
export function relevant({ text, isAboutChild }: OfflineQuestion, limit: number): Item[] {
  return allItems()
    .filter(isApproved)
    .filter(({ archived, agent }) => !archived && (agent === 'peds') === isAboutChild)
    .map(item => ({ item, named: namedIn(text, item) }))
    .filter(({ named }) => named > 0)
    .sort((a, b) => b.named - a.named)
    .slice(0, limit)
    .map(({ item }) => item);
}

export const addedWithin = (list: readonly Item[], days: number) =>
  list.filter(({ createdAt }) => Date.parse(createdAt) >= Date.now() - days * DAY);

/** The hub's shared category of the item's kind. */
export const categoryOf = (item: Item) => catOf(slim(item, item.agent));

/** How many items have each key. */
export function countBy(list: readonly Item[], keyOf: (item: Item) => string): Record<string, number> {
  const counts: Record<string, number> = {};
  for (const item of list) counts[keyOf(item)] = (counts[keyOf(item)] ?? 0) + 1;
  return counts;
}
