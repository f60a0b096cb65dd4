import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSettled } from './useSettled';

type GuardProps = { shown: string; pauseMs?: number; before?: string; children: ReactNode };

/** Ignores touches for a moment after `shown`, the name of what is on the screen, has changed. */
export function DoubleTapGuard({ shown, pauseMs, before, children }: GuardProps) {
  const settled = useSettled(shown, pauseMs, before);
  return (
    // Otherwise Android removes this view while it takes touches, and lays out its content again at each change.
    <View collapsable={false} style={[styles.fill, !settled && styles.untouchable]}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 }, untouchable: { pointerEvents: 'none' } });
