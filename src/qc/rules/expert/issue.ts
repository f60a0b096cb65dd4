/** A problem because of which a senior radiologist would not sign the report. */
export type ExpertIssue = {
  type: 'number' | 'site' | 'mismatch' | 'missing';
  severity: 'high' | 'medium';
  /** A piece of the report that shows the problem. */
  quote: string;
  problem: string;
  fix: string;
  src: 'rule';
  keep: true;
};

export function issue(
  type: ExpertIssue['type'],
  severity: ExpertIssue['severity'],
  quote: string,
  problem: string,
  fix: string,
): ExpertIssue {
  return { type, severity, quote: quote.slice(0, 60), problem, fix, src: 'rule', keep: true };
}
