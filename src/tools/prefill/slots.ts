import type { ClinicalTool, ToolInput } from '#/tools/types';
import type { Slot } from './fillSlots';
import { NEUTRAL_WORDS, OTHER_MEANINGS, QUANTITIES, type Quantity } from './quantities';

/** The parameter that an input of another key reads. */
export type Aliases = Readonly<Record<string, string>>;

type Form = Pick<ClinicalTool, 'key' | 'inputs'>;

/** One spelling for µ and μ, ℃ and °C, wide and narrow brackets, small and plain digits. */
const plain = (text: string) => text.normalize('NFKC').replace(/\s/g, '').toLowerCase();

const REMARK = /\(([^()]*)\)/g;
/** A remark that says only when the field is needed, or which range it takes. */
const HARMLESS_REMARK = /可选|选填|optional|^[\d.]+[–-][\d.]+$/;

/** What is left of a text without these words, the longest taken out first. */
const without = (text: string, words: readonly string[]) =>
  words
    .map(plain)
    .sort((a, b) => b.length - a.length)
    .reduce((rest, word) => (word ? rest.replaceAll(word, '') : rest), text);

/** The label must consist of the quantity's names: any word that isn't known to be neutral may change the meaning. */
function isNamed({ label }: ToolInput, { names, units }: Quantity): boolean {
  const head = plain(label).replace(REMARK, '');
  return without(head, names) !== head && without(head, [...names, ...units, ...NEUTRAL_WORDS]) === '';
}

/** A field without a unit of its own may carry one in its label. */
function statedUnit({ label, unit }: ToolInput, { names, units }: Quantity): string {
  if (unit) return plain(unit);
  const text = without(plain(label), [...names, ...NEUTRAL_WORDS]);
  const remark = Array.from(text.matchAll(REMARK), ([, inside]) => inside).find(
    inside => inside && !HARMLESS_REMARK.test(inside),
  );
  return remark ?? units.map(plain).find(known => known && plain(label).includes(known)) ?? '';
}

const optionFor = (input: ToolInput | undefined, code: string) =>
  input?.options?.find(option => option.v.toLowerCase() === code.toLowerCase())?.v;

function slotOf(form: Form, input: ToolInput, aliases: Aliases): Slot | null {
  const { key } = input;
  if (key === 'sex') {
    const [M, F] = [optionFor(input, 'M'), optionFor(input, 'F')];
    return M && F ? { input: key, param: key, options: { M, F } } : null;
  }
  const param = Object.hasOwn(aliases, key) ? aliases[key]! : key;
  const quantity = QUANTITIES.get(param);
  if (input.type !== 'number' || !quantity || OTHER_MEANINGS.get(form.key)?.includes(key)) return null;
  if (!isNamed(input, quantity)) return null;

  const unit = statedUnit(input, quantity);
  const unitSwitch = form.inputs.find(other => other.key === 'scrUnit');
  if (param === 'cr' && optionFor(unitSwitch, 'umol') && (unit === '' || unit === plain('µmol/L')))
    return { input: key, param, setsCreatinineUnit: true };
  return quantity.units.some(known => plain(known) === unit) ? { input: key, param } : null;
}

/**
 * The inputs of a form that a patient's parameters may fill. Equal keys are not enough: the field must ask for the
 * same quantity in the same unit. Nothing is converted, and a number never picks a select's option.
 */
export const slotsOf = (form: Form, aliases: Aliases = {}): Slot[] =>
  form.inputs.flatMap(input => slotOf(form, input, aliases) ?? []);

/** The inputs that must have a value before the tool is computed unasked. */
export const requiredInputs = ({ inputs }: Form): ToolInput[] =>
  inputs.filter(input => !input.optional && input.key !== 'scrUnit');
