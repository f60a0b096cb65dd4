/*
 * Lays out number fields in three columns and reports each edit as text under the key of its
 * field. The grid keeps no state of its own: the parent must pass the changed text back in
 * `values`, and a key without a value shows as an empty field.
 */
import { numberFieldText } from '#/bedside/numbers/typedNumbers';
import { useRangeHint } from '#/bedside/numbers/useRangeHint';
import { Field, Grid } from '#/core/controls';
import { joinNonEmpty } from '#/core/text/joinTexts';

type NumberDef = { key: string; label: string; unit?: string; lo: number; hi: number };

type NumberGridProps = {
  fields: readonly NumberDef[];
  values: Readonly<Record<string, string | undefined>>;
  onChange: (key: string, text: string) => void;
  /**
   * Applies to the whole grid, so signed and unsigned fields need separate grids.
   */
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
  // The bounds serve the hint only. The text sent to `onChange` is not clamped to them.
  const range = useRangeHint(value, [lo, hi]);
  return (
    <Field
      numeric
      {...range}
      label={joinNonEmpty(' ', [label, unit])}
      placeholder="—"
      value={value}
      onChangeText={text => onChange(key, numberFieldText(text, signed ? 7 : 6, signed))}
    />
  );
}
