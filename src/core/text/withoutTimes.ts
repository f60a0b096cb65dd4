import { BLANK } from './patterns';

const GAP = `${BLANK}?`;
const MONTH = '(?:1[0-2]|0?[1-9])';
const DAY = '(?:3[01]|[12]\\d|0?[1-9])(?!\\.?\\d)';
const COUNT = '(?:\\d{1,4}(?:\\.\\d)?|[几数半]|(?<=第)[一二三四五六七八九十]{1,3})';
const TO = `${GAP}[-~–—到至]${GAP}`;
/** Not "天门冬", "日间", "周期", "年龄", "月经" and "点滴". */
const UNIT = '天(?!门)|日(?!间)|号|周(?![期围身末])|年(?![龄轻])|个?月(?!经)|个?半?小时|点(?!滴)|分钟|min(?![a-z])';

/** A digit at a name's end begins none, "PO2 8:00", nor does a lower pressure. */
const BEGIN = '(?<![\\d.]|\\d/|o|fev|a(?=1c))';

const TIMES = [
  `20\\d\\d${GAP}[-/.年]${GAP}${MONTH}${GAP}[-/.月]${GAP}${DAY}${GAP}日?`,
  `${MONTH}(?:${GAP}月${GAP}${DAY}${GAP}[日号]?|/${DAY}[日号])`,
  `(?:[01]?\\d|2[0-4])(?::[0-5]\\d(?::[0-5]\\d)?(?!\\d)|[点时][0-5]\\d(?:分|(?=${BLANK}+\\d)))`,
  `(?:第${GAP})?(?:${COUNT}${TO})?${COUNT}${GAP}(${UNIT})(?:(?<=点)半)?`,
  // "6.47h" is a laboratory's mark.
  `(?:\\d\\d?${TO})?(?:\\d(?:\\.5)?|\\d\\d)${GAP}(h)(?![a-z])`,
];

/** "65 g/l (" */
const BEHIND_VALUE = '(?<!o)\\d\\s?(?:[^\\s,()]{0,6}[/%][^\\s,()]{0,3}|mmhg)?\\s?\\(';
/** "12-31", "8/15" and "2.3" may also be a range, a coma's points and a value: dates only beside another figure. */
const MAYBE_DATES = [
  `(?:(?<!(?<!o)\\d\\s{1,4}|${BEHIND_VALUE})${MONTH}-${DAY}|${MONTH}/${DAY})(?=(?:${BLANK}|[:)晨早晚]|复查)+\\d|(?:${BLANK}|[:)])*某[日点][^\\da-z,。;\\n]{0,4}\\d)`,
  `(?<=\\()${MONTH}\\.${DAY}(?=\\)[\\s:]*\\d)`,
  `(?<=${BEHIND_VALUE})(?:${MONTH}[-/]${DAY}|1[0-2]\\.(?:3[01]|[0-2]\\d))(?=\\)(?!\\s*\\d))`,
];

const TIME = new RegExp(`(?=[\\d第几数半])${BEGIN}(?:${TIMES.join('|')})`, 'g');
const MAYBE_DATE = new RegExp(`(?=\\d)${BEGIN}(?<!gcs[\\s:(]{0,4})(?:${MAYBE_DATES.join('|')})`, 'g');

/** What stands for one. */
export const A_TIME = '某[天日号周月年点时钟]';
/** Of "h" and "min". */
const LAST_SIGN: Readonly<Record<string, string>> = { h: '时', n: '钟' };

function inWords(_: string, unit = '日', hours = unit): string {
  const last = hours.slice(-1);
  return `某${LAST_SIGN[last] ?? last}`;
}

/**
 * With "某日", "某时" in place of each date, time of day and span, so that the figures that are left may be values. For a
 * text in small letters and half width.
 */
export const withoutTimes = (text: string): string => text.replace(TIME, inWords).replace(MAYBE_DATE, '某日');
