/*
 * Checks the typed values of a general form against its rules and yields, for a rule, either a
 * block, the first matching warning or nothing. The age in days is worked out once and passed
 * down, because limits for other values can depend on it. Rules are first narrowed to visible
 * fields, then sent to the check for pressure, weeks, text length or plain values. The sentence
 * and the params use the result to leave out blocked values.
 */
import { decimal } from '#/bedside/numbers/decimal';
import {
  type CheckOutcome,
  type Issues,
  isAbove,
  isAtLeast,
  isAtMost,
  isBelow,
  isInteger,
  isNumeric,
  isPressureImpossible,
  issuesOf,
  totalDays,
} from './checks';
import type { DeskForm, FieldRule, Warning } from './deskForm';
import { type DeskValues, textAt } from './deskValues';
import { ageDays, openSet as visibleKeysOf } from './genericDesk';

function checkPressure({ block = {}, warn }: FieldRule, values: DeskValues): CheckOutcome {
  const sbp = textAt(values, 'sbp');
  const dbp = textAt(values, 'dbp');
  const lacksSystolic = block.dbpRequiresSbp && dbp && !sbp;
  const isDiastolicTooHigh = block.dbpLtSbp && isAtLeast(dbp, decimal(sbp));
  if (isPressureImpossible(sbp, dbp, block) || lacksSystolic || isDiastolicTooHigh) return 'block';
  // The first match wins, so severe warnings must come before milder ones in the rule.
  return warn?.find(
    warning => isBelow(sbp, warning.sbpLt) || isAtLeast(sbp, warning.sbpGte) || isAtLeast(dbp, warning.dbpGte),
  );
}

function checkWeeks(rule: FieldRule, values: DeskValues): CheckOutcome {
  const weeks = textAt(values, rule.inputs?.[0]);
  const days = textAt(values, rule.inputs?.[1]);
  if (!weeks && !days) return undefined;
  // Missing days are counted with the rule's `dDefault`: 36 weeks and a default of 3 give 255
  // days. Days without weeks give no total and are blocked.
  const total = totalDays(weeks, days, rule);
  if (total === undefined) return 'block';
  return rule.warn?.find(warning => isBelow(total, warning.totalDaysLt) || isAtLeast(total, warning.totalDaysGte));
}

function isAgeImpossible(
  { block = {}, inputs, unitDefault = '' }: FieldRule,
  age: string,
  values: DeskValues,
  ageInDays?: number,
): boolean {
  const [, unitKey] = inputs ?? [];
  const unit = textAt(values, unitKey) || unitDefault;
  const unitsWithFractions = block.integerUnlessUnit;
  const isFractionRefused = unitsWithFractions && !unitsWithFractions.includes(unit) && !isInteger(age);
  const isUnreadable = ageInDays === undefined;
  // Comparing in days makes one limit fit all units: 18 岁 × 365 and 219 月 × 30 both reach 6570.
  const isTooOld = isAtLeast(ageInDays, block.daysGte);
  return isUnreadable || isFractionRefused || isTooOld;
}

function checkAge(rule: FieldRule, age: string, values: DeskValues, ageInDays?: number): CheckOutcome {
  if (isAgeImpossible(rule, age, values, ageInDays)) return 'block';
  return rule.warn?.find(warning => isUnusual(age, warning, ageInDays) || isBelow(ageInDays, warning.daysLt));
}

function isUnusual(value: string, { lt, lte, gt, gte, byAge }: Warning, ageInDays?: number): boolean {
  // The first age band that fits sets the limit, so bands must run from young to old. At 182.5
  // days, a band below 365 gives 180, and the later band below 9999 is not consulted.
  const limitForAge = byAge?.find(({ ageDaysLt }) => isBelow(ageInDays, ageDaysLt))?.gte;
  const isTooLow = isBelow(value, lt) || isAtMost(value, lte);
  const isTooHigh = isAbove(value, gt) || isAtLeast(value, gte) || isAtLeast(value, limitForAge);
  return isTooLow || isTooHigh;
}

function checkValue(rule: FieldRule, value: string, values: DeskValues, ageInDays?: number): CheckOutcome {
  if (!value) return undefined;
  const { block = {}, toDays: daysInUnitsOfAge } = rule;
  const isMalformed = (block.numeric && !isNumeric(value)) || (block.integer && !isInteger(value));
  if (isMalformed || isBelow(value, block.min) || isAbove(value, block.max)) return 'block';
  if (daysInUnitsOfAge) return checkAge(rule, value, values, ageInDays);
  return rule.warn?.find(warning => isUnusual(value, warning, ageInDays));
}

export function genericIssues(deskForm: DeskForm, values: DeskValues): Issues {
  const visibleKeys = visibleKeysOf(deskForm, values);
  const ageInDays = ageDays(deskForm, values);

  function check(key: string, rule: FieldRule): CheckOutcome {
    const { sbpMin, wMin: weeksMin, maxLen: maxTextLength } = rule.block ?? {};
    const isPressureRule = sbpMin !== undefined;
    const isWeeksRule = weeksMin !== undefined;
    const typed = textAt(values, key);
    // The keys in `block` choose the check, not the field's type: without `sbpMin` or `wMin`, a
    // rule for pressure or weeks would be treated as a plain value.
    if (isPressureRule) return checkPressure(rule, values);
    if (isWeeksRule) return checkWeeks(rule, values);
    if (maxTextLength !== undefined) return typed.length > maxTextLength && 'block';
    return checkValue(rule, typed, values, ageInDays);
  }

  // A value left in a hidden field raises no issue. Results keep the rule's own key, so `hr` can
  // be blocked without `rr`, though both belong to `vitals`.
  const rulesOfVisibleFields = [...deskForm.rules].filter(([key, rule]) => visibleKeys.has(rule.field || key));
  return issuesOf(
    deskForm,
    rulesOfVisibleFields.map(([key, rule]) => [key, check(key, rule)]),
  );
}
