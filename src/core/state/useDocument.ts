import { useEffect, useSyncExternalStore } from 'react';
import type { LiveDocument } from './liveDocument';

/**
 * Returns the value of a stored document, and draws the screen again when the value changes. Loads the document if it
 * was not loaded yet.
 */
export function useDocument<T>({ get, isReady, subscribe, load }: LiveDocument<T>): { value: T; ready: boolean } {
  const value = useSyncExternalStore(subscribe, get);
  const ready = useSyncExternalStore(subscribe, isReady);
  useEffect(() => {
    if (!isReady()) void load();
  }, [isReady, load]);
  return { value, ready };
}
