import { clamp } from '#/core/values/numbers';
import { myers } from '#/qc/ocr/compare/myers';

type KeptLine = { oldNumber: number; newNumber: number };

const MAX_CHANGED_SHARE = 0.4;

/** True if the two lines are the same, apart from a few corrections. */
const isSameLine = (one: string, other: string) =>
  myers([...one], [...other], Math.floor(MAX_CHANGED_SHARE * Math.max(one.length, other.length))) !== null;

function keptLines(oldLines: readonly string[], newLines: readonly string[]): KeptLine[] {
  // Turns each corrected line back into its old form, so that the comparison recognises it.
  const uncorrected = newLines.map(
    line => (oldLines.includes(line) ? line : oldLines.find(old => isSameLine(old, line))) ?? line,
  );
  const kept: KeptLine[] = [];
  let [oldNumber, newNumber] = [0, 0];
  for (const edit of myers(oldLines, uncorrected) ?? []) {
    if (edit === '=') kept.push({ oldNumber, newNumber });
    if (edit !== '+') oldNumber++;
    if (edit !== '-') newNumber++;
  }
  return kept;
}

/** Returns the new number of an old line, assuming that it has moved by as many lines as the kept line. */
const movedWith = (kept: KeptLine, oldNumber: number) => oldNumber + kept.newNumber - kept.oldNumber;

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
  // New lines above the first kept line of the reading belong to the reading, up to the number of lines lost there.
  const readingStart = linesAbove.length;
  const start = clamp(
    movedWith(firstOfReading, readingStart),
    movedWith(lastAbove, readingStart),
    firstOfReading.newNumber,
  );
  const end = movedWith(keptOfReading.at(-1) ?? lastAbove, oldLines.length);
  return [...boxLines.slice(0, start), newText, ...boxLines.slice(end)].join('\n');
}
