import { ScreenError } from '#/core/shell/ScreenError';

export { RootLayout as default } from '#/core/shell/RootLayout';

export const unstable_settings = { screenErrorBoundary: ScreenError };
