/*
 * Checks the typed values of an obstetric form against the rules that come with the form. A check
 * returns 'block', a warning or something falsy, and `obstetricIssues` pairs each outcome with a
 * key for `issuesOf`. Age is checked in every state of the patient, the other fields only while
 * that state shows them. The functions that describe the patient look up blocked values by the
 * same keys, so a key can't be renamed here alone.
 */
import { decimal } from '#/bedside/numbers/decimal';
import { beijingDate } from '#/core/time/time';
import { dayNumber } from '#/tools/kit/calendar';
import {
  type CheckOutcome,
  type Issues,
  isAbove,
  isAtLeast,
  isBelow,
  isImpossible,
  isInteger,
  isNumeric,
  isPressureImpossible,
  issuesOf,
  totalDays,
} from './checks';
import type { DeskForm, FieldRule, Warning } from './deskForm';
import { type DeskValues, textAt } from './deskValues';
import { fetuses, obstetricVisible } from './obstetricDesk';

/** A warning without a message of its own. The doctor sees the form's general warning. */
const GENERAL_WARNING = {};

/**
 * A rule without `block` never blocks here, whatever the text. Fields that need whole numbers pass
 * `isInteger` as the format.
 */
const doesRuleBlock = ({ block }: FieldRule, text: string, hasFormat = isNumeric) =>
  block && isImpossible(text, hasFormat, block.min, block.max);

function checkAge(rule: FieldRule, age: string): CheckOutcome {
  if (doesRuleBlock(rule, age)) return 'block';
  return rule.block && isAbove(age, rule.warn?.[0]?.gt) && GENERAL_WARNING;
}

/**
 * Called only once weeks or days are typed, so `undefined` means that they gave no usable total,
 * not that the field is empty. The position in `warn` matters: the first entry holds the lower
 * limit, the second the upper one.
 */
function checkGestation({ warn }: FieldRule, days: number | undefined): CheckOutcome {
  if (days === undefined) return 'block';
  return (isBelow(days, warn?.[0]?.totalDaysLt) || isAtLeast(days, warn?.[1]?.totalDaysGte)) && GENERAL_WARNING;
}

/**
 * Nothing typed is no issue, but births or abortions without a number of pregnancies block. Empty
 * births or abortions count as 0, because `Number('')` is 0. With both limits on, G2 P1 A1 passes,
 * as 1 + 1 is not above 2, while G2 P2 A1 blocks with 3 outcomes.
 */
function checkGravidity(rule: FieldRule, values: DeskValues): CheckOutcome {
  const counts = ['g', 'p', 'a'].map(key => textAt(values, key));
  if (!counts.some(Boolean)) return undefined;
  const lacksPregnancies = !counts[0];
  if (lacksPregnancies || counts.some(count => doesRuleBlock(rule, count, isInteger))) return 'block';
  const [pregnancies = 0, births = 0, abortions = 0] = counts.map(Number);
  const { gMinInStates: minimum, pLeG: limitsBirths, pPlusALeG: limitsBirthsAndAbortions } = rule.block ?? {};
  const isBelowMinimum = minimum?.states?.includes(textAt(values, 'state')) && isBelow(pregnancies, minimum.min);
  const hasTooManyBirths = limitsBirths && births > pregnancies;
  const hasTooManyOutcomes = limitsBirthsAndAbortions && births + abortions > pregnancies;
  if (isBelowMinimum || hasTooManyBirths || hasTooManyOutcomes) return 'block';
  return isAtLeast(pregnancies, rule.warn?.[0]?.gGte) && GENERAL_WARNING;
}

function checkPressure({ block, warn = [] }: FieldRule, sbp: string, dbp: string): CheckOutcome {
  const hasOnlyDiastolic = dbp && !sbp;
  const isDiastolicNotBelowSystolic = isAtLeast(dbp, decimal(sbp));
  if (isPressureImpossible(sbp, dbp, block) || hasOnlyDiastolic || isDiastolicNotBelowSystolic) return 'block';
  // The order in `warn` is fixed: severe, high, low. One pressure can reach both upper limits, so
  // the severe one must be tested first. A missing entry becomes an empty object, which sets no
  // limit.
  const [severeWarning = {}, highWarning = {}, lowWarning = {}] = warn;
  const reachesLimitOf = ({ sbpGte, dbpGte }: Warning) => isAtLeast(sbp, sbpGte) || isAtLeast(dbp, dbpGte);
  if (reachesLimitOf(severeWarning)) return severeWarning;
  if (reachesLimitOf(highWarning)) return highWarning;
  return isBelow(sbp, lowWarning.sbpLt) && GENERAL_WARNING;
}

function checkHeartRate(rule: FieldRule, rate: string): CheckOutcome {
  if (doesRuleBlock(rule, rate)) return 'block';
  const [slowWarning, fastWarning] = rule.warn ?? [];
  if (isBelow(rate, slowWarning?.lt)) return slowWarning;
  return isAbove(rate, fastWarning?.gt) && fastWarning;
}

function checkDayAfterDelivery(rule: FieldRule, day: string): CheckOutcome {
  if (doesRuleBlock(rule, day, isInteger)) return 'block';
  const lateWarning = rule.warn?.[0];
  return isAbove(day, lateWarning?.gt) && lateWarning;
}

function checkLastPeriod({ warn }: FieldRule, lmp: string, now: Date): CheckOutcome {
  if (!lmp) return undefined;
  const today = dayNumber(beijingDate(now.getTime()));
  const days = today - dayNumber(lmp, today);
  // Today gives 0 and passes. A future date gives a negative number and blocks; so would NaN,
  // since it fails this comparison too.
  const isDateInPast = days >= 0;
  return isDateInPast ? isAbove(days, warn?.[0]?.olderThanDays) && GENERAL_WARNING : 'block';
}

export function obstetricIssues(deskForm: DeskForm, values: DeskValues, now: Date): Issues {
  const visible = obstetricVisible(deskForm, values);
  const isVisible = (key: string) => visible.includes(key);
  const ruleOf = (key: string) => deskForm.rules.get(key) ?? {};
  const typed = (key: string) => textAt(values, key);

  const hasGestation = isVisible('ga') && Boolean(typed('gaW') || typed('gaD'));
  const gestationDays = hasGestation ? totalDays(typed('gaW'), typed('gaD'), ruleOf('ga')) : undefined;
  const gestationIssue = hasGestation && checkGestation(ruleOf('ga'), gestationDays);
  const [pretermLaborWarning = {}] = ruleOf('labor').warn ?? [];
  // A mere warning about the gestation is truthy as well, so the labor warning needs a gestation
  // without any issue of its own.
  const isPreterm = !gestationIssue && isBelow(gestationDays, pretermLaborWarning.gaTotalDaysLt);
  const isDilationImpossible = doesRuleBlock(ruleOf('dilation'), typed('dilation'));
  // An impossible dilation is no sign of labor: it gets its own issue and must not raise the labor
  // warning too.
  const isInLabor = Boolean(values.contractions) || (!isDilationImpossible && isAtLeast(typed('dilation'), 1));
  const fetalHeartRates = isVisible('fetus') ? fetuses(deskForm, values).rates : [];

  return issuesOf(deskForm, [
    ['age', checkAge(ruleOf('age'), typed('age'))],
    ['ga', gestationIssue],
    ['gpa', isVisible('gpa') && checkGravidity(ruleOf('gpa'), values)],
    ['bp', isVisible('bp') && checkPressure(ruleOf('bp'), typed('sbp'), typed('dbp'))],
    ...fetalHeartRates.map((rate, fetus) => [`fhr${fetus}`, checkHeartRate(ruleOf('fhr'), rate.trim())] as const),
    ['dilation', isVisible('labor') && isDilationImpossible && 'block'],
    ['labor', isVisible('labor') && isInLabor && isPreterm && GENERAL_WARNING],
    ['ppDay', isVisible('post') && checkDayAfterDelivery(ruleOf('ppDay'), typed('ppDay'))],
    ['lmp', isVisible('lmp') && checkLastPeriod(ruleOf('lmp'), typed('lmp'), now)],
  ]);
}
