/** A part that occurs in both texts ("="), only in the old one ("-") or only in the new one ("+"). */
export type DiffSegment = { t: '=' | '-' | '+'; s: string };

/** Texts with more pairs of lines or characters aren't compared in detail: `lcsOps` would need more than 4 MB. */
const MAX_LINE_PAIRS = 250_000;
const MAX_CHARACTER_PAIRS = 2_000_000;

/** Compares two lists, by their longest common subsequence. Returns one segment for each item, removed items first. */
function lcsOps(before: readonly string[], after: readonly string[]): DiffSegment[] {
  const width = after.length + 1;
  const commonLengths = new Uint16Array((before.length + 1) * width);
  const commonLengthFrom = (i: number, j: number) => commonLengths[i * width + j]!;
  for (let i = before.length - 1; i >= 0; i--) {
    for (let j = after.length - 1; j >= 0; j--) {
      commonLengths[i * width + j] =
        before[i] === after[j]
          ? commonLengthFrom(i + 1, j + 1) + 1
          : Math.max(commonLengthFrom(i + 1, j), commonLengthFrom(i, j + 1));
    }
  }

  const segments: DiffSegment[] = [];
  let [i, j] = [0, 0];
  while (i < before.length || j < after.length) {
    if (before[i] === after[j]) {
      segments.push({ t: '=', s: before[i++]! });
      j++;
    } else if (j === after.length || (i < before.length && commonLengthFrom(i + 1, j) >= commonLengthFrom(i, j + 1))) {
      segments.push({ t: '-', s: before[i++]! });
    } else {
      segments.push({ t: '+', s: after[j++]! });
    }
  }
  return segments;
}

/** Compares changed lines character by character, so that only the corrected word is marked. */
function diffCharacters(lines: readonly DiffSegment[]): DiffSegment[] {
  if (lines.length === 0) return [];
  const linesOf = (t: DiffSegment['t']) => ({ t, s: lines.flatMap(line => (line.t === t ? line.s : [])).join('\n') });
  const [removed, added] = [linesOf('-'), linesOf('+')];
  const isSmall = removed.s.length * added.s.length <= MAX_CHARACTER_PAIRS;
  const segments = isSmall ? lcsOps([...removed.s], [...added.s]) : [removed, added];
  return [...segments, { t: '=', s: '\n' }];
}

function joinRuns(pieces: readonly DiffSegment[]): DiffSegment[] {
  const runs: DiffSegment[] = [];
  for (const { t, s } of pieces) {
    const last = runs.at(-1);
    if (last?.t === t) last.s += s;
    else runs.push({ t, s });
  }
  return runs;
}

/** Returns the differences between two texts for display. Each changed block ends with an additional line break. */
export function diffSegments(before = '', after = ''): DiffSegment[] {
  const [oldLines, newLines] = [before.split('\n'), after.split('\n')];
  const newTextWithoutMarks: DiffSegment[] = [{ t: '=', s: after }];
  if (oldLines.length * newLines.length > MAX_LINE_PAIRS) return newTextWithoutMarks;

  const blocks: DiffSegment[][] = [];
  let changed: DiffSegment[] = [];
  for (const line of lcsOps(oldLines, newLines)) {
    if (line.t === '=') {
      blocks.push(diffCharacters(changed), [{ t: '=', s: `${line.s}\n` }]);
      changed = [];
    } else {
      changed.push(line);
    }
  }
  const segments = joinRuns([...blocks, diffCharacters(changed)].flat());
  const lastSegment = segments.at(-1)!;
  const endsWithAddedBreak = !after.endsWith('\n');
  if (endsWithAddedBreak) lastSegment.s = lastSegment.s.replace(/\n$/, '');
  return segments;
}
