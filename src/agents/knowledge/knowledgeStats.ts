/*
 * Finds out how many items the knowledge base holds, in total, by agent and by kind, and keeps the
 * result per scope in memory and in storage. `fetchKbStats` tries the statistics request, then a
 * cached result whose `at` is under 30 minutes old, then the hub page and, for all agents
 * together, one more request. A source that fails or reports no items counts as no answer. When
 * nothing answers, a cached result of any age is returned.
 */
import { call } from '#/agents/client/call';
import { ApiError } from '#/core/server/request';
import { API_BASE } from '#/core/site/addresses';
import { http } from '#/platform/http';
import { storage } from '#/platform/storage';

type Counts = Readonly<Record<string, number>>;

export type KbStats = {
  total: number;
  /** Items added in the last seven days. */
  last7?: number;
  byAgent: Counts;
  byKind: Counts;
  /** When the statistics were fetched, in milliseconds. */
  at: number;
};

type FreshStats = Partial<KbStats> & Pick<KbStats, 'total'>;

const HUB_PATH = '/zhinengti/zhishiku';
const FRESH_FOR = 30 * 60_000;

/** By scope: an agent's id, or "all". */
const held = new Map<string, KbStats>();
/** The service has no statistics request. */
let requestMissing = false;

const scopeOf = (agentId?: string) => agentId || 'all';
const storageKey = (agentId?: string) => `qv:kbstats:v1:${scopeOf(agentId)}`;
const agentQuery = (agentId?: string) => (agentId ? `?agent=${encodeURIComponent(agentId)}` : '');
/**
 * Null and a missing total become NaN, which is not above 0. A total sent as text, such as "12",
 * passes, so `fetchKbStats` converts it to a number.
 */
const counts = (stats: FreshStats | null): stats is FreshStats => Number(stats?.total) > 0;

/**
 * Stored statistics are copied to memory at the first reading. Broken JSON or a total of 0 counts
 * as nothing stored. Age is not looked at here; `loadStats` does that.
 */
export async function cachedKbStats(agentId?: string): Promise<KbStats | undefined> {
  const inMemory = held.get(scopeOf(agentId));
  if (inMemory) return inMemory;
  try {
    const stored = JSON.parse((await storage.get(storageKey(agentId))) ?? 'null') as KbStats | null;
    if (!counts(stored)) return undefined;
    held.set(scopeOf(agentId), stored);
    return stored;
  } catch {
    return undefined;
  }
}

/** Fresh statistics of one agent's knowledge, or of all; the cached ones when there is nothing fresh to be had. */
export async function fetchKbStats(agentId?: string): Promise<KbStats | undefined> {
  const fresh = await loadStats(agentId);
  if (!fresh) return cachedKbStats(agentId);
  // Read before `held` is overwritten, because the earlier counts fill gaps in the new ones. They
  // are merged agent by agent, but the counts by kind are replaced as a whole unless the new ones
  // are empty.
  const before = held.get(scopeOf(agentId));
  const stats: KbStats = {
    ...fresh,
    total: Number(fresh.total),
    byAgent: { ...before?.byAgent, ...fresh.byAgent },
    byKind: (Object.keys(fresh.byKind ?? {}).length > 0 ? fresh.byKind : before?.byKind) ?? {},
    at: Date.now(),
  };
  held.set(scopeOf(agentId), stats);
  await storage.set(storageKey(agentId), JSON.stringify(stats)).catch(() => {});
  return stats;
}

async function loadStats(agentId?: string): Promise<FreshStats | null> {
  const answered = requestMissing ? null : await requestStats(agentId);
  if (answered) return answered;
  const cached = await cachedKbStats(agentId);
  if (cached?.at && Date.now() - cached.at < FRESH_FOR) return cached;
  const read = await readHubPage(agentId);
  // One agent's search ends here, since the last request takes no agent and yields only the
  // overall total.
  if (read || agentId) return read;
  const hub = await call<FreshStats>('/api/agent/kb/hub-items').catch(() => null);
  return counts(hub) ? { total: hub.total } : null;
}

async function requestStats(agentId?: string): Promise<FreshStats | null> {
  try {
    const stats = await call<FreshStats>(`/api/agent/kb/stats${agentQuery(agentId)}`);
    return counts(stats) ? stats : null;
  } catch (error) {
    // These two statuses switch the request off for every scope until the app restarts. After
    // other errors the next call tries it again.
    if (error instanceof ApiError && (error.status === 404 || error.status === 405)) requestMissing = true;
    return null;
  }
}

/**
 * Parsing happens inside the `try`, so a malformed link on the page gives null like a failed
 * request.
 */
async function readHubPage(agentId?: string): Promise<FreshStats | null> {
  try {
    const response = await http.fetch(API_BASE + HUB_PATH + agentQuery(agentId), { headers: { Accept: 'text/html' } });
    return response.ok ? parseKbHubPage(await response.text()) : null;
  } catch {
    return null;
  }
}

const TOTAL = /<b>(\d+)<\/b>\s*<span>\s*条知识/;
const LAST_WEEK = /<b>(\d+)<\/b>\s*<span>\s*近\s*7\s*天新增/;
const LINK = /<a\s(?:[^>]*\s)?href="\/zhinengti\/zhishiku\?([^"]*)"[^>]*>([\s\S]*?)<\/a>/g;

/** The statistics on the site's knowledge-hub page; throws on a malformed URL escape in one of its links. */
export function parseKbHubPage(html: string): Omit<KbStats, 'at'> | null {
  const total = Number(TOTAL.exec(html)?.[1] ?? 0);
  if (total <= 0) return null;
  const byAgent = new Map<string, number>();
  const byKind = new Map<string, number>();
  for (const [, query = '', content = ''] of html.matchAll(LINK)) {
    // Tags become spaces, so digits in their attributes don't count and neighbouring numbers stay
    // apart: `<b>1</b><b>2</b>` gives 1, not 12.
    const count = /\d+/.exec(content.replace(/<[^>]*>/g, ' '))?.[0];
    const filter = queryOf(query);
    const kind = filter.get('type');
    // A link with a type counts for that kind, even if it names an agent too.
    const [table, key] = kind ? [byKind, kind] : [byAgent, filter.get('agent')];
    if (!count || !key || kind === 'mine') continue;
    // Several links can lead to the same filter. The highest number is kept, not the sum: 12 and
    // 15 give 15.
    table.set(key, Math.max(table.get(key) ?? 0, Number(count)));
  }
  const last7 = LAST_WEEK.exec(html)?.[1];
  return {
    total,
    ...(last7 ? { last7: Number(last7) } : {}),
    byAgent: Object.fromEntries(byAgent),
    byKind: Object.fromEntries(byKind),
  };
}

/**
 * `&amp;` must be turned back before the split, or the second name in "type=x&amp;agent=y" would
 * read "amp;agent". Pairs without a value are dropped, and of a repeated name the last one counts.
 */
function queryOf(query: string): ReadonlyMap<string, string> {
  const pairs = query
    .replaceAll('&amp;', '&')
    .split('&')
    .map(pair => /^([^=]+)=(.+)$/.exec(pair));
  return new Map(pairs.flatMap(pair => (pair ? [[pair[1]!, decodeURIComponent(pair[2]!)] as const] : [])));
}
