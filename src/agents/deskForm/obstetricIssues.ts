import { decimal } from '#/bedside/numbers/decimal';
import { beijingDate } from '#/core/time/time';
import { dayNumber } from '#/tools/kit/calendar';
import {
  type CheckOutcome,
  type Issues,
  integer,
  isAbove,
  isAtLeast,
  isBelow,
  isImpossible,
  isPressureImpossible,
  issuesOf,
  numeric,
  totalDays,
} from './checks';
import type { DeskForm, FieldRule } from './deskForm';
import { type DeskValues, textAt } from './deskValues';
import { fetuses, obstetricVisible } from './obstetricDesk';

/** A warning in the desk form's general words, whatever the rule's entry says. */
const UNUSUAL = {};

const blocks = ({ block }: FieldRule, text: string, form = numeric) =>
  block && isImpossible(text, form, block.min, block.max);

function checkAge(rule: FieldRule, age: string): CheckOutcome {
  if (blocks(rule, age)) return 'block';
  return rule.block && isAbove(age, rule.warn?.[0]?.gt) && UNUSUAL;
}

function checkGestation({ warn }: FieldRule, total: number | undefined): CheckOutcome {
  if (total === undefined) return 'block';
  return (isBelow(total, warn?.[0]?.totalDaysLt) || isAtLeast(total, warn?.[1]?.totalDaysGte)) && UNUSUAL;
}

function checkGravidity(rule: FieldRule, values: DeskValues): CheckOutcome {
  const counts = ['g', 'p', 'a'].map(key => textAt(values, key));
  if (!counts.some(Boolean)) return undefined;
  if (!counts[0] || counts.some(count => blocks(rule, count, integer))) return 'block';
  const [g = 0, p = 0, a = 0] = counts.map(Number);
  const { gMinInStates: least, pLeG, pPlusALeG } = rule.block ?? {};
  const tooFew = least?.states?.includes(textAt(values, 'state')) && isBelow(g, least.min);
  if (tooFew || (pLeG && p > g) || (pPlusALeG && p + a > g)) return 'block';
  return isAtLeast(g, rule.warn?.[0]?.gGte) && UNUSUAL;
}

function checkPressure({ block, warn = [] }: FieldRule, sbp: string, dbp: string): CheckOutcome {
  if (isPressureImpossible(sbp, dbp, block) || (dbp && !sbp) || isAtLeast(dbp, decimal(sbp))) return 'block';
  const high = warn.slice(0, 2).find(when => isAtLeast(sbp, when.sbpGte) || isAtLeast(dbp, when.dbpGte));
  return high ?? (isBelow(sbp, warn[2]?.sbpLt) && UNUSUAL);
}

function checkHeartRate(rule: FieldRule, rate: string): CheckOutcome {
  if (blocks(rule, rate)) return 'block';
  const [slow, fast] = rule.warn ?? [];
  return isBelow(rate, slow?.lt) ? slow : isAbove(rate, fast?.gt) && fast;
}

function checkDayAfterDelivery(rule: FieldRule, day: string): CheckOutcome {
  if (blocks(rule, day, integer)) return 'block';
  const late = rule.warn?.[0];
  return isAbove(day, late?.gt) && late;
}

function checkLastPeriod({ warn }: FieldRule, lmp: string, now: Date): CheckOutcome {
  if (!lmp) return undefined;
  const today = dayNumber(beijingDate(now.getTime()));
  const days = today - dayNumber(lmp, today);
  return days >= 0 ? isAbove(days, warn?.[0]?.olderThanDays) && UNUSUAL : 'block';
}

export function obstetricIssues(deskForm: DeskForm, values: DeskValues, now: Date): Issues {
  const visible = obstetricVisible(deskForm, values);
  const shown = (key: string) => visible.includes(key);
  const rule = (key: string) => deskForm.rules.get(key) ?? {};
  const text = (key: string) => textAt(values, key);

  const dated = shown('ga') && Boolean(text('gaW') || text('gaD'));
  const total = dated ? totalDays(text('gaW'), text('gaD'), rule('ga')) : undefined;
  const gestation = dated && checkGestation(rule('ga'), total);
  const preterm = !gestation && isBelow(total, rule('labor').warn?.[0]?.gaTotalDaysLt);
  const dilationBlocked = blocks(rule('dilation'), text('dilation'));
  const inLabor = Boolean(values.contractions) || (!dilationBlocked && isAtLeast(text('dilation'), 1));
  const rates = shown('fetus') ? fetuses(deskForm, values).rates : [];

  return issuesOf(deskForm, [
    ['age', checkAge(rule('age'), text('age'))],
    ['ga', gestation],
    ['gpa', shown('gpa') && checkGravidity(rule('gpa'), values)],
    ['bp', shown('bp') && checkPressure(rule('bp'), text('sbp'), text('dbp'))],
    ...rates.map((rate, slot) => [`fhr${slot}`, checkHeartRate(rule('fhr'), rate.trim())] as const),
    ['dilation', shown('labor') && dilationBlocked && 'block'],
    ['labor', shown('labor') && inLabor && preterm && UNUSUAL],
    ['ppDay', shown('post') && checkDayAfterDelivery(rule('ppDay'), text('ppDay'))],
    ['lmp', shown('lmp') && checkLastPeriod(rule('lmp'), text('lmp'), now)],
  ]);
}
