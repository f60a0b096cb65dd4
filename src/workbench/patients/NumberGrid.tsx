import { useState } from 'react';
import { within } from '#/bedside/numbers/decimal';
import { typedNumber } from '#/bedside/numbers/typedNumbers';
import { Field, Grid } from '#/core/controls';
import { joined } from '#/core/text/joined';

type NumberDef = { key: string; label: string; unit?: string; lo: number; hi: number };

type NumberGridProps = {
  fields: readonly NumberDef[];
  values: Readonly<Record<string, string | undefined>>;
  onChange: (key: string, text: string) => void;
  signed?: boolean;
};

export function NumberGrid({ fields, values, onChange, signed = false }: NumberGridProps) {
  if (fields.length === 0) return null;
  return (
    <Grid columns={3}>
      {fields.map(field => (
        <Cell key={field.key} field={field} value={values[field.key] ?? ''} onChange={onChange} signed={signed} />
      ))}
    </Grid>
  );
}

type CellProps = Pick<NumberGridProps, 'onChange' | 'signed'> & { field: NumberDef; value: string };

function Cell({ field: { key, label, unit, lo, hi }, value, onChange, signed }: CellProps) {
  const [typing, setTyping] = useState(false);
  // Such a value raises no alert and enters no score, which must not pass for "all is well".
  const ignored = !typing && value !== '' && within(value, [lo, hi]) === undefined;
  return (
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
  );
}
