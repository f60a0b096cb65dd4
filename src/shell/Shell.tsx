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
import { useKnowledgeUpkeep } from './useKnowledgeUpkeep';
import { useVisitBeacon } from './visitBeacon';

/** Keeps the splash screen up until every document that all screens need has been read. */
export function Shell() {
  const [store, workbench] = [useStore(), useWorkbench()];
  const ready = store.ready && workbench.ready;
  const { bg } = useTheme();
  const { theme } = usePrefs().prefs;

  useEffect(() => appWindow.setScheme(theme), [theme]);
  useEffect(() => appWindow.setBackground(bg), [bg]);
  useEffect(() => {
    if (ready) splash.hide();
  }, [ready]);

  return ready ? <Running /> : null;
}

/** The screens and, once the first of them shows, the work that runs beside them. */
function Running() {
  const drawn = useHasRendered();
  // At the very first start the terms cover the screens.
  const covered = !usePrefs().prefs.acceptedDisclaimer;
  const [group] = useSegments();
  const pathname = usePathname();
  // The tabs count as one screen: from tab to tab the same place on the bar is pressed.
  const screen = group === '(tabs)' ? group : pathname;
  return (
    <>
      <DoubleTapGuard shown={screen}>{covered && !drawn ? null : <Screens />}</DoubleTapGuard>
      <ToastOutlet />
      <DisclaimerGate />
      {drawn ? <Upkeep /> : null}
    </>
  );
}

function Upkeep() {
  const { acceptedDisclaimer } = usePrefs().prefs;
  useNoticePolling(acceptedDisclaimer);
  useVisitBeacon(acceptedDisclaimer);
  useKnowledgeUpkeep();
  useEffect(() => foreground.subscribe(() => void saveUnsavedDocuments()), []);
  useEffect(() => interactions.after(() => void screenCode.preload()), []);

  return <UpdatePrompt enabled={acceptedDisclaimer} />;
}

function Screens() {
  const palette = useTheme();
  const { bottom } = useSafeAreaInsets();
  const background = { backgroundColor: palette.bg };
  useEffect(() => appWindow.setBars(palette.scheme === 'light' ? 'dark' : 'light'), [palette]);

  // What a stack within this one doesn't set for itself: without it the console's screens are light at night.
  const defaults = { ...DefaultTheme, colors: { ...DefaultTheme.colors, background: palette.bg } };

  // Every screen ends above the system's navigation bar and need not think of it; the tabs' own bar reaches behind it.
  return (
    <ThemeProvider value={defaults}>
      <Stack screenOptions={{ ...headerOptions(palette), contentStyle: { ...background, paddingBottom: bottom } }}>
        <Stack.Screen name="(tabs)" options={{ headerShown: false, contentStyle: background }} />
        <Stack.Screen name="admin" options={{ headerShown: false }} />
        <Stack.Screen name="compose" options={{ presentation: 'modal', headerShown: false }} />
        <Stack.Screen name="login" options={{ presentation: 'modal', title: '医生登录' }} />
      </Stack>
    </ThemeProvider>
  );
}
