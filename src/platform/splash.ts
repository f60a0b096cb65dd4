/*
 * Forwards both calls without waiting, and swallows rejections so that neither fails.
 */
import * as Native from 'expo-splash-screen';
import type { Splash } from './splash.types';

export const splash: Splash = {
  keep() {
    Native.preventAutoHideAsync().catch(() => undefined);
  },
  hide() {
    Native.hideAsync().catch(() => undefined);
  },
};
