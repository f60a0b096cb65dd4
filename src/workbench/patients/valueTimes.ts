import { countWordsToDigits } from '#/core/text/numerals';
import { DAY, HOUR, MINUTE } from '#/core/time/durations';
import { type Times, type Values, withEditTimes } from '#/core/values/times';
import { dueText, isSameDay } from '#/workbench/reminders/due';
import { VITALS } from './vitals';

/** Who the patient is has no time. */
export const TIMELESS: readonly string[] = ['age', 'sex', 'weight', 'height', 'ga'];

const PRESSURES = ['sbp', 'dbp'];

/** What is told out of other values; a blood pressure is as new as its newer half. */
const TIMED_BY: Readonly<Record<string, readonly string[]>> = {
  bp: PRESSURES,
  map: PRESSURES,
  infantFever: ['temp'],
};

/** When a value was saved, or what is told out of others; 0 where nobody knows. */
export const savedAt = (times: Times, key: string): number =>
  Math.max(...(TIMED_BY[key] ?? [key]).map(member => times[member] ?? 0));

/**
 * Whether a value was typed while the phone's clock ran days ahead, which makes it old: nobody knows how old. What counts
 * as of this moment, whenever that is, has the time `Infinity`.
 */
const isAhead = (at = 0, now: number) => at > now + DAY && at < Infinity;

const ONE_READING_MS = 10 * MINUTE;

/** Whether a value that is typed now is another one, and not the last one corrected. */
export const isNewReading = (at: number | undefined, now: number): boolean =>
  (at ?? 0) < now - ONE_READING_MS || isAhead(at, now);

/** The half of a blood pressure that was measured before the other, and is no reading together with it. */
export function olderPressureHalf({ sbp, dbp }: Times): 'sbp' | 'dbp' | undefined {
  if (!sbp || !dbp || Math.abs(sbp - dbp) <= ONE_READING_MS) return undefined;
  return sbp < dbp ? 'sbp' : 'dbp';
}

const mark = (at: number, now: number) => (at ? `[${dueText(at, now)}] ` : '');

/** The time of a value, however new it is. */
export const valueTimePrefix = (times: Times, key: string, now: number): string => mark(savedAt(times, key), now);

const CURRENT_MS = 2 * HOUR;

/** Whether a value from then still tells how the patient is now. */
export const isRecent = (at: number, now: number): boolean => at >= now - CURRENT_MS && !isAhead(at, now);

/** Whether a value is of the last day; so is one without a time. */
export const isOfLastDay = (at: number | undefined, now: number): boolean =>
  (at ?? now) >= now - DAY && !isAhead(at, now);

/** Those that were measured well before the newest of them. */
export function keysMeasuredEarlier(keys: readonly string[], times: Times, apart = CURRENT_MS): string[] {
  const timed = keys.filter(key => times[key]);
  const newest = Math.max(...timed.map(key => times[key] ?? 0));
  return timed.filter(key => (times[key] ?? 0) < newest - apart);
}

/** "[3/2 09:00] " before what is no longer current. */
export const staleTimePrefix = (at: number, now: number): string => (isRecent(at, now) ? '' : mark(at, now));

/** The same for a value. */
export const staleValuePrefix = (times: Times, key: string, now: number): string =>
  staleTimePrefix(savedAt(times, key), now);

/** Not "后天性", "术后天数", "下周围", "下周期" and "下月经". */
const DAYS_TO_COME = '明[日天早晨晚]|后天(?![性数天])|下周(?![围期])|下个?月(?!经)';

const COUNTED_TIME = new RegExp(
  [
    '[\\d.]*\\s*(?:小时|分钟前|h\\s*内|[天日周月]\\s*[前后])|第\\s*\\d+\\s*[天日]',
    // "术后 2 天" and the whole of "孕33+3周", but not "餐后 1 天 3 次" or "术后 2 周期化疗"
    '(?:后|[孕娠]|停经)\\s*\\d+(?:[+＋]\\d|[+＋余多\\s]*[天日周dwW](?!期|\\s*\\d+\\s*次)[+＋]?\\d*)',
    // "D5", but not "D二聚体"
    '(?:^|[^A-Za-z])(?:POD|D)\\s?\\d+(?!\\s?聚)',
    `昨|今|${DAYS_TO_COME}`,
  ].join('|'),
  'g',
);

const countedTime = (words: unknown): string =>
  countWordsToDigits(String(words ?? ''))
    .match(COUNTED_TIME)
    ?.join() ?? '';

/**
 * With what happens then, "19:30" and "22 点" are of the day on which they were written. "每天 8:00" is of every day,
 * "3 点方向" a place and "RPR 1:16" a titre.
 */
const CLOCK_TIME = new RegExp(
  [
    '(?<!\\d|[:：]|(?:每[天日晚早晨周]|截石位)[^，,。；;\\n]*|[A-Za-z度]\\s*(?=1[:：]))',
    '((?:[01]?\\d|2[0-4])(?:[:：时][0-5]\\d(?!\\d)|\\s*点(?!\\s*(?:钟?方?[向位]|处|距))))[^，,。；;\\n]*',
  ].join(''),
  'g',
);

const clockTimes = (words: unknown) => [...String(words ?? '').matchAll(CLOCK_TIME)];

/** What a text counts from when it was typed: a change of it begins a new count. */
function countIn(key: string, words: unknown): string {
  const counted = countedTime(words);
  // What is added to a diagnosis happened later. What is new in a plan is still to come.
  if (key === 'dx') return counted || (clockTimes(words)[0]?.[1] ?? '');
  return counted || (key === 'plan' ? clockTimes(words).join() : '');
}

/** Words that count hours or days do so from when they were typed, so that time stands before them however new it is. */
export const countedTimePrefix = (times: Times, key: string, words: string | undefined, now: number): string =>
  countIn(key, words) ? valueTimePrefix(times, key, now) : '';

/** Counted from when it was written; "每小时尿量" and "术后第 1 天拔管" mean the same on every day. */
const DUE_IN_WORDS = new RegExp(`[昨今]|${DAYS_TO_COME}|[上下]午|(?:小时|分钟|min|h|[天日周月])\\s*[后内]`);

const OTHER_TIMES = /小时|分钟|\d\s*(?:h|min)|\d日|中午|睡前|周[一二三四五六日末]/;

/** Whether a to-do has a time in its words, "24h尿蛋白" too: better a remark too many than a potassium forgotten. */
export const mentionsTime = (text: string): boolean =>
  DUE_IN_WORDS.test(text) || OTHER_TIMES.test(text) || clockTimes(text).length > 0;

/** From then on a to-do for a bed is an earlier shift's, and somebody else may lie there. */
const SHIFT_OVER_MS = 16 * HOUR;

/**
 * A to-do, and behind "明早" when that was written: a time before it is when it is due. "22:00" needs that from the next
 * day on, and so does a to-do that knows a bed and no patient.
 */
export const toDoText = ({ text, at, bed }: { text: string; at: number; bed?: string }, now: number): string =>
  at &&
  (DUE_IN_WORDS.test(text) || (!isSameDay(at, now) && clockTimes(text).length > 0) || (bed && at < now - SHIFT_OVER_MS))
    ? `${text}（${dueText(at, now)} 记）`
    : text;

/** The times after an edit; a word added to "2 小时" starts no new count. */
export function timesAfterRecordEdit(times: Times, before: Values, changes: Values, now: number): Times {
  const continues = ([key, value]: [string, unknown]) =>
    Boolean(times[key] && countIn(key, value)) && countIn(key, value) === countIn(key, before[key]);
  return withEditTimes(times, Object.fromEntries(Object.entries(changes).filter(entry => !continues(entry))), now);
}

/** Values that a calculation may rest on after a day too; any other says how the patient was when it was measured. */
const LASTING: readonly string[] = [
  ...['age', 'sex', 'weight', 'cr', 'cl', 'alb', 'ldl', 'a1c', 'ntprobnp', 'lvef'],
  ...VITALS.filter(({ group }) => group === 'lab').map(({ key }) => key),
];

/** Yesterday's morning round is still there at today's handoff. */
const SIGN_ALARMS_MS = 36 * HOUR;
const LAB_ALARMS_MS = 7 * DAY;
const SLOW_LABS: readonly string[] = ['k', 'na', 'urea', 'hb', 'plt', 'wbc', 'inr', 'cr', 'bili'];

/**
 * Whether a critical value still calls for somebody now. One that nobody has measured again says so by its date, and so
 * does one from a clock that ran ahead: better an alarm too long than none.
 */
export const isStillAlarming = (key: string, at: number, now: number): boolean =>
  !at || at >= now - (SLOW_LABS.includes(key) ? LAB_ALARMS_MS : SIGN_ALARMS_MS);

/** The parameters without those that are too old to calculate with. */
export function usableParams<Value>(params: Readonly<Record<string, Value>>, times: Times, now: number) {
  const holds = (key: string) => isOfLastDay(times[key], now);
  return Object.fromEntries(
    Object.entries(params).filter(
      ([key]) => LASTING.includes(key) || (key === 'map' ? PRESSURES.every(holds) : holds(key)),
    ),
  );
}

/** Out of one syringe: what was taken at another time is no part of the same formula. */
const SAMPLES = [
  ['ph', 'pao2', 'paco2', 'hco3', 'fio2'],
  ['na', 'cl', 'hco3'],
];

/** Whether a value comes from the laboratory, whose results hold for a day. */
export const isLabValue = (key: string): boolean => [LASTING, ...SAMPLES].some(keys => keys.includes(key));

/** Read off together, when one formula asks for both. */
export const READINGS = [
  ['spo2', 'fio2'],
  ['hr', 'sbp', 'dbp'],
  ['na', 'glu'],
];

/** The parameters without the older members of a sample. */
export function withoutOlderInSample<Value>(
  params: Readonly<Record<string, Value>>,
  times: Times,
  readings: readonly (readonly string[])[] = [],
) {
  const older = [...SAMPLES, ...readings].flatMap(sample =>
    keysMeasuredEarlier(
      sample.filter(key => params[key] !== undefined),
      times,
      HOUR,
    ),
  );
  return Object.fromEntries(Object.entries(params).filter(([key]) => !older.includes(key)));
}
