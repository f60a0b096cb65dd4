import { fieldIssues, visibleKeys } from '#/agents/deskForm/anyDeskForm';
import { type DeskForm, isGenericForm } from '#/agents/deskForm/deskForm';
import type { DeskValues } from '#/agents/deskForm/deskValues';
import { Cells, type DeskFormState } from './controls';
import { GenericDeskForm } from './GenericDeskForm';
import { ObstetricDeskForm } from './ObstetricDeskForm';

type PatientDeskFormProps = { deskForm: DeskForm; values: DeskValues; onChange: (values: DeskValues) => void };

/** The fields for a patient's values. A value that fails its check stays as it was typed, with a message below it. */
export function PatientDeskForm({ deskForm, values, onChange }: PatientDeskFormProps) {
  const form: DeskFormState = {
    values,
    issues: fieldIssues(deskForm, values),
    set: entries => onChange({ ...values, ...entries }),
  };
  const visible = visibleKeys(deskForm, values);
  const Fields = isGenericForm(deskForm) ? GenericDeskForm : ObstetricDeskForm;
  return (
    <Cells>
      <Fields form={form} deskForm={deskForm} fields={deskForm.fields.filter(({ key }) => visible.includes(key))} />
    </Cells>
  );
}
