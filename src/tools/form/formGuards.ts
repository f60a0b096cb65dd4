import { chosen } from '#/tools/kit/read';
import { visibleInputs } from '#/tools/kit/visibleInputs';
import type { ToolInput, ToolValues } from '#/tools/types';
import { unitFault } from './unitLimits';

/** What an input takes of a value from a link or a patient: a text or a number, and a select only one of its codes. */
export function takenValue(input: ToolInput, given: unknown): string | undefined {
  if (typeof given !== 'string' && typeof given !== 'number') return undefined;
  const text = String(given);
  return input.type === 'select' ? chosen(input, { [input.key]: text })?.v : text;
}

const ONE_NUMBER = /^-?(?:\d+(?:\.\d+)?|\.\d+)$/;

/**
 * Names the first number field that holds something else, or a number in another unit. A compute would take either:
 * "14-5" kg as 14, and 3250 g as kilograms.
 */
export function formFault(inputs: readonly ToolInput[], normalized: ToolValues): string | undefined {
  for (const input of inputs) {
    const text = normalized[input.key]?.trim();
    if (input.type !== 'number' || !text) continue;
    const fault = ONE_NUMBER.test(text)
      ? unitFault(input, Number(text))
      : `「${input.label}」填的不是一个数字：${text}`;
    if (fault) return fault;
  }
  return undefined;
}

/** Some labels say so without the mark. */
const SAYS_OPTIONAL = /选填|[（(]可选|可选[）)]|optional/i;

/**
 * The selects in sight that still wait for an answer. Many computes count them as "no", which reads as an all-clear.
 * The creatinine's unit has a default, and a check of its own.
 */
export function openQuestions(inputs: readonly ToolInput[], values: ToolValues): ToolInput[] {
  return visibleInputs(inputs, values).filter(
    input =>
      input.type === 'select' &&
      input.key !== 'scrUnit' &&
      !input.optional &&
      !SAYS_OPTIONAL.test(input.label) &&
      !chosen(input, values),
  );
}

export const openQuestionsNote = (count: number): string => `尚有 ${count} 项未选`;

export const openQuestionsWarning = (count: number): string => `${openQuestionsNote(count)}，选完后结果可能改变。`;
