import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSettled } from './useSettled';

type GuardProps = { shown: string; pauseMs?: number; before?: string; children: ReactNode };

/** Ignores touches for a moment after `shown`, the name of what is on the screen, has changed. */
export function DoubleTapGuard({ shown, pauseMs, before, children }: GuardProps) {
  const settled = useSettled(shown, pauseMs, before);
  return (
    // Without `collapsable={false}`, Android would lay out all content again whenever the view begins to take touches.
    <View collapsable={false} style={[styles.fill, !settled && styles.untouchable]}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 }, untouchable: { pointerEvents: 'none' } });
