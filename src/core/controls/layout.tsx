import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

/** The margin between the edge of the screen and its content. */
export const GUTTER = 16;

type BoxProps = { children?: ReactNode; gap?: number; style?: StyleProp<ViewStyle> };

/** Puts its children side by side, vertically centred. */
export function Line({ children, gap = 8, style }: BoxProps) {
  return <View style={[styles.line, { gap }, style]}>{children}</View>;
}

/** Puts its children one below the other. With `grow`, the column fills the free space on its line. */
export function Column({ children, gap = 8, grow, style }: BoxProps & { grow?: boolean }) {
  return <View style={[{ gap }, grow && styles.grow, style]}>{children}</View>;
}

/** Puts buttons or links side by side. Those that don't fit move to the next line. */
export function Actions({ children, style }: Pick<BoxProps, 'children' | 'style'>) {
  return <Line style={[styles.wrap, style]}>{children}</Line>;
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center' },
  wrap: { flexWrap: 'wrap' },
  grow: { flex: 1, minWidth: 0 },
});
