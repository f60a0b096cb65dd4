/*
 * Draws one form input as a select field or a text field, and cleans typed text before passing it
 * up with the input's key. The memo uses its own comparison, because each row receives the values
 * of the whole form.
 */
import { memo } from 'react';
import { Column, Field, FieldLabel } from '#/core/controls';
import { asksGestation } from '#/core/values/gestation';
import { numericText, plainNumberText } from '#/tools/form/numericText';
import { unitOf } from '#/tools/form/unitLimits';
import type { ToolInput, ToolValues } from '#/tools/types';
import { SelectField } from './SelectField';

type ToolRowProps = { input: ToolInput; values: ToolValues; onChange: (key: string, value: string) => void };

/**
 * Matches labels such as "身高（可选）" or "身高（cm，选填）", which would otherwise get the note 选填 as well.
 */
const LABEL_SAYS_OPTIONAL = /[（，](可空|可选|选填)）/;

/**
 * An example chosen by another field's value comes first, then the input's own placeholder, then
 * the pattern for dates. An empty example falls through to the next choice.
 */
function placeholderOf({ exampleBy, placeholder, type }: ToolInput, values: ToolValues): string {
  const example = exampleBy?.values[values[exampleBy.field] ?? ''];
  return example || placeholder || (type === 'date' ? 'YYYY-MM-DD' : '');
}

/**
 * `onChange` must keep its identity between renders, or every row is drawn again at each edit. The
 * placeholder is compared as text, because it can change with another field's value.
 */
function hasSameContent(previous: ToolRowProps, next: ToolRowProps): boolean {
  const { input } = next;
  return (
    previous.input === input &&
    previous.onChange === next.onChange &&
    previous.values[input.key] === next.values[input.key] &&
    placeholderOf(input, previous.values) === placeholderOf(input, next.values)
  );
}

/** One input with its label. It is drawn again only if its own value or placeholder has changed. */
export const ToolRow = memo(function ToolRow({ input, values, onChange }: ToolRowProps) {
  const value = values[input.key] ?? '';
  const note = input.optional && !LABEL_SAYS_OPTIONAL.test(input.label) ? '选填' : undefined;
  const isNumber = input.type === 'number';
  const isGestation = asksGestation(input);
  if (input.type === 'select') {
    return (
      <Column gap={6}>
        <FieldLabel label={input.label} note={note} />
        <SelectField input={input} value={values[input.key]} onChange={next => onChange(input.key, next)} />
      </Column>
    );
  }
  // Gestation is tested first, because such an input may also have the type `number` and would
  // then be cleaned as an ordinary number.
  function cleanText(text: string): string {
    if (isGestation) return plainNumberText(text);
    return isNumber ? numericText(text, unitOf(input)) : text;
  }
  return (
    <Field
      label={input.label}
      note={note}
      unit={input.unit}
      // A gestation such as "36+5" needs the full keyboard, because the number pad has no plus sign.
      numeric={isNumber && !isGestation}
      value={value}
      placeholder={placeholderOf(input, values)}
      tint={value ? 'primary' : undefined}
      onChangeText={text => onChange(input.key, cleanText(text))}
    />
  );
}, hasSameContent);
