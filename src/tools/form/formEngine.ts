import { asksGestation, weeksAndDaysIn } from '#/core/values/gestation';
import { entireNumber } from '#/tools/kit/read';
import { round } from '#/tools/kit/round';
import { visibleInputs } from '#/tools/kit/visibleInputs';
import type { ToolInput, ToolValues } from '#/tools/types';

const WEIGHT_KEYS: readonly string[] = ['weight', 'wt', 'weightKg', 'wtKg'];
const TROPONIN_KEYS: readonly string[] = ['t', 'trop', 'troponin', 'marker'];
/** Values that say how others were entered; no compute reads them. */
const UNIT_KEYS: readonly string[] = ['weightUnit', 'hbUnit', 'ureaUnit', 'glucUnit', 'tropAssay', 'tropUl'];

type Inputs = readonly ToolInput[] | undefined;

/** The values without those of hidden inputs; the same object when no input has a condition. */
export function pruneHiddenVals(inputs: Inputs, values: ToolValues): ToolValues;
export function pruneHiddenVals(inputs: Inputs, values: ToolValues | undefined): ToolValues | undefined;
export function pruneHiddenVals(inputs: Inputs, values: ToolValues | undefined): ToolValues | undefined {
  if (!values || !inputs?.some(input => input.when)) return values;
  const hidden = new Set(inputs.map(input => input.key));
  for (const input of visibleInputs(inputs, values)) hidden.delete(input.key);
  return Object.fromEntries(Object.entries(values).filter(([key]) => !hidden.has(key)));
}

const PLAIN_DECIMAL = /^-?\d+(?:\.\d+)?$/;
const GROUPED_BY_SPACES = /^-?[1-9]\d{0,2}(?:[ \u00a0\u202f\u2009]\d{3})+(?:[.,]\d+)?$/;
const GROUPED_BY_COMMAS = /^-?[1-9]\d{0,2}(?:,\d{3})+(?:\.\d+)?$/;
const DECIMAL_COMMA = /^(-?)(\d*),(\d+)$/;

/** An entered number in plain form, as "1,500" or "1 234,5"; a text that is no number comes back as it was. */
export function normalizeDecimalInput(text: string, lang?: string): string {
  let number = text.trim().replace(/^[\u2212\ufe63\uff0d]/, '-');
  if (GROUPED_BY_SPACES.test(number)) number = number.replace(/[ \u00a0\u202f\u2009]/g, '');
  if (PLAIN_DECIMAL.test(number)) return number;
  if (lang !== 'es' && lang !== 'fr' && GROUPED_BY_COMMAS.test(number)) return number.replaceAll(',', '');
  const [, sign, whole, fraction] = DECIMAL_COMMA.exec(number) ?? [];
  return fraction === undefined ? text : `${sign}${whole || '0'}.${fraction}`;
}

/** "1." on the way to "1.5" is 1, so that the result does not vanish under the finger. */
function typedNumber(text: string, lang?: string): string {
  const begun = /[.,]$/.test(text) ? normalizeDecimalInput(text.slice(0, -1), lang) : '';
  return /^-?\d+$/.test(begun) ? begun : normalizeDecimalInput(text, lang);
}

/** Beside a field of its own for the days, "28+3" would count them twice. */
function gestationIn(input: ToolInput, text: string, { gad }: ToolValues): string | undefined {
  const weeks = asksGestation(input) ? weeksAndDaysIn(text) : undefined;
  return gad && !Number.isInteger(weeks) ? undefined : weeks?.toString();
}

const hasKey = (inputs: Inputs, keys: readonly string[]) => inputs?.some(input => keys.includes(input.key)) ?? false;

export const toolHasWeightInput = (inputs: Inputs): boolean => hasKey(inputs, WEIGHT_KEYS);
/** A select of that key holds points, which no unit may scale. */
export const toolHasHbInput = (inputs: Inputs): boolean =>
  inputs?.some(({ key, type }) => key === 'hb' && type !== 'select') ?? false;
export const toolHasTropScoreInput = (inputs: Inputs): boolean => hasKey(inputs, TROPONIN_KEYS);
export const toolHasUlnInput = (inputs: Inputs): boolean => hasKey(inputs, ['uln']);

/** The haemoglobin unit that a tool's compute expects. */
function detectHbNativeUnit(inputs: Inputs): 'gdl' | 'gl' {
  const hb = inputs?.find(input => input.key === 'hb');
  const unit = hb?.unit?.toLowerCase() ?? '';
  if (unit.includes('g/dl')) return 'gdl';
  if (unit.includes('g/l')) return 'gl';
  return /\b1\d\b|12|13/.test(hb?.placeholder ?? '') ? 'gdl' : 'gl';
}

/** A text that is no number stays as it is, to be refused: half of "14-5" is not 7. */
function scaled(text: string | undefined, factor: number): string | undefined {
  const value = entireNumber(text);
  return value > 0 ? String(round(value * factor, 9)) : text;
}

/** What a compute receives: numbers in plain form and in the tool's own units. */
export function normalizeValsForCompute(vals: ToolValues, inputs: Inputs, lang?: string): ToolValues;
export function normalizeValsForCompute(
  vals: ToolValues | undefined,
  inputs: Inputs,
  lang?: string,
): ToolValues | undefined;
export function normalizeValsForCompute(
  vals: ToolValues | undefined,
  inputs: Inputs,
  lang?: string,
): ToolValues | undefined {
  if (!vals) return vals;
  const ready: Record<string, string | undefined> = { ...vals };
  for (const input of inputs ?? []) {
    const value = ready[input.key];
    if (input.type === 'number' && value)
      ready[input.key] = gestationIn(input, value, vals) ?? typedNumber(value, lang);
  }
  if (vals.weightUnit === 'jin' && toolHasWeightInput(inputs))
    for (const key of WEIGHT_KEYS) if (key in ready) ready[key] = scaled(ready[key], 0.5);
  const hbUnit = detectHbNativeUnit(inputs);
  if ((vals.hbUnit === 'gdl' || vals.hbUnit === 'gl') && vals.hbUnit !== hbUnit && ready.hb && toolHasHbInput(inputs))
    ready.hb = scaled(ready.hb, hbUnit === 'gl' ? 10 : 0.1);
  for (const key of UNIT_KEYS) if (key !== 'tropUl' || !hasKey(inputs, ['tropUl'])) delete ready[key];
  return ready;
}
