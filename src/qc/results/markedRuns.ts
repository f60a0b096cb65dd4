import type { ProofResult } from '#/qc/rules/proof/marks';
import type { ReportField } from '#/qc/rules/report';

/** A part of a text, which is marked if it has a `type`. */
export type Run = { text: string; type?: 'typo' | 'term' | 'unit' | 'side'; fix?: string };

/** Splits a field's text into marked and unmarked parts. If marks overlap, only the first one is shown. */
export function markedRuns(text: string, field: ReportField, { typos, units, sides }: ProofResult): Run[] {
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
