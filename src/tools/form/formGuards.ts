import { chosen } from '#/tools/kit/read';
import { visibleInputs } from '#/tools/kit/visibleInputs';
import type { ToolInput, ToolValues } from '#/tools/types';
import { fieldName, unitErrorText, unitOf } from './unitLimits';

/** Returns a value from a link or a patient as a text, or undefined if it is no possible answer to the input. */
export function acceptedValue(input: ToolInput, value: unknown): string | undefined {
  if (typeof value !== 'string' && typeof value !== 'number') return undefined;
  const text = String(value);
  return input.type === 'select' ? chosen(input, { [input.key]: text })?.v : text;
}

const ONE_NUMBER = /^-?(?:\d+(?:\.\d+)?|\.\d+)$/;
const NUMBER_WITH_UNIT = /^-?[\d.,]+\s*[^\d\s.,:/~+*×^-]\D*$/;
const UNIT_BELOW_ZERO = /^(?:HU|°)$/;

function numberErrorText(input: ToolInput, text: string): string | undefined {
  const name = fieldName(input);
  const unit = unitOf(input);
  if (unit && NUMBER_WITH_UNIT.test(text)) return `「${name}」按 ${unit} 填写，请换算后只填数字，现在填的是：${text}`;
  if (!ONE_NUMBER.test(text)) return `「${name}」请只填一个数字，现在填的是：${text}`;
  if (Number(text) < 0 && !input.belowZero && !UNIT_BELOW_ZERO.test(unit))
    return `「${name}」不能是负数，现在填的是：${text}`;
  return unitErrorText(input, Number(text));
}

/**
 * Returns an error text for the first number field with no real number, an impossible negative number, or a number that
 * is probably in another unit. `compute` would accept them all: "14-5" kg as 14, and 3250 g as kilograms.
 */
export function formErrorText(inputs: readonly ToolInput[], normalized: ToolValues): string | undefined {
  for (const input of inputs) {
    const text = normalized[input.key]?.trim();
    const error = input.type === 'number' && text && numberErrorText(input, text);
    if (error) return error;
  }
  return undefined;
}

/** Some optional fields are not marked as `optional`. Only their labels say that they are optional. */
const SAYS_OPTIONAL = /选填|[（(]可选|可选[）)]|optional/i;

/**
 * Returns the visible questions that still need an answer. Without the answer, the result could look too harmless,
 * because many tools count an empty select as "no". The unit of the creatinine has a default, so it is no question.
 */
export function openQuestions(inputs: readonly ToolInput[], values: ToolValues): ToolInput[] {
  return visibleInputs(inputs, values).filter(input => {
    if (input.needed) return !values[input.key]?.trim();
    const isOptional = input.optional || SAYS_OPTIONAL.test(input.label) || input.key === 'scrUnit';
    return input.type === 'select' && !isOptional && !chosen(input, values);
  });
}

export const openQuestionsNote = (count: number): string => `尚有 ${count} 项未选`;

/** True if a saved result says that some questions were still open. */
export const hadOpenQuestions = (text: string): boolean => /尚有 \d+ 项未选/.test(text);

export const openQuestionsWarning = (count: number): string => `${openQuestionsNote(count)}，选完后结果可能改变。`;
