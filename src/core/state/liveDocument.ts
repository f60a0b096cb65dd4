import { sleep } from '#/core/time/sleep';
import { foreground } from '#/platform/foreground';
import { createListeners } from '#/platform/listeners';
import { storage } from '#/platform/storage';

/**
 * Returns the changed value. If a change is made before the phone has read the stored value, this function runs twice:
 * at once, and later on the stored value.
 */
export type Change<T> = (value: T) => T;

export interface LiveDocument<T> {
  get: () => T;
  /** True after the first read has ended, even if it failed. */
  isReady: () => boolean;
  /** Calls the listener when the value changes, and when the document becomes ready. */
  subscribe: (listener: () => void) => () => void;
  /** Reads the stored document. Never rejects: if the read fails, the value stays and the result is false. */
  load: () => Promise<boolean>;
  /** Shows the changed value at once. Never rejects: the result says whether the value is stored. */
  change: (change: Change<T>) => Promise<boolean>;
}

interface LiveDocumentOptions<T> {
  key: string;
  initial: T;
  /** Turns the parsed JSON into the value. If it returns nothing or throws, the stored text counts as damaged. */
  read: (json: unknown) => T | null | undefined;
}

export const NOT_SAVED_TEXT = '没能保存到本机，请检查存储空间后重试';

/** Functions that store the documents with unsaved changes. */
const unsavedDocuments = new Set<() => Promise<unknown>>();

/** Stores all unsaved changes before the system may end the app. Returns true if everything is stored. */
export async function saveUnsavedDocuments(): Promise<boolean> {
  await Promise.all([...unsavedDocuments].map(save => save()));
  return unsavedDocuments.size === 0;
}

/** Writing a longer document would delay the next key press, so the app waits until the doctor stops typing. */
const LARGE_LENGTH = 200_000;
const TYPING_PAUSE_MS = 400;

const isDifferent = (a: unknown, b: unknown) => JSON.stringify(a) !== JSON.stringify(b);

/** Returns null if nothing usable is stored. Keeps a copy of a damaged text, because the next change overwrites it. */
async function readStored<T>({ key, read }: LiveDocumentOptions<T>) {
  const text = await storage.get(key);
  if (text === null) return null;
  try {
    const value = read(JSON.parse(text));
    if (value != null) return { value, length: text.length };
  } catch {
    // The stored text is damaged.
  }
  await storage.set(`qv.damaged.${key}`, text);
  return null;
}

/**
 * One stored JSON document that screens follow and change. Nothing is written before the stored document was read.
 * Until then, changes are collected, and applied to the stored document later.
 */
export function liveDocument<T>(options: LiveDocumentOptions<T>): LiveDocument<T> {
  const followers = createListeners<void>();
  let value = options.initial;
  let ready = false;
  /** Changes that were made before the stored document was read. Null from then on. */
  let earlyChanges: Change<T>[] | null = [];
  let runningLoad: Promise<boolean> | null = null;
  let changesMade = 0;
  let changesStored = 0;
  let storedLength = 0;
  let delayedWrite: Promise<void> | null = null;

  async function write() {
    const changesInText = changesMade;
    try {
      const text = JSON.stringify(value);
      storedLength = text.length;
      await storage.set(options.key, text);
    } catch {
      return;
    }
    changesStored = Math.max(changesStored, changesInText);
    if (changesStored === changesMade) unsavedDocuments.delete(save);
  }

  /** Returns false if the stored document could not be read. */
  async function readAndMerge(): Promise<boolean> {
    const [valueBefore, wasReady, storedBefore] = [value, ready, changesStored];
    try {
      const stored = await readStored(options);
      if (stored) {
        storedLength = stored.length;
        const hasAllChanges = changesMade === storedBefore;
        if (earlyChanges) value = earlyChanges.reduce<T>((before, change) => change(before), stored.value);
        // If the stored value has the same content, the present object stays. A new object would count as a change, and
        // a screen that loads after each change would load for ever.
        else if (hasAllChanges && isDifferent(stored.value, value)) value = stored.value;
      }
      earlyChanges = null;
      return true;
    } catch {
      return false;
    } finally {
      ready = true;
      if (value !== valueBefore || !wasReady) followers.notify();
    }
  }

  function load(): Promise<boolean> {
    runningLoad ??= readAndMerge().then(async wasRead => {
      if (wasRead && changesStored < changesMade) await write();
      runningLoad = null;
      return wasRead;
    });
    return runningLoad;
  }

  const save = () => (earlyChanges ? load() : write());

  /** Waits until there are no more changes, and then writes all of them at once. */
  async function writeAfterTyping() {
    let changesSeen: number;
    do {
      changesSeen = changesMade;
      await sleep(TYPING_PAUSE_MS);
    } while (changesSeen !== changesMade);
    delayedWrite = null;
    if (changesStored < changesMade) await save();
  }

  return {
    get: () => value,
    isReady: () => ready,
    subscribe: followers.add,
    load,
    async change(change) {
      const next = change(value);
      const isSame = next === value;
      if (isSame && !earlyChanges && changesStored === changesMade) return true;
      const changeNumber = ++changesMade;
      earlyChanges?.push(change);
      unsavedDocuments.add(save);
      if (!isSame) {
        value = next;
        followers.notify();
      }
      // In the background, writes at once, because Android stops the app's timers there and may end the app.
      const mayWait = !isSame && storedLength > LARGE_LENGTH && foreground.current() === 'active';
      if (mayWait) delayedWrite ??= writeAfterTyping();
      await (mayWait ? delayedWrite : save());
      return changesStored >= changeNumber;
    },
  };
}
