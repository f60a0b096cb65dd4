import { Children, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTextScale } from '#/core/theme/TextScale';

/** Cells of equal width. If the phone's text size is large, a row has fewer columns. */
export function Grid({ columns, children }: { columns: number; children: ReactNode }) {
  const fittingColumns = Math.round(columns / useTextScale());
  // Rounded down, because the last cell would move to the next row if the cells were only a little too wide.
  const percent = Math.floor(10_000 / fittingColumns) / 100;
  const width = `${percent}%` as const;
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
