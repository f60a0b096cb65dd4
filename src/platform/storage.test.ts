/*
 * Checks the order of database calls around a restart, with a fake store that logs each call when
 * it finishes.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { closeForRestart, storage } from './storage';

/**
 * The mock factory runs before the imports, so the store it returns has to be hoisted too.
 */
const store = vi.hoisted(() => {
  const log: string[] = [];
  const slow = async (call: string) => {
    await new Promise(resolve => setTimeout(resolve, 100));
    log.push(call);
  };
  return {
    log,
    getItemAsync: (key: string) => slow(`get ${key}`),
    setItemAsync: (key: string, text: string) => slow(`set ${key} ${text}`),
    closeAsync: async () => void log.push('close'),
  };
});
vi.mock('expo-sqlite/kv-store', () => ({ default: store }));

afterEach(() => vi.useRealTimers());

test('the app finishes storing its data before it restarts', async () => {
  vi.useFakeTimers();
  void storage.get('read');
  for (const text of ['1', '2', '3']) void storage.set('ward', text);
  void closeForRestart();
  const secondCall = closeForRestart();
  void storage.set('ward', '4');
  // The writes of `ward` queue up and end at 100, 200 and 300 ms, then the database closes. The
  // fourth waits until the restart is given up at 5,000 ms and ends at 5,100, within the 5,200 ms
  // advanced in total.
  await vi.advanceTimersByTimeAsync(4_900);
  await secondCall;
  const callsBeforeRestart = ['get read', 'set ward 1', 'set ward 2', 'set ward 3', 'close'];
  expect(store.log).toEqual(callsBeforeRestart);
  await vi.advanceTimersByTimeAsync(300);
  expect(store.log).toEqual([...callsBeforeRestart, 'set ward 4']);
});
