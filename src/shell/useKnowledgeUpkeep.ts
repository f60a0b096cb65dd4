import { useEffect } from 'react';
import { foreground } from '#/platform/foreground';
import { interactions } from '#/platform/interactions';

const PREWARM_DELAY = 1500;
const SYNC_DELAY = 6000;

// Imported when their turn comes: the first screen needs none of their code.
const prewarm = () => import('#/square/hub/hubStore').then(hub => hub.prewarmKnowledgeHub());
const sync = () => import('#/square/offline/offlineStore').then(({ offlineStore }) => offlineStore.casSync());

const whenIdle = (work: () => Promise<unknown>) => interactions.after(() => void work().catch(() => {}));

/** Has the knowledge hub read before it is opened, and keeps the offline copies up to date. */
export function useKnowledgeUpkeep() {
  useEffect(() => {
    const timers = [setTimeout(() => whenIdle(prewarm), PREWARM_DELAY), setTimeout(() => whenIdle(sync), SYNC_DELAY)];
    const stop = foreground.subscribe(presence => presence === 'active' && whenIdle(sync));
    return () => {
      for (const timer of timers) clearTimeout(timer);
      stop();
    };
  }, []);
}
