import { useEffect, useState } from 'react';
import { DOUBLE_TAP_MS } from '#/core/controls/doubleTap';

/**
 * False for a moment after what is shown has changed: a double tap's second one would press what it finds there.
 * At first that has changed only if something else was shown `before`.
 */
export function useSettled(shown: string, pauseMs = DOUBLE_TAP_MS, before = shown): boolean {
  const [settled, setSettled] = useState(before);

  useEffect(() => {
    const timer = setTimeout(() => setSettled(shown), pauseMs);
    return () => clearTimeout(timer);
  }, [shown, pauseMs]);

  return shown === settled;
}
