import store from 'expo-sqlite/kv-store';
import type { KeyValueStorage } from './storage.types';

/** The last write under each key: the database runs its calls side by side, so each waits for the one before it. */
const writes = new Map<string, Promise<unknown>>();

function afterEarlierWrites(key: string, write: () => Promise<unknown>): Promise<void> {
  const done = (writes.get(key) ?? Promise.resolve()).then(write, write);
  writes.set(key, done);
  const forget = () => {
    if (writes.get(key) === done) writes.delete(key);
  };
  done.then(forget, forget);
  return done.then(() => undefined);
}

/** Every call whose answer is still to come, also a write that waits for another. */
const calls = new Set<Promise<unknown>>();

/** What the calls made since a restart began wait for, in case it doesn't come. */
let restart: { closed: Promise<void>; missed: Promise<void> } | undefined;

const RESTART_MS = 5_000;

function call<T>(work: () => Promise<T>): Promise<T> {
  const answer = restart ? restart.missed.then(work) : work();
  calls.add(answer);
  const forget = () => calls.delete(answer);
  answer.then(forget, forget);
  return answer;
}

async function close(earlier: Promise<unknown>[]) {
  await Promise.allSettled(earlier);
  if (!restart) throw new Error('the database is still busy');
  await store.closeAsync();
}

/** Before the app's script is restarted: a call cut off in the middle would leave the file locked for every later write. */
export function closeForRestart(): Promise<void> {
  restart ??= {
    closed: close([...calls]),
    missed: new Promise(resolve => {
      setTimeout(() => {
        restart = undefined;
        resolve();
      }, RESTART_MS);
    }),
  };
  return restart.closed;
}

async function get(key: string): Promise<string | null> {
  await writes.get(key)?.catch(() => undefined);
  return store.getItemAsync(key);
}

export const storage: KeyValueStorage = {
  get: key => call(() => get(key)),
  async getMany(keys) {
    const texts = await call(() => Promise.all(keys.map(get)));
    return new Map(keys.flatMap((key, i) => (texts[i] == null ? [] : [[key, texts[i]] as const])));
  },
  set: (key, text) => call(() => afterEarlierWrites(key, () => store.setItemAsync(key, text))),
  remove: key => call(() => afterEarlierWrites(key, () => store.removeItemAsync(key))),
  async keys(prefix) {
    return (await call(() => store.getAllKeysAsync())).filter(key => key.startsWith(prefix));
  },
};
