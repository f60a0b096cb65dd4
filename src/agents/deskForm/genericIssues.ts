import { decimal } from '#/bedside/numbers/decimal';
import {
  above,
  atLeast,
  atMost,
  below,
  type Finding,
  type Issues,
  integer,
  issuesOf,
  numeric,
  pressureImpossible,
  totalDays,
} from './checks';
import type { DeskForm, FieldRule } from './deskForm';
import { type DeskValues, textAt } from './deskValues';
import { ageDays, openSet } from './genericDesk';

function checkPressure({ block = {}, warn }: FieldRule, values: DeskValues): Finding {
  const sbp = textAt(values, 'sbp');
  const dbp = textAt(values, 'dbp');
  if (
    pressureImpossible(sbp, dbp, block) ||
    (block.dbpRequiresSbp && dbp && !sbp) ||
    (block.dbpLtSbp && atLeast(dbp, decimal(sbp)))
  ) {
    return 'block';
  }
  return warn?.find(when => below(sbp, when.sbpLt) || atLeast(sbp, when.sbpGte) || atLeast(dbp, when.dbpGte));
}

function checkWeeks(rule: FieldRule, values: DeskValues): Finding {
  const weeks = textAt(values, rule.inputs?.[0]);
  const days = textAt(values, rule.inputs?.[1]);
  if (!weeks && !days) return undefined;
  const total = totalDays(weeks, days, rule);
  if (total === undefined) return 'block';
  return rule.warn?.find(when => below(total, when.totalDaysLt) || atLeast(total, when.totalDaysGte));
}

function ageImpossible(
  { block = {}, inputs, unitDefault = '' }: FieldRule,
  value: string,
  values: DeskValues,
  days?: number,
): boolean {
  const unit = textAt(values, inputs?.[1]) || unitDefault;
  const fractionRefused = block.integerUnlessUnit?.includes(unit) === false && !integer(value);
  return days === undefined || fractionRefused || atLeast(days, block.daysGte);
}

function checkValue(rule: FieldRule, value: string, values: DeskValues, days?: number): Finding {
  if (!value) return undefined;
  const { block = {}, toDays } = rule;
  const malformed = (block.numeric && !numeric(value)) || (block.integer && !integer(value));
  if (malformed || below(value, block.min) || above(value, block.max)) return 'block';
  if (toDays && ageImpossible(rule, value, values, days)) return 'block';
  return rule.warn?.find(
    when =>
      below(value, when.lt) ||
      atMost(value, when.lte) ||
      above(value, when.gt) ||
      atLeast(value, when.gte) ||
      (toDays && below(days, when.daysLt)) ||
      atLeast(value, when.byAge?.find(band => below(days, band.ageDaysLt))?.gte),
  );
}

export function genericIssues(deskForm: DeskForm, values: DeskValues): Issues {
  const open = openSet(deskForm, values);
  const days = ageDays(deskForm, values);

  /** The shape of a rule's hard limits tells its kind. */
  function check(key: string, rule: FieldRule): Finding {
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
