import { AGENTS } from '#/core/agents/registry/registry';
import { migrateSubs } from '#/core/specialtyPacks/subspecialtyRenames';
import { asNumber, asRecord, listOf, parseJson } from '#/core/state/json';
import { DAY } from '#/core/time/durations';
import { yieldToUi } from '#/core/time/sleep';
import { utcDate } from '#/core/time/time';
import { interactions } from '#/platform/interactions';
import { storage } from '#/platform/storage';
import { type HubItem, readHubItem } from './hubItem';

/** The knowledge articles of one agent that are stored on the phone. */
export type HubCache = {
  newestFetchedAt: number;
  /** When the older articles were last fetched, or `NEVER`. */
  olderFetchedAt: number;
  /** How many articles the service had for this agent at the last fetch. */
  total: number;
  items: readonly HubItem[];
};

export const NEVER = 0;

/** A stored cache with another version has outdated subspecialty keys, which are replaced when the cache is read. */
const SUBSPECIALTY_KEYS_VERSION = 2;
const FORMER_KEY = 'qv:kbhub:v1';

const keyOf = (agent: string) => `qv:kbhub:v2:${agent}`;

/** Replaces outdated subspecialty keys, and lets the app fetch all older articles again. */
function updateSubspecialtyKeys(cache: HubCache, agent: string): HubCache {
  const items = cache.items.map(item => ({ ...item, subs: migrateSubs(agent, item.subs) }));
  return { ...cache, items, olderFetchedAt: NEVER };
}

/** Reads an agent's articles from the stored text. Returns undefined if there are none. */
function readCache(storedText: string, agent: string): HubCache | undefined {
  const stored = asRecord(parseJson(storedText));
  const tomorrow = utcDate(Date.now() + DAY);
  const withoutFutureDate = (item: HubItem) => (item.date > tomorrow ? { ...item, date: '', publishedAt: '' } : item);
  const items = listOf(storedItem => readHubItem(storedItem, agent))(stored.items).map(withoutFutureDate);
  if (items.length === 0) return undefined;
  const cache = {
    newestFetchedAt: asNumber(stored.at),
    olderFetchedAt: asNumber(stored.fullAt),
    total: asNumber(stored.total),
    items,
  };
  const hasCurrentSubspecialtyKeys = stored.subsV === SUBSPECIALTY_KEYS_VERSION;
  return hasCurrentSubspecialtyKeys ? cache : updateSubspecialtyKeys(cache, agent);
}

/** Reads each key by itself, because `getMany` fails for all keys if one text is unreadable. */
async function readOneByOne(keys: readonly string[]): Promise<Map<string, string | null>> {
  return new Map(await Promise.all(keys.map(async key => [key, await storage.get(key).catch(() => null)] as const)));
}

/** Loads the knowledge articles on the phone, by agent id. Skips agents without readable data. Never rejects. */
export async function loadCaches(): Promise<Map<string, HubCache>> {
  storage.remove(FORMER_KEY).catch(() => {});
  const keys = AGENTS.map(({ id }) => keyOf(id));
  const texts = await storage.getMany(keys).catch(() => readOneByOne(keys));
  const caches = new Map<string, HubCache>();
  for (const { id } of AGENTS) {
    const text = texts.get(keyOf(id));
    if (!text) continue;
    const cache = readCache(text, id);
    if (cache) caches.set(id, cache);
    await yieldToUi();
  }
  return caches;
}

export function saveCache(agent: string, { newestFetchedAt, olderFetchedAt, total, items }: HubCache) {
  const stored = { at: newestFetchedAt, fullAt: olderFetchedAt, total, items, subsV: SUBSPECIALTY_KEYS_VERSION };
  interactions.after(() => {
    storage.set(keyOf(agent), JSON.stringify(stored)).catch(() => {});
  });
}
