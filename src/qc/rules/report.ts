/** The three parts of an imaging report. */
export type Report = { exam: string; findings: string; impression: string };

export type ReportField = keyof Report;

export type Level = 'high' | 'mid' | 'low';

/** Something wrong with the report as a whole. */
export type RuleIssue = { level: Level; category: string; text: string; suggestion: string };

export const SENTENCE_END = /[。；？?！]$/;

/** Conclusions without a full stop are numbered, or the next reading would take them for one wrapped line. */
function keptApart(impression: string): string {
  const lines = impression.split('\n');
  const apart = lines.slice(1).every((line, at) => SENTENCE_END.test(lines[at]!) || /^[(（]?\d+[.、)）]/.test(line));
  return apart ? impression : lines.map((line, at) => `${at + 1}. ${line}`).join('\n');
}

/** The one text form of a report. */
export function formatReport({ exam, findings, impression }: Partial<Report>): string {
  return [
    exam && `检查项目：${exam}`,
    findings && `影像所见：\n${findings}`,
    impression && `影像诊断：\n${keptApart(impression)}`,
  ]
    .filter(Boolean)
    .join('\n');
}
