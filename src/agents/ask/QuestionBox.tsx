import type { ComponentProps } from 'react';
import { StyleSheet, type TextStyle } from 'react-native';
import { Field, Icon, Line, Tappable } from '#/core/controls';
import { useSettled } from '#/core/navigation/useSettled';
import { useTextScale } from '#/core/theme/TextScale';
import { useTheme } from '#/core/theme/theme';

type QuestionBoxProps = ComponentProps<typeof Field> & {
  value: string;
  onSend: () => void;
  /** While an answer is written, the button stops it. */
  onStop?: () => void;
};

/** A field that grows with its question, and the button that sends it. */
export function QuestionBox({ onSend, onStop, ...field }: QuestionBoxProps) {
  const { primary } = useTheme();
  const scale = useTextScale();
  const maxHeight = field.value
    ? MOST_HEIGHT * Math.min(scale, MOST_GROWTH)
    : EMPTY_HEIGHT * (scale > MOST_GROWTH ? 1 : scale);
  // The second tap of a double one would stop the answer that the first has asked for.
  const settled = useSettled(onStop ? 'stop' : 'send');
  const disabled = onStop ? !settled : !field.value.trim();
  return (
    <Line style={styles.line}>
      <Field grow multiline aria-label="问题" style={[styles.input, { maxHeight }, GROWS_IN_BROWSER]} {...field} />
      <Tappable
        label={onStop ? '停止' : '发送'}
        disabled={disabled}
        onPress={onStop ?? onSend}
        style={[styles.button, { backgroundColor: primary }, disabled && styles.dimmed]}
      >
        <Icon name={onStop ? 'stop' : 'arrow-up'} size={20} color="onPrimary" />
      </Tappable>
    </Line>
  );
}

/** A long example must not take the room of the answers: two lines of it show, or one of very large letters. */
const EMPTY_HEIGHT = 56;
const MOST_HEIGHT = 110;
/** With larger letters the box grows, but leaves room for the page above the keyboard. */
const MOST_GROWTH = 1.5;

const GROWS_IN_BROWSER = { fieldSizing: 'content' } as TextStyle;

const styles = StyleSheet.create({
  line: { alignItems: 'flex-end' },
  input: { minHeight: 44, fontSize: 15, lineHeight: 22 },
  button: { width: 46, height: 46, borderRadius: 23, alignItems: 'center', justifyContent: 'center' },
  dimmed: { opacity: 0.45 },
});
