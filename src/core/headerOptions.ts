import { Platform } from 'react-native';
import type { Palette } from '#/core/palette';

/** The font of all other texts; the browser's header would take another one. */
const FONT = Platform.OS === 'web' ? 'System' : 'sans-serif';

/** The look that the headers of all stacks share. */
export function headerOptions(palette: Palette) {
  return {
    // Else the route's name stands there until the screen has loaded and set its own.
    title: '',
    headerStyle: { backgroundColor: palette.bg },
    headerTintColor: palette.primary,
    headerTitleStyle: { color: palette.ink, fontSize: 17, fontWeight: '700', fontFamily: FONT },
    headerShadowVisible: false,
    headerBackTitle: '返回',
  } as const;
}
