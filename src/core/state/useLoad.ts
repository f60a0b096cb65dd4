import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { failureText } from './failureText';

export type Load<T> = {
  /** What was loaded for this key; it stays while a reload runs and when one fails. */
  data: T | undefined;
  /** Why the last try failed; empty while a try runs and when it went well. */
  error: string;
  loading: boolean;
  /** The last thing loaded and its key, whichever that was: for a list that stays while its filter changes. */
  latest: { key: string; data: T } | undefined;
  /** Loads again; resolves when that has ended, well or not. */
  reload: () => Promise<void>;
  /** Changes what was loaded for this key, as after a like. */
  update: (change: (data: T) => T) => void;
};

type LoadOptions = {
  /** Said of a failure that has no message. */
  fallback?: string;
  /** A new key waits this long before it loads, so that typing asks once. */
  pauseMs?: number;
};

type Loader<T> = (signal: AbortSignal) => Promise<T>;

/**
 * Loads when the screen opens and whenever `key`, which names what is asked for, changes; a null key asks nothing.
 * Only the newest try counts, and what it gives is never shown under another key.
 */
export function useLoad<T>(key: string | null, load: Loader<T>, options: LoadOptions = {}): Load<T> {
  const { fallback = '加载失败', pauseMs = 0 } = options;
  const [latest, setLatest] = useState<Load<T>['latest']>();
  const [ended, setEnded] = useState<{ key: string; error: string }>();
  const asked = useRef({ key, load, fallback });
  const running = useRef<AbortController>(null);

  useLayoutEffect(() => {
    asked.current = { key, load, fallback };
  });

  // One function for the screen's life: called after an action, it loads what the screen shows by then.
  const [reload] = useState(() => async () => {
    const { key, load, fallback } = asked.current;
    if (key === null) return;
    running.current?.abort();
    running.current = new AbortController();
    const { signal } = running.current;
    setEnded(undefined);
    const outcome = await attempt(load, signal, fallback);
    if (signal.aborted) return;
    if ('data' in outcome) setLatest({ key, data: outcome.data });
    setEnded({ key, error: outcome.error });
  });

  useEffect(() => {
    if (key === null) return;
    const timer = pauseMs ? setTimeout(reload, pauseMs) : void reload();
    return () => {
      clearTimeout(timer);
      running.current?.abort();
    };
  }, [key, pauseMs, reload]);

  return {
    data: latest?.key === key ? latest.data : undefined,
    error: ended?.key === key ? ended.error : '',
    loading: key !== null && ended?.key !== key,
    latest,
    reload,
    update: change => setLatest(held => (held?.key === key ? { key: held.key, data: change(held.data) } : held)),
  };
}

async function attempt<T>(
  load: Loader<T>,
  signal: AbortSignal,
  fallback: string,
): Promise<{ data: T; error: '' } | { error: string }> {
  try {
    return { data: await load(signal), error: '' };
  } catch (failure) {
    return { error: failureText(failure, fallback) };
  }
}
