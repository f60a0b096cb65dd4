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

// Android's "decimal-pad" has no minus sign, which a base excess needs. "numeric" has one.
const NUMBER_PAD = Platform.OS === 'android' ? 'numeric' : 'decimal-pad';

const PADDING = 12;

// If a field has a unit, it is wide enough for all digits of a number, because a number that is cut off looks like
// another one. If there is no room for the unit beside the number, the unit moves to the next line.
const DIGIT_WIDTH = 10;
const MIN_DIGITS = 4;
/** A value with more characters is a text, and scrolls within the field. */
const MAX_DIGITS = 7;

/** Fields with at least this `maxLength` show a warning when they are full, because a pasted text may be cut off. */
const LONG_TEXT_LENGTH = 20;

type FieldProps = ComponentProps<typeof TextInput> & {
  ref?: Ref<TextInputInstance>;
  label?: string;
  /** A short remark beside the label. */
  note?: string;
  hint?: string;
  /** The unit is shown inside the field, after the value or below it. */
  unit?: string;
  /** Opens the keyboard for numbers. */
  numeric?: boolean;
  /** The colour of the field's border, to mark its value. */
  tint?: Color;
  /** Fills the free space on its line. */
  grow?: boolean;
};

/** A text input with a label. While the doctor types, the whole field stays visible above the keyboard. */
export function Field({ label, note, hint, unit, numeric, tint, grow, style, ...input }: FieldProps) {
  const palette = useTheme();
  const length = input.value?.length ?? 0;
  const digitWidth = DIGIT_WIDTH * useTextScale();
  const minWidth = unit ? 2 * PADDING + clamp(length, MIN_DIGITS, MAX_DIGITS) * digitWidth : 0;
  const [focused, setFocused] = useState(false);
  const block = useRef<ViewInstance>(null);
  const scrollIntoView = useKeyboardField();
  // Delays the restart for an update while the field has text, because the restart would delete it.
  const [wasEdited, setWasEdited] = useState(false);
  const hasUnsavedText = wasEdited && input.value !== '';
  useEffect(() => (hasUnsavedText ? restartHold.begin() : undefined), [hasUnsavedText]);
  const { maxLength = 0, 'aria-label': name = label } = input;
  const mayBeCut = maxLength >= LONG_TEXT_LENGTH;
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
          // Android's screen reader says a field's value instead of its label. This hint repeats the label.
          accessibilityHint={name && `填写${name}`}
          placeholderTextColor={palette.faint}
          selectionColor={palette.primary}
          keyboardType={numeric ? NUMBER_PAD : undefined}
          {...input}
          style={[styles.input, input.multiline && styles.multiline, { minWidth, color: palette.ink }, style]}
          onChangeText={text => {
            setWasEdited(true);
            input.onChangeText?.(mayBeCut ? withoutHalfNumber(text, input.value ?? '', maxLength) : text);
          }}
          onFocus={event => {
            setFocused(true);
            scrollIntoView(block);
            input.onFocus?.(event);
          }}
          onBlur={event => {
            setFocused(false);
            input.onBlur?.(event);
          }}
          onContentSizeChange={event => {
            if (focused) scrollIntoView(block);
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
      {mayBeCut && length >= maxLength ? (
        <Txt kind="caption" color="warn">{`最多 ${maxLength} 字，超出的部分不会填入`}</Txt>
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
    // The browser's own focus frame is off, because the field's border shows the focus.
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  // In browsers, only `fieldSizing` makes a field grow with its text. On the phone, it grows anyway.
  multiline: { minHeight: 92, textAlignVertical: 'top', ...(Platform.OS === 'web' && { fieldSizing: 'content' }) },
  unit: { marginLeft: 'auto', paddingRight: PADDING },
});
