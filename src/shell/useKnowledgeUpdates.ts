import { useEffect } from 'react';
import { foreground } from '#/platform/foreground';
import { interactions } from '#/platform/interactions';

const LOAD_HUB_DELAY_MS = 1500;
const SYNC_COPIES_DELAY_MS = 6000;

// These functions import their modules only when called, because the first screen doesn't need them.
const loadHub = () => import('#/square/hub/hubStore').then(hub => hub.prewarmKnowledgeHub());
const syncCopies = () => import('#/square/offline/offlineStore').then(({ offlineStore }) => offlineStore.casSync());

const whenIdle = (work: () => Promise<unknown>) => interactions.after(() => void work().catch(() => {}));

/** Loads the stored list of knowledge articles before the doctor opens it, and updates the articles' offline copies. */
export function useKnowledgeUpdates() {
  useEffect(() => {
    const timers = [
      setTimeout(() => whenIdle(loadHub), LOAD_HUB_DELAY_MS),
      setTimeout(() => whenIdle(syncCopies), SYNC_COPIES_DELAY_MS),
    ];
    const unsubscribe = foreground.subscribe(presence => presence === 'active' && whenIdle(syncCopies));
    return () => {
      for (const timer of timers) clearTimeout(timer);
      unsubscribe();
    };
  }, []);
}
