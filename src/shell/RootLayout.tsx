import Ionicons from '@expo/vector-icons/Ionicons';
import { AuthProvider } from '#/core/auth/AuthProvider';
import { StoreProvider } from '#/core/store/StoreProvider';
import { TextScale } from '#/core/theme/TextScale';
import { Theme } from '#/core/theme/theme';
import { splash } from '#/platform/splash';
import { WorkbenchProvider } from '#/workbench/document/WorkbenchProvider';
import { Shell } from './Shell';
// Follows the keyboard from the start: a screen may open while it is up.
import '#/platform/keyboard';

splash.keep();
// Started here, the icon font is there when the first screen draws.
Ionicons.loadFont().catch(() => {});

export function RootLayout() {
  return (
    <StoreProvider>
      <Theme>
        <TextScale>
          <WorkbenchProvider>
            <AuthProvider>
              <Shell />
            </AuthProvider>
          </WorkbenchProvider>
        </TextScale>
      </Theme>
    </StoreProvider>
  );
}
