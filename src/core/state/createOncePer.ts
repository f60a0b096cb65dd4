/** Makes a thing when it is first asked for, and gives the same one from then on. */
export function createOncePer<Owner, T extends object>(create: (owner: Owner) => T, keyOf: (owner: Owner) => string) {
  const made = new Map<string, T>();
  return (owner: Owner): T => {
    const thing = made.get(keyOf(owner)) ?? create(owner);
    made.set(keyOf(owner), thing);
    return thing;
  };
}
