/*
 * Draws a labelled set of chips for a question with one optional answer. The parent holds the
 * answer: a tapped key is compared with `value`, and either the key or '' goes back through
 * `onChange`.
 */
import { Chips, Column, type Option, Txt } from '#/core/controls';
import { SEX_WORDS, type Sex } from '#/workbench/wording';

type ChoiceProps<Key extends string> = {
  label: string;
  /**
   * A plain string serves as both key and label.
   */
  options: readonly (Option<Key> | Key)[];
  value: string | undefined;
  onChange: (key: Key | '') => void;
};

/** Lets the doctor choose one answer or none. A second tap on the chosen answer clears it. */
export function Choice<Key extends string>({ label, options, value, onChange }: ChoiceProps<Key>) {
  if (options.length === 0) return null;
  return (
    <Column>
      <Txt kind="label">{label}</Txt>
      <Chips
        options={options.map(option => (typeof option === 'string' ? { key: option, label: option } : option))}
        value={value}
        onChange={key => onChange(key === value ? '' : key)}
      />
    </Column>
  );
}

const SEXES = (['M', 'F'] as const).map(key => ({ key, label: SEX_WORDS[key] }));

/**
 * Clearing works here too, so `onChange` must accept '' as a sex.
 */
export const SexChoice = (choice: { value: Sex; onChange: (sex: Sex) => void }) => (
  <Choice label="性别" options={SEXES} {...choice} />
);
