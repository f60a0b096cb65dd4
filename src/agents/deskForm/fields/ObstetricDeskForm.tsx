/*
 * Shows the age, the choice of the patient's state and then the given fields, each by its type.
 * The obstetric types store their values under fixed keys, such as `gaW` or `risks`, whatever the
 * key of the field is; simple fields use their own key. Values live in the parent and change
 * through `form.set`. The only state kept here is whether the labor section is open.
 */
import { useState } from 'react';
import { type DeskField, type DeskForm, optionLabels } from '#/agents/deskForm/deskForm';
import { listAt, textAt } from '#/agents/deskForm/deskValues';
import { FETUS_LETTERS, heartRateSlots } from '#/agents/deskForm/obstetricDesk';
import { Check, Column, TextLink } from '#/core/controls';
import { withToggledEntry } from '#/core/values/withToggledEntry';
import { Box, Cell, Checks, type DeskFormState, Pressure, WeeksAndDays } from './controls';
import { optionsFromLabels, Select } from './Select';

type FieldProps = { form: DeskFormState; field: DeskField };

/**
 * Keeps only options with a key, because here the key is stored, not the label. An option that the
 * service sends as a plain text has a label but no key, so it is dropped; `optionsFromLabels`
 * serves lists of that kind.
 */
const optionsWithKey = (options: DeskField['options'] = []) =>
  options.flatMap(({ key, label }) => (key ? { key, label } : []));

type ObstetricDeskFormProps = { form: DeskFormState; deskForm: DeskForm; fields: readonly DeskField[] };

/** Shows the fields of an obstetric form, or of any other form that has only simple fields, such as numbers. */
export function ObstetricDeskForm({ form, deskForm, fields }: ObstetricDeskFormProps) {
  const { stateField, common } = deskForm;
  // Used only for the length limit. The age box is shown even if the common fields have no age,
  // and then has the default limit for decimals.
  const ageField = common.find(({ key }) => key === 'age');
  return (
    <>
      <Cell form={form} label="年龄" issues={['age']}>
        <Box form={form} valueKey="age" name="年龄" kind="decimal" unit="岁" maxLength={ageField?.maxLen} />
      </Cell>
      {stateField ? (
        <Cell label={stateField.label}>
          <Select
            title={stateField.label ?? ''}
            options={optionsWithKey(stateField.options)}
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
      return <WeeksAndDays form={form} label={label} weeksKey="gaW" daysKey="gaD" issueKey="ga" />;
    case 'gpa': {
      // All three counts share the issue `gpa`, so one message colours all the boxes. `as const`
      // keeps `kind` as the literal "whole", which `Box` requires, instead of any string.
      const countBox = { captioned: true, form, kind: 'whole', maxLength: 2, issueKey: 'gpa' } as const;
      return (
        <Cell wide form={form} issues={['gpa']} note={field.note}>
          <Box {...countBox} valueKey="g" name="孕产次 G" />
          <Box {...countBox} valueKey="p" name="P" />
          <Box {...countBox} valueKey="a" name="A" placeholder="选填" />
        </Cell>
      );
    }
    case 'bp':
      return <Pressure form={form} label="血压" unit={unit} />;
    case 'fetus':
      return <Fetuses form={form} field={field} />;
    case 'labor':
      return <Labor form={form} field={field} />;
    case 'multi': {
      const risks = listAt(form.values, 'risks');
      // The first limit that is neither missing nor 0 wins. If `otherMax` is missing and the rule
      // for `riskOther` has a `maxLen` of 30, the limit is 30; without either it is 20.
      const maxLength = field.otherMax || deskForm.rules.get('riskOther')?.maxLen || 20;
      return (
        <Cell wide label={label}>
          <Column grow>
            <Checks
              labels={optionLabels(field)}
              chosen={risks}
              onToggle={risk => form.set({ risks: withToggledEntry(risks, risk) })}
            />
            <Cell wide label="其他">
              <Box form={form} valueKey="riskOther" name="其他" kind="text" maxLength={maxLength} />
            </Cell>
          </Column>
        </Cell>
      );
    }
    // One field with two values: the label of the chosen option under `delivery`, and the day
    // after the birth, with at most three digits, under `ppDay`.
    case 'postpartum':
      return (
        <>
          <Cell label={label}>
            <Select
              title={label}
              placeholder="未填"
              options={optionsFromLabels(optionLabels(field))}
              value={form.values.delivery}
              onChange={delivery => form.set({ delivery })}
            />
          </Cell>
          <Cell form={form} label="产后第" issues={['ppDay']}>
            <Box form={form} valueKey="ppDay" name="产后第" kind="whole" maxLength={3} unit="天" />
          </Cell>
        </>
      );
    // The date is typed as free text and stored as it stands. The placeholder only shows the
    // expected form.
    case 'date':
      return (
        <Cell wide form={form} label={label} issues={['lmp']}>
          <Box form={form} valueKey="lmp" name={label} kind="text" maxLength={20} placeholder="2026-09-20" />
        </Cell>
      );
    // Types not handled above end here. Except for "text", they get a decimal box, whereas
    // `GenericField` shows nothing for an unknown type.
    default:
      return (
        <Cell wide label={label}>
          {field.type === 'text' ? (
            <Box form={form} valueKey={key} name={label} kind="text" />
          ) : (
            <Box form={form} valueKey={key} name={label} kind="decimal" maxLength={4} unit={unit} />
          )}
        </Cell>
      );
  }
}

function Fetuses({ form, field }: FieldProps) {
  const slots = heartRateSlots(form.values);
  // The number of boxes for heart rates. It is 0 while nothing is chosen or if the option has no
  // `n`. The test of `key` keeps an option without a key from matching a `fetus` that is
  // undefined.
  const count = field.options.find(({ key }) => key && key === form.values.fetus)?.n ?? 0;
  return (
    <>
      <Cell label={field.label}>
        <Select
          title={field.label}
          placeholder="未填"
          options={optionsWithKey(field.options)}
          value={form.values.fetus}
          onChange={fetus => form.set({ fetus })}
        />
      </Cell>
      {FETUS_LETTERS.slice(0, count).map((letter, slot) => {
        const rateKey = `fhr${slot}`;
        const name = count === 1 ? '胎心' : `胎${letter}`;
        // The heart rates are stored as one list, but each box needs a key of its own: `fhr0`, `fhr1` or `fhr2`.
        const formWithRate: DeskFormState = {
          issues: form.issues,
          values: { ...form.values, [rateKey]: slots[slot] },
          // `Box` passes its text under `rateKey`. Only that slot is replaced, and the whole list
          // is stored under `fhr`, so the other rates stay. If the slots are "140", "" and "" and
          // "150" is typed into the second box, the list becomes "140", "150", "". The temporary
          // `rateKey` never reaches the stored values.
          set: entries => form.set({ fhr: slots.map((rate, index) => (index === slot ? entries[rateKey] : rate)) }),
        };
        return (
          <Cell key={letter} form={form} label={name} issues={[rateKey]}>
            <Box form={formWithRate} valueKey={rateKey} name={name} kind="whole" unit="次/分" />
          </Cell>
        );
      })}
    </>
  );
}

function Labor({ form, field }: FieldProps) {
  const { values, set } = form;
  // Starts open if something is already filled in, so that those values can be seen. This is
  // evaluated only when the section is mounted: emptying the values later doesn't fold it, and
  // folding it doesn't empty them.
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
            <Box captioned form={form} valueKey="dilation" name="宫口" kind="decimal" maxLength={4} unit="cm" />
          </Cell>
        ) : null}
      </Column>
    </Cell>
  );
}
