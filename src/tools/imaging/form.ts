/*
 * Builds the input lists of the imaging tools without fixing a language. Each helper returns a
 * Field, a function that waits for the text picker `t`; form() joins such Fields into a Form, and
 * calling the Form with one `t` makes all its inputs in that language. measure() is the base for
 * number inputs and choose() for selections. A list of choices serves twice: choose() shows it,
 * and labelOf() turns an answer's code back into its label.
 */
import { number, select } from '#/tools/kit/fields';
import type { ToolInput } from '#/tools/types';
import type { TextPair, TextPicker, Wording } from './bilingual';

/** Makes an input. `t` picks its Chinese or its English texts. */
export type Field = (t: TextPicker) => ToolInput;

export type Form = (t: TextPicker) => ToolInput[];

/**
 * The code stays the same in both languages, so a calculation can compare it. Without `en`, the
 * `zh` text is shown in English too, which suits labels such as "T2".
 */
export type Choice = readonly [code: string, zh: string, en?: string];

type Marks = Pick<ToolInput, 'optional' | 'when' | 'unitCheck' | 'param' | 'belowZero' | 'needed'>;

export function form(...fields: readonly Field[]): Form {
  // Each call makes new inputs in the order of the arguments, so the order in form(...) is the
  // order in the tool's list.
  return t => fields.map(field => field(t));
}

/**
 * Returns both languages, because `t` isn't known yet when a form is declared. The example 12
 * gives "如 12" and "e.g. 12", and the pair can be passed on as `ph`.
 */
export function examplePlaceholder(example: number): TextPair {
  return [`如 ${example}`, `e.g. ${example}`];
}

export function measure(
  key: string,
  label: Wording,
  { unit = '', ph = '', ...marks }: Marks & { unit?: Wording; ph?: Wording } = {},
): Field {
  // If the picked unit text is empty, the spread adds nothing and the input has no `unit` property
  // at all. The placeholder is set even when it is empty.
  return t => number(key, t(label), { ...(t(unit) && { unit: t(unit) }), placeholder: t(ph), ...marks });
}

export function optionalMeasure(key: string, label: Wording, unit?: Wording, ph?: Wording, marks: Marks = {}): Field {
  // `optional: true` comes last, so `marks` can't turn it off. An undefined `unit` or `ph` falls
  // back to the default of measure().
  return measure(key, label, { unit, ph, ...marks, optional: true });
}

export function choose(key: string, label: Wording, choices: readonly Choice[], marks: Marks = {}): Field {
  // `en = zh` fills in a missing English label before the picker runs. The codes pass through
  // untouched.
  return t =>
    select(
      key,
      t(label),
      choices.map(([code, zh, en = zh]) => [code, t(zh, en)]),
      marks,
    );
}

/** Returns the label of the chosen answer, or undefined if no choice has this code. */
export function labelOf(choices: readonly Choice[], code: string | undefined, t: TextPicker): string | undefined {
  // An undefined or unknown code finds nothing, and the empty array then leaves `zh` undefined, so
  // the function returns undefined instead of throwing. If a code occurs twice, the first choice
  // wins.
  const [, zh, en] = choices.find(choice => choice[0] === code) ?? [];
  return zh && t(zh, en ?? zh);
}

export const NO_OR_YES: readonly Choice[] = [
  ['no', '否', 'No'],
  ['yes', '是', 'Yes'],
];

/**
 * Uses the same codes as NO_OR_YES, so a calculation tests for "yes" whichever of the two lists
 * the input shows.
 */
export const ABSENT_OR_PRESENT: readonly Choice[] = [
  ['no', '无', 'Absent'],
  ['yes', '有', 'Present'],
];

export const YEARS: TextPair = ['岁', 'years'];
export const WEEKS: TextPair = ['周', 'weeks'];
export const DAYS: TextPair = ['天', 'days'];
export const COUNT: TextPair = ['个', ''];
