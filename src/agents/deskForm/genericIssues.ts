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
import type { DeskForm, FieldRule } from './deskForm';
import { type DeskValues, textAt } from './deskValues';
import { ageDays, openSet } from './genericDesk';

function checkPressure({ block = {}, warn }: FieldRule, values: DeskValues): CheckOutcome {
  const sbp = textAt(values, 'sbp');
  const dbp = textAt(values, 'dbp');
  const lacksSystolic = block.dbpRequiresSbp && dbp && !sbp;
  const isDiastolicTooHigh = block.dbpLtSbp && isAtLeast(dbp, decimal(sbp));
  if (isPressureImpossible(sbp, dbp, block) || lacksSystolic || isDiastolicTooHigh) return 'block';
  return warn?.find(
    warning => isBelow(sbp, warning.sbpLt) || isAtLeast(sbp, warning.sbpGte) || isAtLeast(dbp, warning.dbpGte),
  );
}

function checkWeeks(rule: FieldRule, values: DeskValues): CheckOutcome {
  const weeks = textAt(values, rule.inputs?.[0]);
  const days = textAt(values, rule.inputs?.[1]);
  if (!weeks && !days) return undefined;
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
  const isTooOld = isAtLeast(ageInDays, block.daysGte);
  return isUnreadable || isFractionRefused || isTooOld;
}

function checkValue(rule: FieldRule, value: string, values: DeskValues, ageInDays?: number): CheckOutcome {
  if (!value) return undefined;
  const { block = {}, toDays } = rule;
  const isMalformed = (block.numeric && !isNumeric(value)) || (block.integer && !isInteger(value));
  if (isMalformed || isBelow(value, block.min) || isAbove(value, block.max)) return 'block';
  const isAge = toDays !== undefined;
  if (isAge && isAgeImpossible(rule, value, values, ageInDays)) return 'block';
  return rule.warn?.find(warning => {
    const ageGroup = warning.byAge?.find(({ ageDaysLt }) => isBelow(ageInDays, ageDaysLt));
    return (
      isBelow(value, warning.lt) ||
      isAtMost(value, warning.lte) ||
      isAbove(value, warning.gt) ||
      isAtLeast(value, warning.gte) ||
      isAtLeast(value, ageGroup?.gte) ||
      (isAge && isBelow(ageInDays, warning.daysLt))
    );
  });
}

export function genericIssues(deskForm: DeskForm, values: DeskValues): Issues {
  const visibleFields = openSet(deskForm, values);
  const ageInDays = ageDays(deskForm, values);

  function check(key: string, rule: FieldRule): CheckOutcome {
    const { sbpMin: minPressure, wMin: minWeeks, maxLen: maxTextLength } = rule.block ?? {};
    const typed = textAt(values, key);
    if (minPressure !== undefined) return checkPressure(rule, values);
    if (minWeeks !== undefined) return checkWeeks(rule, values);
    if (maxTextLength !== undefined) return typed.length > maxTextLength && 'block';
    return checkValue(rule, typed, values, ageInDays);
  }

  const rulesOfVisibleFields = [...deskForm.rules].filter(([key, rule]) => visibleFields.has(rule.field || key));
  const outcomes = rulesOfVisibleFields.map(([key, rule]) => [key, check(key, rule)] as const);
  return issuesOf(deskForm, outcomes);
}
