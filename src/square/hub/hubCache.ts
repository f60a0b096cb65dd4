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
  /** When the service's newest articles were last fetched. */
  at: number;
  /** When the service's older articles were last fetched. 0 if never. */
  fullAt: number;
  /** How many articles the service had for this agent at the last fetch. */
  total: number;
  items: readonly HubItem[];
};

/** A stored cache with another version has outdated subspecialty keys, which are replaced when the cache is read. */
const SUBS_VERSION = 2;
const FORMER_KEY = 'qv:kbhub:v1';

const keyOf = (agent: string) => `qv:kbhub:v2:${agent}`;

function readCache(text: string, agent: string): HubCache | undefined {
  const stored = asRecord(parseJson(text));
  const tomorrow = utcDate(Date.now() + DAY);
  const isDateWrong = ({ date }: HubItem) => date > tomorrow;
  const items = listOf(json => readHubItem(json, agent))(stored.items).map(item =>
    isDateWrong(item) ? { ...item, date: '', publishedAt: '' } : item,
  );
  if (items.length === 0) return undefined;
  const cache = { at: asNumber(stored.at), fullAt: asNumber(stored.fullAt), total: asNumber(stored.total), items };
  const hasCurrentSubKeys = stored.subsV === SUBS_VERSION;
  if (hasCurrentSubKeys) return cache;
  const withNewSubKeys = items.map(item => ({ ...item, subs: migrateSubs(agent, item.subs) }));
  const fetchOlderPagesAgain = 0;
  return { ...cache, items: withNewSubKeys, fullAt: fetchOlderPagesAgain };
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

export function saveCache(agent: string, cache: HubCache) {
  interactions.after(() => {
    storage.set(keyOf(agent), JSON.stringify({ ...cache, subsV: SUBS_VERSION })).catch(() => {});
  });
}
