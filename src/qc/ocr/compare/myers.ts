export type Edit = '=' | '-' | '+';

/** Returns the shortest list of edits from `a` to `b` (Myers 1986), or null if it needs more than `limit` edits. */
export function myers(a: readonly string[], b: readonly string[], limit = 600): Edit[] | null {
  const maxEdits = Math.min(a.length + b.length, limit);
  const middle = maxEdits + 1;
  /** For each `k` (the position in `a` minus the position in `b`): how far the edits found so far get in `a`. */
  const reach = new Int32Array(2 * maxEdits + 3);
  const history: Int32Array[] = [];
  const byAddition = (from: Int32Array, k: number, edits: number) =>
    k === -edits || (k !== edits && from[middle + k - 1]! < from[middle + k + 1]!);

  function backtrack(): Edit[] {
    const script: Edit[] = [];
    let [x, y] = [a.length, b.length];
    for (let edits = history.length - 1; edits >= 0; edits--) {
      const added = byAddition(history[edits]!, x - y, edits);
      const diagonal = x - y + (added ? 1 : -1);
      const fromX = history[edits]![middle + diagonal]!;
      for (; x > fromX && y > fromX - diagonal; x--, y--) script.push('=');
      if (edits > 0) script.push(added ? '+' : '-');
      [x, y] = [fromX, fromX - diagonal];
    }
    return script.reverse();
  }

  for (let edits = 0; edits <= maxEdits; edits++) {
    history.push(reach.slice());
    for (let k = -edits; k <= edits; k += 2) {
      let x = byAddition(reach, k, edits) ? reach[middle + k + 1]! : reach[middle + k - 1]! + 1;
      while (x < a.length && x - k < b.length && a[x] === b[x - k]) x++;
      reach[middle + k] = x;
      if (x >= a.length && x - k >= b.length) return backtrack();
    }
  }
  return null;
}
