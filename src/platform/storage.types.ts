/** Texts of any size under keys, kept on the device. A failure rejects: it never looks like "nothing stored". */
export interface KeyValueStorage {
  /** The stored text, or null when nothing is stored under the key. */
  get(key: string): Promise<string | null>;
  /** The stored texts by key, read in one go; keys without a text are left out. */
  getMany(keys: readonly string[]): Promise<Map<string, string>>;
  /** Writes (and removals) under one key take effect in the order of the calls. */
  set(key: string, text: string): Promise<void>;
  remove(key: string): Promise<void>;
  /** Every stored key that begins with the prefix, in no particular order. */
  keys(prefix: string): Promise<string[]>;
}
