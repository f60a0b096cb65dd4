import type { OverTheAir } from './overTheAir.types';

export const overTheAir: OverTheAir = {
  enabled: () => false,
  runtimeVersion: () => '',
  check: async () => false,
  fetch: async () => false,
  async reload() {},
  onPending: () => () => {},
};
