import { sum } from '#/core/values/numbers';
import { type Edit, myers } from './myers';
import { characters, type OcrToken, tokenize } from './tokens';

/** A difference: the phone read the tokens from `a0` up to `a1`, the service those from `b0` up to `b1`. */
export type OcrHunk = { a0: number; a1: number; b0: number; b1: number };

type Tokens = readonly OcrToken[];

const MAX_HUNKS = 20;

function hunksOf(script: readonly Edit[]): OcrHunk[] {
  const hunks: OcrHunk[] = [];
  let [localAt, visionAt] = [0, 0];
  script.forEach((edit, index) => {
    const startsHunk = edit !== '=' && (script[index - 1] ?? '=') === '=';
    if (startsHunk) hunks.push({ a0: localAt, a1: localAt, b0: visionAt, b1: visionAt });
    if (edit !== '+') localAt++;
    if (edit !== '-') visionAt++;
    if (edit !== '=') Object.assign(hunks.at(-1)!, { a1: localAt, b1: visionAt });
  });
  return hunks;
}

function isListNumber(tokens: Tokens, from: number, to: number): boolean {
  const next = tokens[to];
  const isNumber = /^(?:\d{1,2}[.、．]|[(（]\d{1,2}[)）]|[①-⑳])$/.test(characters(tokens.slice(from, to)));
  const opensLine = from === 0 || tokens[from]!.pre.includes('\n');
  const isPartOfValue = next?.pre === '' && /[\d.．,，]/.test(next.ch);
  return isNumber && opensLine && !isPartOfValue;
}

/** Joins neighbouring differences (hunks) that have no more than `maxTokensBetween` equal tokens between them. */
function mergeHunks(hunks: readonly OcrHunk[], { maxTokensBetween }: { maxTokensBetween: number }): OcrHunk[] {
  const merged: OcrHunk[] = [];
  for (const hunk of hunks) {
    const last = merged.at(-1);
    const isNearLast = last && hunk.a0 - last.a1 <= maxTokensBetween && hunk.b0 - last.b1 <= maxTokensBetween;
    if (isNearLast) Object.assign(last, { a1: hunk.a1, b1: hunk.b1 });
    else merged.push({ ...hunk });
  }
  return merged;
}

/** Makes a difference between two texts readable: adds the rest of a number, or one Chinese character on each side. */
function widened({ a0, a1, b0, b1 }: OcrHunk, local: Tokens, vision: Tokens): OcrHunk {
  const onPhone = { tokens: local, start: a0, end: a1 };
  const onService = { tokens: vision, start: b0, end: b1 };
  const readings = [onPhone, onService];
  const growLeft = () => {
    for (const reading of readings) reading.start--;
  };
  const growRight = () => {
    for (const reading of readings) reading.end++;
  };
  // Extends a difference between the texts to make it readable, but not across white space.
  const followsSpace = (token: OcrToken) => token.pre !== '';
  const mayGrowLeft = () =>
    readings.every(({ tokens, start, end }) => start > 0 && (start === end || !followsSpace(tokens[start]!)));
  const mayGrowRight = () =>
    readings.every(({ tokens, start, end }) => end < tokens.length && (start === end || !followsSpace(tokens[end]!)));

  const splitsNumber = readings.some(({ tokens, start, end }) => tokens.slice(start, end).some(({ gap }) => gap));
  const isShort = readings.every(({ start, end }) => end - start <= 2);
  if (splitsNumber) {
    const isNumeric = (token?: OcrToken) => token !== undefined && /[\d０-９.．]/.test(token.ch);
    while (mayGrowLeft() && readings.every(({ tokens, start }) => isNumeric(tokens[start - 1]))) growLeft();
    while (readings.every(({ tokens, end }) => isNumeric(tokens[end]) && !followsSpace(tokens[end]!))) growRight();
  } else if (isShort) {
    const isChinese = (position: number) => /[\u4e00-\u9fa5]/.test(vision[position]!.ch);
    const hasLeftNeighbour = () => mayGrowLeft() && isChinese(onService.start - 1);
    const hasRightNeighbour = () => mayGrowRight() && isChinese(onService.end);
    // Adds a character on the left and on the right of the difference, or two on one side if the other has none.
    if (hasLeftNeighbour()) growLeft();
    else if (hasRightNeighbour()) growRight();
    if (hasRightNeighbour()) growRight();
    else if (hasLeftNeighbour()) growLeft();
  }
  return { a0: onPhone.start, a1: onPhone.end, b0: onService.start, b1: onService.end };
}

const countCharacters = ({ a0, a1, b0, b1 }: OcrHunk) => Math.max(a1 - a0, b1 - b0);

/** Lists what phone and service read differently in a photograph, as readable pieces without list numbers. */
function readableHunks(edits: readonly Edit[], local: Tokens, vision: Tokens): OcrHunk[] {
  const isOnlyListNumber = ({ a0, a1, b0, b1 }: OcrHunk) =>
    (b0 === b1 && isListNumber(local, a0, a1)) || (a0 === a1 && isListNumber(vision, b0, b1));
  const relevantHunks = hunksOf(edits).filter(hunk => !isOnlyListNumber(hunk));
  const widenedHunks = mergeHunks(relevantHunks, { maxTokensBetween: 1 }).map(hunk => widened(hunk, local, vision));
  const withoutOverlaps = mergeHunks(widenedHunks, { maxTokensBetween: 0 });
  return withoutOverlaps;
}

/** Compares the phone's and the service's text of one photograph. `whole`: there are too many differences to list. */
export function prepare(localText: string, visionText: string) {
  const [local, vision] = [tokenize(localText), tokenize(visionText)];
  const tooDifferent = (changed: number) => ({ whole: true, changed, hunks: [] as OcrHunk[], local, vision });
  const isOnlyOneEmpty = (local.length === 0) !== (vision.length === 0);
  if (isOnlyOneEmpty) return tooDifferent(0);

  const longerLength = Math.max(local.length, vision.length);
  const keysOf = (tokens: Tokens) => tokens.map(({ key }) => key);
  const edits = myers(keysOf(local), keysOf(vision));
  if (!edits) return tooDifferent(longerLength);

  const hunks = readableHunks(edits, local, vision);
  const changed = sum(hunks.map(countCharacters));
  const maxChanged = Math.max(8, 0.3 * longerLength);
  if (hunks.length > MAX_HUNKS || changed > maxChanged) return tooDifferent(changed);
  return { whole: false, changed, hunks, local, vision };
}
