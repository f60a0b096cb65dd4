import { useEffect, useState } from 'react';

const DOUBLE_TAP_MS = 300;

/** False for a moment after what is shown has changed: a double tap's second one would press what it finds there. */
export function useSettled(shown: string, pauseMs = DOUBLE_TAP_MS): boolean {
  const [settled, setSettled] = useState(shown);

  useEffect(() => {
    const timer = setTimeout(() => setSettled(shown), pauseMs);
    return () => clearTimeout(timer);
  }, [shown, pauseMs]);

  return shown === settled;
}
