import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useHasStayedSame } from './useHasStayedSame';

type GuardProps = { shown: string; pauseMs?: number; shownBefore?: string; children: ReactNode };

/** Ignores touches for a moment after the content has changed. `shown` is a name for the present content. */
export function DoubleTapGuard({ shown, pauseMs, shownBefore, children }: GuardProps) {
  const isSettled = useHasStayedSame(shown, pauseMs, shownBefore);
  return (
    // Without `collapsable={false}`, Android would lay out all content again whenever the view begins to take touches.
    <View collapsable={false} style={[styles.fill, !isSettled && styles.untouchable]}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 }, untouchable: { pointerEvents: 'none' } });
