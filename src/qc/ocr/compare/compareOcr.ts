import { distinct } from '#/qc/rules/wording';
import { prepare } from './hunks';
import { characters, flat, type OcrToken } from './tokens';

/** A place where the phone read `a`, the service `b`. `num`, `side`, `neg`: numbers, left/right or denials differ. */
export type OcrConflict = {
  i: number;
  a: string;
  b: string;
  before: string;
  after: string;
  num: boolean;
  side: boolean;
  neg: boolean;
};

/** `whole`: two texts of one photograph differ too much to list. `changed`: about how many characters differ. */
export type OcrCompare = { whole: boolean; changed: number; conflicts: OcrConflict[] };

export type NumberMismatch = { onlyLocal: string[]; onlyVision: string[] };

const CONTEXT_LENGTH = 8;
const NUMBERS_AND_UNITS = /[-+±−]?\d+(?:\.\d+)?|[①-⑳]|mm|cm|HU|ml|mL|%/g;
const SIDES = /[左右双]|[两对同单]侧/g;
const NEGATIONS = /[未无不非没否]|排除/g;

const differIn = (words: RegExp, a: string, b: string) =>
  (a.match(words) ?? []).join(' ') !== (b.match(words) ?? []).join(' ');

/** True if a number or unit differs. `a` and `b` may be parts of a unit: the "c" of "8cm" and the "m" of "8mm". */
function differInNumbers(a: string, b: string, before: string, after: string): boolean {
  if (differIn(NUMBERS_AND_UNITS, before + a + after, before + b + after)) return true;
  const digitsBefore = /[-+±−－＋]?[\d.．。,，]*$/.exec(before)![0];
  const digitsAfter = /^[\d.．。,，]*/.exec(after)![0];
  const isPartOfNumber = digitsBefore + digitsAfter !== '' && /[\d.．。,，]/.test(a + b);
  return isPartOfNumber && a !== b;
}

const textOf = (tokens: readonly OcrToken[]) => flat(tokens).slice(tokens[0]?.pre.length);

export function compareOcr(localText: string, visionText: string): OcrCompare {
  const { whole: areTooDifferent, changed: changedCount, hunks, local, vision } = prepare(localText, visionText);
  const conflicts = hunks.map(({ a0: localStart, a1: localEnd, b0: visionStart, b1: visionEnd }, i) => {
    const a = textOf(local.slice(localStart, localEnd));
    const b = textOf(vision.slice(visionStart, visionEnd));
    const before = characters(vision.slice(Math.max(0, visionStart - CONTEXT_LENGTH), visionStart));
    const after = characters(vision.slice(visionEnd, visionEnd + CONTEXT_LENGTH));
    const num = differInNumbers(a, b, before, after);
    return { i, a, b, before, after, num, side: differIn(SIDES, a, b), neg: differIn(NEGATIONS, a, b) };
  });
  return { whole: areTooDifferent, changed: changedCount, conflicts };
}

/** Takes the text that the phone recognised in a photograph. Replaces the words that the service read differently. */
export function applyOcrFixes(localText: string, visionText: string): { text: string; count: number; whole: boolean } {
  const { whole: areTooDifferent, hunks, local, vision } = prepare(localText, visionText);
  if (areTooDifferent) return { text: visionText.trim() || localText.trim(), count: 1, whole: true };
  if (hunks.length === 0) return { text: localText, count: 0, whole: false };
  let localPosition = 0;
  const correctedTokens = hunks.flatMap(({ a0: localStart, a1: localEnd, b0: visionStart, b1: visionEnd }) => {
    const equalTokens = local.slice(localPosition, localStart);
    localPosition = localEnd;
    return [...equalTokens, ...vision.slice(visionStart, visionEnd)];
  });
  const text = flat([...correctedTokens, ...local.slice(localPosition)]);
  return { text: text.replace(/^\n+/, '').replace(/\n{3,}/g, '\n\n'), count: hunks.length, whole: false };
}

/** Returns the numbers in a photograph that only the phone or only the service has read. */
export function numberMismatch(localText: string, visionText: string): NumberMismatch {
  const numbersOf = (text: string) => [...(text.match(/\d+(?:\.\d+)?/g) ?? [])];
  const onlyLocal = numbersOf(localText);
  const onlyVision: string[] = [];
  for (const number of numbersOf(visionText)) {
    if (onlyLocal.includes(number)) onlyLocal.splice(onlyLocal.indexOf(number), 1);
    else onlyVision.push(number);
  }
  return { onlyLocal: distinct(onlyLocal).slice(0, 12), onlyVision: distinct(onlyVision).slice(0, 12) };
}
