/** A part that occurs in both texts ("="), only in the old one ("-") or only in the new one ("+"). */
export type DiffSegment = { t: '=' | '-' | '+'; s: string };

/** Texts with more pairs aren't compared in detail: the table in `lcsOps` would need more than 4 MB. */
const MAX_LINE_PAIRS = 250_000;
const MAX_CHARACTER_PAIRS = 2_000_000;

/** Compares two lists, by their longest common subsequence. Returns one segment for each item, removed items first. */
function lcsOps(a: readonly string[], b: readonly string[]): DiffSegment[] {
  const width = b.length + 1;
  const table = new Uint16Array((a.length + 1) * width);
  const common = (i: number, j: number) => table[i * width + j]!;
  for (let i = a.length - 1; i >= 0; i--) {
    for (let j = b.length - 1; j >= 0; j--) {
      table[i * width + j] = a[i] === b[j] ? common(i + 1, j + 1) + 1 : Math.max(common(i + 1, j), common(i, j + 1));
    }
  }

  const script: DiffSegment[] = [];
  let [i, j] = [0, 0];
  while (i < a.length || j < b.length) {
    if (a[i] === b[j]) {
      script.push({ t: '=', s: a[i++]! });
      j++;
    } else if (j === b.length || (i < a.length && common(i + 1, j) >= common(i, j + 1))) {
      script.push({ t: '-', s: a[i++]! });
    } else {
      script.push({ t: '+', s: b[j++]! });
    }
  }
  return script;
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
  if (oldLines.length * newLines.length > MAX_LINE_PAIRS) return [{ t: '=', s: after }];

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
  const last = segments.at(-1)!;
  if (!after.endsWith('\n')) last.s = last.s.replace(/\n$/, '');
  return segments;
}
