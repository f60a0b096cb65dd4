/*
 * Reports updates as disabled in the browser, so nothing is ever pending.
 */
import type { OverTheAir } from './overTheAir.types';

export const overTheAir: OverTheAir = {
  enabled: () => false,
  runtimeVersion: () => '',
  isUpdateAvailable: async () => false,
  fetch: async () => false,
  async reload() {},
  onPending: () => () => {},
};
