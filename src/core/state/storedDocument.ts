import { storage } from '#/platform/storage';

/** What loading a document came to. Only "found" carries a value; "failed" says nothing about what is stored. */
export type Loaded<T> = { state: 'found'; value: T } | { state: 'absent' | 'damaged' | 'failed' };

export interface StoredDocument<T> {
  load(): Promise<Loaded<T>>;
  /** Stores the document whole. Never rejects: true once stored, false when it was not. */
  write(value: T): Promise<boolean>;
}

interface DocumentOptions<T> {
  key: string;
  /** Turns the parsed JSON into the document; null (or an exception) means that it is damaged. */
  read: (json: unknown) => T | null;
  /**
   * The stored document has turned up after a load that failed. The write that found it is dropped, since its value
   * was built on defaults: the owner takes the stored document over, lays its changes on it and writes again.
   */
  onRecovered?: (stored: T) => void;
}

/**
 * One JSON document under one key. What is stored is read before it is replaced: after a load that failed, a write
 * first reads once more, and it stores nothing as long as the reading fails.
 */
export function storedDocument<T>({ key, read, onRecovered }: DocumentOptions<T>): StoredDocument<T> {
  let known = false;
  let reading: Promise<Loaded<T>> | null = null;
  let latest: T;

  async function readStored(): Promise<Loaded<T>> {
    let text: string | null;
    try {
      text = await storage.get(key);
    } catch {
      return { state: 'failed' };
    }
    known = true;
    if (text === null) return { state: 'absent' };
    try {
      const value = read(JSON.parse(text));
      return value === null ? { state: 'damaged' } : { state: 'found', value };
    } catch {
      return { state: 'damaged' };
    }
  }

  function load(): Promise<Loaded<T>> {
    reading ??= readStored().finally(() => {
      reading = null;
    });
    return reading;
  }

  /** Reads for the writes that wait; the newest of them is stored, unless a stored document turns up. */
  let settling: Promise<boolean> | null = null;
  async function settle(): Promise<boolean> {
    const loaded = await load();
    settling = null;
    if (loaded.state === 'failed') return false;
    if (loaded.state === 'found') {
      onRecovered?.(loaded.value);
      return false;
    }
    return put(latest);
  }

  async function put(value: T): Promise<boolean> {
    try {
      await storage.set(key, JSON.stringify(value));
      return true;
    } catch {
      return false;
    }
  }

  return {
    load,
    write(value) {
      if (known && !settling) return put(value);
      latest = value;
      settling ??= settle();
      return settling;
    },
  };
}
