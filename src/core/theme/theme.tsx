import { createContext, type ReactNode, use } from 'react';
import { useColorScheme } from 'react-native';
import { usePrefs } from '#/core/store/StoreProvider';
import { DARK, LIGHT, type Palette } from './palette';

export { type Palette, type ResultTint, radius, type Tone } from './palette';

const PaletteContext = createContext<Palette>(LIGHT);

/**
 * Provides the light or dark palette, as set in the preferences or on the phone. Reads the phone's setting once for all
 * controls, because that is faster than if each control did so.
 */
export function Theme({ children }: { children: ReactNode }) {
  const mode = usePrefs().prefs.theme;
  const system = useColorScheme();
  const isDark = mode === 'dark' || (mode === 'system' && system === 'dark');
  return <PaletteContext value={isDark ? DARK : LIGHT}>{children}</PaletteContext>;
}

export const useTheme = () => use(PaletteContext);
