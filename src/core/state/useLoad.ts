import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { failureText } from './failureText';

export type Load<T> = {
  /** The data for this key. During a reload and after a failure, the old data stay. */
  data: T | undefined;
  /** The message of the last failure. Empty while data are loading, and after a success. */
  error: string;
  loading: boolean;
  /** The last loaded data, with their key. A list can show them until the data for a new filter are there. */
  latest: { key: string; data: T } | undefined;
  /** Loads again. Resolves at the end, even after a failure. */
  reload: () => Promise<void>;
  /** Changes the loaded data for this key, for example after a like. */
  update: (change: (data: T) => T) => void;
};

type LoadOptions = {
  /** Shown if a failure has no message of its own. */
  fallback?: string;
  /** How long to wait before data for a new key are loaded, so that typing causes only one request. */
  pauseMs?: number;
};

type Loader<T> = (signal: AbortSignal) => Promise<T>;

/**
 * Loads data when the screen opens and when `key` changes. The key identifies the data; with a null key nothing is
 * loaded. Replies to older requests are ignored, and data are never shown for another key.
 */
export function useLoad<T>(key: string | null, load: Loader<T>, options: LoadOptions = {}): Load<T> {
  const { fallback = '加载失败', pauseMs = 0 } = options;
  const [latest, setLatest] = useState<Load<T>['latest']>();
  const [finished, setFinished] = useState<{ key: string; error: string }>();
  const latestArguments = useRef({ key, load, fallback });
  const controller = useRef<AbortController>(null);

  useLayoutEffect(() => {
    latestArguments.current = { key, load, fallback };
  });

  // `reload` always stays the same function, but loads the data for the latest `key`.
  const [reload] = useState(() => async () => {
    const { key, load, fallback } = latestArguments.current;
    if (key === null) return;
    controller.current?.abort();
    controller.current = new AbortController();
    const { signal } = controller.current;
    setFinished(undefined);
    const outcome = await tryLoading(load, signal, fallback);
    if (signal.aborted) return;
    if ('data' in outcome) setLatest({ key, data: outcome.data });
    setFinished({ key, error: outcome.error });
  });

  useEffect(() => {
    if (key === null) return;
    const timer = pauseMs ? setTimeout(reload, pauseMs) : void reload();
    return () => {
      clearTimeout(timer);
      controller.current?.abort();
    };
  }, [key, pauseMs, reload]);

  return {
    data: latest?.key === key ? latest.data : undefined,
    error: finished?.key === key ? finished.error : '',
    loading: key !== null && finished?.key !== key,
    latest,
    reload,
    update: change =>
      setLatest(previous => (previous?.key === key ? { key: previous.key, data: change(previous.data) } : previous)),
  };
}

async function tryLoading<T>(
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
