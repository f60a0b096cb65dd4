/*
 * Builds the operations on the store's state. Each one gives `apply` a function that turns the
 * current state into a new one, without changing the old state in place. Times and ids are fixed
 * before that function runs, so running it again on another state would give the same entry.
 */
import { newId } from '#/core/state/id';
import type { LiveDocument } from '#/core/state/liveDocument';
import {
  type ContentRef,
  type HandoffItem,
  type HistoryEntry,
  isFavorite,
  type NewHistoryEntry,
  type Prefs,
  refersTo,
  type StoreState,
} from './storeState';

const MAX_RECENTS = 30;
const MAX_HISTORY = 200;

/** The changes that screens can make. Each change shows at once, and resolves to true if it was stored. */
export const storeOperations = (apply: LiveDocument<StoreState>['change']) => ({
  // `prefs` is merged on its own level. Putting `part` there alone would drop the preferences it
  // doesn't mention.
  setPrefs: (part: Partial<Prefs>) => apply(state => ({ ...state, prefs: { ...state.prefs, ...part } })),

  toggleFavorite({ kind, key, title }: ContentRef) {
    const at = Date.now();
    return apply(state => ({
      ...state,
      favorites: isFavorite(state, kind, key)
        ? state.favorites.filter(ref => !refersTo(kind, key)(ref))
        : [{ kind, key, title, at }, ...state.favorites],
    }));
  },

  pushRecent({ kind, key, title }: ContentRef) {
    const at = Date.now();
    return apply(state => {
      // The old entry must go before the cut. With 30 items, opening one of them again gives 1 +
      // 29 and loses nothing, while a new one gives 31 and drops the oldest.
      const others = state.recents.filter(ref => !refersTo(kind, key)(ref));
      return { ...state, recents: [{ kind, key, title, at }, ...others].slice(0, MAX_RECENTS) };
    });
  },

  clearRecents: () => apply(state => ({ ...state, recents: [] })),

  addHistory(entry: NewHistoryEntry) {
    const at = Date.now();
    // `id` and `at` come after the spread, so they win over fields of the same name in `entry`.
    const added: HistoryEntry = { ...entry, id: newId(at), at };
    return apply(state => ({ ...state, history: [added, ...state.history].slice(0, MAX_HISTORY) }));
  },

  removeHistory: (id: string) =>
    apply(state => ({ ...state, history: state.history.filter(entry => entry.id !== id) })),

  clearHistory: () => apply(state => ({ ...state, history: [] })),

  addHandoff(bed: string, text: string) {
    const at = Date.now();
    const added: HandoffItem = { id: newId(at), bed: bed.trim(), text: text.trim(), done: false, at };
    // New items go to the end, unlike in the other lists, and their number has no limit.
    return apply(state => ({ ...state, handoff: [...state.handoff, added] }));
  },

  toggleHandoff: (id: string) =>
    apply(state => ({
      ...state,
      handoff: state.handoff.map(item => (item.id === id ? { ...item, done: !item.done } : item)),
    })),

  removeHandoff: (id: string) => apply(state => ({ ...state, handoff: state.handoff.filter(item => item.id !== id) })),

  clearHandoffDone: () => apply(state => ({ ...state, handoff: state.handoff.filter(item => !item.done) })),
});
