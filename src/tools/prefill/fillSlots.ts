/** An input of a calculator that a patient's value can fill. */
export type Slot = {
  input: string;
  param: string;
  /** The input's own codes, if it asks for the sex. */
  options?: Readonly<Record<'M' | 'F', string>>;
  /** True if the form also asks for the unit of this creatinine. The unit is then filled in, too. */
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

/** Turns values into the text with which a link opens a calculator's form. The text is empty if there are no values. */
export const prefillText = (values: Readonly<Record<string, string>>): string =>
  Object.keys(values).length > 0 ? JSON.stringify(values) : '';
