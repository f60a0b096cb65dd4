/**
 * A file with tools, trees or workflows. `scripts/topicFiles.mjs` lists these files. A file is loaded only when its
 * `records` is called.
 */
export type TopicFile<T> = { keys: readonly string[]; records: () => readonly T[] };

/** Returns a function that finds a record by its key. It loads only the file that contains the record. */
export function recordFinder<T extends { key: string }>(files: readonly TopicFile<T>[]): (key: string) => T | null {
  const fileOf = new Map(files.flatMap(file => file.keys.map(key => [key, file] as const)));
  return key =>
    fileOf
      .get(key)
      ?.records()
      .find(record => record.key === key) ?? null;
}

/** Returns all records by key, in the given order. This loads all files. */
export function recordsInOrder<T extends { key: string }>(
  files: readonly TopicFile<T>[],
  order: readonly string[],
): ReadonlyMap<string, T> {
  const records = order.map(recordFinder(files)).filter(record => record !== null);
  return new Map(records.map(record => [record.key, record]));
}
