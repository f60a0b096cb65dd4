import { withTextbookTerms } from '#/agents/ask/offline/layWords';
import type { OfflineQuestion } from '#/agents/ask/offline/offlineQuestion';
import type { ContentBlock, KbItem, KbPage } from '#/core/agents/client/records';
import { getAgent } from '#/core/agents/registry/registry';
import { escapeRegExp } from '#/core/text/patterns';
import { DAY } from '#/core/time/durations';
import { catOf } from '#/square/hub/hubCatalogue';
import { slim } from '#/square/hub/hubItem';
import { itemsFromPathways } from './archive';
import { SEEDS } from './seeds';

/** A knowledge article with its agent, its full text and the account that submitted it. */
export type Item = Required<Omit<KbItem, 'via' | 'url'>> & {
  agent: string;
  url?: string;
  titleEn?: string;
  keywords?: readonly string[];
  /** A long text with "#" headings, which the staff can edit. */
  sectionsText?: string;
  content: readonly ContentBlock[];
  answer?: string;
  author?: number;
  /** True if the article was made from a decision pathway. Answers use it only if no other article fits. */
  archived?: boolean;
  featured?: boolean;
  /** Dates on which this is the article of the day, in Beijing time. */
  daily?: readonly string[];
  /** The staff's reason for a rejection. */
  note?: string;
  imagesLearned?: number;
  /** True while the article is in the bin. Its status stays, in case it is restored. */
  deleted?: boolean;
};

const PAGE_SIZE = 20;

export const isoNow = () => new Date().toISOString();

const paragraphs = (texts: readonly string[]): ContentBlock[] => texts.map(text => ({ t: 'p', text }));

/** Ages of the sample articles in days. The daily brief shows only new ones, so its kinds of articles come first. */
const AGES_IN_DAYS = [0.2, 2, 5, 12, 20, 28];
const BRIEF_KINDS: readonly string[] = ['guideline', 'paper', 'article'];

const items: Item[] = SEEDS.map((seed, index) => {
  const agentSeeds = SEEDS.filter(({ agent }) => agent === seed.agent);
  const briefKindsFirst = agentSeeds.sort(
    (a, b) => Number(BRIEF_KINDS.includes(b.kind)) - Number(BRIEF_KINDS.includes(a.kind)),
  );
  const age = AGES_IN_DAYS[briefKindsFirst.indexOf(seed)] ?? 30;
  const createdAt = new Date(Date.now() - age * DAY).toISOString();
  return {
    ...seed,
    id: 1001 + index,
    status: 'approved',
    sourceType: seed.kind === 'paper' ? 'pubmed' : seed.kind === 'guideline' ? 'guideline' : 'seed',
    publishedAt: createdAt.slice(0, 10),
    createdAt,
    views: 40 + ((index * 37) % 260),
    shares: (index * 11) % 23,
    content: paragraphs([seed.summary, ...seed.keyPoints]),
  };
});

// Articles from pathways are older than all others, so that the daily brief and today's picks don't show them.
const FIRST_ARCHIVE_ID = 2001;
items.push(
  ...itemsFromPathways().map((entry, index): Item => {
    const createdAt = new Date(Date.now() - (32 + ((index * 53) % 700)) * DAY).toISOString();
    return {
      ...entry,
      id: FIRST_ARCHIVE_ID + index,
      status: 'approved',
      sourceType: 'seed',
      publishedAt: createdAt.slice(0, 10),
      createdAt,
      views: (index * 71) % 900,
      shares: (index * 13) % 41,
      archived: true,
    };
  }),
);

let lastId = Math.max(...items.map(({ id }) => id));

/** True if doctors can see the article: once it is approved, or at once if a doctor submitted it. */
export const isListed = ({ deleted, status, sourceType }: Item) =>
  !deleted && (status === 'approved' || (status === 'pending' && ['link', 'qa'].includes(sourceType)));

/** Returns all articles, also rejected and deleted ones. Only the staff may see them. */
export const storedItems = (): readonly Item[] => items;

/** Only approved articles may be recommended or used in an answer. Lists also show articles that wait for a review. */
export const isApproved = ({ status }: Item) => status === 'approved';

export const allItems = (): readonly Item[] => items.filter(isListed);
export const itemsOf = (agent: string) => allItems().filter(item => item.agent === agent);
export const findItem = (id: string | number) => allItems().find(item => item.id === Number(id));

export const purgeItem = (item: Item) => items.splice(items.indexOf(item), 1);

export function addItem(details: Pick<Item, 'agent' | 'title' | 'summary' | 'sourceType'> & Partial<Item>): Item {
  const created = isoNow();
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
    content: paragraphs([details.summary]),
    ...details,
    id: ++lastId,
  };
  items.push(item);
  return item;
}

export function withoutText({ content: _, answer: __, author: ___, sectionsText: ____, ...item }: Item): KbItem {
  return item;
}

const textOf = ({ title, keywords = [], summary, keyPoints, agent }: Item) =>
  [title, ...keywords, summary, ...keyPoints, getAgent(agent)?.name].join(' ').toLowerCase();

export const newestFirst = (a: Item, b: Item) => b.createdAt.localeCompare(a.createdAt);
const SORT_ORDERS: Readonly<Record<string, (a: Item, b: Item) => number>> = {
  new: newestFirst,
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
  const wordsInTitle = (item: Item) => words.filter(word => item.title.toLowerCase().includes(word)).length;
  found.sort(SORT_ORDERS[sort] ?? ((a, b) => wordsInTitle(b) - wordsInTitle(a) || newestFirst(a, b)));
  const start = (page - 1) * PAGE_SIZE;
  return {
    total: found.length,
    page,
    pageSize: PAGE_SIZE,
    sort,
    items: found.slice(start, start + PAGE_SIZE).map(withoutText),
  };
}

/** Words that ask something but name no subject, for example "怎么处理" (how to treat). */
const ASKING_WORDS = /什么时候|第一个小时|怎么处理|多少|多久|哪些|哪种|什么|怎么|处理|建议|需要|可以|小时|首选/g;

/** Words that fit any patient, for example "下一步" (next step). */
const GENERAL_WORDS =
  /某床|〔已隐去〕|下一步|接下来|现在|目前|今天|这个|病人|患者|病情|治疗|方案|检查|诊断|鉴别|考虑|完善|注意|严重|预后|出院|住院|抗生素|[他她还要该能会用做查治办选样给请药吗呢了的有是]/g;

export const namesNoSubject = (question: string): boolean =>
  !/[\p{L}\d]/u.test(question.replace(ASKING_WORDS, '').replace(GENERAL_WORDS, ''));

/** True if the text contains the word. A Latin word must not begin within another one: "STEMI" isn't in "NSTEMI". */
const containsWord = (text: string, word: string) =>
  new RegExp((/^[a-z]/i.test(word) ? '(?<![a-z])' : '') + escapeRegExp(word), 'i').test(text);

/** Returns the length of the longest name of the article's subject that the text contains, or 0. */
function longestNameIn(text: string, { title, keywords = [] }: Item): number {
  const names = [title.split('：')[0]!, ...keywords].map(withTextbookTerms);
  const found = names.filter(name => name.split(' ').every(word => containsWord(text, word)));
  return Math.max(0, ...found.map(({ length }) => length));
}

/** Returns the approved articles whose subject a question names, best first. For children, only paediatric articles. */
export function relevantItems({ text, isAboutChild }: OfflineQuestion, limit: number): Item[] {
  return allItems()
    .filter(isApproved)
    .filter(({ archived, agent }) => !archived && (agent === 'peds') === isAboutChild)
    .map(item => ({ item, nameLength: longestNameIn(text, item) }))
    .filter(({ nameLength }) => nameLength > 0)
    .sort((a, b) => b.nameLength - a.nameLength)
    .slice(0, limit)
    .map(({ item }) => item);
}

export const addedWithin = (list: readonly Item[], days: number) =>
  list.filter(({ createdAt }) => Date.parse(createdAt) >= Date.now() - days * DAY);

export const categoryOf = (item: Item) => catOf(slim(item, item.agent));

export function countBy(list: readonly Item[], keyOf: (item: Item) => string): Record<string, number> {
  const counts: Record<string, number> = {};
  for (const item of list) counts[keyOf(item)] = (counts[keyOf(item)] ?? 0) + 1;
  return counts;
}
