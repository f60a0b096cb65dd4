import { analyzeReport, type ReportAnalysis } from '#/qc/rules/analysis/analyzeReport';
import type { Report } from '#/qc/rules/report';
import { liverSegmentIssues, vertebraIssues } from './anatomy';
import { categoryIssues } from './categories';
import { criticalIssues } from './critical';
import type { ExpertIssue } from './issue';
import { axisIssues, countIssues, densityValueIssues, subSolidIssues } from './measurements';
import { falseNegativeIssues } from './negationFlip';

/** `text` is the whole report; without it the parts stand for it. */
export function expertIssues(
  { text, exam = '', findings = '', impression = '' }: Partial<Report> & { text?: string },
  { unmatched }: Pick<ReportAnalysis, 'unmatched'> = analyzeReport({ findings, impression }),
): ExpertIssue[] {
  const whole = text ?? [exam, findings, impression].filter(Boolean).join('\n');
  return [
    ...axisIssues(whole),
    ...liverSegmentIssues(whole),
    ...vertebraIssues(whole),
    ...densityValueIssues(whole),
    ...subSolidIssues(findings, impression),
    ...countIssues(whole),
    ...falseNegativeIssues(findings, impression, unmatched),
    ...criticalIssues(findings, impression),
    ...categoryIssues({ exam, findings, impression }),
  ];
}
