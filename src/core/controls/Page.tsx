import { type ComponentProps, createContext, use, useReducer } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { KeyboardFormScroll } from '#/core/keyboard/KeyboardFormScroll';
import { useHasStayedSame } from '#/core/navigation/useHasStayedSame';
import { GUTTER } from './layout';
import { type Refresh, useRefreshControl } from './useRefreshControl';

type ScrollProps = Omit<ComponentProps<typeof KeyboardFormScroll>, 'style' | 'contentContainerStyle'>;

/** Long enough for the doctor to see that the buttons have moved. */
const PAUSE_AFTER_BUTTONS_MOVED_MS = 600;

const PauseTouchesContext = createContext(() => {});

/**
 * Returns a function that makes the page ignore touches for a moment. Call it when a part of the page grows or shrinks
 * by itself, because the buttons below that part move.
 */
export const usePauseTouches = () => use(PauseTouchesContext);

/** Scrolling content with the app's margins and an equal gap between its blocks. */
export function Page({
  style,
  refreshing,
  onRefresh,
  ...scroll
}: ScrollProps & Refresh & { style?: StyleProp<ViewStyle> }) {
  const refreshControl = useRefreshControl({ refreshing, onRefresh });
  const [buttonMoves, pauseTouches] = useReducer((count: number) => count + 1, 0);
  const haveButtonsStayedInPlace = useHasStayedSame(buttonMoves, PAUSE_AFTER_BUTTONS_MOVED_MS);
  return (
    <PauseTouchesContext value={pauseTouches}>
      <KeyboardFormScroll
        {...scroll}
        refreshControl={refreshControl}
        contentContainerStyle={[styles.page, style, !haveButtonsStayedInPlace && styles.untouchable]}
      />
    </PauseTouchesContext>
  );
}

const styles = StyleSheet.create({
  page: { gap: 14, paddingHorizontal: GUTTER, paddingTop: 12, paddingBottom: 32 },
  untouchable: { pointerEvents: 'none' },
});
