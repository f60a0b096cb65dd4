import { AGENTS, roleTerms } from '#/core/agents/registry/registry';
import type { AgentDef, AgentProfile } from '#/core/agents/registry/types';
import { ApiError } from '#/core/server/request';
import { scrub } from '#/core/text/scrubber';
import { DAY } from '#/core/time/durations';
import { call } from './call';
import { readKbPage } from './readRecords';
import type { AgentBrief, KbItem, KbPage, KbQuery } from './records';
import { withSaneDate } from './saneDate';
import { settlePooled } from './settlePooled';

const AT_ONCE = 4;
const BRIEF_LENGTH = 6;

type Found = { total: number; items: KbItem[] };

function termsOf(agent: AgentDef, { q, sub }: KbQuery): readonly string[] {
  const typed = q?.trim();
  return typed ? [scrub(typed)] : roleTerms(agent, sub ? [sub] : []);
}

async function searchLive(agent: AgentDef, term: string, { page = 1, sort }: KbQuery): Promise<Found> {
  const query = new URLSearchParams({ q: term, page: String(page) });
  if (sort && sort !== 'rel') query.set('sort', sort);
  const { total, items } = readKbPage(await call(`${agent.api}/search?${query}`));
  return { total, items: items.map(item => ({ ...withSaneDate(item), via: agent.id })) };
}

/** The first item of each answer in turn, then the second of each, and so on; every item once. */
function interleave(answers: readonly Found[], kind: string | undefined): KbItem[] {
  const taken = new Map<number, KbItem>();
  const longest = Math.max(...answers.map(({ items }) => items.length));
  for (let at = 0; at < longest; at++) {
    for (const { items } of answers) {
      const item = items[at];
      if (item && !taken.has(item.id) && (!kind || item.kind === kind)) taken.set(item.id, item);
    }
  }
  return [...taken.values()];
}

const compareTexts = (a: string, b: string) => (a < b ? -1 : a > b ? 1 : 0);

/** The sorts that the merged page needs again; any other keeps the merged order. */
const ORDERS: ReadonlyMap<string, (a: KbItem, b: KbItem) => number> = new Map([
  ['new', (a, b) => compareTexts(b.publishedAt ?? '', a.publishedAt ?? '')],
  ['hot', (a, b) => (b.views ?? 0) - (a.views ?? 0)],
  ['share', (a, b) => (b.shares ?? 0) - (a.shares ?? 0)],
]);

/** A role agent's library: the specialty's search terms looked up in every live agent's knowledge base. */
export async function roleSearch(agent: AgentDef, query: KbQuery): Promise<KbPage> {
  const terms = termsOf(agent, query);
  const tasks = AGENTS.flatMap(live => terms.map(term => () => searchLive(live, term, query)));
  const results = await settlePooled(tasks, AT_ONCE);
  const answers = results.flatMap(result => (result.status === 'fulfilled' ? [result.value] : []));
  if (answers.length === 0) {
    const reason = results.find(result => result.status === 'rejected')?.reason;
    throw reason instanceof Error ? reason : new ApiError('知识库加载失败', 0);
  }

  const { kind, sort, page = 1 } = query;
  const items = interleave(answers, kind);
  const order = ORDERS.get(sort ?? '');
  if (order) items.sort(order);
  const found = answers.reduce((sum, { total }) => sum + total, 0);
  return { total: kind ? items.length : Math.max(items.length, found), page, pageSize: items.length, sort, items };
}

/** A bare date is midnight UTC; NaN when the text is no date. */
const timeOf = ({ publishedAt = '' }: KbItem) => Date.parse(publishedAt.replace(' ', 'T'));

/** A role agent's brief of the last `days` days, after its profile's first subspecialty. */
export async function roleBrief(agent: AgentDef, profile: AgentProfile, days: number): Promise<AgentBrief> {
  const { items } = await roleSearch(agent, { sub: profile.subs[0], sort: 'new', page: 1 });
  const publishedWithin = (span: number) => items.filter(item => timeOf(item) >= Date.now() - span * DAY);
  const fresh = publishedWithin(days);
  const newest = (kind: string) => fresh.filter(item => item.kind === kind).slice(0, BRIEF_LENGTH);
  return {
    guidelines: newest('guideline'),
    papers: newest('paper'),
    articles: newest('article'),
    card: items.find(({ kind, summary }) => kind !== 'paper' && summary) ?? items[0] ?? null,
    totalNew: fresh.length,
    lastRunAt: null,
    last7: publishedWithin(7).length,
  };
}
