import * as Updates from 'expo-updates';
import type { OverTheAir } from './overTheAir.types';
import { closeForRestart } from './storage';

export const overTheAir: OverTheAir = {
  enabled: () => Updates.isEnabled,
  runtimeVersion: () => (Updates.isEnabled ? (Updates.runtimeVersion ?? '') : ''),
  check: async () => (await Updates.checkForUpdateAsync()).isAvailable,
  fetch: async () => (await Updates.fetchUpdateAsync()).isNew,
  async reload() {
    await closeForRestart();
    await Updates.reloadAsync();
  },
  onPending(listener) {
    let told = false;
    const tell = (pending: boolean) => {
      if (pending && !told) listener();
      told = pending;
    };
    tell(Updates.latestContext.isUpdatePending);
    const subscription = Updates.addUpdatesStateChangeListener(event => tell(event.context.isUpdatePending));
    return () => subscription.remove();
  },
};
