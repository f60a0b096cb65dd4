import { Pressable, StyleSheet, View } from 'react-native';
import { Segmented, Txt } from '#/core/controls';
import { radius, useTheme } from '#/core/theme/theme';
import type { ToolInput } from '#/tools/types';

const MOST_SEGMENTS = 4;
const LONGEST_SEGMENT = 10;

type SelectFieldProps = { f: ToolInput; value: string | undefined; onChange: (value: string) => void };

/** Short choices side by side, others as a list. Pressing the selected choice takes it back. */
export function SelectField({ f, value, onChange }: SelectFieldProps) {
  const { options = [], label } = f;
  const { inputLine, input } = useTheme();
  const press = (v: string) => onChange(v === value ? '' : v);
  if (options.length <= MOST_SEGMENTS && options.every(({ l }) => l.length <= LONGEST_SEGMENT)) {
    const segments = options.map(({ v, l }) => ({ key: v, label: l }));
    return <Segmented label={label} options={segments} value={value} onChange={press} />;
  }
  return (
    <View
      role="radiogroup"
      aria-label={label}
      style={[styles.list, { backgroundColor: input, borderColor: inputLine }]}
    >
      {options.map(({ v, l }, index) => (
        <RadioRow key={`${v} ${l}`} label={l} selected={v === value} first={index === 0} onPress={() => press(v)} />
      ))}
    </View>
  );
}

type RadioRowProps = { label: string; selected: boolean; first: boolean; onPress: () => void };

function RadioRow({ label, selected, first, onPress }: RadioRowProps) {
  const { line, lineStrong, primary, primaryPale } = useTheme();
  return (
    <Pressable
      role="radio"
      aria-checked={selected}
      onPress={onPress}
      style={[
        styles.row,
        !first && { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: line },
        selected && { backgroundColor: primaryPale },
      ]}
    >
      <View style={[styles.ring, { borderColor: selected ? primary : lineStrong }]}>
        {selected && <View style={[styles.dot, { backgroundColor: primary }]} />}
      </View>
      <Txt kind="detail" weight={selected ? '600' : '400'} color={selected ? 'primaryInk' : 'text'} grow>
        {label}
      </Txt>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  list: { overflow: 'hidden', borderRadius: radius.sm, borderWidth: 1 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 46,
    paddingHorizontal: 12,
    paddingVertical: 8,
  },
  ring: { width: 18, height: 18, borderRadius: 9, borderWidth: 1.5, alignItems: 'center', justifyContent: 'center' },
  dot: { width: 9, height: 9, borderRadius: 5 },
});
