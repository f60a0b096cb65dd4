import type { ToolInput, ToolOption, ToolValues } from '#/tools/types';
import { denoise } from './round';

const LEADING_NUMBER = /^\s*[+-]?(?:\d+\.?\d*|\.\d+)(?:e[+-]?\d+)?/i;

/**
 * The decimal number a text begins with, else NaN, which fails every comparison; `num(text) || 0` where nothing counts
 * as 0. A bare `parseFloat` would accept "Infinity".
 */
export function num(text: string | undefined): number {
  const match = LEADING_NUMBER.exec(text ?? '');
  const value = match ? Number(match[0]) : Number.NaN;
  return Number.isFinite(value) ? value : Number.NaN;
}

/** The leading number if it is above 0, else undefined: for a field that falls back on a default. */
export function positiveNumber(text: string | undefined): number | undefined {
  const value = num(text);
  return value > 0 ? value : undefined;
}

/** The digits a text begins with, with their sign: "2.7" is 2, and ".5" is NaN. */
export function leadingInteger(text: string | undefined): number {
  return num(/^\s*[+-]?\d+/.exec(text ?? '')?.[0]) + 0;
}

/** The whole text as a number: "5-3" and an absent value are NaN, but a blank text is 0. */
export function entireNumber(text: string | undefined): number {
  const trimmed = text?.trim();
  if (trimmed === '') return 0;
  return LEADING_NUMBER.exec(trimmed ?? '')?.[0] === trimmed ? num(trimmed) : Number.NaN;
}

/** True when one of the values is absent or empty. */
export function isMissing(...texts: readonly (string | undefined)[]): boolean {
  return texts.some(text => !text);
}

/** True when every number could be read. */
export function allNumbers(...numbers: readonly number[]): boolean {
  return numbers.every(Number.isFinite);
}

export function isYes(code: string | undefined): boolean {
  return code === '1';
}

/** How many of the answers are yes. */
export function countYes(...codes: readonly (string | undefined)[]): number {
  return codes.filter(isYes).length;
}

/** The sum over yes/no items that weigh differently, from their points by input key. */
export function sumYesPoints(points: Readonly<Record<string, number>>, values: ToolValues): number {
  return Object.entries(points).reduce((sum, [key, weight]) => sum + (isYes(values[key]) ? weight : 0), 0);
}

/** The inputs that are answered with yes. */
export function answeredYes(inputs: readonly ToolInput[], values: ToolValues): ToolInput[] {
  return inputs.filter(input => isYes(values[input.key]));
}

/** From names by input key, those whose answer is the code, in the table's order. */
export function namesAnswered(code: string, names: Readonly<Record<string, string>>, values: ToolValues): string[] {
  return Object.entries(names).flatMap(([key, name]) => (values[key] === code ? [name] : []));
}

/** The table's own entry for a code: "constructor" finds nothing. */
export function lookUp<T>(table: Readonly<Record<string, T>>, code: string | undefined): T | undefined {
  return code !== undefined && Object.hasOwn(table, code) ? table[code] : undefined;
}

/** The chosen option of a select; a code that the select does not have is no choice. */
export function chosen({ key, options }: ToolInput, values: ToolValues): ToolOption | undefined {
  return options?.find(option => option.v === values[key]);
}

/** True when every select among the inputs holds one of its own codes; an optional one may be left out. */
export function allAnswered(inputs: readonly ToolInput[], values: ToolValues): boolean {
  return inputs.every(input => input.type !== 'select' || input.optional || chosen(input, values) !== undefined);
}

/** The points that the chosen answer's code begins with ("2b" is another answer of 2 points), 0 without an answer. */
export function pointsOf(item: ToolInput, values: ToolValues): number {
  return num(chosen(item, values)?.v) || 0;
}

export function sumPoints(items: readonly ToolInput[], values: ToolValues): number {
  return denoise(items.reduce((sum, item) => sum + pointsOf(item, values), 0));
}
