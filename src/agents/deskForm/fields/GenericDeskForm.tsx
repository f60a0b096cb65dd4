import { type DeskField, type DeskForm, inputKeys, labelsOf } from '#/agents/deskForm/deskForm';
import { listAt } from '#/agents/deskForm/deskValues';
import { toggledChoice } from '#/agents/deskForm/genericDesk';
import { Check } from '#/core/controls';
import { Box, Cell, Checks, type DeskFormState, Pressure, tintOf, WeeksAndDays } from './controls';
import { byLabel, Select } from './Select';

/** These only tell what kind of field it is. */
const MARKER_UNITS = ['岁/月/天', '周+天'];

type GenericDeskFormProps = { form: DeskFormState; deskForm: DeskForm; fields: readonly DeskField[] };

export function GenericDeskForm({ form, deskForm, fields }: GenericDeskFormProps) {
  const age = fields.find(field => field.replacesCommon === 'age');
  const ordered = [
    ...(age ? [age] : []),
    ...deskForm.common.filter(field => !field.hidden),
    ...fields.filter(field => field !== age),
  ];
  return ordered.map(field => <GenericField key={`${field.type} ${field.key}`} form={form} field={field} />);
}

function GenericField({ form, field }: { form: DeskFormState; field: DeskField }) {
  const { key, label, selKey, textKey } = field;
  const { values, set } = form;
  const unit = MARKER_UNITS.includes(field.unit ?? '') ? undefined : field.unit;
  const select = (at: string) => ({
    title: label,
    options: byLabel(labelsOf(field)),
    value: values[at],
    onChange: (choice: string) => set({ [at]: choice }),
  });

  switch (field.type) {
    case 'number':
    case 'number+select': {
      const withSelect = field.type === 'number+select' && selKey;
      return (
        <Cell form={form} label={label} issues={[key]} wide={Boolean(withSelect && unit)}>
          <Box form={form} at={key} name={label} kind="decimal" budget={field.maxLen} unit={unit} />
          {withSelect ? (
            <Select
              {...select(selKey)}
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
    case 'pair':
      return (
        <Cell wide form={form} issues={inputKeys(field)}>
          {field.inputs.map(input => (
            <Box
              key={input.key}
              captioned
              form={form}
              at={input.key}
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
          <Select {...select('sex')} tint={tintOf(form, 'sex')} />
        </Cell>
      );
    case 'select':
    case 'select+text': {
      const withText = field.type === 'select+text' && values[key] === field.textWhen && textKey;
      return (
        <Cell label={label} wide={Boolean(withText)}>
          <Select {...select(key)} />
          {withText ? (
            <Box
              form={form}
              at={textKey}
              name={`具体${label}`}
              kind="text"
              budget={field.textMax || 20}
              placeholder="具体"
            />
          ) : null}
        </Cell>
      );
    }
    case 'text':
      return (
        <Cell wide form={form} label={label} issues={[key]}>
          <Box form={form} at={key} name={label} kind="text" budget={field.max} />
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
            labels={labelsOf(field)}
            chosen={chosen}
            onToggle={option => set({ [key]: toggledChoice(field, chosen, option) })}
          />
        </Cell>
      );
    }
    case 'weekday': {
      const [weeks, days] = inputKeys(field);
      return weeks && days ? <WeeksAndDays form={form} label={label} weeks={weeks} days={days} issue={key} /> : null;
    }
    default:
      return null;
  }
}
