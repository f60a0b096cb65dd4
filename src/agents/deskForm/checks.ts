import { decimal } from '#/bedside/numbers/decimal';
import type { DeskForm, FieldRule } from './deskForm';

/** "block": the value is impossible and is not sent. "warn": the value is unusual, but is sent. */
export type FieldIssue = { level: 'block' | 'warn'; msg: string };
export type Issues = ReadonlyMap<string, FieldIssue>;

/** The result of a check: a block, a warning or nothing. */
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

export const isNumeric = (text: string) => /^-?\d+(?:\.\d+)?$/.test(text);
export const isInteger = (text: string) => /^-?\d+$/.test(text);

/** The four comparisons below are false if the value is empty or if the rule sets no bound. */
type Value = string | number | undefined;
export const isBelow = (value: Value, bound = Number.NaN) => decimal(value) < bound;
export const isAtMost = (value: Value, bound = Number.NaN) => decimal(value) <= bound;
export const isAbove = (value: Value, bound = Number.NaN) => decimal(value) > bound;
export const isAtLeast = (value: Value, bound = Number.NaN) => decimal(value) >= bound;

export const isImpossible = (text: string, hasFormat: (text: string) => boolean, min?: number, max?: number) =>
  text !== '' && (!hasFormat(text) || isBelow(text, min) || isAbove(text, max));

export const isPressureImpossible = (sbp: string, dbp: string, block: FieldRule['block']) =>
  !!block &&
  (isImpossible(sbp, isNumeric, block.sbpMin, block.sbpMax) ||
    isImpossible(dbp, isNumeric, block.dbpMin, block.dbpMax));

/** Weeks and days together, in days. Undefined if the rule blocks them. */
export function totalDays(weeks: string, typedDays: string, { block, dDefault = 0 }: FieldRule): number | undefined {
  const days = typedDays || String(dDefault);
  const isRefused =
    block &&
    (!weeks ||
      isImpossible(weeks, isInteger, block.wMin, block.wMax) ||
      isImpossible(days, isInteger, block.dMin, block.dMax));
  return isRefused ? undefined : 7 * decimal(weeks) + decimal(days);
}
