export { StoreProvider, usePrefs, useStore, useThemeMode } from './StoreProvider';
export type { HandoffItem, HistoryEntry, Prefs, Ref, RefEntry, StoreState, ThemeMode } from './storeState';
