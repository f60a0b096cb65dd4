/** Makes a list of listeners. `add` returns a function that removes the listener again. */
export function listeners<T>() {
  const all = new Set<(value: T) => void>();
  return {
    add(listener: (value: T) => void): () => void {
      // A new function each time, so that a listener that was added twice is removed only once.
      const entry = (value: T) => listener(value);
      all.add(entry);
      return () => all.delete(entry);
    },
    tell(value: T): void {
      for (const listener of [...all]) listener(value);
    },
  };
}
