import { myers } from '#/qc/ocr/compare/myers';

/** A line that the doctor has kept, with its number in the old text and in the new text. */
type KeptLine = { oldNumber: number; newNumber: number };

const MAX_CHANGED_SHARE = 0.4;

const isSameApartFromCorrections = (one: string, other: string) =>
  myers([...one], [...other], Math.floor(MAX_CHANGED_SHARE * Math.max(one.length, other.length))) !== null;

function keptLines(oldLines: readonly string[], newLines: readonly string[]): KeptLine[] {
  // Turns each corrected line back into its old form, so that the comparison recognises it.
  const linesBeforeCorrection = newLines.map(line => {
    if (oldLines.includes(line)) return line;
    return oldLines.find(oldLine => isSameApartFromCorrections(oldLine, line)) ?? line;
  });
  const edits = myers(oldLines, linesBeforeCorrection);
  const areTooDifferent = edits === null;
  if (areTooDifferent) return [];
  const kept: KeptLine[] = [];
  let [oldNumber, newNumber] = [0, 0];
  for (const edit of edits) {
    const [isAdded, isRemoved] = [edit === '+', edit === '-'];
    if (!isAdded && !isRemoved) kept.push({ oldNumber, newNumber });
    if (!isAdded) oldNumber++;
    if (!isRemoved) newNumber++;
  }
  return kept;
}

const TOP: KeptLine = { oldNumber: 0, newNumber: 0 };

/** Estimates a line's number after an edit: its distance from the unchanged line `kept` is assumed to be the same. */
const estimateNewNumber = (oldNumber: number, kept: KeptLine) => kept.newNumber + (oldNumber - kept.oldNumber);

/** Finds a photograph's text after the doctor has edited it. Before, it stood from line `oldStart` up to `oldEnd`. */
function findReading(kept: readonly KeptLine[], oldStart: number, oldEnd: number): { start: number; end: number } {
  const lastAbove = kept.findLast(({ oldNumber }) => oldNumber < oldStart) ?? TOP;
  const startBelowTextAbove = estimateNewNumber(oldStart, lastAbove);
  const keptOfReading = kept.filter(({ oldNumber }) => oldNumber >= oldStart);
  const [firstKept, lastKept] = [keptOfReading[0], keptOfReading.at(-1)];
  if (!firstKept || !lastKept) return { start: startBelowTextAbove, end: estimateNewNumber(oldEnd, lastAbove) };
  // If 5 new lines stand in place of the photograph's first 2, the lower 2 count as the photograph's, rewritten by the
  // doctor. The upper 3 count as the doctor's own.
  const startWithRewrittenLines = Math.max(startBelowTextAbove, estimateNewNumber(oldStart, firstKept));
  return { start: Math.min(startWithRewrittenLines, firstKept.newNumber), end: estimateNewNumber(oldEnd, lastKept) };
}

/** Replaces `reading`, the text read in a photograph, by a corrected one, even if the doctor has changed some lines. */
export function replaceReading(box: string, textAbove: string, reading: string, newText: string): string {
  const position = box.lastIndexOf(reading);
  const isUnchanged = position >= 0;
  if (isUnchanged) return box.slice(0, position) + newText + box.slice(position + reading.length);

  const boxLines = box.split('\n');
  const linesAbove = textAbove ? textAbove.split('\n') : [];
  const oldLines = [...linesAbove, ...reading.split('\n')];
  const { start, end } = findReading(keptLines(oldLines, boxLines), linesAbove.length, oldLines.length);
  return [...boxLines.slice(0, start), newText, ...boxLines.slice(end)].join('\n');
}
