import { type ComponentProps, useRef } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';
import { useKeyboardField } from '#/core/keyboard/KeyboardAvoider';
import { radius, useTheme } from '#/core/theme/theme';
import { Txt } from './Txt';

type FieldProps = ComponentProps<typeof TextInput> & { label?: string; hint?: string };

/** A labelled text input that the keyboard avoider keeps in view, label and hint included. */
export function Field({ label, hint, style, onFocus, onContentSizeChange, ...input }: FieldProps) {
  const { sub, muted, ink, faint, primary, input: background, inputLine } = useTheme();
  const block = useRef<View>(null);
  const reveal = useKeyboardField();
  return (
    <View ref={block} collapsable={false} style={styles.block}>
      {label ? (
        <Txt size={13} weight="600" color={sub}>
          {label}
        </Txt>
      ) : null}
      <TextInput
        aria-label={label}
        placeholderTextColor={faint}
        selectionColor={primary}
        {...input}
        style={[
          styles.input,
          input.multiline && styles.multiline,
          { backgroundColor: background, borderColor: inputLine, color: ink, outlineColor: primary },
          style,
        ]}
        onFocus={event => {
          reveal(block);
          onFocus?.(event);
        }}
        onContentSizeChange={event => {
          reveal(block);
          onContentSizeChange?.(event);
        }}
      />
      {hint ? (
        <Txt size={12} color={muted}>
          {hint}
        </Txt>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: 6 },
  input: {
    minHeight: 46,
    paddingHorizontal: 12,
    paddingVertical: 10,
    borderWidth: 1,
    borderRadius: radius.sm,
    fontSize: 16,
  },
  multiline: { textAlignVertical: 'top' },
});
