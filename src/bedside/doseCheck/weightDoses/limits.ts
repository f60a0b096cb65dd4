import { AMOUNT, type Amount, amountOf, HOW_MANY, PER_KG, RANGE_SIGN } from './amounts';
import { type Per, periodOfSuffix, periodsIn, SUFFIX } from './periods';
import { clauseBefore, clausesOf } from './sentences';

/** `isFixed` is a limit that the answer doesn't name. */
export type Cap = Amount & Per & { isFixed?: boolean };

type Reading =
  | { says: 'cap'; cap: Cap }
  /** It limits something else than the amount given: "不超过 4 次", "最大 80 mg/kg". */
  | { says: 'other'; perKg?: boolean }
  /** "不超过成人量", "最大 100 万 U" */
  | { says: 'unreadable' };

/** What a limit word or sign says, and where it starts and ends in its sentence, with its amount. */
export type Limit = Reading & { start: number; end: number };

const WORD =
  '最大|最多|至多|最高|极量|限量|上限|封顶|为限|控制在|\\b(?:max|Max|MAX)|(?:不[宜应得能可要]?|[勿别]|避免)(?:超过?|[大高多]于| ?[>＞])';
const SIGN = '[≤≦]|<=|(?<=[总剂]量 ?|速[度率]? ?|kg ?[（(])[<＜]';
/** Between a word and its amount: no digits but those of "24 小时", and no end of a clause, bracket or cell. */
const GAP = '(?:24 ?小时|[^\\d，,）)|]){0,10}?';
const NO_DOSE_UNIT = '[次剂天日周月秒%％]|个|小时|分钟|(?:min|h|d|s)\\b|mmHg|cmH';

const WORDS = new RegExp(`${WORD}|(${SIGN})`, 'g');
const AMOUNT_BEHIND = new RegExp(`^${GAP}(?<!\\.)${AMOUNT}(?: ?/ ?(${SUFFIX}))?`);
const OTHER_BEHIND = new RegExp(`^${GAP}${HOW_MANY} ?(?:${NO_DOSE_UNIT})`);

const CLOSING_WORD = `以[内下]|为限|为?(?:封顶|上限|max)(?!${GAP}${AMOUNT})`;
const SAID_BEHIND = new RegExp(`(${AMOUNT}(?: ?/ ?[A-Za-z一-龥]+?)*) ?(?:${CLOSING_WORD})`, 'g');
const SAID_BEFORE = new RegExp(
  `(?:${WORD}|(?<!下)限|\\b(?:up to|not? (?:to exceed|more than)))(?= ?${AMOUNT})|` +
    `[或与和](?= ?${AMOUNT}[^。\\d]{0,4}(?:取[^，。\\d]{0,5}|较|以)[小低])`,
  'g',
);

const PER = ` ?/ ?${SUFFIX}`;
/** "最大 1 g/次，3 g/日" */
const SAID_ONCE = new RegExp(`((?:${WORD})${GAP}${AMOUNT}${PER})[，,、] ?(?=${AMOUNT}${PER})`, 'g');

/** "500 mg 以内", "限 500 mg" and "或 500 mg（取小者）" all say "不超过 500 mg". */
export const withPlainLimits = (text: string) =>
  text.replace(SAID_BEHIND, '不超过 $1').replace(SAID_BEFORE, '不超过').replace(SAID_ONCE, '$1，不超过 ');

/** Behind an amount or before it, these make it one of body size or strength. */
const PER_SIZE = /^ ?\/ ?[（(]?(?:kg|公斤|千克|m[²2]|㎡|\d* ?[md]?[lL])/;
const IS_PER_KG = new RegExp(`^ ?${PER_KG}`);
/** Behind an amount, these show that it isn't the whole limit. */
const SEQUELS = [
  new RegExp(`^${RANGE_SIGN}\\d`), // 0.3 mg～0.5 mg
  new RegExp(`^ ?(?:[（(][^）)]{0,10}[）)])? ?[或和/、] ?${AMOUNT}(?! ?/ ?kg)`), // 75 mg/kg 或 4 g, 6 mg / 12 mg
];
const REST_OF_UNIT = /^[^ ，,或]*/;

/** What an amount that ends at `end` says as a limit. */
function readAmount(text: string, [, low, high, unit, suffix]: RegExpExecArray, end: number): Reading {
  // "每日不超过 75 mg/kg，且不超过 4 g" is one clause.
  const before = clauseBefore(text.replace(/，(?=[且并])/g, ' '), end);
  const behind = text.slice(end);
  const perSize = PER_SIZE.test(behind);
  const sequel = perSize ? behind.replace(REST_OF_UNIT, '') : behind;
  if (SEQUELS.some(pattern => pattern.test(sequel))) return { says: 'unreadable' };
  if (perSize) return { says: 'other', perKg: IS_PER_KG.test(behind) };
  const [nextWords] = clausesOf(behind)[0]!.split(/[、）)|]/);
  const periodBehind = periodsIn(nextWords!)[0];
  const period = suffix ? periodOfSuffix(suffix) : (periodsIn(before).at(-1) ?? periodBehind);
  return { says: 'cap', cap: { ...amountOf(low!, high, unit!), period, suffix } };
}

function limitAt(text: string, { 0: word, 1: sign, index: start }: RegExpExecArray): Limit | undefined {
  const wordEnd = start + word.length;
  const behind = AMOUNT_BEHIND.exec(text.slice(wordEnd));
  if (behind) {
    const end = wordEnd + behind[0].length;
    return { start, end, ...readAmount(text, behind, end) };
  }
  // A sign stands before ages and laboratory values too.
  if (sign) return undefined;
  const other = OTHER_BEHIND.exec(text.slice(wordEnd));
  return { start, end: wordEnd + (other?.[0].length ?? 0), says: other ? 'other' : 'unreadable' };
}

export function limitsIn(text: string): Limit[] {
  const limits: Limit[] = [];
  for (const word of text.matchAll(WORDS)) {
    // "最大剂量不超过 90 mg" is one limit.
    const limit = word.index >= (limits.at(-1)?.end ?? 0) && limitAt(text, word);
    if (limit) limits.push(limit);
  }
  return limits;
}
