import { ADRENALINE_ADDED, adultLimitsOf } from './adultLimits';
import { AMOUNT, type Amount, amountOf, HOW_MANY, kindOf, PER_KG, RANGE_SIGN, sizeOf } from './amounts';
import type { Dose } from './doses';
import { isSurelyIn, isSurelyOutside, type Patient } from './groups';
import { isSpeed, isTime, ONCE, type Per, periodOfSuffix, periodsIn, SUFFIX } from './periods';
import { givesDose, OPENING, type Piece } from './pieces';
import type { Remark } from './remarks';
import { clauseBefore, clausesOf } from './sentences';
import { isWayOfGiving } from './wayOfGiving';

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

/** "不超过 50 mg/min" limits the speed of a single dose, not its size. */
const isOnSpeed = (cap: Cap, dose: Dose) => isSpeed(cap) && cap.period !== dose.period;

/** Whether a limit may be the dose's cap, readable or not. */
const mayCap = (limit: Limit | undefined, dose: Dose) =>
  limit?.says === 'cap' ? !isOnSpeed(limit.cap, dose) : limit?.says === 'unreadable';

/** "单次最大 90 mg，按 0.9 mg/kg 给药": a limit ahead of the first dose may be this dose's or another drug's. */
const followsALimit = (dose: Dose, pieces: Piece[], patient: Patient) =>
  pieces
    .slice(0, pieces.findIndex(piece => piece.dose) + 1)
    .some(
      ({ limit, groups }) =>
        (mayCap(limit, dose) || (limit?.says === 'other' && limit.perKg)) && !isSurelyOutside(groups, patient),
    );

/** "利多卡因（加肾上腺素）7 mg/kg" and "利多卡因 7 mg/kg（加肾上腺素）" */
function fixedCaps(dose: Dose, sentence: Piece[], behind: Piece[]): Cap[] {
  const own = sentence.findIndex(piece => piece.dose === dose);
  const last = sentence.findLastIndex((piece, index) => index < own && piece.dose);
  const remark = OPENING.test(behind[0]?.text ?? '') && !behind[1]?.dose ? behind[1]?.text : '';
  const around = [...sentence.slice(last + 1, own + 1).map(({ text }) => text), remark].join('');
  return adultLimitsOf(dose.drug, around).map(limit => ({ ...limit, isFixed: true }));
}

/** What a cell with another dose says of this one's caps. Doses by weight are held against each other's later. */
function capsBeside(cell: Piece[], patient: Patient): Piece[] {
  const isOthers = cell.some(({ groups }) => isSurelyOutside(groups, patient));
  // "成人 0.5 mg，儿童最大 0.3 mg"
  if (isOthers) return cell.filter(({ limit, groups }) => limit && groups.length > 0);
  return cell.some(({ dose }) => dose) ? [] : cell;
}

/** The dose's caps for the patient; undefined where there may be one that can't be told. */
export function capsOf(
  dose: Dose,
  sentence: Piece[],
  cells: Piece[][],
  remarks: Remark[],
  patient: Patient,
): Cap[] | undefined {
  if (followsALimit(dose, sentence, patient)) return undefined;
  const behind = cells.flatMap((cell, place) => (place > 0 && givesDose(cell) ? capsBeside(cell, patient) : cell));
  let caps: Cap[] = [];
  let isNear = true;
  for (const [index, piece] of behind.entries()) {
    const { groups, limit, rest, isWay } = piece;
    if (isSurelyOutside(groups, patient)) continue;
    const isTheirs = isSurelyIn(groups, patient);
    // A cell of its own is the row's, whatever the one before says.
    isNear ||= behind[index - 1]?.text.endsWith('|') ?? false;
    isNear &&= isWay || isWayOfGiving(rest.replaceAll(dose.drug, '').replace(ADRENALINE_ADDED, ''));
    if (mayCap(limit, dose)) {
      if (limit?.says !== 'cap' || !isNear || !isTheirs) return caps.length > 0 && isTheirs ? caps : undefined;
      const isBeside = index === 1 && OPENING.test(behind[0]!.text) && isTime(dose.period);
      const cap = { ...limit.cap, period: limit.cap.period ?? (isBeside ? dose.period : undefined) };
      const rival = caps.find(({ period }) => period === cap.period);
      // "最大 40 mg/d（≥12 岁最大 60 mg/d）" names whose the second is, "口服最大 50 mg，静脉最大 25 mg" doesn't.
      if (rival && groups.length === 0 && sizeOf(rival) !== sizeOf(cap)) return undefined;
      caps = [...caps.filter(other => other !== rival), cap];
    }
    // The cap behind "1 mg/kg 静注（或 4 mg/kg 肌注）" is both doses'.
    if (piece.dose && (caps.length > 0 || !isNear)) break;
  }
  for (const { cap, purpose } of remarks) {
    const rivals = caps.filter(({ period = ONCE }) => period === (cap.period ?? ONCE));
    // The dose's own cap counts more, unless the remark is on just what the dose is for.
    const isTheirs = rivals.length === 0 || purpose !== '';
    if (isTheirs && !isOnSpeed(cap, dose)) caps = [...caps.filter(other => !rivals.includes(other)), cap];
  }
  const isNew = (limit: Cap) => !caps.some(({ period }) => period === limit.period);
  return [...caps, ...fixedCaps(dose, sentence, behind).filter(isNew)];
}

/** Whether a dose's total can be held against a cap. A bare cap behind a divided day's dose may be meant for either. */
export function isComparable(cap: Cap, dose: Dose, divided: boolean): boolean {
  if (kindOf(cap) !== kindOf(dose)) return false;
  return !isTime(dose.period) || cap.period === dose.period || (dose.period === '日' && !cap.period && !divided);
}
