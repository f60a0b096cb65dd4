import { storage } from '#/platform/storage';
import { asNumber, asRecord, parseJson } from './json';

/** `at` is when the record was fetched, in milliseconds. */
export type Cached<T> = T & { at: number };

interface CacheOptions<T> {
  /** An entry's storage key is this and its id. */
  prefix: string;
  /** For how long an entry is fresh, in milliseconds. */
  maxAge: number;
  /** Turns the parsed JSON into the record; nothing for one that is of no use. */
  read: (json: unknown) => T | null | undefined;
}

/** Records that can be fetched again, held in memory and on the device. Storage that fails only costs a fetch. */
export function storedCache<T extends object>({ prefix, maxAge, read }: CacheOptions<T>) {
  /** Null for an entry that was removed. */
  const held = new Map<string, Cached<T> | null>();
  const fetching = new Map<string, Promise<Cached<T>>>();

  const peek = (id: string) => held.get(id) ?? undefined;

  function isFresh({ at }: Cached<T>): boolean {
    const age = Date.now() - at;
    // An entry from the future was stored under a wrong clock.
    return age >= 0 && age < maxAge;
  }

  async function get(id: string): Promise<Cached<T> | undefined> {
    if (held.has(id)) return peek(id);
    try {
      const json = parseJson((await storage.get(prefix + id)) ?? '');
      const record = json === null ? null : read(json);
      if (record && !held.has(id)) held.set(id, { ...record, at: asNumber(asRecord(json).at) });
    } catch {
      // As good as absent.
    }
    return peek(id);
  }

  async function put(id: string, record: T): Promise<Cached<T>> {
    const entry = { ...record, at: Date.now() };
    held.set(id, entry);
    await storage.set(prefix + id, JSON.stringify(entry)).catch(() => {});
    return entry;
  }

  return {
    /** The entry, when it is in memory. */
    peek,
    /** The entry, however old. */
    get,
    isFresh,
    put,

    async remove(id: string): Promise<void> {
      held.set(id, null);
      await storage.remove(prefix + id).catch(() => {});
    },

    /**
     * The fresh entry, fetched when there is none; an old one goes to `onStale` meanwhile. Callers share a fetch that
     * is under way. Rejects when it fails.
     */
    async load(id: string, fetchRecord: () => Promise<T>, onStale?: (entry: Cached<T>) => void): Promise<Cached<T>> {
      const entry = await get(id);
      if (entry && isFresh(entry)) return entry;
      if (entry) onStale?.(entry);
      const running =
        fetching.get(id) ??
        fetchRecord()
          .then(record => put(id, record))
          .finally(() => fetching.delete(id));
      fetching.set(id, running);
      return running;
    },
  };
}
