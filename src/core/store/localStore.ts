import { liveValue } from '#/core/state/liveValue';
import { storedDocument } from '#/core/state/storedDocument';
import { type Change, storeOperations } from './storeOperations';
import { DEFAULT_STATE, reviveState, type StoreState } from './storeState';

const KEY = 'qv.app.state.v1';

export type Snapshot = { ready: boolean; state: StoreState };

/** The state in memory and its record on the device. */
export function createLocalStore() {
  const current = liveValue<Snapshot>({ ready: false, state: DEFAULT_STATE });
  /** What was done to the defaults while the record is unknown; null once it is known. */
  let early: Change[] | null = [];
  const document = storedDocument({ key: KEY, read: reviveState, onRecovered: adopt });

  async function save() {
    if (await document.write(current.get().state)) early = null;
  }

  function adopt(stored: StoreState) {
    const state = (early ?? []).reduce((before, change) => change(before), stored);
    early = null;
    current.set({ ready: true, state });
    void save();
  }

  function apply(change: Change) {
    early?.push(change);
    const { ready, state } = current.get();
    current.set({ ready, state: change(state) });
    if (ready) void save();
  }

  async function load() {
    const loaded = await document.load();
    if (loaded.state === 'found') return adopt(loaded.value);
    const changed = early?.length;
    if (loaded.state !== 'failed') early = null;
    current.set({ ...current.get(), ready: true });
    if (changed) void save();
  }

  return { current, load, operations: storeOperations(apply) };
}
