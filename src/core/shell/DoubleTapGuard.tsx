import { usePathname, useSegments } from 'expo-router';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSettled } from '#/core/navigation/useSettled';

/** Takes no touches for a moment after a screen has opened. */
export function DoubleTapGuard({ children }: { children: ReactNode }) {
  const [group] = useSegments();
  const pathname = usePathname();
  // The tabs count as one screen: from tab to tab the same place on the bar is pressed.
  const settled = useSettled(group === '(tabs)' ? group : pathname);
  return <View style={[styles.fill, !settled && styles.untouchable]}>{children}</View>;
}

const styles = StyleSheet.create({ fill: { flex: 1 }, untouchable: { pointerEvents: 'none' } });
