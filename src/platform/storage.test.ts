import { afterEach, expect, test, vi } from 'vitest';
import { closeForRestart, storage } from './storage';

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

test('a restart closes the database behind every call already made, and later calls wait until it has not come', async () => {
  vi.useFakeTimers();
  void storage.get('read');
  for (const text of ['1', '2', '3']) void storage.set('ward', text);
  void closeForRestart();
  const again = closeForRestart();
  void storage.set('ward', '4');
  await vi.advanceTimersByTimeAsync(4_900);
  await again;
  const ended = ['get read', 'set ward 1', 'set ward 2', 'set ward 3', 'close'];
  expect(store.log).toEqual(ended);
  await vi.advanceTimersByTimeAsync(300);
  expect(store.log).toEqual([...ended, 'set ward 4']);
});
