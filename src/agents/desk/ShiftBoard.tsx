/*
 * Draws the fixed set of fields for a patient's basic values and reports edits to the parent. It
 * keeps no state: each edit passes a copy of `shift` with one key replaced to `onChange`, so the
 * other values survive.
 */
import { type DeskValues, textAt } from '#/agents/deskForm/deskValues';
import { Cell, Cells } from '#/agents/deskForm/fields/controls';
import { numberFieldText } from '#/bedside/numbers/typedNumbers';
import { Chips, Field } from '#/core/controls';
import { yearsFieldText } from '#/workbench/patients/age';

/**
 * The empty key stands for "not filled in", so choosing 未填 takes back an earlier choice.
 */
const SEXES = [
  { key: '', label: '未填' },
  { key: 'M', label: '男' },
  { key: 'F', label: '女' },
];

/** The standard form, for agents without a form of their own: age, sex, creatinine and blood pressure. */
export function ShiftBoard({ shift, onChange }: { shift: DeskValues; onChange: (values: DeskValues) => void }) {
  const numberField = (key: string, label: string, maxLength: number, unit?: string) => {
    const value = textAt(shift, key);
    // The unit 岁 selects the filter for ages, which also receives the previous text. Changing that
    // unit on the age field would silently switch it to the plain number filter.
    const textToKeep = (typed: string) =>
      unit === '岁' ? yearsFieldText(typed, value, maxLength) : numberFieldText(typed, maxLength);
    return (
      <Field
        grow
        numeric
        label={label}
        unit={unit}
        placeholder="—"
        value={value}
        onChangeText={text => onChange({ ...shift, [key]: textToKeep(text) })}
      />
    );
  };
  return (
    <Cells>
      <Cell>{numberField('age', '年龄', 5, '岁')}</Cell>
      <Cell label="性别">
        <Chips small options={SEXES} value={textAt(shift, 'sex')} onChange={sex => onChange({ ...shift, sex })} />
      </Cell>
      <Cell wide>{numberField('cr', '肌酐', 6, 'µmol/L')}</Cell>
      <Cell>{numberField('sbp', '收缩压', 3)}</Cell>
      <Cell>{numberField('dbp', '舒张压', 3)}</Cell>
    </Cells>
  );
}
