import { listeners } from '#/platform/listeners';

export interface LiveValue<T> {
  get: () => T;
  /** Tells the subscribers when the value is another one. */
  set: (value: T) => void;
  subscribe: (listener: () => void) => () => void;
}

/** One value that screens follow with `useSyncExternalStore(live.subscribe, live.get)`. */
export function liveValue<T>(initial: T): LiveValue<T> {
  const changed = listeners<T>();
  let value = initial;
  return {
    get: () => value,
    set(next) {
      if (Object.is(next, value)) return;
      value = next;
      changed.tell(next);
    },
    subscribe: changed.add,
  };
}
