/*
 * Delays a task until the browser is idle, with a limit of 2 seconds, or by 50 ms without idle
 * callbacks.
 */
import type { Interactions } from './interactions.types';

export const interactions = {
  after(task) {
    if (typeof requestIdleCallback === 'undefined') {
      const timer = setTimeout(task, 50);
      return () => clearTimeout(timer);
    }
    const handle = requestIdleCallback(task, { timeout: 2000 });
    return () => cancelIdleCallback(handle);
  },
} satisfies Interactions;
