import { useEffect, useState } from 'react';

const DOUBLE_TAP_MS = 300;

/** False for a moment after what is shown has changed: a double tap's second one would press what it finds there. */
export function useSettled(shown: string): boolean {
  const [settled, setSettled] = useState(shown);

  useEffect(() => {
    const timer = setTimeout(() => setSettled(shown), DOUBLE_TAP_MS);
    return () => clearTimeout(timer);
  }, [shown]);

  return shown === settled;
}
