/** The three parts of an imaging report. */
export type Report = { exam: string; findings: string; impression: string };

export type ReportField = keyof Report;

export type Level = 'high' | 'mid' | 'low';

/** Something wrong with the report as a whole. */
export type RuleIssue = { level: Level; category: string; text: string; suggestion: string };

/** The one text form of a report. */
export function formatReport({ exam, findings, impression }: Partial<Report>): string {
  return [exam && `检查项目：${exam}`, findings && `影像所见：\n${findings}`, impression && `影像诊断：\n${impression}`]
    .filter(Boolean)
    .join('\n');
}
