/** A list of listeners: `add` returns the way to stop. */
export function listeners<T>() {
  const all = new Set<(value: T) => void>();
  return {
    add(listener: (value: T) => void): () => void {
      const own = (value: T) => listener(value);
      all.add(own);
      return () => all.delete(own);
    },
    tell(value: T): void {
      for (const listener of [...all]) listener(value);
    },
  };
}
