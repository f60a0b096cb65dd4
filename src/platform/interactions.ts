import type { Interactions } from './interactions.types';

/** The task starts after this time even if an animation never ends. */
const LONGEST_WAIT_MS = 2000;

export const interactions: Interactions = {
  after(task) {
    // Some browsers have no idle callback. There, the task starts after a short pause.
    if (typeof requestIdleCallback === 'undefined') {
      const timer = setTimeout(task, 50);
      return () => clearTimeout(timer);
    }
    const handle = requestIdleCallback(() => task(), { timeout: LONGEST_WAIT_MS });
    return () => cancelIdleCallback(handle);
  },
};
