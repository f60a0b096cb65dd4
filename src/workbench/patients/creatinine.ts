import { decimal, PLAUSIBLE, valueWithin } from '#/bedside/numbers/decimal';
import { hasCreatinineRisen } from '#/bedside/safety/safetyContext';
import type { SafetyRecord } from '#/bedside/safety/safetyRecord';
import { maybeText } from '#/core/state/json';
import { remembered } from '#/core/state/remembered';
import { withoutTimes } from '#/core/text/withoutTimes';
import { DAY } from '#/core/time/durations';
import { UMOL_PER_MGDL } from '#/tools/kit/kidney';
import { round } from '#/tools/kit/round';
import type { WardPatient } from './patient';
import { isNewReading, isRecent } from './valueTimes';

/** What else is told beside a creatinine. */
const OTHER_FIGURES = new RegExp(
  [
    // "423 12/31" tells a day, too. In mg/dL "1.2" is no second of January.
    /(?<![\d.])(?:0?[1-9]|1[0-2])[/.-](?:3[01]|[12]\d|0?[1-9])(?![\d.])/,
    /(?<!\d)\d+(?:\.\d+)?\s*(?:[期岁]|(?:h|d|ml|mmol|[km]?g)\b(?!\/dl)|%)/,
    // Any other value that is named: "BUN 12→28", "尿素 28.6". "ICU 420" only says when.
    /(?:(?<![\d/a-z某])(?!(?:s?cre?a?|aki|icu|crrt|(?:post)?op|now|today|to|peak|max|baseline)(?![a-z]))[a-z]+\+?|尿[素酸]氮?|[钾钠糖量]|血压|补液|蛋白|血小板|清除率)\s*:?\s*[\d.]+(?:\s*[→/]\s*[\d.]+)*/,
    // No value but a difference: "较昨日升 30".
    /[较比].{0,4}[升高降低]\s*\d+/,
    // "305 ↑ 57-111", "305 μmol/L 57-111"
    /(?<=\d[\s↑↓]{0,3}(?:[↑↓]|[μu]mol\/l|mg\/dl)[\s↑↓]{0,3})\d+(?:\.\d+)?\s?[-–~]{1,2}\s?\d+(?:\.\d+)?(?![\d.]|\s?[-–~→])/,
    // "(86-152-240)" is a trend.
    /(?:正常|参考)\D{0,4}\d+(?:\s*[-–~]\s*\d+)?|\(\d+\s*[-–~]\s*\d+(?!\d|\s*[-–~])/,
  ]
    .map(({ source }) => source)
    .join('|'),
  'g',
);

const FIGURE =
  /(基线|基础|平[素时]|既往|原来?|入院时?|昨[天日]?|上次|(?<!目)前[天日次]?|最高|峰值?|peak|max|baseline)?(?:\s?(?:为|约|:))?\s{0,9}(\d+(?:\.\d+)?)/g;

/** A laboratory's "305 H" and "1.8 mg/dL H", but not "24H". */
const HIGH_OR_LOW = /(?<=\d{3}|\.\d{1,2}|\/d?[Ll])\s?[HL](?![A-Za-z])/g;

/** The figures of "81→210→423（12/27）" in µmol/L, the present one last: "423（基线 81）" begins with the older. */
export function trendFigures(typed = ''): number[] {
  if (!typed) return [];
  const text = typed.normalize('NFKC').replace(HIGH_OR_LOW, '↑').toLowerCase().replace(/\s+/g, ' ');
  const inMilligrams = text.includes('mg/dl');
  const rest = withoutTimes(text).replace(OTHER_FIGURES, other =>
    inMilligrams && /^\d+\.\d+$/.test(other) ? other : ' ',
  );
  const figures = [...rest.matchAll(FIGURE)].flatMap(([, earlier, figure]) => {
    const value = valueWithin(round(Number(figure) * (inMilligrams ? UMOL_PER_MGDL : 1), 1), PLAUSIBLE.cr);
    return value === undefined ? [] : { value, earlier: Boolean(earlier) };
  });
  return figures.sort((a, b) => Number(b.earlier) - Number(a.earlier)).map(({ value }) => value);
}

/** µmol/L from one creatinine to the next. */
const STILL_CLIMBING = 26;

/**
 * What a creatinine is held against, by the one before it and what that was held against: the value from before the
 * rise while it climbs on, and the last one when it doesn't. One that climbs by a third a day has risen too.
 */
function heldAgainst<Value>(cr: unknown, last: Value, earlier: Value): Value {
  const goesOn = hasCreatinineRisen(last, earlier)
    ? decimal(cr) >= decimal(last) + STILL_CLIMBING
    : decimal(earlier) < decimal(last);
  return goesOn ? earlier : last;
}

/** The same for one that was typed: unless it is a new one, the same number only repeats the last, often rounded. */
const typedAgainst = <Value>(cr: unknown, last: Value, earlier: Value, isNew: boolean): Value =>
  !isNew && Math.abs(decimal(cr) - decimal(last)) < 1 ? earlier : heldAgainst(cr, last, earlier);

/**
 * The creatinine that was typed last, on the safety card or as the end of the nephrologist's trend, and what it is held
 * against.
 */
export const latestCreatinine = remembered(({ safety, spec, vitalsAt }: WardPatient) => {
  const card = [safety.crEarlier, safety.crBefore, safety.cr].map(value => valueWithin(value, PLAUSIBLE.cr));
  const trend = trendFigures(spec.scr);
  const ofTrend = trend.length > 0 && (card.at(-1) === undefined || (vitalsAt.scr ?? 0) >= (vitalsAt.cr ?? 0));
  const older = ofTrend ? [...card, ...trend] : [...trend, ...card];
  const cr = older.pop();
  let [last, earlier]: (number | undefined)[] = [];
  for (const value of older) if (value !== undefined) [last, earlier] = [value, heldAgainst(value, last, earlier)];
  // The same number is the last one typed again. A day later it is a new one that has come to rest, as is a trend that
  // ends in two of them. One that may be repeated had risen when it was typed first.
  const isNew = ofTrend ? trend.length > 1 : (vitalsAt.cr ?? 0) >= (safety.crRoseAt ?? vitalsAt.scr ?? Infinity) + DAY;
  const before = typedAgainst(cr, last, earlier, isNew);
  return { cr, before, key: ofTrend ? 'scr' : 'cr' } as const;
});

/** When the creatinine was last seen to have risen: at the first of two that are the same. */
export function creatinineRoseAt(patient: WardPatient): number {
  const { safety, vitalsAt } = patient;
  const { cr, before, key } = latestCreatinine(patient);
  const isRepeated = key === 'cr' && safety.cr === safety.crBefore;
  return (hasCreatinineRisen(cr, before) && !isRepeated ? vitalsAt[key] : safety.crRoseAt) ?? 0;
}

/** What one is held against that was typed at an agent and isn't in the record yet. */
export function comparisonCreatinine(cr: unknown, at: number, patient: WardPatient): string | undefined {
  const { cr: last, before } = latestCreatinine(patient);
  return maybeText(typedAgainst(cr, last, before, at >= creatinineRoseAt(patient) + DAY));
}

/** A changed safety record with what its new creatinine is held against. */
export function withEarlierCreatinine(next: SafetyRecord, patient: WardPatient, now: number): SafetyRecord {
  const { safety: last, vitalsAt } = patient;
  // One in mg/dL counts for nothing, and neither does the 18 on the way to 180 or back; the 85 after 850 stays for days.
  const isHalf = isRecent(vitalsAt.cr ?? 0, now) && [next.cr, last.crBefore].some(whole => whole?.startsWith(last.cr));
  const counted = !isHalf && valueWithin(last.cr, PLAUSIBLE.cr) !== undefined;
  if (!counted || !isNewReading(vitalsAt.cr, now)) return next;
  const { cr, before } = latestCreatinine(patient);
  return { ...next, crBefore: maybeText(cr), crEarlier: maybeText(before), crRoseAt: creatinineRoseAt(patient) };
}
