import { newId } from '#/core/state/id';
import {
  type HandoffItem,
  type HistoryEntry,
  isFavorite,
  type NewHistoryEntry,
  type Prefs,
  type Ref,
  refersTo,
  type StoreState,
} from './storeState';

const MAX_RECENTS = 30;
const MAX_HISTORY = 200;

/** Gives the changed state of any state: a change may be applied again to a record that turns up late. */
export type Change = (state: StoreState) => StoreState;

/** What screens can do to the store; each operation hands its change to `apply`. */
export const storeOperations = (apply: (change: Change) => void) => ({
  setPrefs: (part: Partial<Prefs>) => apply(state => ({ ...state, prefs: { ...state.prefs, ...part } })),

  toggleFavorite({ kind, key, title }: Ref) {
    const at = Date.now();
    apply(state => ({
      ...state,
      favorites: isFavorite(state, kind, key)
        ? state.favorites.filter(ref => !refersTo(kind, key)(ref))
        : [{ kind, key, title, at }, ...state.favorites],
    }));
  },

  pushRecent({ kind, key, title }: Ref) {
    const at = Date.now();
    apply(state => {
      const others = state.recents.filter(ref => !refersTo(kind, key)(ref));
      return { ...state, recents: [{ kind, key, title, at }, ...others].slice(0, MAX_RECENTS) };
    });
  },

  clearRecents: () => apply(state => ({ ...state, recents: [] })),

  addHistory(entry: NewHistoryEntry) {
    const at = Date.now();
    const added: HistoryEntry = { ...entry, id: newId(at), at };
    apply(state => ({ ...state, history: [added, ...state.history].slice(0, MAX_HISTORY) }));
  },

  removeHistory: (id: string) =>
    apply(state => ({ ...state, history: state.history.filter(entry => entry.id !== id) })),

  clearHistory: () => apply(state => ({ ...state, history: [] })),

  addHandoff(bed: string, text: string) {
    const at = Date.now();
    const added: HandoffItem = { id: newId(at), bed: bed.trim(), text: text.trim(), done: false, at };
    apply(state => ({ ...state, handoff: [...state.handoff, added] }));
  },

  toggleHandoff: (id: string) =>
    apply(state => ({
      ...state,
      handoff: state.handoff.map(item => (item.id === id ? { ...item, done: !item.done } : item)),
    })),

  removeHandoff: (id: string) => apply(state => ({ ...state, handoff: state.handoff.filter(item => item.id !== id) })),

  clearHandoffDone: () => apply(state => ({ ...state, handoff: state.handoff.filter(item => !item.done) })),
});
