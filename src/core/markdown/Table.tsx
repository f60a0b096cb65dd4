import { memo, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { GUTTER } from '#/core/controls';
import { useTextScale } from '#/core/theme/TextScale';
import { useTheme } from '#/core/theme/theme';
import { rowsAsLabelledCells, widthOfLongestNumber } from './columns';
import { Inline } from './Inline';

const LETTER_SIZE = 13.5;
const COLUMN_GAP = 8;
/** A narrower column has no room for words. */
const MIN_COLUMN_WIDTH = 48;

type TableProps = { rows: readonly (readonly string[])[]; onCite?: (source: number) => void };

/** Compares the rows one by one, because a growing text makes a new list of the same rows. */
const isSameTable = (before: TableProps, { rows, onCite }: TableProps) =>
  before.onCite === onCite &&
  before.rows.length === rows.length &&
  rows.every((row, index) => row === before.rows[index]);

/**
 * A table with columns of equal width. If a number is too long for its column, the cells of a row appear below each
 * other, because a part of the number could be read as another dose.
 */
export const Table = memo(({ rows, onCite }: TableProps) => {
  const { text, line } = useTheme();
  const scale = useTextScale();
  const window = useWindowDimensions();
  const [availableWidth, setAvailableWidth] = useState(window.width - 2 * GUTTER);
  const columnWidth = COLUMN_GAP + scale * Math.max(MIN_COLUMN_WIDTH, widthOfLongestNumber(rows) * LETTER_SIZE);
  const hasRoom = columnWidth * Math.max(...rows.map(cells => cells.length)) - COLUMN_GAP <= availableWidth;
  return (
    <View style={styles.rows} onLayout={({ nativeEvent }) => setAvailableWidth(nativeEvent.layout.width)}>
      {(hasRoom ? rows : rowsAsLabelledCells(rows)).map((cells, index) =>
        cells.length > 0 ? (
          <View key={index} style={[styles.row, hasRoom && styles.columns, { borderBottomColor: line }]}>
            {cells.map((cell, column) => (
              <View key={column} style={hasRoom && styles.cell}>
                <Inline text={cell} size={LETTER_SIZE} color={text} onCite={onCite} />
              </View>
            ))}
          </View>
        ) : null,
      )}
    </View>
  );
}, isSameTable);

const styles = StyleSheet.create({
  rows: { gap: 2 },
  row: { paddingVertical: 4, borderBottomWidth: StyleSheet.hairlineWidth },
  columns: { flexDirection: 'row', columnGap: COLUMN_GAP },
  cell: { flex: 1 },
});
