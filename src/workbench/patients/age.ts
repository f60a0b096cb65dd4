import { PLAUSIBLE, valueWithin } from '#/bedside/numbers/decimal';
import { joinNonEmpty } from '#/core/text/joinTexts';
import { countWordsToDigits } from '#/core/text/numerals';
import { DAY } from '#/core/time/durations';
import { daysSince } from '#/core/time/time';
import { SEX_WORDS } from '#/workbench/wording';
import type { WardPatient } from './patient';

const IN_A_YEAR: Readonly<Record<string, number>> = { 岁: 1, 月: 12, 周: 52, 天: 365, 日: 365, 小时: 8760 };

/** To the hour in the first days, when limits change by it. */
const rounded = (years: number) => Number(years.toFixed(years < 0.01 ? 5 : 3));

const SPAN = /(\d+(?:\.\d+)?)\s*[个多]*(岁|月|周|天|日|小时)?/g;
const FILLER = /^(?:生后|[\s+零龄大多余半])*$/;

/** "8", "8 月", "1岁3个月" or "生后 5 天" in years; nothing for a text that says more than an age. */
export function parseAge(typed = ''): number | undefined {
  const text = countWordsToDigits(typed.trim());
  const spans = [...text.matchAll(SPAN)];
  // "2 月+5" are two months and five days, and "36+2 周" is no age at all.
  const clear = spans.length === 1 || (spans.length > 1 && spans.every(([, , unit]) => unit));
  if (!clear || !FILLER.test(text.replace(SPAN, ''))) return undefined;
  const years = spans.reduce((sum, [, count, unit = '月']) => sum + Number(count) / IN_A_YEAR[unit]!, 0);
  return valueWithin(rounded(years), PLAUSIBLE.age);
}

/** What tells the age. */
export type AgeSource = Pick<WardPatient, 'age' | 'spec' | 'vitalsAt'>;

/** An age in hours goes on by the hour, any other with the date. */
const inHours = ({ spec }: AgeSource) => /小时/.test(spec.agem ?? '');

/** The 月龄 of today: a newborn of two days is four weeks old when it goes home. */
function babyYears(patient: AgeSource, now: number, byHour = false): number | undefined {
  const typed = parseAge(patient.spec.agem);
  const { agem: at = now } = patient.vitalsAt;
  const days = inHours(patient) ? (now - at) / DAY : byHour ? Math.max(0, now - at) / DAY : daysSince(at, now);
  return typed === undefined ? undefined : rounded(typed + days / IN_A_YEAR.天!);
}

/** In years. For a baby the paediatric form's 月龄 may be all there is, or say more than an age of 0. */
export function patientAge(patient: AgeSource, now = Date.now(), byHour?: boolean): number | undefined {
  const typed = valueWithin(patient.age, PLAUSIBLE.age);
  return typed || (babyYears(patient, now, byHour) ?? typed);
}

const IN_HOURS_BELOW = 72;
const IN_DAYS_BELOW = 90;

/** Of an age in years: "20天", "8月", "30岁". The last month counts when no more than a part of it is missing. */
export function ageText(years: number, missing = 0.05): string {
  const days = Math.round(years * IN_A_YEAR.天!);
  if (days < IN_DAYS_BELOW) return `${days}天`;
  const months = Math.floor(years * IN_A_YEAR.月! + missing);
  return months < 24 ? `${months}月` : `${Math.floor(months / 12)}岁`;
}

/** In an agent's form a month has 30 days, so that 11 of them fall short. */
const SHORT_AT_DESK = 0.2;

/** "10岁女" and "20天", of what is known with a question or a record. */
export const ageAndSexText = ({ age, sex }: Readonly<Record<string, unknown>>): string =>
  joinNonEmpty('', [
    age !== undefined && (Number.isInteger(age) ? `${age}岁` : ageText(Number(age), SHORT_AT_DESK)),
    sex === 'F' || sex === 'M' ? SEX_WORDS[sex] : '',
  ]);

/** Today's 月龄 in words; as typed while it is right, or can't be read. */
export function babyAgeText(patient: WardPatient, now = Date.now()): string {
  const typed = patient.spec.agem?.trim() ?? '';
  const years = babyYears(patient, now);
  const hours = Math.round((years ?? 0) * IN_A_YEAR.小时!);
  if (inHours(patient) && years !== undefined && hours < IN_HOURS_BELOW) return `${hours}小时`;
  if (years === undefined || (daysSince(patient.vitalsAt.agem, now) === 0 && /[岁月周天日时]$/.test(typed)))
    return typed;
  return ageText(years);
}

/** What the doctor is told of a 月龄 that can't be read. */
export const monthsHint = (typed = ''): string | undefined =>
  typed.trim() && parseAge(typed) === undefined ? '读不出月龄，小婴儿发热不会据此提示；请写成 8 月或 20 天' : undefined;

const SOME_CHILD = 1;
const SOME_NEWBORN = 7 / 365;

/** Where nobody has typed an age, it is a child's at the paediatricians'. It chooses limits and scores, and goes nowhere. */
export const assumedChildAge = (isPaediatric: boolean): number | undefined => (isPaediatric ? SOME_CHILD : undefined);

/** "31周早产儿" too, but not the child in its mother's diagnosis: "顺产一足月儿". */
const NEWBORN = /^[^，,产娩母]{0,6}(?:早产)?(?:新生|早产|足月)儿/;

/** The age by which limits and scores are chosen, where none is typed or a 月龄 can't be read. */
export function ageForLimits(patient: WardPatient): number | undefined {
  const { specId, spec, dxType, dx } = patient;
  const isPaediatric = specId === 'peds' || [spec.agem, spec.gab].some(typed => typed?.trim());
  const isNewborn = [dxType, dx].some(diagnosis => NEWBORN.test(diagnosis));
  return patientAge(patient) ?? (isNewborn ? SOME_NEWBORN : assumedChildAge(isPaediatric));
}
