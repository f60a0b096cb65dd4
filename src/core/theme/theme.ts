import { useColorScheme } from 'react-native';
import { useThemeMode } from '#/core/store/StoreProvider';
import { DARK, LIGHT, type Palette } from './palette';

export { type Palette, type ResultTint, radius, type Tone } from './palette';

/** The palette that the preference and the phone's colour scheme select. */
export function useTheme(): Palette {
  const mode = useThemeMode();
  const system = useColorScheme();
  const dark = mode === 'dark' || (mode === 'system' && system === 'dark');
  return dark ? DARK : LIGHT;
}
