import { useRef, useState } from 'react';
import { failureText } from './failureText';

export type Action<Args extends unknown[]> = {
  /** Never rejects: true when the action went well; false when it failed, or when one was running already. */
  run: (...args: Args) => Promise<boolean>;
  busy: boolean;
  /** Why the last run failed; empty from the start of the next. */
  error: string;
  clearError: () => void;
};

type ActionOptions = {
  /** Said of a failure that has no message. */
  fallback?: string;
  /** For a screen that tells of a failure in a toast or an alert. */
  onError?: (message: string) => void;
};

/** Something that a tap sends or stores. It runs once at a time, however quick the second tap. */
export function useAction<Args extends unknown[]>(
  action: (...args: Args) => Promise<unknown>,
  { fallback = '操作失败', onError }: ActionOptions = {},
): Action<Args> {
  const [busy, setBusy] = useState(false);
  const [error, setError] = useState('');
  const running = useRef(false);

  async function run(...args: Args) {
    if (running.current) return false;
    running.current = true;
    setBusy(true);
    setError('');
    let message = '';
    try {
      await action(...args);
    } catch (failure) {
      message = failureText(failure, fallback);
    }
    running.current = false;
    setBusy(false);
    setError(message);
    if (message) onError?.(message);
    return !message;
  }

  return { run, busy, error, clearError: () => setError('') };
}
