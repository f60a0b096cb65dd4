import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { radius, useTheme } from '#/core/theme/theme';

/** Two cells a row. */
export const Grid = ({ children }: { children: ReactNode }) => <View style={styles.grid}>{children}</View>;

export function Cell({ warns, children }: { warns?: boolean; children: ReactNode }) {
  const { bgAlt, line, gold, goldPale } = useTheme();
  const look = warns ? { backgroundColor: goldPale, borderColor: gold } : { backgroundColor: bgAlt, borderColor: line };
  return (
    <View style={styles.half}>
      <View style={[styles.cell, look]}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', margin: -4 },
  half: { width: '50%', padding: 4 },
  cell: { flexGrow: 1, paddingHorizontal: 12, paddingVertical: 10, borderRadius: radius.sm, borderWidth: 1 },
});
