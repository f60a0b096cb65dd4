import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { within } from '#/bedside/numbers/decimal';
import { typedNumber } from '#/bedside/numbers/typedNumbers';
import { Field } from '#/core/controls';
import { joined } from '#/core/text/joined';
import { useTextScale } from '#/core/theme/TextScale';

type NumberDef = { key: string; label: string; unit?: string; lo: number; hi: number };

type NumberGridProps = {
  fields: readonly NumberDef[];
  values: Readonly<Record<string, string | undefined>>;
  onChange: (key: string, text: string) => void;
  signed?: boolean;
};

/** Number fields, three to a row, or two where the letters are large. */
export function NumberGrid({ fields, values, onChange, signed = false }: NumberGridProps) {
  if (fields.length === 0) return null;
  return (
    <View style={styles.grid}>
      {fields.map(field => (
        <Cell key={field.key} field={field} value={values[field.key] ?? ''} onChange={onChange} signed={signed} />
      ))}
    </View>
  );
}

type CellProps = Pick<NumberGridProps, 'onChange' | 'signed'> & { field: NumberDef; value: string };

function Cell({ field: { key, label, unit, lo, hi }, value, onChange, signed }: CellProps) {
  const width = `${100 / Math.round(3 / useTextScale())}%` as const;
  const [typing, setTyping] = useState(false);
  // Such a value raises no alert and enters no score, which must not pass for "all is well".
  const ignored = !typing && value !== '' && within(value, [lo, hi]) === undefined;
  return (
    <View style={[styles.cell, { width }]}>
      <Field
        numeric
        label={joined(' ', [label, unit])}
        placeholder="—"
        value={value}
        tint={ignored ? 'warn' : undefined}
        hint={ignored ? `不在 ${lo}–${hi}，不计入` : undefined}
        onChangeText={text => onChange(key, typedNumber(text, signed ? 7 : 6, signed))}
        onFocus={() => setTyping(true)}
        onBlur={() => setTyping(false)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 10, marginHorizontal: -4 },
  cell: { paddingHorizontal: 4 },
});
