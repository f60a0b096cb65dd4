import { liveDocument } from '#/core/state/liveDocument';
import { storeOperations } from './storeOperations';
import { DEFAULT_STATE, reviveState } from './storeState';

/** Creates the store, which keeps the doctor's settings, favourites, recent items, results and handover list. */
export function createLocalStore() {
  const document = liveDocument({ key: 'qv.app.state.v1', initial: DEFAULT_STATE, read: reviveState });

  async function load() {
    await document.load();
    // An older version may have stored the state. Changing the state to a copy stores it again in the present form.
    const wasStored = document.get() !== DEFAULT_STATE;
    const storeInPresentForm = () => document.change(state => ({ ...state }));
    if (wasStored) await storeInPresentForm();
  }

  return { document, load, operations: storeOperations(document.change) };
}
