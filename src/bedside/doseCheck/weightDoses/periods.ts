import { AN_AMOUNT, HOW_MANY, RANGE_SIGN } from './amounts';

/** What an amount is given per: a time, or one administration. */
type Period = '分钟' | '小时' | '日' | '周' | '次';

/** An amount's period, and its spelling where it stands behind the unit. */
export type Per = { period?: Period; suffix?: string };

export const ONCE = '次';

type Spellings = Readonly<Record<Period, string>>;

/** Behind a unit, as in "mg/kg/d". */
const SUFFIXES: Spellings = {
  分钟: 'min|分钟',
  小时: 'h|hr|小时',
  日: 'd|day|24 ?h|天|日',
  周: '周',
  次: '次|剂|dose',
};

/** These only say when: "第一天", "24 小时内", "q24h", "0、12、24 小时". */
const WHEN_BEFORE = `[第隔前后同十过qQ/\\d] ?|\\d(?:、|${RANGE_SIGN})`;
const WHEN_BEHIND = ' ?[以之]?[内后前]';

/** In the text, as in "每日 40 mg/kg". */
const WORDS: Spellings = {
  分钟: '每分钟',
  小时: '每小时',
  日: `[每全单][日天]|(?<![第隔首当次\\d] ?)日(?:[剂总]?量|最[大多高]|不超)|(?<!${WHEN_BEFORE})(?:[一1] ?[日天]|24 ?(?:小时|h\\b))(?!${WHEN_BEHIND})`,
  周: '每周',
  次: '每次|单次|一次性?|首剂|负荷量?',
};

/** Makes a frequency of the time word before it: "每日 2 次". */
const COUNT = ` ?(?:${HOW_MANY} ?[次剂]|次数)`;

export const SUFFIX = `(?:${Object.values(SUFFIXES).join('|')})(?![A-Za-z])`;
export const TIME_WORD = `(?:${[WORDS.分钟, WORDS.小时, WORDS.日, WORDS.周].join('|')})(?!${COUNT})`;
const PERIOD_WORDS = new RegExp(`${TIME_WORD}|${WORDS.次}`, 'g');
/** Most texts have none, and are read quickly. */
const ONE_OF_WORDS = /[日天时钟周次剂荷h]/;
const DIVIDED = new RegExp(`分[为成作]? ?${HOW_MANY} ?[次天日剂]|分次|分服|分早晚|分 ?[qQ]\\d`);

function readerOf(spellings: Spellings): (written: string) => Period {
  const periods = Object.keys(spellings) as Period[];
  const patterns = periods.map(period => new RegExp(`^(?:${spellings[period]})$`));
  return written => periods[patterns.findIndex(pattern => pattern.test(written))]!;
}

export const periodOfSuffix = readerOf(SUFFIXES);
const periodOfWord = readerOf(WORDS);

/** The periods that a text names in words, in its order. Of several before an amount, the last is the amount's. */
export const periodsIn = (text: string): Period[] =>
  ONE_OF_WORDS.test(text) ? (text.match(PERIOD_WORDS) ?? []).map(periodOfWord) : [];

export const withoutPeriods = (text: string) => (ONE_OF_WORDS.test(text) ? text.replace(PERIOD_WORDS, '') : text);

/** What a row says of a dose before it: "频次：每日 | " belongs to it, "每日最大 2 g | " to that amount. */
export function withoutOtherAmounts(before: string): string {
  const cells = before.split('|');
  return cells.slice(cells.slice(0, -1).findLastIndex(cell => AN_AMOUNT.test(cell)) + 1).join('|');
}

/** "0.1 μg/kg/min" */
export const isSpeed = ({ period }: Per) => period === '分钟' || period === '小时';

export const isTime = (period: Period | undefined) => period !== undefined && period !== ONCE;

export const perText = ({ period, suffix }: Per) => (period ? `/${suffix ?? period}` : '');

/** "分 3 次": the amount is shared out over several administrations. */
export const saysDivided = (text: string) => DIVIDED.test(text);
