import type { KbItem } from '#/core/agents/client/records';
import { settlePooled } from '#/core/agents/client/settlePooled';
import { AGENTS } from '#/core/agents/registry/registry';
import type { AgentDef } from '#/core/agents/registry/types';
import { failureText } from '#/core/state/failureText';
import { liveValue } from '#/core/state/liveValue';
import { DAY, MINUTE } from '#/core/time/durations';
import { type HubCache, loadCaches, saveCache } from './hubCache';
import { type HubItem, merge, slim, upsert } from './hubItem';
import { type LibraryPage, libraryPage } from './hubRequests';
import { cachedKbStats, fetchKbStats, type KbStats } from './knowledgeStats';

export type HubSnapshot = { at: number; items: readonly HubItem[]; totals: Readonly<Record<string, number>> };

export type HubState = {
  snap: HubSnapshot | null;
  /** A refresh that the doctor waits for. */
  loading: boolean;
  /** Older pages are being fetched. */
  filling: boolean;
  err: string;
  stats: KbStats | null;
  agentStats: Readonly<Record<string, KbStats>>;
};

const REFRESH_AFTER = 30 * MINUTE;
const STATS_AFTER = 5 * MINUTE;
const BACKFILL_DELAY = 6000;
const COMPLETE_FOR = 7 * DAY;
const PAGE_SIZE = 20;
const MAX_PAGES = 60;

const ALL_FAILED = '知识库加载失败，请检查网络后下拉重试';
const SOME_FAILED = '部分智能体的知识库暂时没加载出来，下拉可重试';

/** The older pages that a cache lacks; null when it is recent, within a page of complete, and no longer than the library. */
function pagesToFill({ total, fullAt, items }: HubCache): number[] | null {
  const last = Math.min(MAX_PAGES, Math.ceil(total / PAGE_SIZE));
  const recent = Date.now() - fullAt < COMPLETE_FOR && items.length <= total;
  if (recent && items.length >= Math.min(total, last * PAGE_SIZE) - PAGE_SIZE) return null;
  const first = recent ? Math.max(1, Math.floor(items.length / PAGE_SIZE)) + 1 : 2;
  return Array.from({ length: last - first + 1 }, (_, n) => first + n);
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
  let loaded: Promise<void> | undefined;
  let activated = false;
  let refreshing: Promise<void> | undefined;
  /** Counts the refreshes: a backfill works only for the one that it follows. */
  let runs = 0;
  let backfillTimer: ReturnType<typeof setTimeout> | undefined;
  /** By agent; the whole site's under the empty id. */
  const statsAskedAt = new Map<string, number>();

  function publish() {
    if (caches.size === 0) return;
    const all = [...caches.values()];
    const items = merge(all.map(cache => cache.items));
    byId = new Map(items.map(item => [item.id, item]));
    const totals = Object.fromEntries([...caches].map(([agent, { total }]) => [agent, total]));
    setHub({ snap: { at: Math.max(...all.map(({ at }) => at)), items, totals } });
  }

  function keep(agent: string, cache: HubCache) {
    caches.set(agent, cache);
    saveCache(agent, cache);
  }

  function withNewest(agent: string, { total, items }: LibraryPage): HubCache {
    const old = caches.get(agent);
    return { at: Date.now(), fullAt: old?.fullAt ?? 0, total, items: upsert(items, old?.items ?? []) };
  }

  /** Reads what the phone has kept, once. Never rejects. */
  function prewarm(): Promise<void> {
    loaded ??= (async () => {
      void showCachedStats('');
      for (const [agent, cache] of await loadCaches()) caches.set(agent, cache);
      publish();
    })();
    return loaded;
  }

  /** The hub has come on screen. Only the first time may refresh it: later the doctor pulls. */
  async function activate() {
    await prewarm();
    if (!activated) {
      activated = true;
      const oldest = Math.min(...AGENTS.map(({ id }) => caches.get(id)?.at ?? 0));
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
    const run = ++runs;
    clearTimeout(backfillTimer);
    if (force || !state.get().snap) setHub({ loading: true, err: '' });
    if (force) void refreshKbStats('');
    const newest = new Map<string, LibraryPage>();
    try {
      const answers = await settlePooled(
        AGENTS.map(agent => () => newestPage(agent)),
        2,
      );
      AGENTS.forEach(({ id }, n) => {
        const answer = answers[n]!;
        if (answer.status === 'fulfilled' && answer.value) newest.set(id, answer.value);
      });
      for (const [agent, page] of newest) keep(agent, withNewest(agent, page));
      publish();
      setHub({ loading: false, err: newest.size === 0 ? ALL_FAILED : newest.size < AGENTS.length ? SOME_FAILED : '' });
    } catch (failure) {
      setHub({ loading: false, err: failureText(failure, '加载失败') });
    }
    backfillTimer = setTimeout(() => void runBackfill(run, newest), BACKFILL_DELAY);
  }

  /** While there is nothing to show, the first library that answers is shown without waiting for the others. */
  async function newestPage(agent: AgentDef) {
    const page = await libraryPage(agent, { page: 1, sort: 'new' });
    if (page?.items.length && !state.get().snap) {
      caches.set(agent.id, withNewest(agent.id, page));
      publish();
      setHub({ loading: false });
    }
    return page;
  }

  async function runBackfill(run: number, newest: ReadonlyMap<string, LibraryPage>) {
    let changed = false;
    for (const agent of AGENTS) {
      const cache = caches.get(agent.id);
      const pages = cache && pagesToFill(cache);
      if (!pages) continue;
      if (!state.get().filling) setHub({ filling: true });
      const fetched: HubItem[] = [];
      for (const page of pages) {
        if (run === runs) fetched.push(...((await libraryPage(agent, { page, sort: 'new' }))?.items ?? []));
      }
      if (run !== runs) break;
      const latest = caches.get(agent.id)!;
      const listed = upsert(newest.get(agent.id)?.items ?? [], fetched);
      // Only when the whole library has been seen is an item that it lacks known to be withdrawn.
      const whole = listed.length > 0 && listed.length === latest.total;
      keep(agent.id, { ...latest, fullAt: Date.now(), items: whole ? listed : upsert(fetched, latest.items) });
      changed = true;
    }
    if (changed && run === runs) publish();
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

  /** Brings one agent's statistics into the state: the kept ones at once, fresh ones every few minutes. */
  async function loadAgentStats(agent: string) {
    await Promise.all([showCachedStats(agent), statsAreDue(agent) && refreshKbStats(agent)]);
  }

  /**
   * Takes over what an item says now, once it was opened or edited: beyond the newest page it is fetched again only
   * after a week. An absent text stays as it is.
   */
  async function revise(id: number, { title, summary, keyPoints }: Pick<KbItem, 'title' | 'summary' | 'keyPoints'>) {
    await prewarm();
    for (const [agent, cache] of caches) {
      const item = cache.items.find(held => held.id === id);
      if (!item) continue;
      const texts = {
        title: title || item.title,
        summary: summary ?? item.summary,
        keyPoints: keyPoints ?? item.keyPoints,
      };
      const revised = slim({ ...item, ...texts, createdAt: item.date }, agent);
      if (JSON.stringify(revised) === JSON.stringify(item)) continue;
      keep(agent, { ...cache, items: cache.items.map(held => (held === item ? revised : held)) });
      publish();
    }
  }

  /** Drops an item of which the service has said that it is gone. */
  async function withdraw(id: number) {
    await prewarm();
    for (const [agent, cache] of caches) {
      const items = cache.items.filter(item => item.id !== id);
      if (items.length < cache.items.length) keep(agent, { ...cache, items });
    }
    publish();
  }

  return { state, prewarm, activate, refresh, loadAgentStats, revise, withdraw, peek: (id: number) => byId.get(id) };
}

/** The libraries of all live agents as one list on the phone. */
export const hubStore = createHubStore();

export const { prewarm: prewarmKnowledgeHub, refresh: refreshKnowledgeHub, peek: peekHubItem } = hubStore;
