import { decimal } from '#/bedside/numbers/decimal';
import type { DeskForm, FieldRule } from './deskForm';

/** A blocked value is impossible and stays out of sentence and parameters; one that is warned of still goes along. */
export type FieldIssue = { level: 'block' | 'warn'; msg: string };
export type Issues = ReadonlyMap<string, FieldIssue>;

/** What a check comes to: a block, the warning that holds, or nothing. */
export type CheckOutcome = 'block' | { msg?: string } | false | undefined;

export function issuesOf({ messages }: DeskForm, findings: readonly (readonly [string, CheckOutcome])[]): Issues {
  const issues = new Map<string, FieldIssue>();
  for (const [key, finding] of findings) {
    if (finding === 'block') issues.set(key, { level: 'block', msg: messages?.block || '数值超出可能范围，未带入' });
    else if (finding)
      issues.set(key, { level: 'warn', msg: finding.msg || messages?.warn || '数值少见，请核对（仍将带入）' });
  }
  return issues;
}

export const isBlocked = (issues: Issues, key: string | undefined) => issues.get(key ?? '')?.level === 'block';

export const numeric = (text: string) => /^-?\d+(?:\.\d+)?$/.test(text);
export const integer = (text: string) => /^-?\d+$/.test(text);

/** No comparison holds for an empty value or with a bound that the rule does not set. */
type Value = string | number | undefined;
export const isBelow = (value: Value, bound = Number.NaN) => decimal(value) < bound;
export const isAtMost = (value: Value, bound = Number.NaN) => decimal(value) <= bound;
export const isAbove = (value: Value, bound = Number.NaN) => decimal(value) > bound;
export const isAtLeast = (value: Value, bound = Number.NaN) => decimal(value) >= bound;

/** A filled value that is not of the given form or lies outside the bounds. */
export const isImpossible = (text: string, form: (text: string) => boolean, min?: number, max?: number) =>
  text !== '' && (!form(text) || isBelow(text, min) || isAbove(text, max));

export const isPressureImpossible = (sbp: string, dbp: string, block: FieldRule['block']) =>
  !!block &&
  (isImpossible(sbp, numeric, block.sbpMin, block.sbpMax) || isImpossible(dbp, numeric, block.dbpMin, block.dbpMax));

/** Weeks and days as days; undefined when the rule blocks them. */
export function totalDays(weeks: string, typedDays: string, { block, dDefault = 0 }: FieldRule): number | undefined {
  const days = typedDays || String(dDefault);
  const blocked =
    block &&
    (!weeks ||
      isImpossible(weeks, integer, block.wMin, block.wMax) ||
      isImpossible(days, integer, block.dMin, block.dMax));
  return blocked ? undefined : 7 * decimal(weeks) + decimal(days);
}
