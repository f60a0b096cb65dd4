import { liveValue } from '#/core/state/liveValue';
import { storage } from '#/platform/storage';

const FOLD_AFTER_MS = 1400;

export type Watched = {
  /** What the summary says of the patient, without what the clock moves; empty for an empty desk. */
  gist: string;
  /** The question box has the keyboard and needs the room. */
  keyboardHold: boolean;
  /** The keyboard is up or a list of options is open: the field in hand would vanish with the desk. */
  entering: boolean;
};

/** Whether an agent's desk is folded to its summary. It folds by itself shortly after the summary has changed. */
export function deskFold(agentId: string) {
  const key = `qv_pfb_collapsed_${agentId}`;
  const state = liveValue({ collapsed: true, heldOpen: false });
  let watched: Watched | undefined;
  let touched = false;
  let pending = false;
  let timer: ReturnType<typeof setTimeout> | undefined;

  function setCollapsed(collapsed: boolean) {
    touched = true;
    pending = false;
    clearTimeout(timer);
    state.set({ collapsed, heldOpen: !collapsed && Boolean(watched?.keyboardHold) });
    storage.set(key, collapsed ? '1' : '0').catch(() => {});
  }

  return {
    get: state.get,
    subscribe: state.subscribe,
    setCollapsed,

    /** Reads how the doctor left the desk; gives the way to stop. */
    open(): () => void {
      storage.get(key).then(
        stored => touched || state.set({ ...state.get(), collapsed: stored !== '0' }),
        () => {},
      );
      return () => clearTimeout(timer);
    },

    /** Every call starts the wait afresh, so that the desk doesn't fold in the middle of a number. */
    watch(next: Watched) {
      const before = watched ?? next;
      watched = next;
      const { collapsed } = state.get();
      if (next.keyboardHold !== before.keyboardHold) state.set({ collapsed, heldOpen: false });
      if (next.gist !== before.gist && next.gist && !collapsed) pending = true;
      clearTimeout(timer);
      if (pending && next.gist && !next.keyboardHold && !next.entering)
        timer = setTimeout(() => setCollapsed(true), FOLD_AFTER_MS);
    },
  };
}
