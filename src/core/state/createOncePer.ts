/** Returns a function that creates one object for each key, and returns the same object for this key from then on. */
export function createOncePer<Owner, T extends object>(create: (owner: Owner) => T, keyOf: (owner: Owner) => string) {
  const createdByKey = new Map<string, T>();
  return (owner: Owner): T => {
    const key = keyOf(owner);
    const object = createdByKey.get(key) ?? create(owner);
    createdByKey.set(key, object);
    return object;
  };
}
