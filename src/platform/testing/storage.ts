import type { KeyValueStorage } from '#/platform/storage.types';

/**
 * The storage in memory that unit tests get in place of `#/platform/storage`. A test can fill it and make it fail:
 *
 *     import { memory } from './storage';
 *     beforeEach(() => memory.clear());
 *     memory.texts.set('qv.app.state.v1', '{"prefs":{}}');
 *     memory.failing = 'reads';   // or 'writes' or 'all'; 'none' ends the failure
 */
export const memory = {
  texts: new Map<string, string>(),
  failing: 'none' as 'none' | 'reads' | 'writes' | 'all',
  clear() {
    memory.texts.clear();
    memory.failing = 'none';
  },
};

async function failIfAsked(kind: 'reads' | 'writes') {
  if (memory.failing === kind || memory.failing === 'all') throw new Error(`storage ${kind} fail`);
}

export const storage: KeyValueStorage = {
  async get(key) {
    await failIfAsked('reads');
    return memory.texts.get(key) ?? null;
  },
  async getMany(keys) {
    await failIfAsked('reads');
    return new Map(keys.flatMap(key => (memory.texts.has(key) ? [[key, memory.texts.get(key)!] as const] : [])));
  },
  async set(key, text) {
    await failIfAsked('writes');
    memory.texts.set(key, text);
  },
  async remove(key) {
    await failIfAsked('writes');
    memory.texts.delete(key);
  },
  async keys(prefix) {
    await failIfAsked('reads');
    return [...memory.texts.keys()].filter(key => key.startsWith(prefix));
  },
};
