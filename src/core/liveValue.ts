export interface LiveValue<T> {
  get: () => T;
  /** Tells the subscribers when the value is another one. */
  set: (value: T) => void;
  subscribe: (listener: () => void) => () => void;
}

/** One value that screens follow with `useSyncExternalStore(live.subscribe, live.get)`. */
export function liveValue<T>(initial: T): LiveValue<T> {
  let value = initial;
  const listeners = new Set<() => void>();
  return {
    get: () => value,
    set(next) {
      if (Object.is(next, value)) return;
      value = next;
      for (const listener of [...listeners]) listener();
    },
    subscribe(listener) {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
  };
}
