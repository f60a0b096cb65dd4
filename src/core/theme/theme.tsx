import { createContext, type ReactNode, use } from 'react';
import { useColorScheme } from 'react-native';
import { usePrefs } from '#/core/store/StoreProvider';
import { DARK, LIGHT, type Palette } from './palette';

export { type Palette, type ResultTint, radius, type Tone } from './palette';

const PaletteContext = createContext<Palette>(LIGHT);

/**
 * Gives all controls the palette that the preference and the phone's colour scheme select. Asked once for all: each
 * would listen to the phone by itself.
 */
export function Theme({ children }: { children: ReactNode }) {
  const mode = usePrefs().prefs.theme;
  const system = useColorScheme();
  const dark = mode === 'dark' || (mode === 'system' && system === 'dark');
  return <PaletteContext value={dark ? DARK : LIGHT}>{children}</PaletteContext>;
}

export const useTheme = () => use(PaletteContext);
