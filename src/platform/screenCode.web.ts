import { ctx } from 'expo-router/_ctx';
import type { ScreenCode } from './screenCode.types';

/** Loads the code of the screens early. Otherwise a screen would stay blank for 0.3 s when it first opens. */
export const screenCode: ScreenCode = {
  async preload() {
    // Loads one screen after the other, so that a screen which the doctor opens meanwhile needn't wait for all of them.
    for (const file of ctx.keys()) await Promise.resolve(ctx(file)).catch(() => {});
  },
};
