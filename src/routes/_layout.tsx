import { Platform } from 'react-native';
import { ScreenError } from '#/shell/ScreenError';

export { RootLayout as default } from '#/shell/RootLayout';

export const unstable_settings = {
  screenErrorBoundary: ScreenError,
  // If a link opens a screen, the back button leads to the tabs. A browser can't have them in its history.
  ...(Platform.OS !== 'web' && { anchor: '(tabs)' }),
};
