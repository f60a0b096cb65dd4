import { clamp } from '#/core/values/numbers';
import { myers } from '#/qc/ocr/compare/myers';

/** A line that is still in the box. It was line number `from` and is now line number `to`. */
type KeptLine = { from: number; to: number };

const MAX_CHANGED_SHARE = 0.4;

/** True if one line is the other one with a few corrections. */
const isSameLine = (one: string, other: string) =>
  myers([...one], [...other], Math.floor(MAX_CHANGED_SHARE * Math.max(one.length, other.length))) !== null;

function keptLines(oldLines: readonly string[], newLines: readonly string[]): KeptLine[] {
  // Each corrected line is compared in its old form.
  const uncorrected = newLines.map(
    line => (oldLines.includes(line) ? line : oldLines.find(old => isSameLine(old, line))) ?? line,
  );
  const kept: KeptLine[] = [];
  let [from, to] = [0, 0];
  for (const edit of myers(oldLines, uncorrected) ?? []) {
    if (edit === '=') kept.push({ from, to });
    if (edit !== '+') from++;
    if (edit !== '-') to++;
  }
  return kept;
}

/** Returns the new number of an old line. It is assumed to have moved as far as the kept line. */
const movedWith = ({ from, to }: KeptLine, oldNumber: number) => oldNumber + to - from;

/** Replaces a reading in the box, also if the doctor has corrected it. `textAbove` is the text that stood above it. */
export function replaceReading(box: string, textAbove: string, reading: string, newText: string): string {
  const at = box.lastIndexOf(reading);
  if (at >= 0) return box.slice(0, at) + newText + box.slice(at + reading.length);

  const lines = box.split('\n');
  const linesAbove = textAbove ? textAbove.split('\n') : [];
  const oldLines = [...linesAbove, ...reading.split('\n')];
  const kept = keptLines(oldLines, lines);
  const keptOfReading = kept.filter(({ from }) => from >= linesAbove.length);
  const lastAbove = kept[kept.length - keptOfReading.length - 1] ?? { from: 0, to: 0 };
  const firstOfReading = keptOfReading[0] ?? { from: Infinity, to: lines.length };
  // Unknown lines between the two texts are the changed first lines of the reading, but never more lines than it had.
  const readingStart = linesAbove.length;
  const start = clamp(movedWith(firstOfReading, readingStart), movedWith(lastAbove, readingStart), firstOfReading.to);
  const end = movedWith(keptOfReading.at(-1) ?? lastAbove, oldLines.length);
  return [...lines.slice(0, start), newText, ...lines.slice(end)].join('\n');
}
