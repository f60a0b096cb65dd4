import { createContext, type ReactNode, use, useMemo } from 'react';
import { useDocument } from '#/core/state/useDocument';
import { appStore } from './appStore';
import { DEFAULT_PREFS, isFavorite, type Prefs, type StoreState } from './storeState';

type Store = { ready: boolean; state: StoreState } & typeof operations & {
    isFavorite: (kind: string, key: string) => boolean;
  };
type PrefsStore = { prefs: Prefs; setPrefs: (part: Partial<Prefs>) => Promise<boolean> };

// Preferences have a context of their own, so that other changes don't redraw components that only need preferences.
const StoreContext = createContext<Store | null>(null);
const PrefsContext = createContext<PrefsStore>({ prefs: DEFAULT_PREFS, setPrefs: async () => false });

const { operations } = appStore;

export function StoreProvider({ children }: { children: ReactNode }) {
  const { value: state, ready } = useDocument(appStore.document);
  const { prefs } = state;

  const store = useMemo<Store>(
    () => ({ ready, state, ...operations, isFavorite: (kind, key) => isFavorite(state, kind, key) }),
    [ready, state],
  );
  const prefsStore = useMemo(() => ({ prefs, setPrefs: operations.setPrefs }), [prefs]);

  return (
    <PrefsContext value={prefsStore}>
      <StoreContext value={store}>{children}</StoreContext>
    </PrefsContext>
  );
}

/** Returns the whole store. The component redraws after every change, so use `usePrefs` if preferences are enough. */
export function useStore(): Store {
  const store = use(StoreContext);
  if (!store) throw new Error('useStore outside StoreProvider');
  return store;
}

export const usePrefs = () => use(PrefsContext);
