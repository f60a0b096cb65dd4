import { sleep } from '#/core/time/sleep';
import { foreground } from '#/platform/foreground';
import { listeners } from '#/platform/listeners';
import { storage } from '#/platform/storage';

/** Gives the changed value of any value: a change may be applied again to a stored document that turns up late. */
export type Change<T> = (value: T) => T;

export interface LiveDocument<T> {
  get: () => T;
  /** True once the first reading has ended, well or not. */
  isReady: () => boolean;
  /** Tells of another value, and of getting ready. */
  subscribe: (listener: () => void) => () => void;
  /** Reads what is stored; what can't be read leaves the value as it is. Never rejects: false when reading failed. */
  load: () => Promise<boolean>;
  /** Shows the changed value at once. Never rejects: true once it is stored, false when it could not be. */
  change: (change: Change<T>) => Promise<boolean>;
}

interface LiveDocumentOptions<T> {
  key: string;
  initial: T;
  /** Turns the parsed JSON into the value; nothing, or an exception, means that it is damaged. */
  read: (json: unknown) => T | null | undefined;
}

export const NOT_SAVED_TEXT = '没能保存到本机，请检查存储空间后重试';

/** How to store each document that shows more than is stored. */
const unsaved = new Set<() => Promise<unknown>>();

/** Tries once more to store what could not be: the app may not come back from the background. True when all is. */
export async function saveUnsavedDocuments(): Promise<boolean> {
  await Promise.all([...unsaved].map(save => save()));
  return unsaved.size === 0;
}

/** In characters. Writing more than that would hold up the next key: it waits until the typing rests. */
const LARGE = 200_000;
const REST_MS = 400;

/** Reading the same again must not look like a change: a screen may read whenever the value changes. */
const differ = (a: unknown, b: unknown) => JSON.stringify(a) !== JSON.stringify(b);

/** Null when nothing usable is stored. A damaged text is put aside first, since the next change will replace it. */
async function readStored<T>({ key, read }: LiveDocumentOptions<T>) {
  const text = await storage.get(key);
  if (text === null) return null;
  try {
    const value = read(JSON.parse(text));
    if (value != null) return { value, length: text.length };
  } catch {
    // Damaged as well.
  }
  await storage.set(`qv.damaged.${key}`, text);
  return null;
}

/**
 * One JSON document under one key, which screens follow and change. Nothing is written while the stored document is
 * unknown, because it is still being read or its reading failed: changes made meanwhile are laid on it once it turns up.
 */
export function liveDocument<T>(options: LiveDocumentOptions<T>): LiveDocument<T> {
  const followers = listeners<void>();
  let value = options.initial;
  let ready = false;
  /** The changes made while the stored document is unknown; null once it is known. */
  let early: Change<T>[] | null = [];
  let reading: Promise<boolean> | null = null;
  /** How many changes were made, and how many of them are stored. */
  let made = 0;
  let stored = 0;
  let length = 0;
  let resting: Promise<void> | null = null;

  async function write() {
    const changes = made;
    try {
      const text = JSON.stringify(value);
      length = text.length;
      await storage.set(options.key, text);
    } catch {
      return;
    }
    stored = Math.max(stored, changes);
    if (stored === made) unsaved.delete(save);
  }

  async function takeStored(): Promise<boolean> {
    const [shown, wasReady, storedBefore] = [value, ready, stored];
    try {
      const found = await readStored(options);
      if (found) length = found.length;
      if (found && early) value = early.reduce<T>((before, change) => change(before), found.value);
      // Once the document is known, a change that the reading may have missed is newer than what was read.
      else if (found && made === storedBefore && differ(found.value, value)) value = found.value;
      early = null;
      return true;
    } catch {
      return false;
    } finally {
      ready = true;
      if (value !== shown || !wasReady) followers.tell();
    }
  }

  function load(): Promise<boolean> {
    reading ??= takeStored().then(async known => {
      if (known && stored < made) await write();
      reading = null;
      return known;
    });
    return reading;
  }

  const save = () => (early ? load() : write());

  /** Writes once for all changes that follow each other closely. */
  async function writeAtRest() {
    for (let seen = -1; seen !== made; ) {
      seen = made;
      await sleep(REST_MS);
    }
    resting = null;
    if (stored < made) await save();
  }

  return {
    get: () => value,
    isReady: () => ready,
    subscribe: followers.add,
    load,
    async change(change) {
      const next = change(value);
      if (next === value && !early && stored === made) return true;
      const mine = ++made;
      early?.push(change);
      unsaved.add(save);
      const differs = next !== value;
      if (differs) {
        value = next;
        followers.tell();
      }
      // Android stops the timers of an app that is away, and may end it.
      const typing = differs && length > LARGE && foreground.current() === 'active';
      if (typing) resting ??= writeAtRest();
      await (typing ? resting : save());
      return stored >= mine;
    },
  };
}
