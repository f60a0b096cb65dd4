/*
 * Runs the separate scans on the fields of one report and sorts their results into four lists. A
 * field that is not given counts as empty text.
 */
import type { Report } from '#/qc/rules/report';
import { crossNumbers } from './crossNumbers';
import { discLevels } from './discLevels';
import type { ProofResult } from './marks';
import { scanSides } from './sides';
import { standardChecks } from './standardChecks';
import { scanTypos, withTyposCorrected } from './typos';
import { scanUnits } from './units';

/** Marks typos, wrong numbers, units and sides, and departures from the usual form. Dates after `today` are wrong. */
export function proofReport(
  { exam = '', findings = '', impression = '' }: Partial<Report>,
  { today = new Date() } = {},
): ProofResult {
  // Sides and form are checked on corrected text, so that a misspelled organ is still recognised.
  // Typos and units are scanned in the text as given, so their positions refer to that text.
  const corrected = withTyposCorrected({ exam, findings, impression });
  return {
    typos: [...scanTypos('findings', findings), ...scanTypos('impression', impression), ...scanTypos('exam', exam)],
    units: [
      ...scanUnits('findings', findings, today),
      ...scanUnits('impression', impression, today),
      ...crossNumbers(findings, impression),
      ...discLevels(findings, impression),
    ],
    sides: scanSides(corrected.findings, corrected.impression, exam),
    standard: standardChecks(exam, corrected.findings, corrected.impression),
  };
}
