import store from 'expo-sqlite/kv-store';
import type { KeyValueStorage } from './storage.types';

/** The last write of each key. The next write of this key waits for it, because the database may run both at once. */
const lastWrites = new Map<string, Promise<unknown>>();

function afterEarlierWrites(key: string, write: () => Promise<unknown>): Promise<void> {
  const earlierWrite = lastWrites.get(key) ?? Promise.resolve();
  const done = earlierWrite.then(write, write);
  lastWrites.set(key, done);
  const forget = () => {
    if (lastWrites.get(key) === done) lastWrites.delete(key);
  };
  done.then(forget, forget);
  return done.then(() => undefined);
}

/** Every call to the database that has no answer yet, including writes that wait for an earlier one. */
const openCalls = new Set<Promise<unknown>>();

/**
 * Set while the app restarts. New calls to the database wait until `failed` resolves: the restart has then taken too
 * long, and the app goes on without it.
 */
let restart: { databaseClosed: Promise<void>; failed: Promise<void> } | undefined;

const LONGEST_RESTART_MS = 5_000;

function call<T>(work: () => Promise<T>): Promise<T> {
  const answer = restart ? restart.failed.then(work) : work();
  openCalls.add(answer);
  const forget = () => openCalls.delete(answer);
  answer.then(forget, forget);
  return answer;
}

async function closeDatabaseAfter(earlierCalls: Promise<unknown>[]) {
  await Promise.allSettled(earlierCalls);
  // If earlier database calls took too long, the app's restart was given up, and new database calls have started.
  const areNewCallsRunning = !restart;
  if (areNewCallsRunning) throw new Error('the database is still busy');
  await store.closeAsync();
}

async function untilRestartHasFailed() {
  await new Promise(resolve => setTimeout(resolve, LONGEST_RESTART_MS));
  restart = undefined;
}

/** Closes the database before the app restarts, because a call that is cut off would lock the file for good. */
export function closeForRestart(): Promise<void> {
  restart ??= { databaseClosed: closeDatabaseAfter([...openCalls]), failed: untilRestartHasFailed() };
  return restart.databaseClosed;
}

async function get(key: string): Promise<string | null> {
  await lastWrites.get(key)?.catch(() => undefined);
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
