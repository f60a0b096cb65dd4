/**
 * One file of tools, trees or workflows; the lists of them are generated (scripts/topicFiles.mjs). A module runs when
 * something of it is first used, so a file costs nothing until its `records` is called.
 */
export type TopicFile<T> = { keys: readonly string[]; records: () => readonly T[] };

/** Finds a record by its key, running no file but the one that holds it. */
export function recordFinder<T extends { key: string }>(files: readonly TopicFile<T>[]): (key: string) => T | null {
  const fileOf = new Map(files.flatMap(file => file.keys.map(key => [key, file] as const)));
  return key =>
    fileOf
      .get(key)
      ?.records()
      .find(record => record.key === key) ?? null;
}

/** Every record by key, in the given order. This runs all the files. */
export function recordsInOrder<T extends { key: string }>(
  files: readonly TopicFile<T>[],
  order: readonly string[],
): ReadonlyMap<string, T> {
  const records = order.map(recordFinder(files)).filter(record => record !== null);
  return new Map(records.map(record => [record.key, record]));
}
