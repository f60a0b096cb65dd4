/*
 * Renders the visible fields of a pack with the form for its kind, generic or obstetric. The
 * caller owns the values: an edit leaves through `onChange` as a complete new `DeskValues`, and
 * issues and visibility are worked out again from the values on the next render.
 */
import type { DeskValues } from '#/bedside/pack/deskValues';
import { isGenericPack, type PatientFieldPack } from '#/bedside/pack/fieldPack';
import { fieldIssues, visibleKeys } from '#/bedside/pack/packDesk';
import { Cells, type Form } from './controls';
import { GenericPackForm } from './GenericPackForm';
import { ObgynPackForm } from './ObgynPackForm';

type PatientPackFormProps = { pack: PatientFieldPack; values: DeskValues; onChange: (values: DeskValues) => void };

/** The fields of a pack. What fails its check is still written as typed; the issues only show. */
export function PatientPackForm({ pack, values, onChange }: PatientPackFormProps) {
  // Keys that change together belong in one `set` call, because each call starts from the `values`
  // of this render.
  const form: Form = { values, issues: fieldIssues(pack, values), set: entries => onChange({ ...values, ...entries }) };
  const visible = visibleKeys(pack, values);
  const Dialect = isGenericPack(pack) ? GenericPackForm : ObgynPackForm;
  return (
    <Cells>
      <Dialect form={form} pack={pack} fields={pack.fields.filter(({ key }) => visible.includes(key))} />
    </Cells>
  );
}
