import { either } from './patterns';

const MONTH = '(?:1[0-2]|0?[1-9])';
const DAY = '(?:3[01]|[12]\\d|0?[1-9])(?!\\.?\\d)';
const COUNT = '(?:\\d{1,4}(?:\\.5)?|[几数半])';
/** Units of time. The brackets exclude words that begin with the same character, such as 天门冬, 周一, 年龄 and 点滴. */
const UNIT =
  '(?:天(?!门)|日(?!间)|号|周(?![期围身末]|[一二三四五六日](?!次))|年(?![龄轻])|个?月(?!经)|个?半?小时|分钟|min(?![a-z])|点(?!滴)半?)';

const NUMBER_END = '(?![-/.]?\\d)';
const YEAR = '20[1-3]\\d(?!\\d)';
/** A year without a month, beside a value: "2024 186", "186（2024）". In "1500→2030", 2030 is no year, but a value. */
const YEAR_ALONE = either(`(?<=\\d[\\s,(]{1,2})${YEAR}`, `${YEAR}(?!\\s?(?:[→>~,;(/-]|[uμ]mol|$))`);
/** A year of two digits. It starts at 13, because a smaller number could be a month. */
const SHORT_YEAR = '(?<!\\d-)(?:1[3-9]|[23]\\d)';

/** Dates, times of day and lengths of time. The text must be in lower case and half width. */
const TIMES = [
  // Dates such as "2026-12-31", "2026年12月" and "2026/12".
  `${YEAR}\\s?[-/.年]\\s?${MONTH}(?!\\d)(?:\\s?[-/.月]\\s?${DAY}\\s?日?)?(?:\\s?月)?`,
  `${YEAR_ALONE}(?:\\s?年)?`,
  // Dates such as "26/12/31". Both marks must be equal: "20/12-25" is no date in the range "12-20/12-25".
  ...['-', '/', '\\.'].map(mark => `${SHORT_YEAR}${mark}${MONTH}${mark}${DAY}`),
  `${SHORT_YEAR}[-/]${MONTH}${NUMBER_END}`,
  `${MONTH}\\s?月\\s?${DAY}\\s?[日号]?`,
  `${MONTH}/${DAY}[日号]`,
  '(?:[01]?\\d|2[0-4]):[0-5]\\d(?::[0-5]\\d)?(?!\\.?\\d)',
  '(?:[01]?\\d|2[0-4])[点时][0-5]\\d(?:分|(?=\\s+\\d))',
  '1?\\d\\s?[ap]m(?![a-z])',
  `(?:第\\s?)?(?:${COUNT}\\s?[-~–—到至]\\s?)?${COUNT}\\s?${UNIT}`,
  '第\\s?[一二三四五六七八九十]{1,3}\\s?[天日周月年]',
  // Hours, as in "2h". "6.47h" is excluded, because laboratories mark a high value with "h".
  '(?:\\d\\d?\\s?[-~–—]\\s?)?\\d\\d?(?:\\.5)?\\s?h(?![a-z])',
];

/**
 * Dates that could also be a range ("12-31"), a fraction ("12/31") or a value ("12.31", "24.6"). They are read as dates
 * only beside a number or a time of day. A date with a point must also be in brackets.
 */
const MAYBE_DATES = [
  `${MONTH}[-/]${DAY}(?=[\\s:)晨早晚]+(?:(?:[01]?\\d|2[0-4]):[0-5]\\d[\\s)]+)?\\d+(?![\\d:]))`,
  `\\(${MONTH}\\.${DAY}\\)(?=[\\s:]*\\d)`,
  `\\(${MONTH}[-/]${DAY}(?=\\s\\d\\d?:\\d\\d)`,
  `(?<=\\d\\s?\\()${SHORT_YEAR}\\.${MONTH}${NUMBER_END}`,
  `\\(${SHORT_YEAR}\\.${MONTH}\\)(?=[\\s:]*\\d)`,
];

const TIME = new RegExp(`(?<![\\d.]|\\d/|o)${either(...TIMES, ...MAYBE_DATES)}`, 'g');

/** Replaces each date and time with a word, so that only other numbers are left. */
export const withoutTimes = (text: string): string => text.replace(TIME, '某日');
