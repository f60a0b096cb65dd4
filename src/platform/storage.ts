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

async function get(key: string): Promise<string | null> {
  await writes.get(key)?.catch(() => undefined);
  return store.getItemAsync(key);
}

export const storage: KeyValueStorage = {
  get,
  async getMany(keys) {
    const texts = await Promise.all(keys.map(get));
    return new Map(keys.flatMap((key, i) => (texts[i] == null ? [] : [[key, texts[i]] as const])));
  },
  set: (key, text) => afterEarlierWrites(key, () => store.setItemAsync(key, text)),
  remove: key => afterEarlierWrites(key, () => store.removeItemAsync(key)),
  async keys(prefix) {
    return (await store.getAllKeysAsync()).filter(key => key.startsWith(prefix));
  },
};
