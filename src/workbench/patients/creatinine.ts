import { decimal, PLAUSIBLE, valueWithin } from '#/bedside/numbers/decimal';
import { hasCreatinineRisen } from '#/bedside/safety/safetyContext';
import type { SafetyRecord } from '#/bedside/safety/safetyRecord';
import { maybeText } from '#/core/state/json';
import { memoizeByObject } from '#/core/state/memoize';
import { withoutTimes } from '#/core/text/withoutTimes';
import { DAY } from '#/core/time/durations';
import { daysSince } from '#/core/time/time';
import { UMOL_PER_MGDL } from '#/tools/kit/kidney';
import { round } from '#/tools/kit/round';
import type { WardPatient } from './patient';
import { isRecent, wasTypedJustNow } from './valueTimes';

/** Numbers that stand beside a creatinine but are no creatinines. */
const NUMBERS_OTHER_THAN_CREATININE = new RegExp(
  [
    // A date is no creatinine: "12/31" in "423 12/31".
    /(?<![\d.])(?:0?[1-9]|1[0-2])[/.-](?:3[01]|[12]\d|0?[1-9])(?![\d.])/,
    // A number with a unit that a creatinine doesn't have: "3 期" (stage 3), "400 mL", "24h".
    /(?<!\d)\d+(?:\.\d+)?\s*(?:[期岁]|(?:h|d|ml|mmol|[km]?g)\b(?!\/dl)|%)/,
    // The value of another test: "BUN 12→28", "尿素 28.6" (urea). After "ICU", a place, the number may be a creatinine.
    /(?:(?<![\d/a-z某])(?!(?:s?cre?a?|aki|icu|crrt|(?:post)?op|now|today|to|peak|max|baseline)(?![a-z]))[a-z]+\+?|尿[素酸]氮?|[钾钠糖量]|血压|补液|蛋白|血小板|清除率)\s*:?\s*[\d.]+(?:\s*[→/]\s*[\d.]+)*/,
    // A difference: "较昨日升 30" (30 higher than yesterday).
    /[较比].{0,4}[升高降低]\s*\d+/,
    // A normal range after the value: "305 ↑ 57-111", "305 μmol/L 57-111".
    /(?<=\d[\s↑↓]{0,3}(?:[↑↓]|[μu]mol\/l|mg\/dl)[\s↑↓]{0,3})\d+(?:\.\d+)?\s?[-–~]{1,2}\s?\d+(?:\.\d+)?(?![\d.]|\s?[-–~→])/,
    // A normal range: "正常 44–133", "(44-133)". "(86-152-240)" is excluded, because it is a series of creatinines.
    /(?:正常|参考)\D{0,4}\d+(?:\s*[-–~]\s*\d+)?|\(\d+\s*[-–~]\s*\d+(?!\d|\s*[-–~])/,
  ]
    .map(({ source }) => source)
    .join('|'),
  'g',
);

/** A number. A word before it may mark it as an earlier value: "基线 81" (baseline 81), "昨 380" (yesterday 380). */
const NUMBER_WITH_TIME_WORD =
  /(基线|基础|平[素时]|既往|原来?|入院时?|昨[天日]?|上次|(?<!目)前[天日次]?|最高|峰值?|peak|max|baseline)?(?:\s?(?:为|约|:))?\s{0,9}(\d+(?:\.\d+)?)/g;

const MARK_WITHOUT_LETTER = '↑';
/** The laboratory's mark for a high or low value: "305 H". "24H" is excluded, because it means 24 hours. */
const HIGH_OR_LOW_LETTER = /(?<=\d{3}|\.\d{1,2}|\/d?[Ll])\s?[HL](?![A-Za-z])/g;

/** Deletes all numbers that are no creatinines. If the text is in mg/dL, "1.2" is a creatinine and no date. */
const creatininesOnly = (text: string, inMilligrams: boolean): string =>
  withoutTimes(text).replace(NUMBERS_OTHER_THAN_CREATININE, number => {
    const isCreatinineLikeDate = inMilligrams && /^\d+\.\d+$/.test(number);
    return isCreatinineLikeDate ? number : ' ';
  });

/** Reads a series of creatinines in µmol/L. The present one comes last: "423（基线 81）" (baseline 81) gives 81 and 423. */
export function trendFigures(typed = ''): number[] {
  if (!typed) return [];
  const withoutMarks = typed.normalize('NFKC').replace(HIGH_OR_LOW_LETTER, MARK_WITHOUT_LETTER);
  const text = withoutMarks.toLowerCase().replace(/\s+/g, ' ');
  const inMilligrams = text.includes('mg/dl');
  const umolPerUnit = inMilligrams ? UMOL_PER_MGDL : 1;
  const numbers = [...creatininesOnly(text, inMilligrams).matchAll(NUMBER_WITH_TIME_WORD)];
  const values = numbers.flatMap(([, earlierWord, number]) => {
    const value = valueWithin(round(Number(number) * umolPerUnit, 1), PLAUSIBLE.cr);
    return value === undefined ? [] : { value, isEarlier: Boolean(earlierWord) };
  });
  const earlierFirst = values.sort((a, b) => Number(b.isEarlier) - Number(a.isEarlier));
  return earlierFirst.map(({ value }) => value);
}

/** After a rise, the creatinine is still rising if the next value is at least this much higher. */
const CLIMBING_UMOL = 15;

/** Returns the creatinine before `cr`. During a rise, returns the creatinine before the rise began. */
function baselineOf<Value>(cr: unknown, last: Value, lastBaseline: Value): Value {
  const isClimbing = hasCreatinineRisen(last, lastBaseline)
    ? decimal(cr) >= decimal(last) + CLIMBING_UMOL
    : decimal(last) > decimal(lastBaseline);
  return isClimbing ? lastBaseline : last;
}

/** Returns the baseline of a typed creatinine. Typing the last creatinine again doesn't change its baseline. */
function baselineOfTyped<Value>(cr: unknown, last: Value, lastBaseline: Value, isNewMeasurement: boolean): Value {
  const isSameNumber = Math.abs(decimal(cr) - decimal(last)) < 1;
  return isSameNumber && !isNewMeasurement ? lastBaseline : baselineOf(cr, last, lastBaseline);
}

export const NEPHROLOGY_FORM_KEY = 'scr';

/** Returns the newest creatinine, with its baseline. `key` is `scr` if it is from the nephrology form, or else `cr`. */
export const latestCreatinine = memoizeByObject(({ safety, spec, vitalsAt }: WardPatient) => {
  const onCard = [safety.crEarlier, safety.crBefore, safety.cr].map(value => valueWithin(value, PLAUSIBLE.cr));
  const trend = trendFigures(spec.scr);
  const isTrendNewer = onCard.at(-1) === undefined || (vitalsAt.scr ?? 0) >= (vitalsAt.cr ?? 0);
  const isFromTrend = trend.length > 0 && isTrendNewer;
  const earlierValues = isFromTrend ? [...onCard, ...trend] : [...trend, ...onCard];
  const cr = earlierValues.pop();
  let [last, lastBaseline]: (number | undefined)[] = [];
  for (const value of earlierValues)
    if (value !== undefined) [last, lastBaseline] = [value, baselineOf(value, last, lastBaseline)];
  // A number typed again is a new measurement only after a day. In a series such as "180→180", each number is one.
  const firstTypedAt = safety.crRoseAt ?? vitalsAt.scr ?? Infinity;
  const isNewMeasurement = isFromTrend ? trend.length > 1 : (vitalsAt.cr ?? 0) >= firstTypedAt + DAY;
  const baseline = baselineOfTyped(cr, last, lastBaseline, isNewMeasurement);
  const key = isFromTrend ? NEPHROLOGY_FORM_KEY : 'cr';
  // The numbers of one trend count as recent, because the days between them are unknown.
  const timeBeforeTrend = trend.length > 1 ? vitalsAt.scr : (vitalsAt.cr ?? safety.crBeforeAt);
  const timeBeforeCard = safety.crBefore ? safety.crBeforeAt : vitalsAt.scr;
  const daysBetween = daysSince(isFromTrend ? timeBeforeTrend : timeBeforeCard, vitalsAt[key] ?? 0);
  return { cr, baseline, hasRisen: hasCreatinineRisen(cr, baseline, daysBetween), key } as const;
});

/** Returns the time of the creatinine's last rise, or 0. If the same value was typed twice, uses the first time. */
export function creatinineRoseAt(patient: WardPatient): number {
  const { safety, vitalsAt } = patient;
  const { hasRisen, key } = latestCreatinine(patient);
  const isRepeated = key === 'cr' && safety.cr === safety.crBefore;
  const hasJustRisen = hasRisen && !isRepeated;
  return (hasJustRisen ? vitalsAt[key] : safety.crRoseAt) ?? 0;
}

/** If a creatinine that was typed into an agent's form is a rise, returns the earlier creatinine. */
export function comparisonCreatinine(
  newCreatinine: unknown,
  typedAt: number,
  patient: WardPatient,
): string | undefined {
  const { cr: last, baseline: lastBaseline, key } = latestCreatinine(patient);
  const isNewMeasurement = typedAt >= creatinineRoseAt(patient) + DAY;
  const baseline = baselineOfTyped(newCreatinine, last, lastBaseline, isNewMeasurement);
  const daysBetween = daysSince(patient.vitalsAt[key], typedAt);
  return hasCreatinineRisen(newCreatinine, baseline, daysBetween) ? maybeText(baseline) : undefined;
}

/** True if the stored creatinine is an earlier measurement, and no typing error or half-typed number (18 for 180). */
function isStoredCreatinineEarlierMeasurement(patient: WardPatient, newCreatinine: string, now: number): boolean {
  const { cr: storedCreatinine, crBefore: previousCreatinine } = patient.safety;
  const { cr: storedAt = 0 } = patient.vitalsAt;
  const isPlausible = valueWithin(storedCreatinine, PLAUSIBLE.cr) !== undefined;
  const wasHalfTyped = newCreatinine.startsWith(storedCreatinine);
  const wasHalfDeleted = previousCreatinine?.startsWith(storedCreatinine);
  const wasTypedMinutesAgo = wasTypedJustNow(storedAt, now);
  const wasTypedHoursAgo = isRecent(storedAt, now);
  const isTypingError = wasTypedMinutesAgo || (wasTypedHoursAgo && (wasHalfTyped || wasHalfDeleted));
  return isPlausible && !isTypingError;
}

/** Adds the previous creatinine and its baseline to the patient's new values, so that a rise can be recognised. */
export function withEarlierCreatinine(changed: SafetyRecord, patient: WardPatient, now: number): SafetyRecord {
  if (!isStoredCreatinineEarlierMeasurement(patient, changed.cr, now)) return changed;
  const { cr: previous, baseline, key } = latestCreatinine(patient);
  const [crBeforeAt, crRoseAt] = [patient.vitalsAt[key], creatinineRoseAt(patient)];
  return { ...changed, crBefore: maybeText(previous), crBeforeAt, crEarlier: maybeText(baseline), crRoseAt };
}
