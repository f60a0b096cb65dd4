import { chosen } from '#/tools/kit/read';
import { visibleInputs } from '#/tools/kit/visibleInputs';
import type { ToolInput, ToolValues } from '#/tools/types';
import { fieldName, unitErrorText, unitOf } from './unitLimits';

/** What an input takes of a value from a link or a patient: a text or a number, and a select only one of its codes. */
export function acceptedValue(input: ToolInput, given: unknown): string | undefined {
  if (typeof given !== 'string' && typeof given !== 'number') return undefined;
  const text = String(given);
  return input.type === 'select' ? chosen(input, { [input.key]: text })?.v : text;
}

const ONE_NUMBER = /^-?(?:\d+(?:\.\d+)?|\.\d+)$/;
const NUMBER_WITH_UNIT = /^-?[\d.,]+\s*[^\d\s.,:/~+*×^-]\D*$/;
const SIGNED_UNIT = /^(?:HU|°)$/;

function numberFault(input: ToolInput, text: string): string | undefined {
  const name = fieldName(input);
  const unit = unitOf(input);
  if (unit && NUMBER_WITH_UNIT.test(text)) return `「${name}」按 ${unit} 填写，请换算后只填数字：${text}`;
  if (!ONE_NUMBER.test(text)) return `「${name}」填的不是一个数字：${text}`;
  if (Number(text) < 0 && !input.belowZero && !SIGNED_UNIT.test(unit)) return `「${name}」不能是负数：${text}`;
  return unitErrorText(input, Number(text));
}

/**
 * Names the first number field that holds something else, a number below 0 where none can be, or one in another unit.
 * A compute would take them all: "14-5" kg as 14, and 3250 g as kilograms.
 */
export function formErrorText(inputs: readonly ToolInput[], normalized: ToolValues): string | undefined {
  for (const input of inputs) {
    const text = normalized[input.key]?.trim();
    const fault = input.type === 'number' && text && numberFault(input, text);
    if (fault) return fault;
  }
  return undefined;
}

/** Some labels say so without the mark. */
const SAYS_OPTIONAL = /选填|[（(]可选|可选[）)]|optional/i;

/**
 * The questions in sight that still wait for an answer: selects, which many computes count as "no", and the numbers
 * that a verdict needs. Without them it reads as an all-clear. The creatinine's unit has a default, and a check of its
 * own.
 */
export function openQuestions(inputs: readonly ToolInput[], values: ToolValues): ToolInput[] {
  return visibleInputs(inputs, values).filter(input => {
    if (input.needed) return !values[input.key]?.trim();
    const optional = input.optional || SAYS_OPTIONAL.test(input.label) || input.key === 'scrUnit';
    return input.type === 'select' && !optional && !chosen(input, values);
  });
}

export const openQuestionsNote = (count: number): string => `尚有 ${count} 项未选`;

/** Of a result that was kept as a text. */
export const hadOpenQuestions = (text: string): boolean => /尚有 \d+ 项未选/.test(text);

export const openQuestionsWarning = (count: number): string => `${openQuestionsNote(count)}，选完后结果可能改变。`;
