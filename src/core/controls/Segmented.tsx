import { Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useTextScale } from '#/core/theme/TextScale';
import { radius, useTheme } from '#/core/theme/theme';
import type { Option } from './option';
import { Txt } from './Txt';

type SegmentedProps<Key extends string> = {
  options: readonly Option<Key>[];
  value: string | undefined;
  /** Called at every tap, even on the chosen segment. */
  onChange: (key: Key) => void;
  /** The name of the choice for screen readers. */
  label?: string;
};

/** True for a label that can't be broken into two lines, such as "μg/kg/min". It keeps its width if possible. */
const isOneWord = (label: string) => !/[\s\u4e00-\u9fff]/.test(label);

const NARROW_PHONE_WIDTH = 360;

/** How many letters of normal size fit on one line of a narrow phone. */
const LETTERS_PER_LINE = 32;

/** A choice between a few short options, side by side. If the text size is large, they take several lines. */
export function Segmented<Key extends string>({ options, value, onChange, label }: SegmentedProps<Key>) {
  const { input, inputLine, primary } = useTheme();
  // Fewer letters fit on a line if the text is large, or if Android's display size makes the screen narrower than
  // `NARROW_PHONE_WIDTH`.
  const scale = useTextScale() * Math.max(1, NARROW_PHONE_WIDTH / useWindowDimensions().width);
  const lettersThatFit = LETTERS_PER_LINE / scale;
  const haveEqualWidth = options.every(option => option.label.length * options.length <= lettersThatFit / 2);
  const wordsFit =
    options.filter(option => isOneWord(option.label)).reduce((sum, word) => sum + word.label.length, 0) <=
    lettersThatFit;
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
              haveEqualWidth ? { flexBasis: 0 } : { flexShrink: wordsFit && isOneWord(option.label) ? 0 : 1 },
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
  // The gaps between the segments show this view's background, as separating lines.
  track: { flexDirection: 'row', gap: 1, overflow: 'hidden', borderRadius: radius.sm, borderWidth: 1 },
  wrap: { flexWrap: 'wrap' },
  segment: { flexGrow: 1, justifyContent: 'center', minWidth: 44, minHeight: 44, padding: 4, outlineOffset: -3 },
});
