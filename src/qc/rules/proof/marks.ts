import type { Level, ReportField } from '#/qc/rules/report';

/** A part of a field's text, up to `end`. `wrong` is the text itself, and `context` also contains its surroundings. */
export type TextSpan = { field: ReportField; start: number; end: number; wrong: string; context: string };

/** A wrong character, or an accepted but non-standard term. */
export type TypoMark = TextSpan & { kind: 'typo' | 'term'; fix: string; note: string };

/** A fault in a number, a unit, or left and right. `fix` is missing if only the doctor knows the right text. */
export type Objection = { level: Level; text: string; suggestion: string; fix?: string };

/** A fault with its position in the report. The position is missing if the fault concerns a whole conclusion. */
export type RuleMark = Objection & Partial<TextSpan>;

export type ProofMark = TypoMark | RuleMark;

/** A departure from the usual form of a report. */
export type StandardItem = { text: string; suggestion: string };

export type ProofResult = { typos: TypoMark[]; units: RuleMark[]; sides: RuleMark[]; standard: StandardItem[] };

export const FIELD_LABELS: Readonly<Record<ReportField, string>> = {
  findings: '所见',
  impression: '诊断',
  exam: '检查项目',
};

const CONTEXT_LENGTH = 8;

export function spanIn(field: ReportField, text: string, start: number, length: number): TextSpan {
  const end = start + length;
  const [from, to] = [Math.max(0, start - CONTEXT_LENGTH), end + CONTEXT_LENGTH];
  const context = `${from > 0 ? '…' : ''}${text.slice(from, to)}${to < text.length ? '…' : ''}`;
  return { field, start, end, wrong: text.slice(start, end), context };
}

export const overlaps = (a: Pick<TextSpan, 'start' | 'end'>, b: Pick<TextSpan, 'start' | 'end'>) =>
  a.start < b.end && b.start < a.end;

export function isFixable(mark: ProofMark): mark is ProofMark & TextSpan & { fix: string } {
  return mark.fix !== undefined && (mark.field === 'findings' || mark.field === 'impression');
}
