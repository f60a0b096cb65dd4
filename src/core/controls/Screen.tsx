import { Stack } from 'expo-router';
import { BottomTabBarHeightContext } from 'expo-router/js-tabs';
import { type ReactNode, use } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { KeyboardAvoider } from '#/core/keyboard/KeyboardAvoider';
import { useTheme } from '#/core/theme/theme';
import { ScreenTitle } from './ScreenTitle';
import { StatusShade } from './StatusShade';

type ScreenProps = {
  /** Without a title there is no header, and the content begins below the status bar. */
  title?: string;
  /** The header's controls. */
  right?: ReactNode;
  children?: ReactNode;
};

/** The frame of every screen: its header or the status bar above, the keyboard below. It does not scroll. */
export function Screen({ title, right, children }: ScreenProps) {
  const { bg } = useTheme();
  const { bottom } = useSafeAreaInsets();
  const tabBar = use(BottomTabBarHeightContext);
  return (
    <KeyboardAvoider style={{ flex: 1, backgroundColor: bg }} roomBelow={tabBar ? tabBar - bottom : 0}>
      {title === undefined ? (
        <>
          {/* The tabs have none as it is, and saying so would draw their bar again. */}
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
