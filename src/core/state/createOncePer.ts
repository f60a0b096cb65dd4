/** Returns a function that creates an object at the first call for a key, and later returns the same object. */
export function createOncePer<Owner, T extends object>(create: (owner: Owner) => T, keyOf: (owner: Owner) => string) {
  const createdByKey = new Map<string, T>();
  return (owner: Owner): T => {
    const key = keyOf(owner);
    const object = createdByKey.get(key) ?? create(owner);
    createdByKey.set(key, object);
    return object;
  };
}
