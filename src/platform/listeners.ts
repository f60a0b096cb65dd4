/** Makes a list of listeners. `add` returns a function that removes the listener again. */
export function createListeners<T>() {
  const all = new Set<(value: T) => void>();
  return {
    add(listener: (value: T) => void): () => void {
      // Adds a new function each time. Otherwise a listener that was added twice would be gone after one removal.
      const uniqueListener = (value: T) => listener(value);
      all.add(uniqueListener);
      return () => all.delete(uniqueListener);
    },
    notify(value: T): void {
      for (const listener of [...all]) listener(value);
    },
  };
}
