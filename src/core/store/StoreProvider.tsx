import { createContext, type ReactNode, use, useMemo, useSyncExternalStore } from 'react';
import { appStore } from './appStore';
import type { Snapshot } from './localStore';
import { DEFAULT_PREFS, isFavorite, type Prefs, type ThemeMode } from './storeState';

type Store = Snapshot & typeof operations & { isFavorite: (kind: string, key: string) => boolean };
type PrefsChannel = { prefs: Prefs; setPrefs: (part: Partial<Prefs>) => void };

// Three channels, so that a new recent redraws neither the themed controls nor what reads preferences alone.
const StoreContext = createContext<Store | null>(null);
const PrefsContext = createContext<PrefsChannel>({ prefs: DEFAULT_PREFS, setPrefs: () => {} });
const ThemeModeContext = createContext<ThemeMode>(DEFAULT_PREFS.theme);

const { operations } = appStore;

export function StoreProvider({ children }: { children: ReactNode }) {
  const current = useSyncExternalStore(appStore.current.subscribe, appStore.current.get);
  const { prefs } = current.state;

  const store = useMemo<Store>(
    () => ({ ...current, ...operations, isFavorite: (kind, key) => isFavorite(current.state, kind, key) }),
    [current],
  );
  const channel = useMemo(() => ({ prefs, setPrefs: operations.setPrefs }), [prefs]);

  return (
    <ThemeModeContext value={prefs.theme}>
      <PrefsContext value={channel}>
        <StoreContext value={store}>{children}</StoreContext>
      </PrefsContext>
    </ThemeModeContext>
  );
}

/** The whole store; redraws with every change of it. */
export function useStore(): Store {
  const store = use(StoreContext);
  if (!store) throw new Error('useStore outside StoreProvider');
  return store;
}

export const usePrefs = () => use(PrefsContext);

export const useThemeMode = () => use(ThemeModeContext);
