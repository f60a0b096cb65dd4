export type Report = { exam: string; findings: string; impression: string };

export type ReportField = keyof Report;

export type Level = 'high' | 'mid' | 'low';

/** A fault that concerns the whole report, not one place in its text. */
export type RuleIssue = { level: Level; category: string; text: string; suggestion: string };

export const SENTENCE_END = /[。；？?！]$/;

const isNumbered = (line: string) => /^[(（]?\d+[.、)）]/.test(line);

/** Adds numbers to conclusions without a full stop, because `splitReport` would join them into one sentence. */
function withSeparableConclusions(impression: string): string {
  const lines = impression.split('\n');
  const isSeparable = lines.every(
    (line, index) => index === 0 || SENTENCE_END.test(lines[index - 1]!) || isNumbered(line),
  );
  return isSeparable ? impression : lines.map((line, index) => `${index + 1}. ${line}`).join('\n');
}

/** Writes a report as the text that the input box shows and that `splitReport` reads again. */
export function formatReport({ exam, findings, impression }: Partial<Report>): string {
  return [
    exam && `检查项目：${exam}`,
    findings && `影像所见：\n${findings}`,
    impression && `影像诊断：\n${withSeparableConclusions(impression)}`,
  ]
    .filter(Boolean)
    .join('\n');
}
