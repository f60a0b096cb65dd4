import { useEffect, useState } from 'react';
import { foreground } from '#/platform/foreground';

/** Returns the time in milliseconds, and updates it every minute or after another interval. */
export function useNow(intervalMs = 60_000): number {
  const [now, setNow] = useState(Date.now);
  useEffect(() => {
    const timer = setInterval(() => setNow(Date.now()), intervalMs);
    // Timers stop while the phone sleeps, so the time is also updated when the app comes back.
    const unsubscribe = foreground.subscribe(presence => presence === 'active' && setNow(Date.now()));
    return () => {
      clearInterval(timer);
      unsubscribe();
    };
  }, [intervalMs]);
  return now;
}
