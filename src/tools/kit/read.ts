import type { ToolInput, ToolValues } from '#/tools/types';

const LEADING_NUMBER = /^\s*[+-]?(?:\d+\.?\d*|\.\d+)(?:e[+-]?\d+)?/i;

/** The decimal number a text begins with, else NaN. A bare `parseFloat` would accept "Infinity". */
export function num(text: string | undefined): number {
  const match = LEADING_NUMBER.exec(text ?? '');
  const value = match ? Number(match[0]) : Number.NaN;
  return Number.isFinite(value) ? value : Number.NaN;
}

/**
 * The chosen code of a select, for codes that count as points: undefined when nothing is chosen, or a foreign code as a
 * link can bring it. Where a code only picks a branch, `values.sex === 'F'` does.
 */
export function chosen(input: ToolInput, values: ToolValues): string | undefined {
  return input.options?.find(option => option.v === values[input.key])?.v;
}

/** True when every select among the inputs holds one of its own codes; an optional one may be left out. */
export function allAnswered(inputs: readonly ToolInput[], values: ToolValues): boolean {
  return inputs.every(input => input.type !== 'select' || input.optional || chosen(input, values) !== undefined);
}
