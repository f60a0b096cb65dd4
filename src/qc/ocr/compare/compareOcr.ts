import { distinct } from '#/qc/rules/wording';
import { prepare } from './hunks';
import { characters, flat, type OcrToken } from './tokens';

/** The phone read `a` where the service read `b`. The flags tell whether numbers, sides or denials differ. */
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

/** `whole`: too different to list. `changed`: about how many characters differ. */
export type OcrCompare = { whole: boolean; changed: number; conflicts: OcrConflict[] };

export type NumberMismatch = { onlyLocal: string[]; onlyVision: string[] };

const AROUND = 8;
const NUMBERS_AND_UNITS = /[-+±−]?\d+(?:\.\d+)?|[①-⑳]|mm|cm|HU|ml|mL|%/g;
const SIDES = /[左右双]|[两对同单]侧/g;
const NEGATIONS = /[未无不非没否]|排除/g;

const differIn = (words: RegExp, a: string, b: string) =>
  (a.match(words) ?? []).join(' ') !== (b.match(words) ?? []).join(' ');

/** A stretch may be a piece of a number or a unit, which shows only with the rest of it: the c of 8cm against 8mm. */
function differInNumbers(a: string, b: string, before: string, after: string): boolean {
  const lead = /[-+±−－＋]?[\d.．。,，]*$/.exec(before)![0];
  const trail = /^[\d.．。,，]*/.exec(after)![0];
  return (
    differIn(NUMBERS_AND_UNITS, before + a + after, before + b + after) ||
    (lead + trail !== '' && /[\d.．。,，]/.test(a + b) && a !== b)
  );
}

const written = (tokens: readonly OcrToken[]) => flat(tokens).slice(tokens[0]?.pre.length);

/** Compares the phone's reading of a photograph with the service's. */
export function compareOcr(localText: string, visionText: string): OcrCompare {
  const { whole, changed, hunks, local, vision } = prepare(localText, visionText);
  const conflicts = hunks.map(({ a0, a1, b0, b1 }, i) => {
    const [a, b] = [written(local.slice(a0, a1)), written(vision.slice(b0, b1))];
    const before = characters(vision.slice(Math.max(0, b0 - AROUND), b0));
    const after = characters(vision.slice(b1, b1 + AROUND));
    return {
      i,
      a,
      b,
      before,
      after,
      num: differInNumbers(a, b, before, after),
      side: differIn(SIDES, a, b),
      neg: differIn(NEGATIONS, a, b),
    };
  });
  return { whole, changed, conflicts };
}

/** The phone's reading with the service's words wherever they differ. */
export function applyOcrFixes(localText: string, visionText: string): { text: string; count: number; whole: boolean } {
  const { whole, hunks, local, vision } = prepare(localText, visionText);
  if (whole) return { text: visionText.trim() || localText.trim(), count: 1, whole };
  if (hunks.length === 0) return { text: localText, count: 0, whole };
  const spliced = hunks.flatMap(({ a0, b0, b1 }, at) => [
    ...local.slice(hunks[at - 1]?.a1 ?? 0, a0),
    ...vision.slice(b0, b1),
  ]);
  const text = flat([...spliced, ...local.slice(hunks.at(-1)!.a1)]);
  return { text: text.replace(/^\n+/, '').replace(/\n{3,}/g, '\n\n'), count: hunks.length, whole };
}

/** The numbers that one reading holds more often than the other. */
export function numberMismatch(localText: string, visionText: string): NumberMismatch {
  const numbersOf = (text: string) => [...(text.match(/\d+(?:\.\d+)?/g) ?? [])];
  const local = numbersOf(localText);
  const vision: string[] = [];
  for (const number of numbersOf(visionText)) {
    if (local.includes(number)) local.splice(local.indexOf(number), 1);
    else vision.push(number);
  }
  return { onlyLocal: distinct(local).slice(0, 12), onlyVision: distinct(vision).slice(0, 12) };
}
