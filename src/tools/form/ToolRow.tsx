import { memo, type RefObject, useRef } from 'react';
import { Platform, StyleSheet, TextInput, View } from 'react-native';
import { Txt } from '#/core/controls';
import { useKeyboardField } from '#/core/keyboard/KeyboardAvoider';
import { radius, useTheme } from '#/core/theme/theme';
import type { ToolInput, ToolValues } from '#/tools/types';
import { numericText } from './numericText';
import { SelectField } from './SelectField';

// Android's "decimal-pad" has no minus sign, which a base excess needs; its "numeric" is the same pad with one.
const NUMBER_PAD = Platform.OS === 'android' ? 'numeric' : 'decimal-pad';

type ToolRowProps = { f: ToolInput; values: ToolValues; onChange: (key: string, value: string) => void };

function placeholderOf({ exampleBy, placeholder, type }: ToolInput, values: ToolValues): string {
  const example = exampleBy?.values[values[exampleBy.field] ?? ''];
  return example || placeholder || (type === 'date' ? 'YYYY-MM-DD' : '');
}

function showsTheSame(before: ToolRowProps, now: ToolRowProps): boolean {
  const { f } = now;
  return (
    before.f === f &&
    before.onChange === now.onChange &&
    before.values[f.key] === now.values[f.key] &&
    placeholderOf(f, before.values) === placeholderOf(f, now.values)
  );
}

/** One input with its label; redrawn only when something of its own changes. */
export const ToolRow = memo(function ToolRow({ f, values, onChange }: ToolRowProps) {
  const { sub, faint } = useTheme();
  const block = useRef<View>(null);
  const value = values[f.key];
  const change = (next: string) => onChange(f.key, next);
  return (
    <View ref={block} collapsable={false} style={styles.block}>
      <View style={styles.caption}>
        <Txt size={14} weight="600" color={sub} style={styles.label}>
          {f.label}
        </Txt>
        {f.optional && (
          <Txt size={11.5} color={faint}>
            选填
          </Txt>
        )}
      </View>
      {f.type === 'select' ? (
        <SelectField f={f} value={value} onChange={change} />
      ) : (
        <TypedField f={f} value={value ?? ''} placeholder={placeholderOf(f, values)} block={block} onChange={change} />
      )}
    </View>
  );
}, showsTheSame);

type TypedFieldProps = {
  f: ToolInput;
  value: string;
  placeholder: string;
  /** What stays in view while the field is edited. */
  block: RefObject<View | null>;
  onChange: (value: string) => void;
};

function TypedField({ f, value, placeholder, block, onChange }: TypedFieldProps) {
  const { ink, muted, faint, primary, input, inputLine } = useTheme();
  const reveal = useKeyboardField();
  const numeric = f.type === 'number';
  return (
    <View style={[styles.field, { backgroundColor: input, borderColor: value ? primary : inputLine }]}>
      <TextInput
        value={value}
        onChangeText={text => onChange(numeric ? numericText(text) : text)}
        placeholder={placeholder}
        placeholderTextColor={faint}
        keyboardType={numeric ? NUMBER_PAD : 'default'}
        aria-label={f.label}
        selectionColor={primary}
        onFocus={() => reveal(block)}
        onContentSizeChange={() => reveal(block)}
        style={[styles.input, { color: ink }]}
      />
      {f.unit ? (
        <Txt size={13} color={muted}>
          {f.unit}
        </Txt>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: 6 },
  caption: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  label: { flexShrink: 1 },
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingRight: 12,
    borderWidth: 1,
    borderRadius: radius.sm,
  },
  input: {
    flex: 1,
    minWidth: 0,
    minHeight: 46,
    paddingLeft: 12,
    paddingVertical: 8,
    fontSize: 17,
    borderRadius: radius.sm,
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
});
