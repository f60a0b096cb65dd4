import { createListeners } from '#/platform/listeners';

export interface LiveValue<T> {
  get: () => T;
  /** Calls the subscribers if the value has changed. */
  set: (value: T) => void;
  subscribe: (listener: () => void) => () => void;
}

/** Holds one value. Screens follow it with `useSyncExternalStore(live.subscribe, live.get)`. */
export function liveValue<T>(initial: T): LiveValue<T> {
  const subscribers = createListeners<T>();
  let value = initial;
  return {
    get: () => value,
    set(next) {
      if (Object.is(next, value)) return;
      value = next;
      subscribers.notify(next);
    },
    subscribe: subscribers.add,
  };
}
