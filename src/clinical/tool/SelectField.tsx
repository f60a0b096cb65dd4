import { Pressable, StyleSheet, View } from 'react-native';
import { Segmented, Txt } from '#/core/controls';
import { radius, useTheme } from '#/core/theme/theme';
import type { ToolInput } from '#/tools/types';

const MAX_SEGMENTS = 4;
const MAX_SEGMENT_LENGTH = 10;

type SelectFieldProps = { input: ToolInput; value: string | undefined; onChange: (value: string) => void };

/** Shows a few short options side by side, others as a list. Pressing the selected option again deselects it. */
export function SelectField({ input, value, onChange }: SelectFieldProps) {
  const { options = [], label } = input;
  const { inputLine, input: fieldColor } = useTheme();
  const toggleOption = (v: string) => onChange(v === value ? '' : v);
  if (options.length <= MAX_SEGMENTS && options.every(({ l }) => l.length <= MAX_SEGMENT_LENGTH)) {
    const segments = options.map(({ v, l }) => ({ key: v, label: l }));
    return <Segmented label={label} options={segments} value={value} onChange={toggleOption} />;
  }
  return (
    <View
      role="radiogroup"
      aria-label={label}
      style={[styles.list, { backgroundColor: fieldColor, borderColor: inputLine }]}
    >
      {options.map(({ v, l }, index) => (
        <RadioRow
          key={`${v} ${l}`}
          label={l}
          selected={v === value}
          first={index === 0}
          onPress={() => toggleOption(v)}
        />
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
