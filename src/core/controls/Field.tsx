import { type ComponentProps, type Ref, useEffect, useRef, useState } from 'react';
import { Platform, StyleSheet, TextInput, type TextInputInstance, View, type ViewInstance } from 'react-native';
import { useKeyboardField } from '#/core/keyboard/KeyboardAvoider';
import { withoutHalfNumber } from '#/core/text/withoutHalfNumber';
import { type Color, markColor } from '#/core/theme/colors';
import { useTextScale } from '#/core/theme/TextScale';
import { radius, useTheme } from '#/core/theme/theme';
import { clamp } from '#/core/values/numbers';
import { restartHold } from '#/platform/restartHold';
import { Line } from './layout';
import { Txt } from './Txt';

// Android's "decimal-pad" has no minus sign, which a base excess needs; its "numeric" is the same pad with one.
const NUMBER_PAD = Platform.OS === 'android' ? 'numeric' : 'decimal-pad';

const PADDING = 12;

/** A number that is cut reads as another one: its unit goes below it before that happens. */
const DIGIT_WIDTH = 10;
const LEAST_DIGITS = 4;
/** What is longer is a text, and scrolls in its box. */
const MOST_DIGITS = 7;

/** In characters. Into a longer field a text may be pasted, which the system cuts without a word. */
const LONG = 20;

type FieldProps = ComponentProps<typeof TextInput> & {
  ref?: Ref<TextInputInstance>;
  label?: string;
  /** A word beside the label. */
  note?: string;
  hint?: string;
  /** Stands in the box, after what is typed or below it. */
  unit?: string;
  /** Brings up the pad of digits, point and minus. */
  numeric?: boolean;
  /** Of the box's border, to mark what is in it. */
  tint?: Color;
  /** Takes the room that is left on its line. */
  grow?: boolean;
};

/** A labelled text input that the keyboard avoider keeps in view, label and hint included. */
export function Field({ label, note, hint, unit, numeric, tint, grow, style, ...input }: FieldProps) {
  const palette = useTheme();
  const length = input.value?.length ?? 0;
  const digitWidth = DIGIT_WIDTH * useTextScale();
  const minWidth = unit ? 2 * PADDING + clamp(length, LEAST_DIGITS, MOST_DIGITS) * digitWidth : 0;
  const [focused, setFocused] = useState(false);
  const block = useRef<ViewInstance>(null);
  const reveal = useKeyboardField();
  // A restart for an update would lose what is typed and not yet sent or saved.
  const [typed, setTyped] = useState(false);
  const unsent = typed && input.value !== '';
  useEffect(() => (unsent ? restartHold.take() : undefined), [unsent]);
  const { maxLength = 0, 'aria-label': name = label } = input;
  const isLong = maxLength >= LONG;
  const borderColor = markColor(palette, tint ?? (focused ? 'primary' : 'inputLine'));
  return (
    <View ref={block} collapsable={false} style={[styles.block, grow && styles.grow]}>
      {label ? <FieldLabel label={label} note={note} /> : null}
      <View
        style={[
          styles.box,
          unit && styles.withUnit,
          { backgroundColor: palette.input, borderColor },
          focused && { boxShadow: `0 0 0 1.5px ${borderColor}` },
        ]}
      >
        <TextInput
          aria-label={label ?? input.placeholder}
          // Android's screen reader says what stands in a field instead of its name, and this behind it.
          accessibilityHint={name && `填写${name}`}
          placeholderTextColor={palette.faint}
          selectionColor={palette.primary}
          keyboardType={numeric ? NUMBER_PAD : undefined}
          {...input}
          style={[styles.input, input.multiline && styles.multiline, { minWidth, color: palette.ink }, style]}
          onChangeText={text => {
            setTyped(true);
            input.onChangeText?.(isLong ? withoutHalfNumber(text, input.value ?? '', maxLength) : text);
          }}
          onFocus={event => {
            setFocused(true);
            reveal(block);
            input.onFocus?.(event);
          }}
          onBlur={event => {
            setFocused(false);
            input.onBlur?.(event);
          }}
          onContentSizeChange={event => {
            if (focused) reveal(block);
            input.onContentSizeChange?.(event);
          }}
        />
        {unit ? (
          <Txt kind="detail" style={styles.unit}>
            {unit}
          </Txt>
        ) : null}
      </View>
      {hint ? <Txt kind="caption">{hint}</Txt> : null}
      {isLong && length >= maxLength ? (
        <Txt kind="caption" color="warn">{`只填入前 ${maxLength} 字，后面的没有`}</Txt>
      ) : null}
    </View>
  );
}

export function FieldLabel({ label, note }: { label: string; note?: string }) {
  return (
    <Line>
      <Txt kind="detail" weight="600" style={styles.label}>
        {label}
      </Txt>
      {note ? (
        <Txt kind="caption" style={styles.note}>
          {note}
        </Txt>
      ) : null}
    </Line>
  );
}

const styles = StyleSheet.create({
  block: { gap: 6 },
  label: { flexShrink: 1 },
  note: { flexShrink: 0 },
  grow: { flex: 1, minWidth: 0 },
  box: { flexDirection: 'row', alignItems: 'center', borderWidth: 1, borderRadius: radius.sm },
  withUnit: { flexWrap: 'wrap' },
  input: {
    flex: 1,
    minHeight: 44,
    paddingHorizontal: PADDING,
    paddingVertical: 10,
    fontSize: 16,
    // The box shows the focus.
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  // The phone's field grows with its text by itself.
  multiline: { minHeight: 92, textAlignVertical: 'top', ...(Platform.OS === 'web' && { fieldSizing: 'content' }) },
  unit: { marginLeft: 'auto', paddingRight: PADDING },
});
