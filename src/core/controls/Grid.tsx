import { Children, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTextScale } from '#/core/theme/TextScale';

/** Cells of equal width, so many to a row, or fewer where the letters are large. */
export function Grid({ columns, children }: { columns: number; children: ReactNode }) {
  // Rounded down: a row that is wider than its place by a hair loses its last cell.
  const width = `${Math.floor(10_000 / Math.round(columns / useTextScale())) / 100}%` as const;
  return (
    <View style={styles.grid}>
      {Children.map(children, cell => (
        <View style={[styles.cell, { width }]}>{cell}</View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', margin: -4 },
  cell: { padding: 4 },
});
