import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSettled } from './useSettled';

type GuardProps = { shown: string; pauseMs?: number; before?: string; children: ReactNode };

/** Takes no touches for a moment after what is `shown` has changed. */
export function DoubleTapGuard({ shown, pauseMs, before, children }: GuardProps) {
  const settled = useSettled(shown, pauseMs, before);
  return (
    // Android would flatten the view while it takes touches, and move all that is in it at every change.
    <View collapsable={false} style={[styles.fill, !settled && styles.untouchable]}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 }, untouchable: { pointerEvents: 'none' } });
