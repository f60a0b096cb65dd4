import { Stack } from 'expo-router';
import type { ReactNode } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { headerOptions } from '#/core/navigation/headerOptions';
import { useTheme } from '#/core/theme/theme';

export function ScreenTitle({ title, right }: { title: string; right?: ReactNode }) {
  const palette = useTheme();
  const headerRight = right ? () => <View style={styles.right}>{right}</View> : undefined;
  return <Stack.Screen options={{ ...headerOptions(palette), ...IN_BROWSER, headerShown: true, title, headerRight }} />;
}

/** In the browser, makes a long title shorter. Otherwise it would cover all buttons but one. */
const IN_BROWSER = {
  headerTitleContainerStyle: { flexShrink: 1 },
  headerRightContainerStyle: { flexBasis: 'auto', flexShrink: 0 },
};

const styles = StyleSheet.create({
  // Only the browser needs a margin here, because the phone's header has one of its own.
  right: { flexDirection: 'row', alignItems: 'center', gap: 18, paddingHorizontal: Platform.OS === 'web' ? 16 : 0 },
});
