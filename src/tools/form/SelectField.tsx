import { Pressable, StyleSheet, View } from 'react-native';
import { Txt } from '#/core/controls';
import { radius, useTheme } from '#/core/theme/theme';
import type { ToolInput } from '#/tools/types';

const MOST_SEGMENTS = 4;
const LONGEST_SEGMENT = 10;

type SelectFieldProps = { f: ToolInput; value: string | undefined; onChange: (value: string) => void };

/** Short choices side by side, others as a list. Pressing the selected choice takes it back. */
export function SelectField({ f, value, onChange }: SelectFieldProps) {
  const { options = [], label } = f;
  const segmented = options.length <= MOST_SEGMENTS && options.every(({ l }) => l.length <= LONGEST_SEGMENT);
  const Choice = segmented ? Segment : RadioRow;
  const { bgAlt, inputLine, input } = useTheme();
  return (
    <View
      role="radiogroup"
      aria-label={label}
      style={
        segmented
          ? [styles.track, { backgroundColor: bgAlt, borderColor: inputLine }]
          : [styles.list, { backgroundColor: input, borderColor: inputLine }]
      }
    >
      {options.map(({ v, l }, index) => (
        <Choice
          key={`${v} ${l}`}
          label={l}
          selected={v === value}
          first={index === 0}
          onPress={() => onChange(v === value ? '' : v)}
        />
      ))}
    </View>
  );
}

type ChoiceProps = { label: string; selected: boolean; first: boolean; onPress: () => void };

function Segment({ label, selected, onPress }: ChoiceProps) {
  const { scheme, card, primarySoft, primary, sub } = useTheme();
  const raised = { backgroundColor: scheme === 'light' ? card : primarySoft, boxShadow: '0 1px 3px rgba(0,0,0,0.14)' };
  return (
    <Pressable role="radio" aria-checked={selected} onPress={onPress} style={[styles.segment, selected && raised]}>
      <Txt size={13.5} weight={selected ? '700' : '500'} color={selected ? primary : sub} lines={2} center>
        {label}
      </Txt>
    </Pressable>
  );
}

function RadioRow({ label, selected, first, onPress }: ChoiceProps) {
  const { line, lineStrong, primary, primaryPale, primaryInk, text } = useTheme();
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
      <Txt size={14} weight={selected ? '600' : '400'} color={selected ? primaryInk : text} style={styles.label}>
        {label}
      </Txt>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  track: { flexDirection: 'row', gap: 3, padding: 3, borderRadius: radius.sm, borderWidth: 1 },
  segment: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 40,
    paddingHorizontal: 2,
    paddingVertical: 4,
    borderRadius: radius.sm - 3,
  },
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
  label: { flex: 1 },
});
