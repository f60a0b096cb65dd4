import { asksGestation, weeksAndDaysIn } from '#/core/values/gestation';
import { entireNumber } from '#/tools/kit/read';
import { round } from '#/tools/kit/round';
import { visibleInputs } from '#/tools/kit/visibleInputs';
import type { ToolInput, ToolValues } from '#/tools/types';

const WEIGHT_KEYS: readonly string[] = ['weight', 'wt', 'weightKg', 'wtKg'];
const TROPONIN_KEYS: readonly string[] = ['t', 'trop', 'troponin', 'marker'];
/** Fields that say in which unit another value was typed. The calculations never read these fields. */
const UNIT_KEYS: readonly string[] = ['weightUnit', 'hbUnit', 'ureaUnit', 'glucUnit', 'tropAssay'];
/** The laboratory's upper limit for troponin. */
const TROPONIN_LIMIT_KEY = 'tropUl';

const KG_PER_JIN = 0.5;

type Inputs = readonly ToolInput[] | undefined;

/** Removes the values of hidden inputs. Returns the same object if no input has a condition. */
export function pruneHiddenVals<Values extends ToolValues | undefined>(inputs: Inputs, values: Values) {
  if (!values || !inputs?.some(input => input.when)) return values;
  const hidden = new Set(inputs.map(input => input.key));
  for (const input of visibleInputs(inputs, values)) hidden.delete(input.key);
  return Object.fromEntries(Object.entries(values).filter(([key]) => !hidden.has(key)));
}

const PLAIN_DECIMAL = /^-?\d+(?:\.\d+)?$/;
const GROUPED_BY_SPACES = /^-?[1-9]\d{0,2}(?:[ \u00a0\u202f\u2009]\d{3})+(?:[.,]\d+)?$/;
const GROUPED_BY_COMMAS = /^-?[1-9]\d{0,2}(?:,\d{3})+(?:\.\d+)?$/;
const DECIMAL_COMMA = /^(-?)(\d*),(\d+)$/;

/** Writes a typed number such as "1,500" or "1 234,5" as a plain decimal. Any other text stays as it is. */
export function normalizeDecimalInput(text: string, lang?: string): string {
  const commaIsDecimalMark = lang === 'es' || lang === 'fr';
  let number = text.trim().replace(/^[\u2212\ufe63\uff0d]/, '-');
  if (GROUPED_BY_SPACES.test(number)) number = number.replace(/[ \u00a0\u202f\u2009]/g, '');
  if (PLAIN_DECIMAL.test(number)) return number;
  if (!commaIsDecimalMark && GROUPED_BY_COMMAS.test(number)) return number.replaceAll(',', '');
  const [, sign, whole, fraction] = DECIMAL_COMMA.exec(number) ?? [];
  return fraction === undefined ? text : `${sign}${whole || '0'}.${fraction}`;
}

/** Reads "1." as 1, so that the result doesn't disappear while the doctor types "1.5". */
function typedNumber(text: string, lang?: string): string {
  const withoutLastMark = /[.,]$/.test(text) ? normalizeDecimalInput(text.slice(0, -1), lang) : '';
  return /^-?\d+$/.test(withoutLastMark) ? withoutLastMark : normalizeDecimalInput(text, lang);
}

/**
 * Reads a gestational age such as "28+3" in weeks. If the form has a separate field for the days, "28+3" is not read,
 * because the days would count twice.
 */
function gestationInWeeks(input: ToolInput, text: string, { gad: daysField }: ToolValues): string | undefined {
  const weeks = asksGestation(input) ? weeksAndDaysIn(text) : undefined;
  return daysField && !Number.isInteger(weeks) ? undefined : weeks?.toString();
}

const hasKey = (inputs: Inputs, keys: readonly string[]) => inputs?.some(input => keys.includes(input.key)) ?? false;

export const toolHasWeightInput = (inputs: Inputs): boolean => hasKey(inputs, WEIGHT_KEYS);
/** True if the doctor types the haemoglobin as a number. A choice between ranges needs no unit. */
export const toolHasHbInput = (inputs: Inputs): boolean =>
  inputs?.some(({ key, type }) => key === 'hb' && type !== 'select') ?? false;
export const toolHasTropScoreInput = (inputs: Inputs): boolean => hasKey(inputs, TROPONIN_KEYS);
export const toolHasUlnInput = (inputs: Inputs): boolean => hasKey(inputs, ['uln']);

/** Returns the unit in which a tool calculates with the haemoglobin. */
function detectHbNativeUnit(inputs: Inputs): 'gdl' | 'gl' {
  const hb = inputs?.find(input => input.key === 'hb');
  const unit = hb?.unit?.toLowerCase() ?? '';
  if (unit.includes('g/dl')) return 'gdl';
  if (unit.includes('g/l')) return 'gl';
  // If the field has no unit, the example in its placeholder shows the unit: 12 or 13 can only be in g/dL.
  return /\b1\d\b|12|13/.test(hb?.placeholder ?? '') ? 'gdl' : 'gl';
}

/** Multiplies a number. Other texts, such as "14-5", stay as they are and are refused later. */
function multiply(text: string | undefined, factor: number): string | undefined {
  const value = entireNumber(text);
  return value > 0 ? String(round(value * factor, 9)) : text;
}

/** Converts a haemoglobin to the unit in which the tool calculates. */
function hbInToolUnit(hb: string, typedUnit: string | undefined, inputs: Inputs): string | undefined {
  const toolUnit = detectHbNativeUnit(inputs);
  if (typedUnit === 'gdl' && toolUnit === 'gl') return multiply(hb, 10);
  return typedUnit === 'gl' && toolUnit === 'gdl' ? multiply(hb, 0.1) : hb;
}

/** Prepares the values for `compute`: as plain numbers, in the units that the tool calculates with. */
export function normalizeValsForCompute<Values extends ToolValues | undefined>(
  vals: Values,
  inputs: Inputs,
  lang?: string,
): ToolValues | Values {
  if (!vals) return vals;
  const normalized: Record<string, string | undefined> = { ...vals };
  for (const input of inputs ?? []) {
    const value = normalized[input.key];
    if (input.type === 'number' && value)
      normalized[input.key] = gestationInWeeks(input, value, vals) ?? typedNumber(value, lang);
  }
  const isWeightInJin = vals.weightUnit === 'jin' && toolHasWeightInput(inputs);
  if (isWeightInJin)
    for (const key of WEIGHT_KEYS) if (key in normalized) normalized[key] = multiply(normalized[key], KG_PER_JIN);
  if (normalized.hb && toolHasHbInput(inputs)) normalized.hb = hbInToolUnit(normalized.hb, vals.hbUnit, inputs);
  for (const key of UNIT_KEYS) delete normalized[key];
  const asksForTroponinLimit = hasKey(inputs, [TROPONIN_LIMIT_KEY]);
  if (!asksForTroponinLimit) delete normalized[TROPONIN_LIMIT_KEY];
  return normalized;
}
