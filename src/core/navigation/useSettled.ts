import { useEffect, useState } from 'react';
import { DOUBLE_TAP_MS } from '#/core/controls/doubleTap';

/**
 * Returns false for a moment after `shown` has changed, because the second tap of a double tap would hit something new.
 * At the start, it returns false only if `before` differs from `shown`.
 */
export function useSettled(shown: string, pauseMs = DOUBLE_TAP_MS, before = shown): boolean {
  const [settled, setSettled] = useState(before);

  useEffect(() => {
    const timer = setTimeout(() => setSettled(shown), pauseMs);
    return () => clearTimeout(timer);
  }, [shown, pauseMs]);

  return shown === settled;
}
