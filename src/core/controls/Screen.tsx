import { Stack } from 'expo-router';
import { BottomTabBarHeightContext } from 'expo-router/js-tabs';
import { type ReactNode, use } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { KeyboardAvoider } from '#/core/keyboard/KeyboardAvoider';
import { useTheme } from '#/core/theme/theme';
import { ScreenTitle } from './ScreenTitle';
import { StatusShade } from './StatusShade';

type ScreenProps = {
  /** Without a title, the screen has no header. */
  title?: string;
  /** Buttons at the right end of the header. */
  right?: ReactNode;
  children?: ReactNode;
};

/** The frame of every screen. Its content ends above the keyboard and doesn't scroll by itself. */
export function Screen({ title, right, children }: ScreenProps) {
  const { bg } = useTheme();
  const { bottom } = useSafeAreaInsets();
  const tabBar = use(BottomTabBarHeightContext);
  return (
    <KeyboardAvoider style={{ flex: 1, backgroundColor: bg }} roomBelow={tabBar ? tabBar - bottom : 0}>
      {title === undefined ? (
        <>
          {/* Screens of the tabs have no header anyway, and this option would draw the tab bar again. */}
          {tabBar === undefined ? <Stack.Screen options={NO_HEADER} /> : null}
          <StatusShade />
        </>
      ) : (
        <ScreenTitle title={title} right={right} />
      )}
      {children}
    </KeyboardAvoider>
  );
}

const NO_HEADER = { headerShown: false };
