import { storedDocument } from '#/core/document';
import { type Change, changes, DEFAULT_STATE, reviveState, type StoreState } from './storeState';

const KEY = 'qv.app.state.v1';

export type Snapshot = { ready: boolean; state: StoreState };

/** The state in memory and its record on the device. */
export function createLocalStore() {
  let snapshot: Snapshot = { ready: false, state: DEFAULT_STATE };
  /** What was done to the defaults while the record is unknown; null once it is known. */
  let early: Change[] | null = [];
  const listeners = new Set<() => void>();
  const document = storedDocument({ key: KEY, read: reviveState, onRecovered: adopt });

  function show(next: Snapshot) {
    snapshot = next;
    for (const listener of listeners) listener();
  }

  async function save() {
    if (await document.write(snapshot.state)) early = null;
  }

  function adopt(stored: StoreState) {
    const state = (early ?? []).reduce((before, change) => change(before), stored);
    early = null;
    show({ ready: true, state });
    void save();
  }

  function apply(change: Change) {
    early?.push(change);
    show({ ...snapshot, state: change(snapshot.state) });
    if (snapshot.ready) void save();
  }

  const operation =
    <Args extends unknown[]>(make: (...args: Args) => Change) =>
    (...args: Args) =>
      apply(make(...args));

  return {
    snapshot: () => snapshot,

    subscribe(listener: () => void) {
      listeners.add(listener);
      return () => {
        listeners.delete(listener);
      };
    },

    async load() {
      const loaded = await document.load();
      if (loaded.state === 'found') return adopt(loaded.value);
      const changed = early?.length;
      if (loaded.state !== 'failed') early = null;
      show({ ...snapshot, ready: true });
      if (changed) void save();
    },

    operations: {
      setPrefs: operation(changes.setPrefs),
      toggleFavorite: operation(changes.toggleFavorite),
      pushRecent: operation(changes.pushRecent),
      clearRecents: operation(changes.clearRecents),
      addHistory: operation(changes.addHistory),
      removeHistory: operation(changes.removeHistory),
      clearHistory: operation(changes.clearHistory),
      addHandoff: operation(changes.addHandoff),
      toggleHandoff: operation(changes.toggleHandoff),
      removeHandoff: operation(changes.removeHandoff),
      clearHandoffDone: operation(changes.clearHandoffDone),
    },
  };
}
