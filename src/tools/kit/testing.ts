import { expect, test } from 'vitest';
import type { CalcResult, CalcSuccess, ClinicalTool, ResultLevel, ToolValues } from '#/tools/types';

/**
 * "age=60 sex=F": a later entry overrules an earlier one, and "*=0" answers every select that has this code. Keys and
 * codes must be the form's own; other values are given as a record.
 */
type Entered = string | ToolValues;

/** A text that the result must show; a line reads "key：value". */
type Shown = string | RegExp;

type Case =
  | readonly [Entered, value: string | number | undefined, level: ResultLevel, ...shown: Shown[]]
  | readonly [Entered, { error: Shown }];

function valuesOf({ key: toolKey, inputs }: ClinicalTool, entered: Entered): ToolValues {
  if (typeof entered !== 'string') return entered;
  const values: Record<string, string> = {};
  for (const entry of entered.split(/\s+/).filter(Boolean)) {
    const [, key, value = ''] = /^([^=]+)=(.*)$/.exec(entry) ?? [];
    const takers = inputs.filter(input => {
      const isCode = input.options?.some(option => option.v === value);
      return key === '*' ? isCode : input.key === key && (isCode !== false || value === '');
    });
    if (takers.length === 0) throw new Error(`the form of ${toolKey} cannot hold ${entry}`);
    for (const input of takers) values[input.key] = value;
  }
  return values;
}

function textOf({ primary, lines, interpret }: CalcSuccess): string {
  const headline = primary ? [`${primary.label}：${primary.value}${primary.unit}`] : [];
  return [...headline, ...lines.map(({ k, v }) => `${k}：${v}`), interpret].join('\n');
}

/** The tools of a topic by key. It takes the topic, so that a test loads no other part of the catalogue. */
export function testing(topic: readonly ClinicalTool[]) {
  function tool(key: string): ClinicalTool {
    const found = topic.find(candidate => candidate.key === key);
    if (!found) throw new Error(`no tool ${key} in this topic`);
    return found;
  }

  function compute(key: string, entered: Entered): CalcResult {
    return tool(key).compute(valuesOf(tool(key), entered));
  }

  /** All that the result shows, a line each, or its error. */
  function shown(key: string, entered: Entered): string {
    const result = compute(key, entered);
    return result.error === undefined ? textOf(result) : result.error;
  }

  /** One test for each row; values are compared as texts. */
  function cases(key: string, rows: readonly Case[]): void {
    for (const [entered, expected, level, ...texts] of rows)
      test(`${key}: ${typeof entered === 'string' ? entered : JSON.stringify(entered)}`, () => {
        const result = compute(key, entered);
        if (typeof expected === 'object') return expect(result.error ?? 'no error').toMatch(expected.error);
        if (result.error !== undefined) throw new Error(`refused: ${result.error}`);
        expect([String(result.primary?.value), result.level]).toEqual([String(expected), level]);
        for (const text of texts) expect(textOf(result)).toMatch(text);
      });
  }

  return { cases, compute, shown, tool };
}
