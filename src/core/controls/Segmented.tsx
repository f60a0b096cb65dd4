import { Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useTextScale } from '#/core/theme/TextScale';
import { radius, useTheme } from '#/core/theme/theme';
import type { Option } from './option';
import { Txt } from './Txt';

type SegmentedProps<Key extends string> = {
  options: readonly Option<Key>[];
  value: string | undefined;
  /** Told of every press, that of the chosen segment too. */
  onChange: (key: Key) => void;
  /** What screen readers call the choice. */
  label?: string;
};

/** A word such as "μg/kg/min" has no place to break, so its neighbours give way first. */
const isOneWord = (label: string) => !/[\s\u4e00-\u9fff]/.test(label);

const NARROW = 360;

/** So many letters of the usual size fit side by side on a narrow phone. */
const ROOM = 32;

/** One of a few short choices, side by side; large letters take further lines. */
export function Segmented<Key extends string>({ options, value, onChange, label }: SegmentedProps<Key>) {
  const { input, inputLine, primary } = useTheme();
  // Android's largest display size leaves still less than a narrow phone has: the letters then are large for it.
  const scale = useTextScale() * Math.max(1, NARROW / useWindowDimensions().width);
  const room = ROOM / scale;
  const even = options.every(option => option.label.length * options.length <= room / 2);
  const wordsFit =
    options.filter(option => isOneWord(option.label)).reduce((sum, word) => sum + word.label.length, 0) <= room;
  return (
    <View
      role="radiogroup"
      aria-label={label}
      style={[styles.track, scale > 1 && styles.wrap, { backgroundColor: inputLine, borderColor: inputLine }]}
    >
      {options.map(option => {
        const chosen = option.key === value;
        return (
          <Pressable
            key={`${option.key} ${option.label}`}
            role="radio"
            aria-checked={chosen}
            onPress={() => onChange(option.key)}
            style={[
              styles.segment,
              even ? { flexBasis: 0 } : { flexShrink: wordsFit && isOneWord(option.label) ? 0 : 1 },
              { backgroundColor: chosen ? primary : input },
            ]}
          >
            <Txt kind="detail" weight="600" color={chosen ? 'onPrimary' : 'text'} center>
              {option.label}
            </Txt>
          </Pressable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  // Its own colour shows between the segments.
  track: { flexDirection: 'row', gap: 1, overflow: 'hidden', borderRadius: radius.sm, borderWidth: 1 },
  wrap: { flexWrap: 'wrap' },
  segment: { flexGrow: 1, justifyContent: 'center', minWidth: 44, minHeight: 44, padding: 4, outlineOffset: -3 },
});
