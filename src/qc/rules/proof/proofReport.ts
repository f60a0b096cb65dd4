import type { Report } from '#/qc/rules/report';
import { crossNumbers } from './crossNumbers';
import { isFixable, type ProofResult } from './marks';
import { standardChecks } from './routine';
import { scanSides } from './sides';
import { scanTypos } from './typos';
import { scanUnits } from './units';

/** Marks what a proof-reader would mark. `today` judges the dates of earlier films. */
export function proofReport(
  { exam = '', findings = '', impression = '' }: Partial<Report>,
  { today = new Date() } = {},
): ProofResult {
  return {
    typos: [...scanTypos('findings', findings), ...scanTypos('impression', impression), ...scanTypos('exam', exam)],
    units: [
      ...scanUnits('findings', findings, today),
      ...scanUnits('impression', impression, today),
      ...crossNumbers(findings, impression),
    ],
    sides: scanSides(findings, impression, exam),
    standard: standardChecks(exam, findings, impression),
  };
}

/** Applies the corrections that are certain, from the end so that the places before them hold. */
export function applyProofFixes(original: string, field: 'findings' | 'impression'): { text: string; count: number } {
  const marks = [...scanTypos(field, original), ...scanUnits(field, original, new Date())].filter(isFixable);
  let text = original;
  let count = 0;
  let untouched = original.length;
  for (const { start, end, fix } of marks.sort((a, b) => b.start - a.start)) {
    if (end > untouched) continue;
    text = text.slice(0, start) + fix + text.slice(end);
    untouched = start;
    count++;
  }
  return { text, count };
}
