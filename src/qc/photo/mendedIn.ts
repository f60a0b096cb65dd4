import { clamp } from '#/core/values/numbers';
import { myers } from '#/qc/ocr/compare/myers';

/** A line that stood at `from` and stands at `to` now. */
type Kept = { from: number; to: number };

const MOST_CHANGED = 0.4;

/** With a word corrected it is still the same line. */
const isSameLine = (one: string, other: string) =>
  myers([...one], [...other], Math.floor(MOST_CHANGED * Math.max(one.length, other.length))) !== null;

function keptLines(before: readonly string[], lines: readonly string[]): Kept[] {
  const known = lines.map(line => (before.includes(line) ? line : before.find(old => isSameLine(old, line))) ?? line);
  const kept: Kept[] = [];
  let [from, to] = [0, 0];
  for (const edit of myers(before, known) ?? []) {
    if (edit === '=') kept.push({ from, to });
    if (edit !== '+') from++;
    if (edit !== '-') to++;
  }
  return kept;
}

/** Where the line `at` would stand now, by one that is still there. */
const placeBy = ({ from, to }: Kept, at: number) => at + to - from;

/**
 * The box with a reading mended in its place, which followed what stood `beside` it. Where either was corrected by hand,
 * the lines that are still there tell the place: a page may begin as the one before it does.
 */
export function replaceReading(box: string, beside: string, reading: string, text: string): string {
  const at = box.lastIndexOf(reading);
  if (at >= 0) return box.slice(0, at) + text + box.slice(at + reading.length);
  const lines = box.split('\n');
  const earlier = beside ? beside.split('\n') : [];
  const before = [...earlier, ...reading.split('\n')];
  const kept = keptLines(before, lines);
  const own = kept.filter(({ from }) => from >= earlier.length);
  const above = kept[kept.length - own.length - 1] ?? { from: 0, to: 0 };
  const first = own[0] ?? { from: Infinity, to: lines.length };
  // What is new between the two pages is the reading's first lines changed, and no more than it had.
  const start = clamp(placeBy(first, earlier.length), placeBy(above, earlier.length), first.to);
  const end = placeBy(own.at(-1) ?? above, before.length);
  return [...lines.slice(0, start), text, ...lines.slice(end)].join('\n');
}
