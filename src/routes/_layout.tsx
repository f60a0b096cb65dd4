import { Platform } from 'react-native';
import { ScreenError } from '#/shell/ScreenError';

export { RootLayout as default } from '#/shell/RootLayout';

export const unstable_settings = {
  screenErrorBoundary: ScreenError,
  // If a link has opened a screen, the back button leads to the tabs. A browser goes back in its own history.
  ...(Platform.OS !== 'web' && { anchor: '(tabs)' }),
};
