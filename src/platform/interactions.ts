import type { Interactions } from './interactions.types';

/** An endless animation must not hold the work back for good. */
const LONGEST_WAIT = 2000;

export const interactions: Interactions = {
  after(task) {
    // Some browsers have no idle callback.
    if (typeof requestIdleCallback === 'undefined') {
      const timer = setTimeout(task, 50);
      return () => clearTimeout(timer);
    }
    const handle = requestIdleCallback(() => task(), { timeout: LONGEST_WAIT });
    return () => cancelIdleCallback(handle);
  },
};
