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

/** Estimates where an old line now stands, if no line was added or removed between this line and the kept line. */
const estimateNewNumber = (oldNumber: number, kept: KeptLine) => kept.newNumber + (oldNumber - kept.oldNumber);

/** Finds the photograph's text in the changed box. In the old box, it stood from line `oldStart` up to line `oldEnd`. */
function findReading(kept: readonly KeptLine[], oldStart: number, oldEnd: number): { start: number; end: number } {
  const lastAbove = kept.findLast(({ oldNumber }) => oldNumber < oldStart) ?? TOP;
  const startBelowTextAbove = estimateNewNumber(oldStart, lastAbove);
  const keptOfReading = kept.filter(({ oldNumber }) => oldNumber >= oldStart);
  const [firstKept, lastKept] = [keptOfReading[0], keptOfReading.at(-1)];
  if (!firstKept || !lastKept) return { start: startBelowTextAbove, end: estimateNewNumber(oldEnd, lastAbove) };
  // Lines above the first kept line are lines of the photograph that the doctor has rewritten, but only as many as the
  // photograph had there. The doctor has added any others.
  const startWithRewrittenLines = Math.max(startBelowTextAbove, estimateNewNumber(oldStart, firstKept));
  return { start: Math.min(startWithRewrittenLines, firstKept.newNumber), end: estimateNewNumber(oldEnd, lastKept) };
}

/** Replaces a photograph's text in the box, even if the doctor has corrected it. `textAbove` is what stood above it. */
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
