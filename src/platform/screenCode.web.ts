import { ctx } from 'expo-router/_ctx';
import type { ScreenCode } from './screenCode.types';

/** The browser loads a screen's code when it is first opened, and React then leaves the page blank for 0.3 s. */
export const screenCode: ScreenCode = {
  async preload() {
    // One after the other: a screen that is opened meanwhile doesn't wait for all of them.
    for (const file of ctx.keys()) await Promise.resolve(ctx(file)).catch(() => {});
  },
};
