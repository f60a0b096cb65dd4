import { useEffect, useState } from 'react';

/** The time in milliseconds, renewed every interval while the screen that asks is there. */
export function useNow(interval = 60_000): number {
  const [now, setNow] = useState(Date.now);
  useEffect(() => {
    const timer = setInterval(() => setNow(Date.now()), interval);
    return () => clearInterval(timer);
  }, [interval]);
  return now;
}
