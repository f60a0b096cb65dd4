import { Stack } from 'expo-router';
import type { ReactNode } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { headerOptions } from '#/core/navigation/headerOptions';
import { useTheme } from '#/core/theme/theme';

/** Sets the header of the screen it stands in; draws nothing itself. */
export function ScreenTitle({ title, right }: { title: string; right?: ReactNode }) {
  const palette = useTheme();
  const headerRight = right ? () => <View style={styles.right}>{right}</View> : undefined;
  return <Stack.Screen options={{ ...headerOptions(palette), ...IN_BROWSER, headerShown: true, title, headerRight }} />;
}

/** The browser's header keeps room for one control at the right and would let a long title run into the others. */
const IN_BROWSER = {
  headerTitleContainerStyle: { flexShrink: 1 },
  headerRightContainerStyle: { flexBasis: 'auto', flexShrink: 0 },
};

const styles = StyleSheet.create({
  // The phone's own header keeps its controls off the edge.
  right: { flexDirection: 'row', alignItems: 'center', gap: 18, paddingHorizontal: Platform.OS === 'web' ? 16 : 0 },
});
