/** Makes a list of listeners. `add` returns a function that removes the listener again. */
export function listeners<T>() {
  const all = new Set<(value: T) => void>();
  return {
    add(listener: (value: T) => void): () => void {
      // Wraps the listener in a new function, because one that was added twice must stay after it is removed once.
      const entry = (value: T) => listener(value);
      all.add(entry);
      return () => all.delete(entry);
    },
    tell(value: T): void {
      for (const listener of [...all]) listener(value);
    },
  };
}
