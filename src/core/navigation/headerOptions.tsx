import { Platform, View } from 'react-native';
import { IconButton } from '#/core/controls/IconButton';
import type { Palette } from '#/core/theme/palette';
import { goBackOrHome } from './goBackOrHome';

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
    // The browser's own button is missing where a page was opened directly or reloaded, and there is no other way out.
    ...(Platform.OS === 'web' && {
      headerLeft: () => (
        <View style={{ paddingStart: 15, paddingEnd: 13 }}>
          <IconButton name="arrow-back" label="返回" color={palette.primary} onPress={goBackOrHome} />
        </View>
      ),
    }),
  } as const;
}
