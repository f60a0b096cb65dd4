import { useEffect, useState } from 'react';
import { foreground } from '#/platform/foreground';

/** The time in milliseconds, renewed every interval while the screen that asks is there. */
export function useNow(interval = 60_000): number {
  const [now, setNow] = useState(Date.now);
  useEffect(() => {
    const timer = setInterval(() => setNow(Date.now()), interval);
    // Timers stand still while the phone sleeps.
    const unsubscribe = foreground.subscribe(presence => presence === 'active' && setNow(Date.now()));
    return () => {
      clearInterval(timer);
      unsubscribe();
    };
  }, [interval]);
  return now;
}
