import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSettled } from './useSettled';

/** Takes no touches for a moment after what is `shown` has changed. */
export function DoubleTapGuard({ shown, children }: { shown: string; children: ReactNode }) {
  const settled = useSettled(shown);
  return (
    // Android would flatten the view while it takes touches, and move all that is in it at every change.
    <View collapsable={false} style={[styles.fill, !settled && styles.untouchable]}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 }, untouchable: { pointerEvents: 'none' } });
