import { type ComponentProps, createContext, use, useReducer } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { KeyboardFormScroll } from '#/core/keyboard/KeyboardFormScroll';
import { useSettled } from '#/core/navigation/useSettled';
import { GUTTER } from './layout';
import { type Refresh, useRefreshControl } from './useRefreshControl';

type ScrollProps = Omit<ComponentProps<typeof KeyboardFormScroll>, 'style' | 'contentContainerStyle'>;

/** Long enough to see that what a finger was about to press lies elsewhere now. */
const MOVED_MS = 600;

const MovedContext = createContext(() => {});

/** For a part that grows or shrinks by itself: nothing on its page takes a touch for a moment after that is called. */
export const usePauseTouches = () => use(MovedContext);

/** Scrolling content with the app's margins and an even gap between its blocks; `style` is laid over those. */
export function Page({
  style,
  refreshing,
  onRefresh,
  ...scroll
}: ScrollProps & Refresh & { style?: StyleProp<ViewStyle> }) {
  const refreshControl = useRefreshControl({ refreshing, onRefresh });
  const [moves, moved] = useReducer((count: number) => count + 1, 0);
  const settled = useSettled(String(moves), MOVED_MS);
  return (
    <MovedContext value={moved}>
      <KeyboardFormScroll
        {...scroll}
        refreshControl={refreshControl}
        contentContainerStyle={[styles.page, style, !settled && styles.untouchable]}
      />
    </MovedContext>
  );
}

const styles = StyleSheet.create({
  page: { gap: 14, paddingHorizontal: GUTTER, paddingTop: 12, paddingBottom: 32 },
  untouchable: { pointerEvents: 'none' },
});
