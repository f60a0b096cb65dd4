import type { ComponentProps } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { KeyboardFormScroll } from '#/core/keyboard/KeyboardFormScroll';
import { GUTTER } from './layout';
import { type Refresh, useRefreshControl } from './useRefreshControl';

type ScrollProps = Omit<ComponentProps<typeof KeyboardFormScroll>, 'style' | 'contentContainerStyle'>;

/** Scrolling content with the app's margins and an even gap between its blocks; `style` is laid over those. */
export function Page({
  style,
  refreshing,
  onRefresh,
  ...scroll
}: ScrollProps & Refresh & { style?: StyleProp<ViewStyle> }) {
  const refreshControl = useRefreshControl({ refreshing, onRefresh });
  return (
    <KeyboardFormScroll {...scroll} refreshControl={refreshControl} contentContainerStyle={[styles.page, style]} />
  );
}

const styles = StyleSheet.create({ page: { gap: 14, paddingHorizontal: GUTTER, paddingTop: 12, paddingBottom: 32 } });
