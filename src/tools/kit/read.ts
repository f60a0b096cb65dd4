import type { ToolInput, ToolValues } from '#/tools/types';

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

/** The chosen code of a select; a link can bring one that the select does not have. */
function chosen({ key, options }: ToolInput, values: ToolValues): string | undefined {
  return options?.find(option => option.v === values[key])?.v;
}

/** True when every select among the inputs holds one of its own codes; an optional one may be left out. */
export function allAnswered(inputs: readonly ToolInput[], values: ToolValues): boolean {
  return inputs.every(input => input.type !== 'select' || input.optional || chosen(input, values) !== undefined);
}

/** The points that the chosen answer's code begins with ("2b" is another answer of 2 points), 0 without an answer. */
export function pointsOf(item: ToolInput, values: ToolValues): number {
  return num(chosen(item, values)) || 0;
}
