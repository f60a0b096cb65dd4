import { memo, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { GUTTER } from '#/core/controls';
import { useTextScale } from '#/core/theme/TextScale';
import { useTheme } from '#/core/theme/theme';
import { longestFigure, rowsAsLabelledCells } from './columns';
import { Inline } from './Inline';

const LETTERS = 13.5;
const GAP = 8;
/** A narrower column has no room for words either. */
const LEAST_COLUMN = 48;

type TableProps = { rows: readonly (readonly string[])[]; onCite?: (source: number) => void };

/** Rows that were read before keep their identity, though a text that grows hands over a new list of them. */
const isSame = (before: TableProps, { rows, onCite }: TableProps) =>
  before.onCite === onCite &&
  before.rows.length === rows.length &&
  rows.every((row, index) => row === before.rows[index]);

/** Its columns share the width. Without room for their figures, of which a part would be another dose, each row is told downwards. */
export const Table = memo(({ rows, onCite }: TableProps) => {
  const { text, line } = useTheme();
  const scale = useTextScale();
  const window = useWindowDimensions();
  const [room, setRoom] = useState(window.width - 2 * GUTTER);
  const column = GAP + scale * Math.max(LEAST_COLUMN, longestFigure(rows) * LETTERS);
  const fits = column * Math.max(...rows.map(cells => cells.length)) - GAP <= room;
  return (
    <View style={styles.rows} onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout.width)}>
      {(fits ? rows : rowsAsLabelledCells(rows)).map((cells, index) =>
        cells.length > 0 ? (
          <View key={index} style={[styles.row, fits && styles.across, { borderBottomColor: line }]}>
            {cells.map((cell, at) => (
              <View key={at} style={fits && styles.cell}>
                <Inline text={cell} size={LETTERS} color={text} onCite={onCite} />
              </View>
            ))}
          </View>
        ) : null,
      )}
    </View>
  );
}, isSame);

const styles = StyleSheet.create({
  rows: { gap: 2 },
  row: { paddingVertical: 4, borderBottomWidth: StyleSheet.hairlineWidth },
  across: { flexDirection: 'row', columnGap: GAP },
  cell: { flex: 1 },
});
