import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

/** From the screen's edge to its content. */
export const GUTTER = 16;

type BoxProps = { children?: ReactNode; gap?: number; style?: StyleProp<ViewStyle> };

/** Side by side, centred on one line. */
export function Line({ children, gap = 8, style }: BoxProps) {
  return <View style={[styles.line, { gap }, style]}>{children}</View>;
}

/** One below the other; `grow` takes the room that is left on a line. */
export function Column({ children, gap = 8, grow, style }: BoxProps & { grow?: boolean }) {
  return <View style={[{ gap }, grow && styles.grow, style]}>{children}</View>;
}

/** Buttons or links side by side, on further lines when they don't fit. */
export function Actions({ children, style }: Pick<BoxProps, 'children' | 'style'>) {
  return <Line style={[styles.wrap, style]}>{children}</Line>;
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center' },
  wrap: { flexWrap: 'wrap' },
  grow: { flex: 1, minWidth: 0 },
});
