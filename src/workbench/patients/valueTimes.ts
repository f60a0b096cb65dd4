import { countWordsToDigits } from '#/core/text/numerals';
import { DAY, HOUR, MINUTE } from '#/core/time/durations';
import { type Times, type Values, withEditTimes } from '#/core/values/times';
import { dueText, isSameDay } from '#/workbench/reminders/due';
import { VITALS } from './vitals';

export const TIMELESS: readonly string[] = ['age', 'sex', 'weight', 'height', 'ga'];

const PRESSURES = ['sbp', 'dbp'];

/** Combined values and their parts. A blood pressure has the time of its newer part, systolic or diastolic. */
const COMBINED_VALUES: Readonly<Record<string, readonly string[]>> = {
  bp: PRESSURES,
  map: PRESSURES,
  infantFever: ['temp'],
};

/** Returns when a value was saved. For a combined value, the time of its newest part. 0 if the time is unknown. */
export const savedAt = (times: Times, key: string): number =>
  Math.max(...(COMBINED_VALUES[key] ?? [key]).map(member => times[member] ?? 0));

/** True if a time is over a day ahead: the phone's clock was wrong. `Infinity` marks a value that is always new. */
const isAhead = (time = 0, now: number) => time > now + DAY && time < Infinity;

const SAME_MEASUREMENT_MS = 10 * MINUTE;

/** True if a value was typed in the last ten minutes. A value that replaces it is a correction, no new measurement. */
export const wasTypedJustNow = (typedAt: number, now: number): boolean =>
  typedAt >= now - SAME_MEASUREMENT_MS && !isAhead(typedAt, now);

/** Returns which half of a blood pressure is older. Undefined if both halves were measured together. */
export function olderPressureHalf({ sbp, dbp }: Times): 'sbp' | 'dbp' | undefined {
  if (!sbp || !dbp || Math.abs(sbp - dbp) <= SAME_MEASUREMENT_MS) return undefined;
  return sbp < dbp ? 'sbp' : 'dbp';
}

const timeInBrackets = (time: number, now: number) => (time ? `[${dueText(time, now)}] ` : '');

/** Returns the time of a value as "[3/2 09:00] ". `staleValuePrefix` leaves out the time if the value is recent. */
export const valueTimePrefix = (times: Times, key: string, now: number): string =>
  timeInBrackets(savedAt(times, key), now);

const RECENT_MS = 2 * HOUR;

/** True if a value of that time still shows how the patient is now. */
export const isRecent = (measuredAt: number, now: number): boolean =>
  measuredAt >= now - RECENT_MS && !isAhead(measuredAt, now);

/** True if a value is less than a day old or has no time. */
export const isOfLastDay = (measuredAt: number | undefined, now: number): boolean =>
  (measuredAt ?? now) >= now - DAY && !isAhead(measuredAt, now);

/** Returns the keys of values that were measured at least `minGapMs` before the newest value. */
export function keysMeasuredEarlier(keys: readonly string[], times: Times, minGapMs = RECENT_MS): string[] {
  const timedKeys = keys.filter(key => times[key]);
  const newestTime = Math.max(...timedKeys.map(key => times[key] ?? 0));
  return timedKeys.filter(key => (times[key] ?? 0) < newestTime - minGapMs);
}

/** Returns the time as "[3/2 09:00] " if it isn't recent. Otherwise an empty text. */
export const staleTimePrefix = (measuredAt: number, now: number): string =>
  isRecent(measuredAt, now) ? '' : timeInBrackets(measuredAt, now);

export const staleValuePrefix = (times: Times, key: string, now: number): string =>
  staleTimePrefix(savedAt(times, key), now);

/** Days to come: 明天 (tomorrow), 下周 (next week). Excluded are "后天性" (acquired), "下周期" (next cycle) and others. */
const DAYS_TO_COME = '明[日天早晨晚]|后天(?![性数天])|下周(?![围期])|下个?月(?!经)';

/** Times that count from when the text was written: "2 小时前" (2 hours ago), "昨日" (yesterday). */
const COUNTED_TIME = new RegExp(
  [
    '[\\d.]*\\s*(?:小时|分钟前|h\\s*内|[天日周月]\\s*[前后])|第\\s*\\d+\\s*[天日]',
    // The time since an event: "术后 2 天" (2 days after surgery), but not "餐后 1 天 3 次" (3 times a day after meals).
    '(?:后|[孕娠]|停经)\\s*\\d+(?:[+＋]\\d|[+＋余多\\s]*[天日周dwW](?!期|\\s*\\d+\\s*次)[+＋]?\\d*)',
    // The day of a treatment: "D5". "D2聚体" is excluded, because it is a laboratory value (D-dimer).
    '(?:^|[^A-Za-z])(?:POD|D)\\s?\\d+(?!\\s?聚)',
    `昨|今|${DAYS_TO_COME}`,
  ].join('|'),
  'g',
);

const countedTimes = (words: unknown): string =>
  countWordsToDigits(String(words ?? ''))
    .match(COUNTED_TIME)
    ?.join() ?? '';

/** A clock time and the words after it: "19:30 突发…". Excluded are "每天 8:00" (every day) and "RPR 1:16" (a titre). */
const CLOCK_TIME = new RegExp(
  [
    '(?<!\\d|[:：]|(?:每[天日晚早晨周]|截石位)[^，,。；;\\n]*|[A-Za-z度]\\s*(?=1[:：]))',
    '((?:[01]?\\d|2[0-4])(?:[:：时][0-5]\\d(?!\\d)|\\s*点(?!\\s*(?:钟?方?[向位]|处|距))))[^，,。；;\\n]*',
  ].join(''),
  'g',
);

const clockTimes = (words: unknown) => [...String(words ?? '').matchAll(CLOCK_TIME)];

/** Returns times that depend on when the text was typed: "2 小时" (for 2 hours), or "19:30", which gives no day. */
function relativeTimesIn(key: string, words: unknown): string {
  const counted = countedTimes(words);
  // In a diagnosis, only the first clock time is read, because doctors add later times to the old text.
  if (key === 'dx') return counted || (clockTimes(words)[0]?.[1] ?? '');
  return counted || (key === 'plan' ? clockTimes(words).join() : '');
}

/** Returns when a text was typed, if the text contains a relative time: "胸痛 2 小时" (chest pain for 2 hours). */
export const timePrefixIfRelative = (times: Times, key: string, words: string | undefined, now: number): string =>
  relativeTimesIn(key, words) ? valueTimePrefix(times, key, now) : '';

/** A due time that depends on the time of writing: "明早" (tomorrow morning), but not "每小时尿量" (urine every hour). */
const DUE_IN_WORDS = new RegExp(`[昨今]|${DAYS_TO_COME}|[上下]午|(?:小时|分钟|min|h|[天日周月])\\s*[后内]`);

const OTHER_TIMES = /小时|分钟|\d\s*(?:h|min)|\d日|中午|睡前|周[一二三四五六日末]/;

/** True if a to-do's text may mention a time. Also true for doubtful words, so that no to-do is forgotten. */
export const mentionsTime = (text: string): boolean =>
  DUE_IN_WORDS.test(text) || OTHER_TIMES.test(text) || clockTimes(text).length > 0;

/** After this time, a to-do for a bed may belong to an earlier shift, and to a patient who has left the bed. */
const SHIFT_MS = 16 * HOUR;

/** Returns the text of a to-do. Adds the time of writing if a colleague could misunderstand the text without it. */
export function toDoText(toDo: { text: string; at: number; bed?: string }, now: number): string {
  const { text, at: writtenAt, bed } = toDo;
  const hasClockTimeOfEarlierDay = !isSameDay(writtenAt, now) && clockTimes(text).length > 0;
  const isForBedOfEarlierShift = bed && writtenAt < now - SHIFT_MS;
  const needsTime = DUE_IN_WORDS.test(text) || hasClockTimeOfEarlierDay || isForBedOfEarlierShift;
  return writtenAt && needsTime ? `${text}（${dueText(writtenAt, now)} 记）` : text;
}

/** Returns when each value was typed. An edit that keeps "2 小时" (for 2 hours) keeps the time from which they count. */
export function timesAfterRecordEdit(times: Times, before: Values, changes: Values, now: number): Times {
  const isStillRelativeToOldTime = ([key, value]: [string, unknown]) => {
    const relativeTimes = relativeTimesIn(key, value);
    const hasEditedTimes = relativeTimes !== relativeTimesIn(key, before[key]);
    return Boolean(times[key] && relativeTimes) && !hasEditedTimes;
  };
  const changesWithNewTime = Object.entries(changes).filter(entry => !isStillRelativeToOldTime(entry));
  return withEditTimes(times, Object.fromEntries(changesWithNewTime), now);
}

/** Values that a calculation may use after more than a day. Vital signs are excluded: they change too fast. */
const LASTING_PARAMS: readonly string[] = [
  ...['age', 'sex', 'weight', 'cr', 'cl', 'alb', 'ldl', 'a1c', 'ntprobnp', 'lvef'],
  ...VITALS.filter(({ group }) => group === 'lab').map(({ key }) => key),
];

/** A critical vital sign raises an alert for this long: from one morning until the next evening. */
const SIGN_ALARM_MS = 36 * HOUR;
const LAB_ALARM_MS = 7 * DAY;
const SLOW_LABS: readonly string[] = ['k', 'na', 'urea', 'hb', 'plt', 'wbc', 'inr', 'cr', 'bili'];

/** True if a critical value still needs action. Also true without a time: a needless alarm is better than none. */
export const isStillAlarming = (key: string, measuredAt: number, now: number): boolean =>
  !measuredAt || measuredAt >= now - (SLOW_LABS.includes(key) ? LAB_ALARM_MS : SIGN_ALARM_MS);

/** Removes the patient's values that are too old for a calculation. */
export function usableParams<Value>(params: Readonly<Record<string, Value>>, times: Times, now: number) {
  const isNewEnough = (key: string): boolean => {
    if (key === 'map') return PRESSURES.every(isNewEnough);
    return LASTING_PARAMS.includes(key) || isOfLastDay(times[key], now);
  };
  return Object.fromEntries(Object.entries(params).filter(([key]) => isNewEnough(key)));
}

/** Values of one blood sample. A formula must not mix them with values of another sample. */
const SAMPLES = [
  ['ph', 'pao2', 'paco2', 'hco3', 'fio2'],
  ['na', 'cl', 'hco3'],
];

/** True for values that count as new for a whole day, mostly laboratory values. */
export const isLabValue = (key: string): boolean => [LASTING_PARAMS, ...SAMPLES].some(keys => keys.includes(key));

/** Values that must be measured together if a formula uses them together. */
export const MEASURED_TOGETHER = [
  ['spo2', 'fio2'],
  ['hr', 'sbp', 'dbp'],
  ['na', 'glu'],
];

export function withoutValuesOfOlderSamples<Value>(
  params: Readonly<Record<string, Value>>,
  times: Times,
  otherSetsMeasuredTogether: readonly (readonly string[])[] = [],
) {
  const olderKeys = [...SAMPLES, ...otherSetsMeasuredTogether].flatMap(keysMeasuredTogether => {
    const keysWithValue = keysMeasuredTogether.filter(key => params[key] !== undefined);
    return keysMeasuredEarlier(keysWithValue, times, HOUR);
  });
  return Object.fromEntries(Object.entries(params).filter(([key]) => !olderKeys.includes(key)));
}
