import { Stack } from 'expo-router';
import type { ReactNode } from 'react';
import { headerOptions } from '#/core/headerOptions';
import { useTheme } from '#/core/theme';

/** Sets the header of the screen it stands in; draws nothing itself. */
export function ScreenTitle({ title, right }: { title: string; right?: () => ReactNode }) {
  const palette = useTheme();
  return <Stack.Screen options={{ ...headerOptions(palette), headerShown: true, title, headerRight: right }} />;
}
