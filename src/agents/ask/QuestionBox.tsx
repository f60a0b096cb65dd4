import type { ComponentProps } from 'react';
import { StyleSheet, type TextStyle } from 'react-native';
import { Field, Icon, Line, Tappable } from '#/core/controls';
import { useHasStayedSame } from '#/core/navigation/useHasStayedSame';
import { useTextScale } from '#/core/theme/TextScale';
import { useTheme } from '#/core/theme/theme';

type QuestionBoxProps = ComponentProps<typeof Field> & {
  value: string;
  onSend: () => void;
  /** Set while an answer is being written. The button then stops this answer and doesn't send a question. */
  onStop?: () => void;
};

/** A field that grows with its question, and the button that sends it. */
export function QuestionBox({ onSend, onStop, ...field }: QuestionBoxProps) {
  const { primary } = useTheme();
  const scale = useTextScale();
  const isTextVeryLarge = scale > MAX_SCALE;
  const placeholderHeight = isTextVeryLarge ? ONE_VERY_LARGE_LINE : TWO_LINES * scale;
  const maxHeight = field.value ? MAX_HEIGHT * Math.min(scale, MAX_SCALE) : placeholderHeight;
  // The button "stop" works only after a moment. Otherwise a double tap on "send" would also stop the answer.
  const mayTapBelongToDoubleTap = !useHasStayedSame(onStop ? 'stop' : 'send');
  const disabled = onStop ? mayTapBelongToDoubleTap : !field.value.trim();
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

/** Heights for the placeholder text in the empty box. */
const TWO_LINES = 56;
const ONE_VERY_LARGE_LINE = 56;
const MAX_HEIGHT = 110;
/** The box grows with larger letters only up to this factor. Otherwise nothing but the box would be visible. */
const MAX_SCALE = 1.5;

const GROWS_IN_BROWSER = { fieldSizing: 'content' } as TextStyle;

const styles = StyleSheet.create({
  line: { alignItems: 'flex-end' },
  input: { minHeight: 44, fontSize: 15, lineHeight: 22 },
  button: { width: 46, height: 46, borderRadius: 23, alignItems: 'center', justifyContent: 'center' },
  dimmed: { opacity: 0.45 },
});
