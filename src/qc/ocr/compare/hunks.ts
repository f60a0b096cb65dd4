import { type Edit, myers } from './myers';
import { characters, type OcrToken, tokenize } from './tokens';

/** A difference: the phone read the tokens from `a0` up to `a1`, the service those from `b0` up to `b1`. */
export type OcrHunk = { a0: number; a1: number; b0: number; b1: number };

type Tokens = readonly OcrToken[];

const MAX_HUNKS = 20;

function hunksOf(script: readonly Edit[]): OcrHunk[] {
  const hunks: OcrHunk[] = [];
  let [localAt, visionAt] = [0, 0];
  script.forEach((edit, at) => {
    const startsHunk = edit !== '=' && (script[at - 1] ?? '=') === '=';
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

/** Joins neighbouring hunks that have no more than `gap` equal tokens between them. */
function mergeHunks(hunks: readonly OcrHunk[], gap: number): OcrHunk[] {
  const merged: OcrHunk[] = [];
  for (const hunk of hunks) {
    const last = merged.at(-1);
    if (last && hunk.a0 - last.a1 <= gap && hunk.b0 - last.b1 <= gap) Object.assign(last, { a1: hunk.a1, b1: hunk.b1 });
    else merged.push({ ...hunk });
  }
  return merged;
}

/** Widens a difference until the doctor can read it: to a whole number, or by a Chinese character on each side. */
function widened(start: OcrHunk, local: Tokens, vision: Tokens): OcrHunk {
  let { a0, a1, b0, b1 } = start;
  const grow = (side: 'left' | 'right') => {
    if (side === 'left') [a0, b0] = [a0 - 1, b0 - 1];
    else [a1, b1] = [a1 + 1, b1 + 1];
  };
  // A difference never grows across white space.
  const isJoined = (tokens: Tokens, at: number, isEmpty: boolean) => isEmpty || tokens[at]!.pre === '';
  const mayGrowLeft = () => a0 > 0 && b0 > 0 && isJoined(local, a0, a0 === a1) && isJoined(vision, b0, b0 === b1);
  const mayGrowRight = () =>
    a1 < local.length && b1 < vision.length && isJoined(local, a1, a0 === a1) && isJoined(vision, b1, b0 === b1);

  const splitsNumber = [...local.slice(a0, a1), ...vision.slice(b0, b1)].some(({ gap }) => gap);
  const isShort = a1 - a0 <= 2 && b1 - b0 <= 2;
  if (splitsNumber) {
    const isNumeric = (token?: OcrToken) => token !== undefined && /[\d０-９.．]/.test(token.ch);
    while (mayGrowLeft() && isNumeric(local[a0 - 1]) && isNumeric(vision[b0 - 1])) grow('left');
    while ([local[a1], vision[b1]].every(token => isNumeric(token) && token!.pre === '')) grow('right');
  } else if (isShort) {
    const isChinese = (at: number) => /[\u4e00-\u9fa5]/.test(vision[at]!.ch);
    const hasLeftNeighbour = () => mayGrowLeft() && isChinese(b0 - 1);
    const hasRightNeighbour = () => mayGrowRight() && isChinese(b1);
    // Takes one character from each side. If a side has none, takes two from the other.
    if (hasLeftNeighbour()) grow('left');
    else if (hasRightNeighbour()) grow('right');
    if (hasRightNeighbour()) grow('right');
    else if (hasLeftNeighbour()) grow('left');
  }
  return { a0, a1, b0, b1 };
}

/** Finds the places where two readings differ. `whole` is true if there are too many to list. */
export function prepare(localText: string, visionText: string) {
  const [local, vision] = [tokenize(localText), tokenize(visionText)];
  const maxLength = Math.max(local.length, vision.length);
  const withoutHunks = (whole: boolean, changed: number) => ({ whole, changed, hunks: [] as OcrHunk[], local, vision });
  const isOneEmpty = local.length === 0 || vision.length === 0;
  if (isOneEmpty) return withoutHunks(maxLength > 0, 0);

  const keysOf = (tokens: Tokens) => tokens.map(({ key }) => key);
  const edits = myers(keysOf(local), keysOf(vision));
  if (!edits) return withoutHunks(true, maxLength);

  const isOnlyListNumber = ({ a0, a1, b0, b1 }: OcrHunk) =>
    (b0 === b1 && isListNumber(local, a0, a1)) || (a0 === a1 && isListNumber(vision, b0, b1));
  const relevantHunks = hunksOf(edits).filter(hunk => !isOnlyListNumber(hunk));
  const widenedHunks = mergeHunks(relevantHunks, 1).map(hunk => widened(hunk, local, vision));
  const hunks = mergeHunks(widenedHunks, 0);
  const changed = hunks.reduce((sum, { a0, a1, b0, b1 }) => sum + Math.max(a1 - a0, b1 - b0), 0);
  const areTooMany = hunks.length > MAX_HUNKS || changed > Math.max(8, 0.3 * maxLength);
  return areTooMany ? withoutHunks(true, changed) : { whole: false, changed, hunks, local, vision };
}
