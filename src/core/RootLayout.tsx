import Ionicons from '@expo/vector-icons/Ionicons';
import { AuthProvider } from '#/core/auth/AuthProvider';
import { Shell } from '#/core/Shell';
import { StoreProvider } from '#/core/store';
import { splash } from '#/platform/splash';

splash.keep();
// Started here, the icon font is there when the first screen draws.
Ionicons.loadFont().catch(() => {});

export function RootLayout() {
  return (
    <StoreProvider>
      <AuthProvider>
        <Shell />
      </AuthProvider>
    </StoreProvider>
  );
}
