import { type ReactNode, useRef, useState } from 'react';
import { type LayoutChangeEvent, ScrollView, type ScrollViewInstance, StyleSheet, View } from 'react-native';
import { Chip } from './Chip';
import { Actions, GUTTER } from './layout';
import type { Option } from './option';

/** Chips of any sort, on as many lines as they need. */
export const ChipRow = ({ children }: { children?: ReactNode }) => <Actions>{children}</Actions>;

type ChipsProps<Key extends string> = {
  options: readonly Option<Key>[];
  /** The key of the lit chip, or the keys of several. */
  value: string | readonly string[] | null | undefined;
  /** Told of every press, that of a lit chip too. */
  onChange: (key: Key) => void;
  small?: boolean;
  /** One line that scrolls sideways, out to the edges of the page or card that it stands in. */
  scroll?: boolean;
};

/** A choice among chips. */
export function Chips<Key extends string>({ options, value, onChange, small, scroll }: ChipsProps<Key>) {
  const row = useRef<ScrollViewInstance>(null);
  const [initial] = useState(value);
  const isLit = (key: Key) => (typeof value === 'string' ? key === value : Boolean(value?.includes(key)));
  const chip = ({ key, label }: Option<Key>) => (
    <Chip key={key} label={label} small={small} active={isLit(key)} onPress={() => onChange(key)} />
  );
  if (!scroll) return <ChipRow>{options.map(chip)}</ChipRow>;

  // The chip that is lit from the start may stand far to the right.
  const reveal = ({ nativeEvent }: LayoutChangeEvent) =>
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
        <View key={option.key} onLayout={option.key === initial && value === initial ? reveal : undefined}>
          {chip(option)}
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
