/*
 * Keeps texts in the `texts` database; only `getMany` adds work, reading its keys side by side and
 * dropping those without a text.
 */
import { database } from './database.web';
import type { KeyValueStorage } from './storage.types';

const texts = database<string>('texts');

export const storage: KeyValueStorage = {
  get: texts.get,
  async getMany(keys) {
    const found = await Promise.all(keys.map(texts.get));
    return new Map(keys.flatMap((key, i) => (found[i] == null ? [] : [[key, found[i]] as const])));
  },
  set: texts.put,
  remove: texts.remove,
  keys: texts.keys,
};
