import { liveValue } from '#/core/state/liveValue';
import { storage } from '#/platform/storage';

const FOLD_AFTER_MS = 1400;

export type FoldConditions = {
  /** Sums up the typed values, or is empty. The time since the onset is left out, because it changes by itself. */
  stableSummary: string;
  /** True while the doctor types a question, which needs the room on the screen. */
  keyboardHold: boolean;
  /** True while the keyboard or a list of options is open. Folding the form would take away the field in use. */
  entering: boolean;
};

/** Folds an agent's patient form to one line shortly after an edit. Remembers whether the form was folded or open. */
export function createDeskFold(agentId: string) {
  const key = `qv_pfb_collapsed_${agentId}`;
  /** `heldOpen` is true if the doctor opened the patient form while typing a question. The form then stays open. */
  const state = liveValue({ collapsed: true, heldOpen: false });
  let conditions: FoldConditions | undefined;
  let wasSet = false;
  let shouldFold = false;
  let timer: ReturnType<typeof setTimeout> | undefined;

  function setCollapsed(collapsed: boolean) {
    wasSet = true;
    shouldFold = false;
    clearTimeout(timer);
    state.set({ collapsed, heldOpen: !collapsed && Boolean(conditions?.keyboardHold) });
    storage.set(key, collapsed ? '1' : '0').catch(() => {});
  }

  return {
    get: state.get,
    subscribe: state.subscribe,
    setCollapsed,

    /** Reads whether the form was folded last time. The screen must call the returned function when it closes. */
    open(): () => void {
      storage.get(key).then(
        stored => wasSet || state.set({ ...state.get(), collapsed: stored !== '0' }),
        () => {},
      );
      return () => clearTimeout(timer);
    },

    /** Must be called after each edit. This restarts the wait, so that the form doesn't fold while the doctor types. */
    watch(next: FoldConditions) {
      const before = conditions ?? next;
      conditions = next;
      const { collapsed } = state.get();
      if (next.keyboardHold !== before.keyboardHold) state.set({ collapsed, heldOpen: false });
      if (next.stableSummary !== before.stableSummary && next.stableSummary && !collapsed) shouldFold = true;
      clearTimeout(timer);
      if (shouldFold && next.stableSummary && !next.keyboardHold && !next.entering)
        timer = setTimeout(() => setCollapsed(true), FOLD_AFTER_MS);
    },
  };
}
