import type { Report } from '#/qc/rules/report';
import { crossNumbers } from './crossNumbers';
import { discLevels } from './discLevels';
import type { ProofResult } from './marks';
import { standardChecks } from './routine';
import { scanSides } from './sides';
import { scanTypos, withTyposCorrected } from './typos';
import { scanUnits } from './units';

/** Marks what a proof-reader would mark. `today` judges the dates of earlier films. */
export function proofReport(
  { exam = '', findings = '', impression = '' }: Partial<Report>,
  { today = new Date() } = {},
): ProofResult {
  const meant = withTyposCorrected({ exam, findings, impression });
  return {
    typos: [...scanTypos('findings', findings), ...scanTypos('impression', impression), ...scanTypos('exam', exam)],
    units: [
      ...scanUnits('findings', findings, today),
      ...scanUnits('impression', impression, today),
      ...crossNumbers(findings, impression),
      ...discLevels(findings, impression),
    ],
    sides: scanSides(meant.findings, meant.impression, exam),
    standard: standardChecks(exam, meant.findings, meant.impression),
  };
}
