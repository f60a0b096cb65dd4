import { useRef, useState } from 'react';
import { failureText } from './failureText';

export type Action<Args extends unknown[]> = {
  /** Never rejects. Returns false after a failure, or if the action was already running. */
  run: (...args: Args) => Promise<boolean>;
  busy: boolean;
  /** The message of the last failure. Empty again when the next run starts. */
  error: string;
  clearError: () => void;
};

type ActionOptions = {
  /** Shown if a failure has no message of its own. */
  fallback?: string;
  /** For a screen that shows failures in a toast or an alert. */
  onError?: (message: string) => void;
};

/** Runs an action after a tap, such as sending or saving. A second tap during the run does nothing. */
export function useAction<Args extends unknown[]>(
  action: (...args: Args) => Promise<unknown>,
  { fallback = '操作失败', onError }: ActionOptions = {},
): Action<Args> {
  const [busy, setBusy] = useState(false);
  const [error, setError] = useState('');
  const isRunning = useRef(false);

  async function run(...args: Args) {
    if (isRunning.current) return false;
    isRunning.current = true;
    setBusy(true);
    setError('');
    let message = '';
    try {
      await action(...args);
    } catch (failure) {
      message = failureText(failure, fallback);
    }
    isRunning.current = false;
    setBusy(false);
    setError(message);
    if (message) onError?.(message);
    return !message;
  }

  return { run, busy, error, clearError: () => setError('') };
}
