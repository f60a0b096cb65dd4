/*
 * Gets the number of knowledge articles, in total, by agent and by kind, from the first source
 * that has it. `fetchKbStats` asks the statistics endpoint, then settles for a fresh cached
 * result, then parses the website's HTML, and last, for the whole site only, takes a bare total
 * from the article list. New counts are merged with the cached ones before they are stored. A
 * module-wide flag, set by a 404 or 405, skips the endpoint until the app restarts.
 */
import { call } from '#/core/agents/client/call';
import { ApiError, fetchReply } from '#/core/server/request';
import { asNumber, fieldsOf, maybeNumber, tableOf } from '#/core/state/json';
import { storedCache } from '#/core/state/storedCache';
import { encodeUrlPart } from '#/core/text/wellFormed';
import { MINUTE } from '#/core/time/durations';

type Counts = Readonly<Record<string, number>>;

export type KbStats = {
  total: number;
  last7?: number;
  byAgent: Counts;
  byKind: Counts;
  /** When the statistics were fetched, in milliseconds. */
  at: number;
};

type UndatedStats = Omit<KbStats, 'at'>;

const HUB_PATH = '/zhinengti/zhishiku';

const readFields = fieldsOf({
  total: asNumber,
  last7: maybeNumber,
  byAgent: tableOf(maybeNumber),
  byKind: tableOf(maybeNumber),
});

/**
 * A total of 0 counts as no answer, so `fetchKbStats` tries the next source and doesn't overwrite
 * cached counts with zero.
 */
function readStats(json: unknown): UndatedStats | null {
  const stats = readFields(json);
  return stats.total > 0 ? stats : null;
}

/** How many knowledge articles there are, by agent id. The counts for the whole site are under "all". */
const cache = storedCache({ prefix: 'qv:kbstats:v1:', maxAge: 30 * MINUTE, read: readStats });
/** True once the service has answered that it can't send statistics. */
let doesServiceLackStats = false;

const cacheKeyOf = (agentId?: string) => agentId || 'all';
const agentQuery = (agentId?: string) => (agentId ? `?agent=${encodeUrlPart(agentId)}` : '');

export const cachedKbStats = (agentId?: string): Promise<KbStats | undefined> => cache.get(cacheKeyOf(agentId));

/** Fetches an agent's statistics, or those of the whole site. If the request fails, returns the cached ones. */
export async function fetchKbStats(agentId?: string): Promise<KbStats | undefined> {
  const statsFromService = await requestStats(agentId);
  const cached = await cachedKbStats(agentId);
  // Comes after the request on purpose: a fresh cached result spares the fallbacks below, not the
  // call to the service.
  if (!statsFromService && cached && cache.isFresh(cached)) return cached;
  const newStats = statsFromService ?? (await readStatsOnWebPage(agentId)) ?? (await requestOnlyTotal(agentId));
  return newStats ? cache.put(cacheKeyOf(agentId), withCachedCountsAdded(newStats, cached)) : cached;
}

/**
 * Counts by agent are merged one by one: cached {cardio: 2, neuro: 3} and new {cardio: 3} give
 * {cardio: 3, neuro: 3}. Counts by kind are replaced as a whole, unless the new table is empty.
 * `last7` isn't carried over from the cache.
 */
function withCachedCountsAdded(newStats: UndatedStats, cached?: KbStats): UndatedStats {
  const hasKinds = Object.keys(newStats.byKind).length > 0;
  return {
    ...newStats,
    byAgent: { ...cached?.byAgent, ...newStats.byAgent },
    byKind: hasKinds ? newStats.byKind : (cached?.byKind ?? {}),
  };
}

async function requestStats(agentId?: string): Promise<UndatedStats | null> {
  if (doesServiceLackStats) return null;
  try {
    return readStats(await call(`/api/agent/kb/stats${agentQuery(agentId)}`));
  } catch (error) {
    // Other errors, such as a 500, leave the flag alone, so the next call asks the service again.
    if (error instanceof ApiError && (error.status === 404 || error.status === 405)) doesServiceLackStats = true;
    return null;
  }
}

async function readStatsOnWebPage(agentId?: string): Promise<UndatedStats | null> {
  // The catch also covers the `URIError` from `parseKbHubPage`, so a malformed link leads to the
  // next source instead of failing the fetch.
  try {
    const reply = await fetchReply(HUB_PATH + agentQuery(agentId), { headers: { Accept: 'text/html' } });
    return reply.ok ? parseKbHubPage(reply.text()) : null;
  } catch {
    return null;
  }
}

/** Requests the number of all knowledge articles. The service has this number only for the whole site. */
async function requestOnlyTotal(agentId?: string): Promise<UndatedStats | null> {
  if (agentId) return null;
  const { total } = readFields(await call('/api/agent/kb/hub-items').catch(() => null));
  return readStats({ total });
}

const TOTAL_COUNT = /<b>(\d+)<\/b>\s*<span>\s*条知识/;
const LAST_WEEK_COUNT = /<b>(\d+)<\/b>\s*<span>\s*近\s*7\s*天新增/;
const FILTER_LINK = /<a\s(?:[^>]*\s)?href="\/zhinengti\/zhishiku\?([^"]*)"[^>]*>([\s\S]*?)<\/a>/g;

const keepHighestCount = (counts: Map<string, number>, key: string, count: number) =>
  counts.set(key, Math.max(counts.get(key) ?? 0, count));

/** Reads the statistics from the HTML of the site's knowledge page. Throws if a link has a malformed URL escape. */
export function parseKbHubPage(html: string): UndatedStats | null {
  const total = Number(TOTAL_COUNT.exec(html)?.[1] ?? 0);
  if (total <= 0) return null;
  const byAgent = new Map<string, number>();
  const byKind = new Map<string, number>();
  for (const [, query = '', linkText = ''] of html.matchAll(FILTER_LINK)) {
    const count = /\d+/.exec(linkText.replace(/<[^>]*>/g, ' '))?.[0];
    const filter = parseQuery(query);
    const kind = filter.get('type');
    const agent = filter.get('agent');
    const isDoctorsOwnList = kind === 'mine';
    // `count` is still text here, so "0" passes and a link without digits is skipped.
    if (!count || isDoctorsOwnList) continue;
    // A link with both a kind and an agent counts for the kind alone. Its number may cover just
    // that agent, so the highest is kept: 12 and 30 give 30.
    if (kind) keepHighestCount(byKind, kind, Number(count));
    else if (agent) keepHighestCount(byAgent, agent, Number(count));
  }
  const last7 = LAST_WEEK_COUNT.exec(html)?.[1];
  return {
    total,
    ...(last7 ? { last7: Number(last7) } : {}),
    byAgent: Object.fromEntries(byAgent),
    byKind: Object.fromEntries(byKind),
  };
}

/**
 * Splits before decoding, so an escaped `&` stays inside its value. Pairs without a value are
 * dropped, and a repeated key keeps its last value.
 */
function parseQuery(query: string): ReadonlyMap<string, string> {
  const pairs = query
    .replaceAll('&amp;', '&')
    .split('&')
    .map(pair => /^([^=]+)=(.+)$/.exec(pair));
  return new Map(pairs.flatMap(pair => (pair ? [[pair[1]!, decodeURIComponent(pair[2]!)] as const] : [])));
}
