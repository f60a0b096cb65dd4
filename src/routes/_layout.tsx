import { Platform } from 'react-native';
import { ScreenError } from '#/shell/ScreenError';

export { RootLayout as default } from '#/shell/RootLayout';

export const unstable_settings = {
  screenErrorBoundary: ScreenError,
  // Below a screen that a link has opened. The browser's history has no place for them, and its header a way out.
  ...(Platform.OS !== 'web' && { anchor: '(tabs)' }),
};
