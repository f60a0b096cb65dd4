import { useColorScheme } from 'react-native';
import { DARK, LIGHT, type Palette } from '#/core/palette';
import { useThemeMode } from '#/core/store';

export { type Palette, radius, type Tone } from '#/core/palette';

/** The palette that the preference and the phone's colour scheme select. */
export function useTheme(): Palette {
  const mode = useThemeMode();
  const system = useColorScheme();
  const dark = mode === 'dark' || (mode === 'system' && system === 'dark');
  return dark ? DARK : LIGHT;
}
