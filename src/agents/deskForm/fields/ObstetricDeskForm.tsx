import { useState } from 'react';
import { type DeskField, type DeskForm, labelsOf } from '#/agents/deskForm/deskForm';
import { listAt, textAt } from '#/agents/deskForm/deskValues';
import { FETUS_LETTERS, heartRateSlots } from '#/agents/deskForm/obstetricDesk';
import { Check, Column, TextLink } from '#/core/controls';
import { toggled } from '#/core/values/toggled';
import { Box, Cell, Checks, type DeskFormState, Pressure, WeeksAndDays } from './controls';
import { byLabel, Select } from './Select';

type FieldProps = { form: DeskFormState; field: DeskField };

const byKey = (options: DeskField['options'] = []) => options.flatMap(({ key, label }) => (key ? { key, label } : []));

type ObstetricDeskFormProps = { form: DeskFormState; deskForm: DeskForm; fields: readonly DeskField[] };

/** The fields of an obstetric desk form, or of a plain one. */
export function ObstetricDeskForm({ form, deskForm, fields }: ObstetricDeskFormProps) {
  const { stateField, common } = deskForm;
  return (
    <>
      <Cell form={form} label="年龄" issues={['age']}>
        <Box
          form={form}
          at="age"
          name="年龄"
          kind="decimal"
          unit="岁"
          budget={common.find(({ key }) => key === 'age')?.maxLen}
        />
      </Cell>
      {stateField ? (
        <Cell label={stateField.label}>
          <Select
            title={stateField.label ?? ''}
            options={byKey(stateField.options)}
            value={form.values.state}
            onChange={state => form.set({ state })}
          />
        </Cell>
      ) : null}
      {fields.map(field => (
        <ObstetricField key={field.key} form={form} field={field} deskForm={deskForm} />
      ))}
    </>
  );
}

function ObstetricField({ form, field, deskForm }: FieldProps & { deskForm: DeskForm }) {
  const { key, label, unit } = field;
  switch (field.type) {
    case 'weekday':
      return <WeeksAndDays form={form} label={label} weeks="gaW" days="gaD" issue="ga" />;
    case 'gpa':
      return (
        <Cell wide form={form} issues={['gpa']} note={field.note}>
          <Box captioned form={form} at="g" name="孕产次 G" kind="whole" budget={2} issue="gpa" />
          <Box captioned form={form} at="p" name="P" kind="whole" budget={2} issue="gpa" />
          <Box captioned form={form} at="a" name="A" kind="whole" budget={2} issue="gpa" placeholder="选填" />
        </Cell>
      );
    case 'bp':
      return <Pressure form={form} label="血压" unit={unit} />;
    case 'fetus':
      return <Fetuses form={form} field={field} />;
    case 'labor':
      return <Labor form={form} field={field} />;
    case 'multi': {
      const risks = listAt(form.values, 'risks');
      const budget = field.otherMax || deskForm.rules.get('riskOther')?.maxLen || 20;
      return (
        <Cell wide label={label}>
          <Column grow>
            <Checks
              labels={labelsOf(field)}
              chosen={risks}
              onToggle={risk => form.set({ risks: toggled(risks, risk) })}
            />
            <Cell wide label="其他">
              <Box form={form} at="riskOther" name="其他" kind="text" budget={budget} />
            </Cell>
          </Column>
        </Cell>
      );
    }
    case 'postpartum':
      return (
        <>
          <Cell label={label}>
            <Select
              title={label}
              placeholder="未填"
              options={byLabel(labelsOf(field))}
              value={form.values.delivery}
              onChange={delivery => form.set({ delivery })}
            />
          </Cell>
          <Cell form={form} label="产后第" issues={['ppDay']}>
            <Box form={form} at="ppDay" name="产后第" kind="whole" budget={3} unit="天" />
          </Cell>
        </>
      );
    case 'date':
      return (
        <Cell wide form={form} label={label} issues={['lmp']}>
          <Box form={form} at="lmp" name={label} kind="text" budget={20} placeholder="2026-09-20" />
        </Cell>
      );
    default:
      return (
        <Cell wide label={label}>
          {field.type === 'text' ? (
            <Box form={form} at={key} name={label} kind="text" />
          ) : (
            <Box form={form} at={key} name={label} kind="decimal" budget={4} unit={unit} />
          )}
        </Cell>
      );
  }
}

function Fetuses({ form, field }: FieldProps) {
  const slots = heartRateSlots(form.values);
  const count = field.options.find(({ key }) => key && key === form.values.fetus)?.n ?? 0;
  return (
    <>
      <Cell label={field.label}>
        <Select
          title={field.label}
          placeholder="未填"
          options={byKey(field.options)}
          value={form.values.fetus}
          onChange={fetus => form.set({ fetus })}
        />
      </Cell>
      {FETUS_LETTERS.slice(0, count).map((letter, slot) => {
        const at = `fhr${slot}`;
        const name = count === 1 ? '胎心' : `胎${letter}`;
        // The rates are stored as one list; each box sees its own slot under the key of its issue.
        const rate: DeskFormState = {
          issues: form.issues,
          values: { ...form.values, [at]: slots[slot] },
          set: entries => form.set({ fhr: slots.map((old, index) => (index === slot ? entries[at] : old)) }),
        };
        return (
          <Cell key={letter} form={form} label={name} issues={[at]}>
            <Box form={rate} at={at} name={name} kind="whole" unit="次/分" />
          </Cell>
        );
      })}
    </>
  );
}

function Labor({ form, field }: FieldProps) {
  const { values, set } = form;
  const [open, setOpen] = useState(Boolean(values.contractions || textAt(values, 'dilation')));
  return (
    <Cell wide>
      <Column grow>
        <TextLink label={`${open ? '▾' : '▸'} ${field.label || '宫缩/宫口'}`} onPress={() => setOpen(!open)} />
        {open ? (
          <Cell wide form={form} issues={['dilation', 'labor']}>
            <Column grow>
              <Check
                label="规律宫缩"
                checked={Boolean(values.contractions)}
                onChange={contractions => set({ contractions })}
              />
            </Column>
            <Box captioned form={form} at="dilation" name="宫口" kind="decimal" budget={4} unit="cm" />
          </Cell>
        ) : null}
      </Column>
    </Cell>
  );
}
