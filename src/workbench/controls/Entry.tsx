import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { Line, Tappable } from '#/core/controls';
import { useTheme } from '#/core/theme/theme';

type EntryProps = { left?: ReactNode; right?: ReactNode; onPress?: () => void; children: ReactNode };

/** A row of a `RowCard` with any content. A tap on `left` or `right` doesn't call `onPress`. */
export function Entry({ left, right, onPress, children }: EntryProps) {
  const { line } = useTheme();
  return (
    <Line gap={12} style={[styles.entry, { borderBottomColor: line }]}>
      {left}
      <Tappable onPress={onPress} style={styles.body}>
        {children}
      </Tappable>
      {right}
    </Line>
  );
}

const styles = StyleSheet.create({
  entry: { paddingHorizontal: 14, borderBottomWidth: StyleSheet.hairlineWidth },
  body: { flex: 1, justifyContent: 'center', minHeight: 48, paddingVertical: 10 },
});
