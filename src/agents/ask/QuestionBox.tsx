import type { ComponentProps } from 'react';
import { StyleSheet, type TextStyle } from 'react-native';
import { Field, Icon, Line, Tappable } from '#/core/controls';
import { useSettled } from '#/core/navigation/useSettled';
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
  // The second tap of a double one would stop the answer that the first has asked for.
  const settled = useSettled(onStop ? 'stop' : 'send');
  const disabled = onStop ? !settled : !field.value.trim();
  return (
    <Line style={styles.line}>
      <Field
        grow
        multiline
        aria-label="问题"
        style={[styles.input, !field.value && styles.empty, GROWS_IN_BROWSER]}
        {...field}
      />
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

const GROWS_IN_BROWSER = { fieldSizing: 'content' } as TextStyle;

const styles = StyleSheet.create({
  line: { alignItems: 'flex-end' },
  input: { minHeight: 44, maxHeight: 110, fontSize: 15, lineHeight: 22 },
  // A long example must not take the room of the answers.
  empty: { maxHeight: 56 },
  button: { width: 46, height: 46, borderRadius: 23, alignItems: 'center', justifyContent: 'center' },
  dimmed: { opacity: 0.45 },
});
