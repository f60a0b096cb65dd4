import { request as askService } from '#/core/server/request';
import { asText, parseJson, recordOf } from '#/core/state/json';
import { beijingDate } from '#/core/time/time';
import { storage } from '#/platform/storage';
import { type DailyItem, type DailyRequest, dailyRequestKey, failedItem, readItem, readStoredItem } from './dailyItem';

/** The phone stores the last daily teaching note that loaded without an error, with the key of its request. */
const STORAGE_KEY = 'qv:daily-knowledge:v3';
type StoredNote = { key: string; item: DailyItem };

/** The time limit is long, because the service's AI may begin to write the daily teaching note only at this request. */
const TIMEOUT_MS = 100_000;

const inMemory = new Map<string, DailyItem>();
const inFlight = new Map<string, Promise<DailyItem | null>>();

/** Requests the daily teaching note. Resolves to null if there is none, and to an error note after a failure. */
export function loadDaily(request: DailyRequest): Promise<DailyItem | null> {
  const key = dailyRequestKey(request);
  let load = inFlight.get(key);
  if (!load) {
    load = refresh(key, request).finally(() => inFlight.delete(key));
    inFlight.set(key, load);
  }
  return load;
}

async function refresh(key: string, request: DailyRequest): Promise<DailyItem | null> {
  const item = await fetchItem(request);
  if (item) inMemory.set(key, item);
  else inMemory.delete(key);
  try {
    if (item?.status === 'ready') await storage.set(STORAGE_KEY, JSON.stringify({ key, item } satisfies StoredNote));
    else if ((await readStored())?.key === key) await storage.remove(STORAGE_KEY);
  } catch {
    // If storing fails, the note still stays in memory until the app closes.
  }
  return item;
}

async function fetchItem(request: DailyRequest): Promise<DailyItem | null> {
  const { specialty, subspecialty, agentId } = request;
  const query = new URLSearchParams();
  if (specialty) {
    query.set('specialty', specialty);
    query.set('agent', agentId || specialty);
  }
  if (subspecialty) query.set('subspecialty', subspecialty);
  try {
    return readItem(await askService(`/api/v1/daily-knowledge?${query}`, { timeoutMs: TIMEOUT_MS }), request);
  } catch {
    return failedItem(request);
  }
}

async function readStored(): Promise<StoredNote | undefined> {
  const text = await storage.get(STORAGE_KEY).catch(() => null);
  return recordOf({ key: asText, item: readStoredItem }, ['item'])(parseJson(text ?? ''));
}

/** Returns today's teaching note for doctors if the app has loaded the note since the last start. */
export function peekDaily(requestKey: string): DailyItem | undefined {
  const item = inMemory.get(requestKey);
  return item?.status === 'ready' && item.date === beijingDate() ? item : undefined;
}

/** Finds a daily teaching note in memory, or today's note in the phone's storage. */
export async function dailyById(id: string): Promise<DailyItem | undefined> {
  for (const item of inMemory.values()) if (item.id === id && item.status === 'ready') return item;
  const stored = await readStored();
  if (stored?.item.id !== id || stored.item.status !== 'ready' || stored.item.date !== beijingDate()) return undefined;
  inMemory.set(stored.key, stored.item);
  return stored.item;
}
