import { usePathname, useSegments } from 'expo-router';
import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

const DOUBLE_TAP_MS = 300;

/** Takes no touches for a moment after a screen has opened: a double tap's second one would press what it finds there. */
export function DoubleTapGuard({ children }: { children: ReactNode }) {
  const [group] = useSegments();
  const pathname = usePathname();
  // The tabs count as one screen: from tab to tab the same place on the bar is pressed.
  const screen = group === '(tabs)' ? group : pathname;
  const [settled, setSettled] = useState(screen);

  useEffect(() => {
    const timer = setTimeout(() => setSettled(screen), DOUBLE_TAP_MS);
    return () => clearTimeout(timer);
  }, [screen]);

  return <View style={[styles.fill, screen !== settled && styles.untouchable]}>{children}</View>;
}

const styles = StyleSheet.create({ fill: { flex: 1 }, untouchable: { pointerEvents: 'none' } });
