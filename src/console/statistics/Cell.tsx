/*
 * Frames a small block of content, such as a count with its label, in a rounded box with a border.
 * The theme supplies the colours: gold ones if warns is true, neutral ones if it is false or left
 * out.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { radius, useTheme } from '#/core/theme/theme';

export function Cell({ warns, children }: { warns?: boolean; children: ReactNode }) {
  const { bgAlt, line, gold, goldPale } = useTheme();
  const look = warns ? { backgroundColor: goldPale, borderColor: gold } : { backgroundColor: bgAlt, borderColor: line };
  return <View style={[styles.cell, look]}>{children}</View>;
}

const styles = StyleSheet.create({
  cell: { flexGrow: 1, paddingHorizontal: 12, paddingVertical: 10, borderRadius: radius.sm, borderWidth: 1 },
});
