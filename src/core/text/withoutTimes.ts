import { either } from './patterns';

const MONTH = '(?:1[0-2]|0?[1-9])';
const DAY = '(?:3[01]|[12]\\d|0?[1-9])(?!\\.?\\d)';
const COUNT = '(?:\\d{1,4}(?:\\.5)?|[几数半])';
/** Not "天门冬", "日间", "周期", "年龄", "月经" and "点滴". */
const UNIT =
  '(?:天(?!门)|日(?!间)|号|周(?![期围身末])|年(?![龄轻])|个?月(?!经)|个?半?小时|分钟|min(?![a-z])|点(?!滴)半?)';

/** Dates, times of day and spans, for a text in small letters and half width. */
const TIMES = [
  `20\\d\\d\\s?[-/.年]\\s?${MONTH}\\s?[-/.月]\\s?${DAY}\\s?日?`,
  `${MONTH}\\s?月\\s?${DAY}\\s?[日号]?`,
  `${MONTH}/${DAY}[日号]`,
  '(?:[01]?\\d|2[0-4]):[0-5]\\d(?::[0-5]\\d)?(?!\\.?\\d)',
  '(?:[01]?\\d|2[0-4])[点时][0-5]\\d(?:分|(?=\\s+\\d))',
  `(?:第\\s?)?(?:${COUNT}\\s?[-~–—到至]\\s?)?${COUNT}\\s?${UNIT}`,
  '第\\s?[一二三四五六七八九十]{1,3}\\s?[天日周月年]',
  // "6.47h" is a laboratory's mark.
  '(?:\\d\\d?\\s?[-~–—]\\s?)?\\d\\d?(?:\\.5)?\\s?h(?![a-z])',
];

/** "12-31", "12/31" and "(12.31)" may also be a range, a share and a value: dates only before another figure or in "(12-31 8:00)". */
const MAYBE_DATES = [
  `${MONTH}[-/]${DAY}(?=[\\s:)晨早晚]+(?:(?:[01]?\\d|2[0-4]):[0-5]\\d[\\s)]+)?\\d+(?![\\d:]))`,
  `\\(${MONTH}\\.${DAY}\\)(?=[\\s:]*\\d)`,
  `\\(${MONTH}[-/]${DAY}(?=\\s\\d\\d?:\\d\\d)`,
];

const TIME = new RegExp(`(?<![\\d.]|\\d/|o)${either(...TIMES, ...MAYBE_DATES)}`, 'g');

/** With a word in place of each time, so that the figures that are left may be values. */
export const withoutTimes = (text: string): string => text.replace(TIME, '某日');
