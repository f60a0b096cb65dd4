import { request as askService } from '#/core/server/request';
import { asText, parseJson, recordOf } from '#/core/state/json';
import { beijingDate } from '#/core/time/time';
import { storage } from '#/platform/storage';
import { type DailyItem, type DailyRequest, dailyRequestKey, failedItem, readItem, readStoredItem } from './dailyItem';

/** The last ready note, with the key of its request. */
const KEY = 'qv:daily-knowledge:v3';
type Stored = { key: string; item: DailyItem };

/** The service may still have to write the note. */
const TIMEOUT = 100_000;

const inMemory = new Map<string, DailyItem>();
const inFlight = new Map<string, Promise<DailyItem | null>>();

/** Today's note as the service has it now; null when there is none. Never rejects: a failure is an item too. */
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
    if (item?.status === 'ready') await storage.set(KEY, JSON.stringify({ key, item } satisfies Stored));
    else if ((await readStored())?.key === key) await storage.remove(KEY);
  } catch {
    // The memory serves this run of the app.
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
    return readItem(await askService(`/api/v1/daily-knowledge?${query}`, { timeoutMs: TIMEOUT }), request);
  } catch {
    return failedItem(request);
  }
}

async function readStored(): Promise<Stored | undefined> {
  const text = await storage.get(KEY).catch(() => null);
  return recordOf({ key: asText, item: readStoredItem }, ['item'])(parseJson(text ?? ''));
}

/** Today's note of a request, when this run of the app has loaded it. */
export function peekDaily(requestKey: string): DailyItem | undefined {
  const item = inMemory.get(requestKey);
  return item?.status === 'ready' && item.date === beijingDate() ? item : undefined;
}

/** A ready note that the phone still holds. */
export async function dailyById(id: string): Promise<DailyItem | undefined> {
  for (const item of inMemory.values()) if (item.id === id && item.status === 'ready') return item;
  const stored = await readStored();
  if (stored?.item.id !== id || stored.item.status !== 'ready' || stored.item.date !== beijingDate()) return undefined;
  inMemory.set(stored.key, stored.item);
  return stored.item;
}
