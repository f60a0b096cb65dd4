import { Platform, View } from 'react-native';
import { IconButton } from '#/core/controls/IconButton';
import type { Palette } from '#/core/theme/palette';
import { goBackOrHome } from './goBackOrHome';

/** The font of all texts in the app. Without it, the header in the browser would have another font. */
const FONT = Platform.OS === 'web' ? 'System' : 'sans-serif';

/** The common options for the headers of all screens. */
export function headerOptions(palette: Palette) {
  return {
    // Without this, the header shows the route's name until the screen has loaded.
    title: '',
    headerStyle: { backgroundColor: palette.bg },
    headerTintColor: palette.primary,
    headerTitleStyle: { color: palette.ink, fontSize: 17, fontWeight: '700', fontFamily: FONT },
    headerShadowVisible: false,
    headerBackTitle: '返回',
    // Adds a back button in the browser, where the usual one is missing if a page was opened directly or reloaded.
    ...(Platform.OS === 'web' && {
      headerLeft: () => (
        <View style={{ paddingStart: 15, paddingEnd: 13 }}>
          <IconButton name="arrow-back" label="返回" color={palette.primary} onPress={goBackOrHome} />
        </View>
      ),
    }),
  } as const;
}
