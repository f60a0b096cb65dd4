import { type Edit, myers } from './myers';
import { characters, type OcrToken, tokenize } from './tokens';

/** The local tokens from `a0` up to `a1` stand against the vision tokens from `b0` up to `b1`. */
export type OcrHunk = { a0: number; a1: number; b0: number; b1: number };

type Tokens = readonly OcrToken[];

const MOST_HUNKS = 20;

function hunksOf(script: readonly Edit[]): OcrHunk[] {
  const hunks: OcrHunk[] = [];
  let [a, b] = [0, 0];
  script.forEach((edit, at) => {
    if (edit !== '=' && (script[at - 1] ?? '=') === '=') hunks.push({ a0: a, a1: a, b0: b, b1: b });
    if (edit !== '+') a++;
    if (edit !== '-') b++;
    if (edit !== '=') Object.assign(hunks.at(-1)!, { a1: a, b1: b });
  });
  return hunks;
}

function isListNumber(tokens: Tokens, from: number, to: number): boolean {
  const next = tokens[to];
  return (
    /^(?:\d{1,2}[.、．]|[(（]\d{1,2}[)）]|[①-⑳])$/.test(characters(tokens.slice(from, to))) &&
    (from === 0 || tokens[from]!.pre.includes('\n')) &&
    !(next?.pre === '' && /[\d.．,，]/.test(next.ch))
  );
}

/** Joins hunks that are at most `gap` equal tokens apart. */
function mergeHunks(hunks: readonly OcrHunk[], gap: number): OcrHunk[] {
  const merged: OcrHunk[] = [];
  for (const hunk of hunks) {
    const last = merged.at(-1);
    if (last && hunk.a0 - last.a1 <= gap && hunk.b0 - last.b1 <= gap) Object.assign(last, { a1: hunk.a1, b1: hunk.b1 });
    else merged.push({ ...hunk });
  }
  return merged;
}

/** A difference is shown with enough around it to be read: a whole number, or a Chinese neighbour on each side. */
function widened(start: OcrHunk, local: Tokens, vision: Tokens): OcrHunk {
  let { a0, a1, b0, b1 } = start;
  const joined = (tokens: Tokens, at: number, empty: boolean) => empty || tokens[at]!.pre === '';
  const joinedLeft = () => a0 > 0 && b0 > 0 && joined(local, a0, a0 === a1) && joined(vision, b0, b0 === b1);
  const joinedRight = () =>
    a1 < local.length && b1 < vision.length && joined(local, a1, a0 === a1) && joined(vision, b1, b0 === b1);
  const grow = (left: boolean) => {
    if (left) [a0, b0] = [a0 - 1, b0 - 1];
    else [a1, b1] = [a1 + 1, b1 + 1];
  };

  if ([...local.slice(a0, a1), ...vision.slice(b0, b1)].some(({ gap }) => gap)) {
    const numeric = (token?: OcrToken) => token !== undefined && /[\d０-９.．]/.test(token.ch);
    while (joinedLeft() && numeric(local[a0 - 1]) && numeric(vision[b0 - 1])) grow(true);
    while ([local[a1], vision[b1]].every(token => numeric(token) && token!.pre === '')) grow(false);
  } else if (a1 - a0 <= 2 && b1 - b0 <= 2) {
    const chinese = (at: number) => /[\u4e00-\u9fa5]/.test(vision[at]!.ch);
    for (const leftFirst of [true, false]) {
      const [left, right] = [joinedLeft() && chinese(b0 - 1), joinedRight() && chinese(b1)];
      if (left || right) grow(leftFirst ? left : !right);
    }
  }
  return { a0, a1, b0, b1 };
}

/** Where two readings differ; `whole` when that is too much to list. */
export function prepare(localText: string, visionText: string) {
  const [local, vision] = [tokenize(localText), tokenize(visionText)];
  const longer = Math.max(local.length, vision.length);
  const unlisted = (whole: boolean, changed: number) => ({ whole, changed, hunks: [] as OcrHunk[], local, vision });
  if (local.length === 0 || vision.length === 0) return unlisted(longer > 0, 0);

  const script = myers(
    local.map(({ key }) => key),
    vision.map(({ key }) => key),
  );
  if (!script) return unlisted(true, longer);

  const onlyNumbering = ({ a0, a1, b0, b1 }: OcrHunk) =>
    (b0 === b1 && isListNumber(local, a0, a1)) || (a0 === a1 && isListNumber(vision, b0, b1));
  const near = mergeHunks(
    hunksOf(script).filter(hunk => !onlyNumbering(hunk)),
    1,
  );
  const hunks = mergeHunks(
    near.map(hunk => widened(hunk, local, vision)),
    0,
  );
  const changed = hunks.reduce((sum, { a0, a1, b0, b1 }) => sum + Math.max(a1 - a0, b1 - b0), 0);
  if (hunks.length > MOST_HUNKS || changed > Math.max(8, 0.3 * longer)) return unlisted(true, changed);
  return { whole: false, changed, hunks, local, vision };
}
