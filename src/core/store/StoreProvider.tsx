import { createContext, type ReactNode, use, useMemo } from 'react';
import { useDocument } from '#/core/state/useDocument';
import { appStore } from './appStore';
import { DEFAULT_PREFS, isFavorite, type Prefs, type StoreState } from './storeState';

type Store = { ready: boolean; state: StoreState } & typeof operations & {
    isFavorite: (kind: string, key: string) => boolean;
  };
type PrefsChannel = { prefs: Prefs; setPrefs: (part: Partial<Prefs>) => Promise<boolean> };

// Two channels, so that a new recent doesn't redraw what reads preferences alone.
const StoreContext = createContext<Store | null>(null);
const PrefsContext = createContext<PrefsChannel>({ prefs: DEFAULT_PREFS, setPrefs: async () => false });

const { operations } = appStore;

export function StoreProvider({ children }: { children: ReactNode }) {
  const { value: state, ready } = useDocument(appStore.document);
  const { prefs } = state;

  const store = useMemo<Store>(
    () => ({ ready, state, ...operations, isFavorite: (kind, key) => isFavorite(state, kind, key) }),
    [ready, state],
  );
  const channel = useMemo(() => ({ prefs, setPrefs: operations.setPrefs }), [prefs]);

  return (
    <PrefsContext value={channel}>
      <StoreContext value={store}>{children}</StoreContext>
    </PrefsContext>
  );
}

/** The whole store; redraws with every change of it. */
export function useStore(): Store {
  const store = use(StoreContext);
  if (!store) throw new Error('useStore outside StoreProvider');
  return store;
}

export const usePrefs = () => use(PrefsContext);
