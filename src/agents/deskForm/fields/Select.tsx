/*
 * Shows a choice as a box that opens a sheet with radio options. The parent owns the value; only
 * the open state is kept here. Tapping an option passes its key to `onChange` and closes the
 * sheet, while closing the sheet otherwise changes nothing. Whoever provides `ChoosingContext` is
 * told when the sheet opens and closes; without a provider the call does nothing.
 */
import { createContext, useContext, useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { Check, Column, Icon, type Option, Sheet, Tappable, Txt } from '#/core/controls';
import { radius, useTheme } from '#/core/theme/theme';

/** A select calls this function when its list of options opens (true) or closes (false). */
export const ChoosingContext = createContext<(choosing: boolean) => void>(() => {});

export const optionsFromLabels = (labels: readonly string[]): Option<string>[] =>
  labels.map(label => ({ key: label, label }));

type SelectProps = {
  title: string;
  options: readonly Option<string>[];
  /**
   * Compared strictly with the keys of the options. A value that matches none shows the
   * placeholder, but is not changed.
   */
  value: unknown;
  onChange: (key: string) => void;
  placeholder?: string;
  /** True if the list also offers the placeholder. Choosing the placeholder empties the value. */
  blank?: boolean;
  tint?: 'danger' | 'gold';
};

export function Select({ title, options, value, onChange, placeholder = '请选择', blank = true, tint }: SelectProps) {
  const palette = useTheme();
  const [open, setOpen] = useState(false);
  const setChoosing = useContext(ChoosingContext);
  const chosen = options.find(({ key }) => key === value);

  // The cleanup reports false when the list closes and also when the select is unmounted while
  // open, for example because its field becomes invisible. Otherwise the provider would go on
  // believing that a list is open.
  useEffect(() => {
    if (!open) return;
    setChoosing(true);
    return () => setChoosing(false);
  }, [open, setChoosing]);

  function choose(key: string) {
    onChange(key);
    setOpen(false);
  }

  return (
    <>
      <Tappable
        label={`${title}：${chosen?.label ?? placeholder}`}
        onPress={() => setOpen(true)}
        style={[styles.box, { backgroundColor: palette.input, borderColor: palette[tint ?? 'inputLine'] }]}
      >
        <Txt grow lines={1} color={chosen ? 'ink' : 'muted'}>
          {chosen?.label ?? placeholder}
        </Txt>
        <Icon name="caret-down" size={12} color="muted" />
      </Tappable>
      <Sheet visible={open} title={title || placeholder} onClose={() => setOpen(false)}>
        <Column gap={0}>
          {[...(blank ? [{ key: '', label: placeholder }] : []), ...options].map(({ key, label }, index) => (
            <Check key={index} radio label={label} checked={key === chosen?.key} onChange={() => choose(key)} />
          ))}
        </Column>
      </Sheet>
    </>
  );
}

const styles = StyleSheet.create({
  box: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    minHeight: 46,
    paddingHorizontal: 10,
    borderWidth: 1,
    borderRadius: radius.sm,
  },
});
