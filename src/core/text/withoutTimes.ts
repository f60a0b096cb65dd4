import { either } from './patterns';

const MONTH = '(?:1[0-2]|0?[1-9])';
const DAY = '(?:3[01]|[12]\\d|0?[1-9])(?!\\.?\\d)';
const COUNT = '(?:\\d{1,4}(?:\\.5)?|[几数半])';
/** Not "天门冬", "日间", "周期", "周一", "年龄", "月经" and "点滴". */
const UNIT =
  '(?:天(?!门)|日(?!间)|号|周(?![期围身末]|[一二三四五六日](?!次))|年(?![龄轻])|个?月(?!经)|个?半?小时|分钟|min(?![a-z])|点(?!滴)半?)';

const NO_MORE = '(?![-/.]?\\d)';
const YEAR = '20[1-3]\\d(?!\\d)';
/** "2024 186" and "186（2024）" begin or end with a year, "1500→2030" with a value. */
const YEAR_ALONE = either(`(?<=\\d[\\s,(]{1,2})${YEAR}`, `${YEAR}(?!\\s?(?:[→>~,;(/-]|[uμ]mol|$))`);
/** "27" may be a year where no month could stand. */
const SHORT_YEAR = '(?<!\\d-)(?:1[3-9]|[23]\\d)';

/** Dates, times of day and spans, for a text in small letters and half width. */
const TIMES = [
  // "2026-12-31", "2026年12月" and "2026/12".
  `${YEAR}\\s?[-/.年]\\s?${MONTH}(?!\\d)(?:\\s?[-/.月]\\s?${DAY}\\s?日?)?(?:\\s?月)?`,
  `${YEAR_ALONE}(?:\\s?年)?`,
  // "26/12/31", but not the end of "12-20/12-25".
  ...['-', '/', '\\.'].map(mark => `${SHORT_YEAR}${mark}${MONTH}${mark}${DAY}`),
  `${SHORT_YEAR}[-/]${MONTH}${NO_MORE}`,
  `${MONTH}\\s?月\\s?${DAY}\\s?[日号]?`,
  `${MONTH}/${DAY}[日号]`,
  '(?:[01]?\\d|2[0-4]):[0-5]\\d(?::[0-5]\\d)?(?!\\.?\\d)',
  '(?:[01]?\\d|2[0-4])[点时][0-5]\\d(?:分|(?=\\s+\\d))',
  '1?\\d\\s?[ap]m(?![a-z])',
  `(?:第\\s?)?(?:${COUNT}\\s?[-~–—到至]\\s?)?${COUNT}\\s?${UNIT}`,
  '第\\s?[一二三四五六七八九十]{1,3}\\s?[天日周月年]',
  // "6.47h" is a laboratory's mark.
  '(?:\\d\\d?\\s?[-~–—]\\s?)?\\d\\d?(?:\\.5)?\\s?h(?![a-z])',
];

/**
 * "12-31", "12/31" and "(12.31)" may also be a range, a share and a value: dates only before another figure or in
 * "(12-31 8:00)". So may "24.6", which is a year's month only in brackets beside a figure.
 */
const MAYBE_DATES = [
  `${MONTH}[-/]${DAY}(?=[\\s:)晨早晚]+(?:(?:[01]?\\d|2[0-4]):[0-5]\\d[\\s)]+)?\\d+(?![\\d:]))`,
  `\\(${MONTH}\\.${DAY}\\)(?=[\\s:]*\\d)`,
  `\\(${MONTH}[-/]${DAY}(?=\\s\\d\\d?:\\d\\d)`,
  `(?<=\\d\\s?\\()${SHORT_YEAR}\\.${MONTH}${NO_MORE}`,
  `\\(${SHORT_YEAR}\\.${MONTH}\\)(?=[\\s:]*\\d)`,
];

const TIME = new RegExp(`(?<![\\d.]|\\d/|o)${either(...TIMES, ...MAYBE_DATES)}`, 'g');

/** With a word in place of each time, so that the figures that are left may be values. */
export const withoutTimes = (text: string): string => text.replace(TIME, '某日');
