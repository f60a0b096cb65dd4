import { liveValue } from './liveValue';
import { storedDocument } from './storedDocument';

type Change<T> = (value: T) => T;

export interface LiveDocument<T> {
  get(): T;
  subscribe(listener: () => void): () => void;
  /** Reads what is stored; what can't be read leaves the value as it is. Never rejects: false when reading failed. */
  load(): Promise<boolean>;
  /** Shows the changed value at once; resolves when it has been stored or could not be. */
  change(change: Change<T>): Promise<void>;
}

interface LiveDocumentOptions<T> {
  key: string;
  initial: T;
  /** Turns the parsed JSON into the value; null when it is damaged. */
  read: (json: unknown) => T | null;
}

/**
 * A stored document that screens follow and change. Changes made while the stored one is unknown, because it is still
 * being read or its reading failed, are laid on it once it turns up.
 */
export function liveDocument<T>({ key, initial, read }: LiveDocumentOptions<T>): LiveDocument<T> {
  const shown = liveValue(initial);
  const document = storedDocument({
    key,
    read,
    onRecovered: stored => void (early ? adopt(stored) : save()),
  });
  /** The changes made while the stored document is unknown; null once it is known. */
  let early: Change<T>[] | null = [];
  let reading: Promise<boolean> | null = null;
  let hasRead = false;
  let changes = 0;
  /** The last writing failed: what is shown is newer than what is stored. */
  let unsaved = false;

  async function save() {
    unsaved = !(await document.write(shown.get()));
    if (!unsaved) early = null;
  }

  async function adopt(stored: T) {
    const waiting = early ?? [];
    early = null;
    changes += waiting.length;
    shown.set(waiting.reduce((value, change) => change(value), stored));
    if (waiting.length > 0) await save();
  }

  async function readStored() {
    const before = changes;
    const loaded = await document.load();
    hasRead = true;
    // Once the document is known, a change made during the reading is newer than what was read.
    if (loaded.state === 'found' && (early || (before === changes && !unsaved))) {
      await adopt(loaded.value);
    } else if (early) {
      const changed = early.length > 0;
      if (loaded.state !== 'failed') early = null;
      if (changed) await save();
    } else if (unsaved) {
      await save();
    }
    return loaded.state !== 'failed';
  }

  function load() {
    reading ??= readStored().finally(() => {
      reading = null;
    });
    return reading;
  }

  return {
    get: shown.get,
    subscribe: shown.subscribe,
    load,
    async change(change) {
      changes++;
      early?.push(change);
      shown.set(change(shown.get()));
      await (hasRead ? save() : load());
    },
  };
}
