import { expect, test } from 'vitest';
import type { CalcResult, CalcSuccess, ClinicalTool, ResultLevel, ToolValues } from '#/tools/types';

/**
 * The values with which a test fills a form, such as "age=60 sex=F". "*=0" answers every question that has an answer
 * with the code 0, and later entries replace earlier ones. A text with a value that the form can't hold makes the test
 * fail. To test such a value, write a record: `{ sex: 'X' }`.
 */
type FormValues = string | ToolValues;

/** A text that the result must contain. A line of the result is written "key：value". */
type ExpectedText = string | RegExp;

type Case =
  | readonly [FormValues, value: string | number | undefined, level: ResultLevel, ...texts: ExpectedText[]]
  | readonly [FormValues, { error: ExpectedText }];

function parseValues({ key: toolKey, inputs }: ClinicalTool, entered: FormValues): ToolValues {
  if (typeof entered !== 'string') return entered;
  const values: Record<string, string> = {};
  for (const entry of entered.split(/\s+/).filter(Boolean)) {
    const [, key, value = ''] = /^([^=]+)=(.*)$/.exec(entry) ?? [];
    const matchingInputs = inputs.filter(({ key: inputKey, options }) => {
      const isOption = options?.some(option => option.v === value);
      if (key === '*') return isOption;
      return inputKey === key && (!options || isOption || value === '');
    });
    if (matchingInputs.length === 0) throw new Error(`the form of ${toolKey} cannot hold ${entry}`);
    for (const input of matchingInputs) values[input.key] = value;
  }
  return values;
}

function resultText({ primary, lines, interpret }: CalcSuccess): string {
  const headline = primary ? [`${primary.label}：${primary.value}${primary.unit}`] : [];
  return [...headline, ...lines.map(({ k, v }) => `${k}：${v}`), interpret].join('\n');
}

/** Returns functions that test the tools of one topic, so that a test loads only the calculators of this topic. */
export function testing(topic: readonly ClinicalTool[]) {
  function tool(key: string): ClinicalTool {
    const found = topic.find(candidate => candidate.key === key);
    if (!found) throw new Error(`no tool ${key} in this topic`);
    return found;
  }

  function compute(key: string, entered: FormValues): CalcResult {
    return tool(key).compute(parseValues(tool(key), entered));
  }

  function shownText(key: string, entered: FormValues): string {
    const result = compute(key, entered);
    return result.error === undefined ? resultText(result) : result.error;
  }

  /** Makes a test of each row. The result's value is compared as a text. */
  function cases(key: string, rows: readonly Case[]): void {
    for (const [entered, expected, level, ...texts] of rows) {
      const values = (typeof entered === 'string' ? entered : JSON.stringify(entered)) || 'an empty form';
      const outcome = typeof expected === 'object' ? 'refuses' : `gives ${expected ?? 'a result'} (${level}) for`;
      test(`the calculator ${key} ${outcome} ${values}`, () => {
        const result = compute(key, entered);
        if (typeof expected === 'object') return expect(result.error ?? 'no error').toMatch(expected.error);
        if (result.error !== undefined) throw new Error(`refused: ${result.error}`);
        expect([String(result.primary?.value), result.level]).toEqual([String(expected), level]);
        for (const text of texts) expect(resultText(result)).toMatch(text);
      });
    }
  }

  return { cases, compute, shownText, tool };
}
