/** Texts of any size, stored on the device by key. A failure rejects, so that it never looks like a missing text. */
export interface KeyValueStorage {
  get(key: string): Promise<string | null>;
  /** The stored texts by key, read together. Keys without a text are left out. */
  getMany(keys: readonly string[]): Promise<Map<string, string>>;
  /** Several writes and removals of one key take effect in the order of the calls. */
  set(key: string, text: string): Promise<void>;
  remove(key: string): Promise<void>;
  /** All stored keys that begin with the prefix, in any order. */
  keys(prefix: string): Promise<string[]>;
}
