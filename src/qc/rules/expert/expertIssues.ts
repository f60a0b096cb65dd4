/*
 * Runs the expert checks over one report and returns their issues in a fixed order, without
 * sorting or merging them. Some checks read the whole text, while others take findings and
 * impression separately. Only the false-negative check uses `unmatched`, which is computed here
 * unless the caller passes an analysis.
 */
import { analyzeReport, type ReportAnalysis } from '#/qc/rules/analysis/analyzeReport';
import type { Report } from '#/qc/rules/report';
import { liverSegmentIssues, vertebraIssues } from './anatomy';
import { categoryIssues } from './categories';
import { criticalIssues } from './critical';
import { falseNegativeIssues } from './falseNegatives';
import type { ExpertIssue } from './issue';
import { axisIssues, countIssues, densityValueIssues, subSolidIssues } from './measurements';

/** Finds what a senior radiologist would object to. If `text`, the whole report, is missing, the parts are joined. */
export function expertIssues(
  { text, exam = '', findings = '', impression = '' }: Partial<Report> & { text?: string },
  { unmatched }: Pick<ReportAnalysis, 'unmatched'> = analyzeReport({ findings, impression }),
): ExpertIssue[] {
  // An empty `text` is kept, because `??` replaces only null or undefined. Empty parts leave no
  // blank lines.
  const wholeText = text ?? [exam, findings, impression].filter(Boolean).join('\n');
  return [
    ...axisIssues(wholeText),
    ...liverSegmentIssues(wholeText),
    ...vertebraIssues(wholeText),
    ...densityValueIssues(wholeText),
    ...subSolidIssues(findings, impression),
    ...countIssues(wholeText),
    ...falseNegativeIssues(findings, impression, unmatched),
    ...criticalIssues(findings, impression),
    ...categoryIssues({ exam, findings, impression }),
  ];
}
