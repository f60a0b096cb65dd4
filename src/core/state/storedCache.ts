import { storage } from '#/platform/storage';
import { asNumber, asRecord, parseJson } from './json';

/** `at` is the time of the fetch, in milliseconds. */
export type Cached<T> = T & { at: number };

interface CacheOptions<T> {
  /** The storage key of an entry is this prefix, followed by the entry's id. */
  prefix: string;
  /** After this time, in milliseconds, an entry is fetched again. */
  maxAge: number;
  /** Turns the parsed JSON into the record. Returns nothing if the JSON is unusable. */
  read: (json: unknown) => T | null | undefined;
}

/** Keeps fetched records in memory and on the device. If the storage fails, they are simply fetched again. */
export function storedCache<T extends object>({ prefix, maxAge, read }: CacheOptions<T>) {
  /** Null marks a removed entry. */
  const inMemory = new Map<string, Cached<T> | null>();
  const runningFetches = new Map<string, Promise<Cached<T>>>();

  const peek = (id: string) => inMemory.get(id) ?? undefined;

  function isFresh({ at }: Cached<T>): boolean {
    const age = Date.now() - at;
    // If the age is negative, the phone's clock was wrong when the entry was stored.
    return age >= 0 && age < maxAge;
  }

  async function get(id: string): Promise<Cached<T> | undefined> {
    if (inMemory.has(id)) return peek(id);
    try {
      const json = parseJson((await storage.get(prefix + id)) ?? '');
      const record = json === null ? null : read(json);
      if (record && !inMemory.has(id)) inMemory.set(id, { ...record, at: asNumber(asRecord(json).at) });
    } catch {
      // An entry that cannot be read counts as missing.
    }
    return peek(id);
  }

  async function put(id: string, record: T): Promise<Cached<T>> {
    const entry = { ...record, at: Date.now() };
    inMemory.set(id, entry);
    await storage.set(prefix + id, JSON.stringify(entry)).catch(() => {});
    return entry;
  }

  return {
    /** Returns the entry if it is in memory. */
    peek,
    /** Returns the entry, even if it is old. */
    get,
    isFresh,
    put,

    async remove(id: string): Promise<void> {
      inMemory.set(id, null);
      await storage.remove(prefix + id).catch(() => {});
    },

    /**
     * Returns a fresh entry, and fetches it if necessary. `onStale` gets an old entry before the fetch begins. Calls
     * for the same id share one fetch. Rejects if the fetch fails.
     */
    async load(id: string, fetchRecord: () => Promise<T>, onStale?: (entry: Cached<T>) => void): Promise<Cached<T>> {
      const entry = await get(id);
      if (entry && isFresh(entry)) return entry;
      if (entry) onStale?.(entry);
      const runningFetch =
        runningFetches.get(id) ??
        fetchRecord()
          .then(record => put(id, record))
          .finally(() => runningFetches.delete(id));
      runningFetches.set(id, runningFetch);
      return runningFetch;
    },
  };
}
