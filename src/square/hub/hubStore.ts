import type { KbItem } from '#/core/agents/client/records';
import { settlePooled } from '#/core/agents/client/settlePooled';
import { AGENTS } from '#/core/agents/registry/registry';
import type { AgentDef } from '#/core/agents/registry/types';
import { failureText } from '#/core/state/failureText';
import { liveValue } from '#/core/state/liveValue';
import { DAY, MINUTE } from '#/core/time/durations';
import { type HubCache, loadCaches, NEVER, saveCache } from './hubCache';
import { type HubItem, merge, slim, upsert } from './hubItem';
import { type LibraryPage, libraryPage } from './hubRequests';
import { cachedKbStats, fetchKbStats, type KbStats } from './knowledgeStats';

type HubSnapshot = { at: number; items: readonly HubItem[]; totals: Readonly<Record<string, number>> };

export type HubState = {
  snap: HubSnapshot | null;
  /** True while the doctor waits for a refresh. */
  loading: boolean;
  /** True while older articles are fetched in the background. */
  filling: boolean;
  err: string;
  stats: KbStats | null;
  agentStats: Readonly<Record<string, KbStats>>;
};

const REFRESH_AFTER = 30 * MINUTE;
const STATS_AFTER = 5 * MINUTE;
const BACKFILL_DELAY_MS = 6000;
const REFILL_AFTER = 7 * DAY;
const PAGE_SIZE = 20;
const MAX_PAGES = 60;
const PARALLEL_REQUESTS = 2;

const ALL_FAILED = '知识库加载失败，请检查网络后下拉重试';
const SOME_FAILED = '部分智能体的知识库暂时没加载出来，下拉可重试';

function refreshError(loadedLibraries: number): string {
  if (loadedLibraries === 0) return ALL_FAILED;
  return loadedLibraries < AGENTS.length ? SOME_FAILED : '';
}

/** True if the stored articles are too old, or if the phone still has articles that the service has withdrawn. */
const mustFetchAllAgain = ({ total, olderFetchedAt, items }: HubCache) =>
  Date.now() - olderFetchedAt >= REFILL_AFTER || items.length > total;

/** Returns which pages of older articles to fetch. Null if the phone lacks at most one page of articles. */
function olderPagesToFetch(cache: HubCache): number[] | null {
  const wantedItems = Math.min(cache.total, MAX_PAGES * PAGE_SIZE);
  const allOlderPages = Array.from({ length: Math.ceil(wantedItems / PAGE_SIZE) }, (_, index) => index + 1).slice(1);
  if (mustFetchAllAgain(cache)) return allOlderPages;
  const missingItems = wantedItems - cache.items.length;
  if (missingItems <= PAGE_SIZE) return null;
  const completePages = Math.floor(cache.items.length / PAGE_SIZE);
  return allOlderPages.filter(page => page > completePages);
}

export function createHubStore() {
  const state = liveValue<HubState>({
    snap: null,
    loading: false,
    filling: false,
    err: '',
    stats: null,
    agentStats: {},
  });
  const setHub = (change: Partial<HubState>) => state.set({ ...state.get(), ...change });

  const caches = new Map<string, HubCache>();
  let byId = new Map<number, HubItem>();
  let loadingCaches: Promise<void> | undefined;
  let wasActivated = false;
  let refreshing: Promise<void> | undefined;
  /** The number of the latest refresh. The loading of older articles stops once a newer refresh has begun. */
  let latestRefreshNumber = 0;
  let backfillTimer: ReturnType<typeof setTimeout> | undefined;
  /** When statistics were last requested, by agent id. The empty id stands for the whole site. */
  const statsAskedAt = new Map<string, number>();

  /** Merges the knowledge articles of all agents into one list, and shows this list. */
  function publish() {
    if (caches.size === 0) return;
    const libraries = [...caches.values()];
    const items = merge(libraries.map(cache => cache.items));
    byId = new Map(items.map(item => [item.id, item]));
    const totals = Object.fromEntries([...caches].map(([agent, { total }]) => [agent, total]));
    setHub({ snap: { at: Math.max(...libraries.map(({ newestFetchedAt }) => newestFetchedAt)), items, totals } });
  }

  function storeCache(agent: string, cache: HubCache) {
    caches.set(agent, cache);
    saveCache(agent, cache);
  }

  function cacheWithNewestPage(agent: string, { total, items }: LibraryPage): HubCache {
    const old = caches.get(agent);
    return {
      newestFetchedAt: Date.now(),
      olderFetchedAt: old?.olderFetchedAt ?? NEVER,
      total,
      items: upsert(items, old?.items ?? []),
    };
  }

  /** Loads the knowledge articles that are stored on the phone. Does so only once. Never rejects. */
  function prewarm(): Promise<void> {
    loadingCaches ??= (async () => {
      void showCachedStats('');
      for (const [agent, cache] of await loadCaches()) caches.set(agent, cache);
      publish();
    })();
    return loadingCaches;
  }

  /** Call this when the list appears. Only the first call refreshes an old list. Later the doctor refreshes it. */
  async function activate() {
    await prewarm();
    if (!wasActivated) {
      wasActivated = true;
      const oldest = Math.min(...AGENTS.map(({ id }) => caches.get(id)?.newestFetchedAt ?? NEVER));
      if (Date.now() - oldest > REFRESH_AFTER) await refresh();
    }
    if (statsAreDue('')) await refreshKbStats('');
  }

  function refresh(force = false): Promise<void> {
    refreshing ??= runRefresh(force).finally(() => {
      refreshing = undefined;
    });
    return refreshing;
  }

  async function runRefresh(force: boolean) {
    const refreshNumber = ++latestRefreshNumber;
    clearTimeout(backfillTimer);
    if (force || !state.get().snap) setHub({ loading: true, err: '' });
    if (force) void refreshKbStats('');
    const newest = new Map<string, LibraryPage>();
    try {
      const answers = await settlePooled(
        AGENTS.map(agent => () => fetchNewestPage(agent)),
        PARALLEL_REQUESTS,
      );
      AGENTS.forEach(({ id }, index) => {
        const answer = answers[index]!;
        if (answer.status === 'fulfilled' && answer.value) newest.set(id, answer.value);
      });
      for (const [agent, page] of newest) storeCache(agent, cacheWithNewestPage(agent, page));
      publish();
      setHub({ loading: false, err: refreshError(newest.size) });
    } catch (failure) {
      setHub({ loading: false, err: failureText(failure, '加载失败') });
    }
    backfillTimer = setTimeout(() => void runBackfill(refreshNumber, newest), BACKFILL_DELAY_MS);
  }

  /** Fetches an agent's newest articles, and shows them at once if the list is still empty. */
  async function fetchNewestPage(agent: AgentDef) {
    const page = await libraryPage(agent, { page: 1, sort: 'new' });
    if (page?.items.length && !state.get().snap) {
      caches.set(agent.id, cacheWithNewestPage(agent.id, page));
      publish();
      setHub({ loading: false });
    }
    return page;
  }

  /** Fetches older articles that the phone lacks. `refreshNumber` is the refresh that loaded the newest ones. */
  async function runBackfill(refreshNumber: number, newest: ReadonlyMap<string, LibraryPage>) {
    const isOutdated = () => refreshNumber !== latestRefreshNumber;
    let changed = false;
    for (const agent of AGENTS) {
      const cache = caches.get(agent.id);
      const pages = cache && olderPagesToFetch(cache);
      if (!pages) continue;
      if (!state.get().filling) setHub({ filling: true });
      const fetched: HubItem[] = [];
      for (const page of pages) {
        if (!isOutdated()) fetched.push(...((await libraryPage(agent, { page, sort: 'new' }))?.items ?? []));
      }
      if (isOutdated()) break;
      const latest = caches.get(agent.id)!;
      const allFetched = upsert(newest.get(agent.id)?.items ?? [], fetched);
      const isWholeLibrary = allFetched.length > 0 && allFetched.length === latest.total;
      const items = isWholeLibrary ? allFetched : upsert(fetched, latest.items);
      storeCache(agent.id, { ...latest, olderFetchedAt: Date.now(), items });
      changed = true;
    }
    if (changed && !isOutdated()) publish();
    if (state.get().filling) setHub({ filling: false });
  }

  const statsOf = (agent: string) => (agent ? state.get().agentStats[agent] : state.get().stats);
  const statsAreDue = (agent: string) => Date.now() - (statsAskedAt.get(agent) ?? 0) >= STATS_AFTER;

  function showStats(agent: string, stats: KbStats | undefined) {
    if (stats) setHub(agent ? { agentStats: { ...state.get().agentStats, [agent]: stats } } : { stats });
  }

  async function showCachedStats(agent: string) {
    const cached = await cachedKbStats(agent);
    if (!statsOf(agent)) showStats(agent, cached);
  }

  async function refreshKbStats(agent: string) {
    statsAskedAt.set(agent, Date.now());
    showStats(agent, await fetchKbStats(agent));
  }

  /** Shows an agent's stored statistics. Also requests new ones if the last request is more than five minutes old. */
  async function loadAgentStats(agent: string) {
    await Promise.all([showCachedStats(agent), statsAreDue(agent) && refreshKbStats(agent)]);
  }

  /** Updates the stored texts of an opened or edited article, which may be a week old. Missing texts aren't changed. */
  async function revise(id: number, { title, summary, keyPoints }: Pick<KbItem, 'title' | 'summary' | 'keyPoints'>) {
    await prewarm();
    for (const [agent, cache] of caches) {
      const item = cache.items.find(stored => stored.id === id);
      if (!item) continue;
      const texts = {
        title: title || item.title,
        summary: summary ?? item.summary,
        keyPoints: keyPoints ?? item.keyPoints,
      };
      const revised = slim({ ...item, ...texts, createdAt: item.date }, agent);
      if (JSON.stringify(revised) === JSON.stringify(item)) continue;
      storeCache(agent, { ...cache, items: cache.items.map(stored => (stored === item ? revised : stored)) });
      publish();
    }
  }

  /** Removes an article from the phone, because the service has answered that the article no longer exists. */
  async function withdraw(id: number) {
    await prewarm();
    for (const [agent, cache] of caches) {
      const items = cache.items.filter(item => item.id !== id);
      if (items.length < cache.items.length) storeCache(agent, { ...cache, items });
    }
    publish();
  }

  return { state, prewarm, activate, refresh, loadAgentStats, revise, withdraw, peek: (id: number) => byId.get(id) };
}

/** The knowledge articles of all agents, merged into one list and stored on the phone. */
export const hubStore = createHubStore();

export const { prewarm: prewarmKnowledgeHub, refresh: refreshKnowledgeHub, peek: peekHubItem } = hubStore;
