import type { ToolInput, ToolOption, ToolValues } from '#/tools/types';
import { denoise } from './round';

const LEADING_NUMBER = /^\s*[+-]?(?:\d+\.?\d*|\.\d+)(?:e[+-]?\d+)?/i;

/**
 * Returns the number at the beginning of a text, or NaN. NaN fails every comparison. Use `num(text) || 0` if an empty
 * field counts as 0. `parseFloat` is no alternative, because it accepts "Infinity".
 */
export function num(text: string | undefined): number {
  const match = LEADING_NUMBER.exec(text ?? '');
  const value = match ? Number(match[0]) : Number.NaN;
  return Number.isFinite(value) ? value : Number.NaN;
}

/** Returns the number at the beginning of a text, or undefined if the number is missing or not above 0. */
export function positiveNumber(text: string | undefined): number | undefined {
  const value = num(text);
  return value > 0 ? value : undefined;
}

/** Returns the whole number at the beginning of a text: 2 for "2.7", and NaN for ".5". */
export function leadingInteger(text: string | undefined): number {
  return num(/^\s*[+-]?\d+/.exec(text ?? '')?.[0]) + 0;
}

/** Returns the number if the text is nothing but a number. "5-3" and a missing text give NaN, a blank text 0. */
export function entireNumber(text: string | undefined): number {
  const trimmed = text?.trim();
  if (trimmed === '') return 0;
  return LEADING_NUMBER.exec(trimmed ?? '')?.[0] === trimmed ? num(trimmed) : Number.NaN;
}

export function isAnyMissing(...texts: readonly (string | undefined)[]): boolean {
  return texts.some(text => !text);
}

export function allNumbers(...numbers: readonly number[]): boolean {
  return numbers.every(Number.isFinite);
}

export function isYes(code: string | undefined): boolean {
  return code === '1';
}

export function countYes(...codes: readonly (string | undefined)[]): number {
  return codes.filter(isYes).length;
}

/** Adds up the points of all questions that are answered with yes. `points` has the points by input key. */
export function sumYesPoints(points: Readonly<Record<string, number>>, values: ToolValues): number {
  return Object.entries(points).reduce((sum, [key, added]) => sum + (isYes(values[key]) ? added : 0), 0);
}

export function inputsAnsweredYes(inputs: readonly ToolInput[], values: ToolValues): ToolInput[] {
  return inputs.filter(input => isYes(values[input.key]));
}

/** Returns the names of all inputs that have the answer `code`. `names` has the names by input key. */
export function namesWithAnswer(code: string, names: Readonly<Record<string, string>>, values: ToolValues): string[] {
  return Object.entries(names).flatMap(([key, name]) => (values[key] === code ? [name] : []));
}

/** Returns the table's entry for a code. Built-in properties such as "constructor" are no entries. */
export function lookUp<T>(table: Readonly<Record<string, T>>, code: string | undefined): T | undefined {
  return code !== undefined && Object.hasOwn(table, code) ? table[code] : undefined;
}

/** Returns the option that the doctor chose, or undefined if no valid option is chosen. */
export function chosen({ key, options }: ToolInput, values: ToolValues): ToolOption | undefined {
  return options?.find(option => option.v === values[key]);
}

export function allAnswered(inputs: readonly ToolInput[], values: ToolValues): boolean {
  return inputs.every(input => input.type !== 'select' || input.optional || chosen(input, values) !== undefined);
}

/** Returns the points of the chosen answer, or 0. The answer's code begins with the points: "2b" means 2 points. */
export function pointsOf(item: ToolInput, values: ToolValues): number {
  return num(chosen(item, values)?.v) || 0;
}

export function sumPoints(items: readonly ToolInput[], values: ToolValues): number {
  return denoise(items.reduce((sum, item) => sum + pointsOf(item, values), 0));
}
