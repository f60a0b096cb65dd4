import { decimal } from '#/bedside/numbers/decimal';
import {
  type CheckOutcome,
  type Issues,
  integer,
  isAbove,
  isAtLeast,
  isAtMost,
  isBelow,
  isPressureImpossible,
  issuesOf,
  numeric,
  totalDays,
} from './checks';
import type { DeskForm, FieldRule } from './deskForm';
import { type DeskValues, textAt } from './deskValues';
import { ageDays, openSet } from './genericDesk';

function checkPressure({ block = {}, warn }: FieldRule, values: DeskValues): CheckOutcome {
  const sbp = textAt(values, 'sbp');
  const dbp = textAt(values, 'dbp');
  if (
    isPressureImpossible(sbp, dbp, block) ||
    (block.dbpRequiresSbp && dbp && !sbp) ||
    (block.dbpLtSbp && isAtLeast(dbp, decimal(sbp)))
  ) {
    return 'block';
  }
  return warn?.find(when => isBelow(sbp, when.sbpLt) || isAtLeast(sbp, when.sbpGte) || isAtLeast(dbp, when.dbpGte));
}

function checkWeeks(rule: FieldRule, values: DeskValues): CheckOutcome {
  const weeks = textAt(values, rule.inputs?.[0]);
  const days = textAt(values, rule.inputs?.[1]);
  if (!weeks && !days) return undefined;
  const total = totalDays(weeks, days, rule);
  if (total === undefined) return 'block';
  return rule.warn?.find(when => isBelow(total, when.totalDaysLt) || isAtLeast(total, when.totalDaysGte));
}

function ageImpossible(
  { block = {}, inputs, unitDefault = '' }: FieldRule,
  value: string,
  values: DeskValues,
  days?: number,
): boolean {
  const unit = textAt(values, inputs?.[1]) || unitDefault;
  const fractionRefused = block.integerUnlessUnit?.includes(unit) === false && !integer(value);
  return days === undefined || fractionRefused || isAtLeast(days, block.daysGte);
}

function checkValue(rule: FieldRule, value: string, values: DeskValues, days?: number): CheckOutcome {
  if (!value) return undefined;
  const { block = {}, toDays } = rule;
  const malformed = (block.numeric && !numeric(value)) || (block.integer && !integer(value));
  if (malformed || isBelow(value, block.min) || isAbove(value, block.max)) return 'block';
  if (toDays && ageImpossible(rule, value, values, days)) return 'block';
  return rule.warn?.find(
    when =>
      isBelow(value, when.lt) ||
      isAtMost(value, when.lte) ||
      isAbove(value, when.gt) ||
      isAtLeast(value, when.gte) ||
      (toDays && isBelow(days, when.daysLt)) ||
      isAtLeast(value, when.byAge?.find(band => isBelow(days, band.ageDaysLt))?.gte),
  );
}

export function genericIssues(deskForm: DeskForm, values: DeskValues): Issues {
  const open = openSet(deskForm, values);
  const days = ageDays(deskForm, values);

  /** The shape of a rule's hard limits tells its kind. */
  function check(key: string, rule: FieldRule): CheckOutcome {
    const { sbpMin, wMin, maxLen } = rule.block ?? {};
    if (sbpMin !== undefined) return checkPressure(rule, values);
    if (wMin !== undefined) return checkWeeks(rule, values);
    if (maxLen !== undefined) return textAt(values, key).length > maxLen && 'block';
    return checkValue(rule, textAt(values, key), values, days);
  }

  const rules = [...deskForm.rules].filter(([key, rule]) => open.has(rule.field || key));
  return issuesOf(
    deskForm,
    rules.map(([key, rule]) => [key, check(key, rule)]),
  );
}
