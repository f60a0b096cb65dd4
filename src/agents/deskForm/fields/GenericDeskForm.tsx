/*
 * Turns each field of a generic form into its controls, which `GenericField` chooses by the
 * field's type. The controls hold no values: they show what is in `form.values` and write a change
 * back through `form.set`. `PatientDeskForm` has already removed the invisible entries from
 * `fields`, whereas the common fields are filtered here, by `hidden`.
 */
import { type DeskField, type DeskForm, inputKeys, optionLabels } from '#/agents/deskForm/deskForm';
import { listAt } from '#/agents/deskForm/deskValues';
import { toggledChoice } from '#/agents/deskForm/genericDesk';
import { Check } from '#/core/controls';
import { Box, Cell, Checks, type DeskFormState, Pressure, tintOf, WeeksAndDays } from './controls';
import { optionsFromLabels, Select } from './Select';

/** These units are not shown, because they only say what a field asks for: "years/months/days" and "weeks + days". */
const MARKER_UNITS = ['岁/月/天', '周+天'];

type GenericDeskFormProps = { form: DeskFormState; deskForm: DeskForm; fields: readonly DeskField[] };

export function GenericDeskForm({ form, deskForm, fields }: GenericDeskFormProps) {
  // The form's own age field goes first, ahead of the common fields. The common fields are left
  // out by `hidden` alone, not because another field replaces them.
  const ageField = fields.find(field => field.replacesCommon === 'age');
  const fieldsAgeFirst = [
    ...(ageField ? [ageField] : []),
    ...deskForm.common.filter(field => !field.hidden),
    ...fields.filter(field => field !== ageField),
  ];
  // The type is part of the key, so a field that keeps its key but changes its type is mounted
  // afresh, with its list of options closed.
  return fieldsAgeFirst.map(field => <GenericField key={`${field.type} ${field.key}`} form={form} field={field} />);
}

function GenericField({ form, field }: { form: DeskFormState; field: DeskField }) {
  const { key, label, selKey, textKey } = field;
  const { values, set } = form;
  const unit = MARKER_UNITS.includes(field.unit ?? '') ? undefined : field.unit;
  // The key is a parameter because the choice isn't always stored under the field's own key:
  // "number+select" uses `selKey`. The stored value is the option's label, or an empty text for
  // the placeholder.
  const selectProps = (valueKey: string) => ({
    title: label,
    options: optionsFromLabels(optionLabels(field)),
    value: values[valueKey],
    onChange: (choice: string) => set({ [valueKey]: choice }),
  });

  switch (field.type) {
    case 'number':
    case 'number+select': {
      // Without a `selKey` the choice could not be stored, so only the number box is shown.
      // Number, unit and select together need a whole row.
      const hasSelect = field.type === 'number+select' && selKey;
      return (
        <Cell form={form} label={label} issues={[key]} wide={Boolean(hasSelect && unit)}>
          <Box form={form} valueKey={key} name={label} kind="decimal" maxLength={field.maxLen} unit={unit} />
          {hasSelect ? (
            <Select
              {...selectProps(selKey)}
              blank={Boolean(field.selBlank)}
              placeholder={field.selBlank ? '—' : undefined}
              tint={tintOf(form, key)}
            />
          ) : null}
        </Cell>
      );
    }
    case 'bp':
      return <Pressure form={form} label={label} unit={unit} />;
    // Each input has its own value and its own issue, so the field's own key is not used. The unit
    // stands once, after the last box.
    case 'pair':
      return (
        <Cell wide form={form} issues={inputKeys(field)}>
          {field.inputs.map(input => (
            <Box
              key={input.key}
              captioned
              form={form}
              valueKey={input.key}
              name={input.label}
              kind="decimal"
              unit={input === field.inputs.at(-1) ? unit : undefined}
            />
          ))}
        </Cell>
      );
    case 'sex':
      return (
        <Cell label={label}>
          <Select {...selectProps('sex')} tint={tintOf(form, 'sex')} />
        </Cell>
      );
    case 'select':
    case 'select+text': {
      // The further text is asked for only while the option in `textWhen` is chosen. Another
      // choice hides the box but leaves the text under `textKey`, because `set` changes only the
      // keys it is given.
      const hasFurtherText = field.type === 'select+text' && values[key] === field.textWhen && textKey;
      return (
        <Cell label={label} wide={Boolean(hasFurtherText)}>
          <Select {...selectProps(key)} />
          {hasFurtherText ? (
            <Box
              form={form}
              valueKey={textKey}
              name={`具体${label}`}
              kind="text"
              maxLength={field.textMax || 20}
              placeholder="具体"
            />
          ) : null}
        </Cell>
      );
    }
    case 'text':
      return (
        <Cell wide form={form} label={label} issues={[key]}>
          <Box form={form} valueKey={key} name={label} kind="text" maxLength={field.max} />
        </Cell>
      );
    case 'check':
      return (
        <Cell wide>
          <Check label={label} checked={values[key] === true} onChange={ticked => set({ [key]: ticked })} />
        </Cell>
      );
    case 'multi': {
      const chosen = listAt(values, key);
      return (
        <Cell wide label={label}>
          <Checks
            labels={optionLabels(field)}
            chosen={chosen}
            onToggle={option => set({ [key]: toggledChoice(field, chosen, option) })}
          />
        </Cell>
      );
    }
    case 'weekday': {
      // The order of the inputs matters: the first holds the weeks, the second the days. Both
      // boxes share the issue under the field's own key.
      const [weeksKey, daysKey] = inputKeys(field);
      if (!weeksKey || !daysKey) return null;
      return <WeeksAndDays form={form} label={label} weeksKey={weeksKey} daysKey={daysKey} issueKey={key} />;
    }
    default:
      return null;
  }
}
