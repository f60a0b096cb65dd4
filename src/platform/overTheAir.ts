/*
 * Passes update checks, downloads and restarts on to `expo-updates`.
 */
import * as Updates from 'expo-updates';
import type { OverTheAir } from './overTheAir.types';
import { closeForRestart } from './storage';

export const overTheAir: OverTheAir = {
  enabled: () => Updates.isEnabled,
  runtimeVersion: () => (Updates.isEnabled ? (Updates.runtimeVersion ?? '') : ''),
  isUpdateAvailable: async () => (await Updates.checkForUpdateAsync()).isAvailable,
  fetch: async () => (await Updates.fetchUpdateAsync()).isNew,
  async reload() {
    // Must finish before the restart. If it fails, the app isn't reloaded.
    await closeForRestart();
    await Updates.reloadAsync();
  },
  onPending(listener) {
    // Calls the listener only when pending changes from false to true, so repeated events for the
    // same waiting update stay silent.
    let wasPending = false;
    const update = (isPending: boolean) => {
      if (isPending && !wasPending) listener();
      wasPending = isPending;
    };
    update(Updates.latestContext.isUpdatePending);
    const subscription = Updates.addUpdatesStateChangeListener(event => update(event.context.isUpdatePending));
    return () => subscription.remove();
  },
};
