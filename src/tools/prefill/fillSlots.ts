/** An input that a patient parameter may fill. */
export type Slot = {
  input: string;
  param: string;
  /** For the select of the sex: its own codes. */
  options?: Readonly<Record<'M' | 'F', string>>;
  /** The form's `scrUnit` says in which unit this creatinine is. */
  setsCreatinineUnit?: true;
};

export type Params = Readonly<Record<string, number | string | null | undefined>>;

function valueFor({ param, options }: Slot, params: Params): string | undefined {
  const value = String(params[param] ?? '').trim();
  if (!options) return value !== '' && Number.isFinite(Number(value)) ? value : undefined;
  const sex = value.toUpperCase();
  return sex === 'M' || sex === 'F' ? options[sex] : undefined;
}

export function fillSlots(slots: readonly Slot[], params: Params): Record<string, string> {
  const values: Record<string, string> = {};
  for (const slot of slots) {
    const value = valueFor(slot, params);
    if (value === undefined) continue;
    values[slot.input] = value;
    if (slot.setsCreatinineUnit) values.scrUnit = 'umol';
  }
  return values;
}

/** Values as a tool's route takes them; empty for none. */
export const prefillText = (values: Readonly<Record<string, string>>): string =>
  Object.keys(values).length > 0 ? JSON.stringify(values) : '';
