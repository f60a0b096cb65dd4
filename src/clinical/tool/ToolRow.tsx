import { memo } from 'react';
import { Column, Field, FieldLabel } from '#/core/controls';
import { asksGestation } from '#/core/values/gestation';
import { numericText, plainFigures } from '#/tools/form/numericText';
import { unitOf } from '#/tools/form/unitLimits';
import type { ToolInput, ToolValues } from '#/tools/types';
import { SelectField } from './SelectField';

type ToolRowProps = { f: ToolInput; values: ToolValues; onChange: (key: string, value: string) => void };

const SAYS_OPTIONAL = /[（，](可空|可选|选填)）/;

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
  const value = values[f.key] ?? '';
  const note = f.optional && !SAYS_OPTIONAL.test(f.label) ? '选填' : undefined;
  const numeric = f.type === 'number';
  const inWeeks = asksGestation(f);
  if (f.type === 'select') {
    return (
      <Column gap={6}>
        <FieldLabel label={f.label} note={note} />
        <SelectField f={f} value={values[f.key]} onChange={next => onChange(f.key, next)} />
      </Column>
    );
  }
  return (
    <Field
      label={f.label}
      note={note}
      unit={f.unit}
      // The number pad has no plus sign for "36+5".
      numeric={numeric && !inWeeks}
      value={value}
      placeholder={placeholderOf(f, values)}
      tint={value ? 'primary' : undefined}
      onChangeText={text =>
        onChange(f.key, inWeeks ? plainFigures(text) : numeric ? numericText(text, unitOf(f)) : text)
      }
    />
  );
}, showsTheSame);
