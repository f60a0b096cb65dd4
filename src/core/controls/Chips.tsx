import { type ReactNode, useRef, useState } from 'react';
import { type LayoutChangeEvent, ScrollView, type ScrollViewInstance, StyleSheet, View } from 'react-native';
import { Chip } from './Chip';
import { Actions, GUTTER } from './layout';
import type { Option } from './option';

/** Lays out chips on as many lines as they need. */
export const ChipRow = ({ children }: { children?: ReactNode }) => <Actions>{children}</Actions>;

type ChipsProps<Key extends string> = {
  options: readonly Option<Key>[];
  /** The key of the selected chip, or a list of keys if several can be selected. */
  value: string | readonly string[] | null | undefined;
  /** Called at every tap, even on a chip that is already selected. */
  onChange: (key: Key) => void;
  small?: boolean;
  /** Puts all chips on one line that scrolls sideways. */
  scroll?: boolean;
};

/** Chips from which the doctor selects one or several. */
export function Chips<Key extends string>({ options, value, onChange, small, scroll }: ChipsProps<Key>) {
  const row = useRef<ScrollViewInstance>(null);
  const [initialValue] = useState(value);
  const isUnchanged = value === initialValue;
  const isSelected = (key: Key) => (typeof value === 'string' ? key === value : Boolean(value?.includes(key)));
  const renderChip = ({ key, label }: Option<Key>) => (
    <Chip key={key} label={label} small={small} active={isSelected(key)} onPress={() => onChange(key)} />
  );
  if (!scroll) return <ChipRow>{options.map(renderChip)}</ChipRow>;

  // Scrolls to the chip that is selected at the start, because it may be out of sight, far to the right.
  const scrollToChip = ({ nativeEvent }: LayoutChangeEvent) =>
    row.current?.scrollTo({ x: nativeEvent.layout.x - 60, animated: false });
  return (
    <ScrollView
      ref={row}
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      style={styles.scroll}
      contentContainerStyle={styles.chips}
    >
      {options.map(option => (
        <View key={option.key} onLayout={isUnchanged && option.key === initialValue ? scrollToChip : undefined}>
          {renderChip(option)}
        </View>
      ))}
    </ScrollView>
  );
}

const BLEED = GUTTER - 2;

const styles = StyleSheet.create({
  scroll: { flexGrow: 0, flexShrink: 0, marginHorizontal: -BLEED, marginVertical: -6 },
  chips: { gap: 8, paddingHorizontal: BLEED, paddingVertical: 6 },
});
