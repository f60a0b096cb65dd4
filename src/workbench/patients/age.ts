import { PLAUSIBLE, valueWithin } from '#/bedside/numbers/decimal';
import { numberFieldText } from '#/bedside/numbers/typedNumbers';
import { joinNonEmpty } from '#/core/text/joinTexts';
import { countWordsToDigits } from '#/core/text/numerals';
import { DAY } from '#/core/time/durations';
import { daysSince } from '#/core/time/time';
import { SEX_WORDS } from '#/workbench/wording';
import type { WardPatient } from './patient';

const UNITS_PER_YEAR: Readonly<Record<string, number>> = { 岁: 1, 月: 12, 周: 52, 天: 365, 日: 365, 小时: 8760 };

/** Rounds an age in years. In the first days it stays exact to the hour, because critical values change by the hour. */
const roundYears = (years: number) => Number(years.toFixed(years < 0.01 ? 5 : 3));

const AGE_PART = /(\d+(?:\.\d+)?)\s*[个多]*(岁|月|周|天|日|小时)?/g;
/** A number without a unit is an age in months, because the field asks for months. */
const DEFAULT_UNIT = '月';
const ONLY_FILLER_WORDS = /^(?:生后|[\s+零龄大多余半])*$/;

/** Returns a typed baby's age in years. "8" and "8 月" mean 8 months, "生后 5 天" 5 days. Undefined for any other text. */
export function parseAge(typed = ''): number | undefined {
  const text = countWordsToDigits(typed.trim());
  const parts = Array.from(text.matchAll(AGE_PART), ([, count, unit]) => ({ count: Number(count), unit }));
  // If there are several numbers, each needs a unit: "2 月+5" and "36+2 周" (weeks of pregnancy) are no ages.
  const isUnambiguous = parts.length === 1 || (parts.length > 1 && parts.every(({ unit }) => unit));
  const wordsBesideAge = text.replace(AGE_PART, '');
  const isOnlyAge = ONLY_FILLER_WORDS.test(wordsBesideAge);
  if (!isUnambiguous || !isOnlyAge) return undefined;
  const years = parts.reduce((sum, { count, unit = DEFAULT_UNIT }) => sum + count / UNITS_PER_YEAR[unit]!, 0);
  return valueWithin(roundYears(years), PLAUSIBLE.age);
}

/**
 * A unit for a baby's age, from months to minutes, such as "8个月" or "6m". 周岁 (full years) is excluded. The first
 * character of 星期, 礼拜 (weeks) and 分钟 (minutes) is enough, because the doctor may type letter by letter.
 */
const UNIT_BELOW_A_YEAR = /月|周(?!岁)|[星礼天日时分]|\d\s*[mwdh]/i;

/** Also finds the unit in full-width letters ("６ｍ"), and in text from a PDF, where 月 may have another character code. */
const hasUnitBelowAYear = (text: string) => UNIT_BELOW_A_YEAR.test(text.normalize('NFKC'));

/** Returns the text that a field for an age in years keeps. An age in months or days leaves the field as it was. */
export function yearsFieldText(typed: string, textBefore: string, maxLength = 5): string {
  if (!hasUnitBelowAYear(typed)) return numberFieldText(typed, maxLength);
  // If the doctor types "8月" letter by letter, the field already contains the 8, which now means months.
  const isAgeTypedInMonths = typed.startsWith(textBefore);
  // Older versions of the app stored texts such as "8月3". The doctor must be able to delete them.
  const isOldTextWithUnit = hasUnitBelowAYear(textBefore);
  return isAgeTypedInMonths || isOldTextWithUnit ? '' : textBefore;
}

export type AgeSource = Pick<WardPatient, 'age' | 'spec' | 'vitalsAt'>;

/** True if the age was typed in hours. Such an age grows every hour, any other age every day. */
const isTypedInHours = ({ spec }: AgeSource) => /小时/.test(spec.agem ?? '');

type AgePrecision = 'exact to the day' | 'exact to the hour';

function daysSinceAgeWasTyped(patient: AgeSource, now: number, precision: AgePrecision): number {
  const { agem: typedAt = now } = patient.vitalsAt;
  const isExactToTheHour = isTypedInHours(patient) || precision === 'exact to the hour';
  // Never below 0: the phone's clock may have been ahead when the age was typed.
  return isExactToTheHour ? Math.max(0, (now - typedAt) / DAY) : daysSince(typedAt, now);
}

/** Returns today's age of a baby in years, from the typed 月龄 (age in months) and the time since then. */
function babyYears(patient: AgeSource, now: number, precision: AgePrecision = 'exact to the day'): number | undefined {
  const typedYears = parseAge(patient.spec.agem);
  if (typedYears === undefined) return undefined;
  return roundYears(typedYears + daysSinceAgeWasTyped(patient, now, precision) / UNITS_PER_YEAR.天!);
}

/** Returns the age in years. If the typed age is missing or 0, uses the paediatric form's 月龄 (age in months). */
export function patientAge(patient: AgeSource, now = Date.now(), precision?: AgePrecision): number | undefined {
  const typedYears = valueWithin(patient.age, PLAUSIBLE.age);
  return typedYears || (babyYears(patient, now, precision) ?? typedYears);
}

const SHOWN_IN_HOURS_BELOW = 72;
const SHOWN_IN_DAYS_BELOW = 90;

/** Writes an age in years as "20天", "8月" or "30岁". `tolerance` is the part of a month that may be missing. */
export function ageText(years: number, tolerance = 0.05): string {
  const days = Math.round(years * UNITS_PER_YEAR.天!);
  if (days < SHOWN_IN_DAYS_BELOW) return `${days}天`;
  const months = Math.floor(years * UNITS_PER_YEAR.月! + tolerance);
  return months < 24 ? `${months}月` : `${Math.floor(months / 12)}岁`;
}

/** On agents' forms, 11 months are only 330 days. So a month counts as full if at most this part of it is missing. */
const DESK_MONTH_TOLERANCE = 0.2;

/** Writes an age (in years) and a sex as "10岁女" or "20天". Leaves out what is missing. */
export const ageAndSexText = ({ age, sex }: Readonly<Record<string, unknown>>): string =>
  joinNonEmpty('', [
    age !== undefined && (Number.isInteger(age) ? `${age}岁` : ageText(Number(age), DESK_MONTH_TOLERANCE)),
    sex === 'F' || sex === 'M' ? SEX_WORDS[sex] : '',
  ]);

/** Returns a baby's age today in words. Returns the typed text if it was typed today or can't be read. */
export function babyAgeText(patient: WardPatient, now = Date.now()): string {
  const typedText = patient.spec.agem?.trim() ?? '';
  const years = babyYears(patient, now);
  if (years === undefined) return typedText;
  const hours = Math.round(years * UNITS_PER_YEAR.小时!);
  if (isTypedInHours(patient) && hours < SHOWN_IN_HOURS_BELOW) return `${hours}小时`;
  const isTypedToday = daysSince(patient.vitalsAt.agem, now) === 0;
  const hasUnit = /[岁月周天日时]$/.test(typedText);
  return isTypedToday && hasUnit ? typedText : ageText(years);
}

/** Asks the doctor to write a 月龄 (age in months) in another way, if the app can't read it. */
export const monthsHint = (typed = ''): string | undefined =>
  typed.trim() && parseAge(typed) === undefined ? '月龄看不懂，小婴儿发热时不会提示；请写成 8 个月或 20 天' : undefined;

const ASSUMED_CHILD_YEARS = 1;
const ASSUMED_NEWBORN_YEARS = 7 / 365;

/** Returns the age to assume if none was typed. It is used for critical values and scores, but never shown. */
export const assumedChildAge = (isPaediatric: boolean): number | undefined =>
  isPaediatric ? ASSUMED_CHILD_YEARS : undefined;

/** A newborn's diagnosis: "早产儿" (preterm baby). "顺产一足月儿" (bore a term baby) is excluded: it is about the mother. */
const NEWBORN_DIAGNOSIS = /^[^，,产娩母]{0,6}(?:早产)?(?:新生|早产|足月)儿/;

/** Returns the age for critical values and scores. Without a readable age, assumes one from form and diagnosis. */
export function ageForLimits(patient: WardPatient): number | undefined {
  const { specId, spec, dxType, dx } = patient;
  const isPaediatric = specId === 'peds' || [spec.agem, spec.gab].some(typed => typed?.trim());
  const isNewborn = [dxType, dx].some(diagnosis => NEWBORN_DIAGNOSIS.test(diagnosis));
  return patientAge(patient) ?? (isNewborn ? ASSUMED_NEWBORN_YEARS : assumedChildAge(isPaediatric));
}
