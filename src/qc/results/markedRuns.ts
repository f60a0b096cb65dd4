import type { ProofResult } from '#/qc/rules/proof/marks';

export type MarkType = 'typo' | 'term' | 'unit' | 'side';

/** A stretch of a text, plain or marked. */
export type Run = { text: string; type?: MarkType; fix?: string };

/** A field's text cut at its marks. Of marks that overlap only the first shows. */
export function markedRuns(
  text: string,
  field: 'findings' | 'impression',
  { typos, units, sides }: ProofResult,
): Run[] {
  const marks = [
    ...typos.map(mark => ({ ...mark, type: mark.kind })),
    ...units.map(mark => ({ ...mark, type: 'unit' as const })),
    ...sides.map(mark => ({ ...mark, type: 'side' as const })),
  ].filter(mark => mark.field === field);

  const runs: Run[] = [];
  let position = 0;
  for (const { start = 0, end = 0, type, fix } of marks.sort((a, b) => (a.start ?? 0) - (b.start ?? 0))) {
    if (start < position || end <= start) continue;
    runs.push({ text: text.slice(position, start) }, { text: text.slice(start, end), type, fix });
    position = end;
  }
  return [...runs, { text: text.slice(position) }].filter(run => run.text);
}
