import { DefaultTheme, ThemeProvider, usePathname, useSegments } from 'expo-router';
import { Stack } from 'expo-router/stack';
import { useEffect } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ToastOutlet } from '#/core/controls';
import { DoubleTapGuard } from '#/core/navigation/DoubleTapGuard';
import { headerOptions } from '#/core/navigation/headerOptions';
import { useNoticePolling } from '#/core/notices/useNoticePolling';
import { saveUnsavedDocuments } from '#/core/state/liveDocument';
import { useHasRendered } from '#/core/state/useHasRendered';
import { usePrefs, useStore } from '#/core/store/StoreProvider';
import { useTheme } from '#/core/theme/theme';
import { UpdatePrompt } from '#/core/update/UpdatePrompt';
import { appWindow } from '#/platform/appWindow';
import { foreground } from '#/platform/foreground';
import { interactions } from '#/platform/interactions';
import { screenCode } from '#/platform/screenCode';
import { splash } from '#/platform/splash';
import { useWorkbench } from '#/workbench/document/WorkbenchProvider';
import { DisclaimerGate } from './DisclaimerGate';
import { useKnowledgeUpdates } from './useKnowledgeUpdates';
import { useVisitBeacon } from './visitBeacon';

/** Shows the splash screen until the stored data that every screen needs is loaded. */
export function Shell() {
  const [store, workbench] = [useStore(), useWorkbench()];
  const isDataReady = store.ready && workbench.ready;
  const { bg } = useTheme();
  const { theme } = usePrefs().prefs;

  useEffect(() => appWindow.setScheme(theme), [theme]);
  useEffect(() => appWindow.setBackground(bg), [bg]);
  useEffect(() => {
    if (isDataReady) splash.hide();
  }, [isDataReady]);

  return isDataReady ? <RunningApp /> : null;
}

/** Draws the screens. The background work begins after the first one is visible. */
function RunningApp() {
  const hasRendered = useHasRendered();
  const doTermsCoverScreens = !usePrefs().prefs.acceptedDisclaimer;
  const canScreensWait = doTermsCoverScreens && !hasRendered;
  const screenName = useScreenNameForTapGuard();
  return (
    <>
      <DoubleTapGuard shown={screenName}>{canScreensWait ? null : <Screens />}</DoubleTapGuard>
      <ToastOutlet />
      <DisclaimerGate />
      {hasRendered ? <BackgroundWork /> : null}
    </>
  );
}

/** The app ignores taps just after this name changes. All tabs share a name, so that quick taps on tabs work. */
function useScreenNameForTapGuard(): string {
  const [group] = useSegments();
  const pathname = usePathname();
  return group === '(tabs)' ? 'all tabs' : pathname;
}

function BackgroundWork() {
  const { acceptedDisclaimer } = usePrefs().prefs;
  useNoticePolling(acceptedDisclaimer);
  useVisitBeacon(acceptedDisclaimer);
  useKnowledgeUpdates();
  useEffect(() => foreground.subscribe(() => void saveUnsavedDocuments()), []);
  useEffect(() => interactions.after(() => void screenCode.preload()), []);

  return <UpdatePrompt enabled={acceptedDisclaimer} />;
}

function Screens() {
  const palette = useTheme();
  const { bottom } = useSafeAreaInsets();
  const background = { backgroundColor: palette.bg };
  useEffect(() => appWindow.setBars(palette.scheme === 'light' ? 'dark' : 'light'), [palette]);

  // Gives the administration screens the background of the app's theme. They have their own navigator, so they don't
  // get the `contentStyle` below.
  const defaultTheme = { ...DefaultTheme, colors: { ...DefaultTheme.colors, background: palette.bg } };

  // Every screen ends above the system's navigation bar, except the tabs: their tab bar fills this space.
  return (
    <ThemeProvider value={defaultTheme}>
      <Stack screenOptions={{ ...headerOptions(palette), contentStyle: { ...background, paddingBottom: bottom } }}>
        <Stack.Screen name="(tabs)" options={{ headerShown: false, contentStyle: background }} />
        <Stack.Screen name="admin" options={{ headerShown: false }} />
        <Stack.Screen name="compose" options={{ presentation: 'modal', headerShown: false }} />
        <Stack.Screen name="login" options={{ presentation: 'modal', title: '医生登录' }} />
      </Stack>
    </ThemeProvider>
  );
}
