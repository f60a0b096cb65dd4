import { myers } from '#/qc/ocr/compare/myers';

/** A line that the doctor has kept, with its number in the text before and after the doctor's edits. */
type KeptLine = { oldNumber: number; newNumber: number };

/** The numbers of a text's first line and of the line after its last one. */
type LineRange = { start: number; end: number };

const MAX_CHANGED_SHARE = 0.4;

const isSameApartFromCorrections = (one: string, other: string) =>
  myers([...one], [...other], Math.floor(MAX_CHANGED_SHARE * Math.max(one.length, other.length))) !== null;

function findKeptLines(oldLines: readonly string[], newLines: readonly string[]): KeptLine[] {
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

/** Returns where a part of the text stands after the doctor's edits. `old` tells where it stood before. */
function findRangeAfterEdits(old: LineRange, keptLines: readonly KeptLine[]): LineRange {
  const lastAbove = keptLines.findLast(({ oldNumber }) => oldNumber < old.start) ?? TOP;
  const startBelowTextAbove = estimateNewNumber(old.start, lastAbove);
  const keptOfPart = keptLines.filter(({ oldNumber }) => oldNumber >= old.start);
  const [firstKept, lastKept] = [keptOfPart[0], keptOfPart.at(-1)];
  if (!firstKept || !lastKept) return { start: startBelowTextAbove, end: estimateNewNumber(old.end, lastAbove) };
  // If the doctor has put 5 lines in place of the part's first 2, the last 2 of the 5 count as the old lines, rewritten. The
  // first 3 count as the doctor's own text.
  const startWithRewrittenLines = Math.max(startBelowTextAbove, estimateNewNumber(old.start, firstKept));
  return { start: Math.min(startWithRewrittenLines, firstKept.newNumber), end: estimateNewNumber(old.end, lastKept) };
}

/**
 * Replaces the text that was read in a photograph by a corrected one. Finds it in the input box even if the doctor has
 * edited some of its lines. `textAbove` is the text that stood above it before.
 */
export function replacePhotoText(inputText: string, textAbove: string, photoText: string, correctedText: string) {
  const position = inputText.lastIndexOf(photoText);
  const isUnedited = position >= 0;
  if (isUnedited) return inputText.slice(0, position) + correctedText + inputText.slice(position + photoText.length);

  const linesAbove = textAbove ? textAbove.split('\n') : [];
  const linesBeforeEdits = [...linesAbove, ...photoText.split('\n')];
  const linesAfterEdits = inputText.split('\n');
  const rangeBeforeEdits = { start: linesAbove.length, end: linesBeforeEdits.length };
  const keptLines = findKeptLines(linesBeforeEdits, linesAfterEdits);
  const { start, end } = findRangeAfterEdits(rangeBeforeEdits, keptLines);
  return [...linesAfterEdits.slice(0, start), correctedText, ...linesAfterEdits.slice(end)].join('\n');
}
