import { AGENTS, roleTerms } from '#/core/agents/registry/registry';
import type { AgentDef, AgentProfile } from '#/core/agents/registry/types';
import { ApiError } from '#/core/server/request';
import { scrub } from '#/core/text/scrubber';
import { wellFormed } from '#/core/text/wellFormed';
import { DAY } from '#/core/time/durations';
import { call } from './call';
import { readKbPage } from './readRecords';
import type { AgentBrief, KbItem, KbPage, KbQuery } from './records';
import { withSaneDate } from './saneDate';
import { settlePooled } from './settlePooled';

const MAX_PARALLEL_SEARCHES = 4;
const MAX_ITEMS_PER_KIND = 6;

type SearchResult = { total: number; items: KbItem[] };

function searchTerms(agent: AgentDef, { q, sub }: KbQuery): readonly string[] {
  const typed = q?.trim();
  return typed ? [wellFormed(scrub(typed))] : roleTerms(agent, sub ? [sub] : []);
}

async function searchAgent(agent: AgentDef, term: string, { page = 1, sort }: KbQuery): Promise<SearchResult> {
  const query = new URLSearchParams({ q: term, page: String(page) });
  if (sort && sort !== 'rel') query.set('sort', sort);
  const { total, items } = readKbPage(await call(`${agent.api}/search?${query}`));
  return { total, items: items.map(item => ({ ...withSaneDate(item), via: agent.id })) };
}

/** Merges the results: the first item of each, then the second of each, and so on. Repeated items are left out. */
function mergeAlternately(answers: readonly SearchResult[], kind: string | undefined): KbItem[] {
  const merged = new Map<number, KbItem>();
  const longest = Math.max(...answers.map(({ items }) => items.length));
  for (let position = 0; position < longest; position++) {
    for (const { items } of answers) {
      const item = items[position];
      if (item && !merged.has(item.id) && (!kind || item.kind === kind)) merged.set(item.id, item);
    }
  }
  return [...merged.values()];
}

function compareTexts(a: string, b: string): number {
  if (a === b) return 0;
  return a < b ? -1 : 1;
}

/** For each sort order, how to compare two results. With any other order, the merged results stay as they are. */
const ORDERS: ReadonlyMap<string, (a: KbItem, b: KbItem) => number> = new Map([
  ['new', (a, b) => compareTexts(b.publishedAt ?? '', a.publishedAt ?? '')],
  ['hot', (a, b) => (b.views ?? 0) - (a.views ?? 0)],
  ['share', (a, b) => (b.shares ?? 0) - (a.shares ?? 0)],
]);

/** Searches the knowledge bases of all agents, because `agent` has none of its own. */
export async function roleSearch(agent: AgentDef, query: KbQuery): Promise<KbPage> {
  const terms = searchTerms(agent, query);
  const tasks = AGENTS.flatMap(other => terms.map(term => () => searchAgent(other, term, query)));
  const results = await settlePooled(tasks, MAX_PARALLEL_SEARCHES);
  const answers = results.flatMap(result => (result.status === 'fulfilled' ? [result.value] : []));
  if (answers.length === 0) {
    const reason = results.find(result => result.status === 'rejected')?.reason;
    throw reason instanceof Error ? reason : new ApiError('知识库加载失败', 0);
  }

  const { kind, sort, page = 1 } = query;
  const items = mergeAlternately(answers, kind);
  const compare = ORDERS.get(sort ?? '');
  if (compare) items.sort(compare);
  const totalOfAllKinds = answers.reduce((sum, { total }) => sum + total, 0);
  const total = kind ? items.length : Math.max(items.length, totalOfAllKinds);
  return { total, page, pageSize: items.length, sort, items };
}

/** NaN if the text isn't a date. A date without a time counts as midnight UTC. */
const publicationTime = ({ publishedAt = '' }: KbItem) => Date.parse(publishedAt.replace(' ', 'T'));

/** Returns what all agents published in the last `days` days about the first subspecialty of the doctor's profile. */
export async function roleBrief(agent: AgentDef, profile: AgentProfile, days: number): Promise<AgentBrief> {
  const { items } = await roleSearch(agent, { sub: profile.subs[0], sort: 'new', page: 1 });
  const publishedWithin = (dayCount: number) =>
    items.filter(item => publicationTime(item) >= Date.now() - dayCount * DAY);
  const recent = publishedWithin(days);
  const newest = (kind: string) => recent.filter(item => item.kind === kind).slice(0, MAX_ITEMS_PER_KIND);
  return {
    guidelines: newest('guideline'),
    papers: newest('paper'),
    articles: newest('article'),
    card: items.find(({ kind, summary }) => kind !== 'paper' && summary) ?? items[0] ?? null,
    totalNew: recent.length,
    lastRunAt: null,
    last7: publishedWithin(7).length,
  };
}
