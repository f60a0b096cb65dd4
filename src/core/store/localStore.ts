import { liveDocument } from '#/core/state/liveDocument';
import { storeOperations } from './storeOperations';
import { DEFAULT_STATE, reviveState } from './storeState';

/** The state in memory and its record on the device. */
export function createLocalStore() {
  const document = liveDocument({ key: 'qv.app.state.v1', initial: DEFAULT_STATE, read: reviveState });

  async function load() {
    await document.load();
    // A record of an earlier version is stored in today's form at once.
    if (document.get() !== DEFAULT_STATE) await document.change(state => ({ ...state }));
  }

  return { document, load, operations: storeOperations(document.change) };
}
