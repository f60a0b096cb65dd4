import { clamp } from '#/core/values/numbers';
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
  const kept: KeptLine[] = [];
  let [oldNumber, newNumber] = [0, 0];
  for (const edit of myers(oldLines, linesBeforeCorrection) ?? []) {
    if (edit === '=') kept.push({ oldNumber, newNumber });
    if (edit !== '+') oldNumber++;
    if (edit !== '-') newNumber++;
  }
  return kept;
}

/** Estimates the number of an old line in the new text: as many lines from a kept line as in the old text. */
const estimateNewNumber = (oldNumber: number, near: KeptLine) => near.newNumber + (oldNumber - near.oldNumber);

/** Replaces a photograph's text in the box, even if the doctor has corrected it. `textAbove` is what stood above it. */
export function replaceReading(box: string, textAbove: string, reading: string, newText: string): string {
  const position = box.lastIndexOf(reading);
  const isUnchanged = position >= 0;
  if (isUnchanged) return box.slice(0, position) + newText + box.slice(position + reading.length);

  const boxLines = box.split('\n');
  const linesAbove = textAbove ? textAbove.split('\n') : [];
  const oldLines = [...linesAbove, ...reading.split('\n')];
  const kept = keptLines(oldLines, boxLines);
  const keptAbove = kept.filter(({ oldNumber }) => oldNumber < linesAbove.length);
  const keptOfReading = kept.filter(({ oldNumber }) => oldNumber >= linesAbove.length);
  const lastAbove = keptAbove.at(-1) ?? { oldNumber: 0, newNumber: 0 };
  const firstOfReading = keptOfReading[0] ?? { oldNumber: Infinity, newNumber: boxLines.length };
  // If the doctor has rewritten the first lines of the reading, these lines are replaced, too.
  const startByReading = estimateNewNumber(linesAbove.length, firstOfReading);
  const startByTextAbove = estimateNewNumber(linesAbove.length, lastAbove);
  const start = clamp(startByReading, startByTextAbove, firstOfReading.newNumber);
  const end = estimateNewNumber(oldLines.length, keptOfReading.at(-1) ?? lastAbove);
  return [...boxLines.slice(0, start), newText, ...boxLines.slice(end)].join('\n');
}
