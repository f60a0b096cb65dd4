import Ionicons from '@expo/vector-icons/Ionicons';
import { AuthProvider } from '#/core/auth/AuthProvider';
import { StoreProvider } from '#/core/store/StoreProvider';
import { TextScale } from '#/core/theme/TextScale';
import { Theme } from '#/core/theme/theme';
import { splash } from '#/platform/splash';
import { WorkbenchProvider } from '#/workbench/document/WorkbenchProvider';
import { Shell } from './Shell';
// Imported here to follow the keyboard from the start, because a screen may open while the keyboard is visible.
import '#/platform/keyboard';

splash.keep();
// Loads the icon font early, so that the first screen already has its icons.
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
