import type { Level, ReportField } from '#/qc/rules/report';

/** A stretch of one field; `end` is exclusive, `wrong` is its text. */
export type TextSpan = { field: ReportField; start: number; end: number; wrong: string; context: string };

/** A wrong character, or an accepted but non-standard term. */
export type TypoMark = TextSpan & { kind: 'typo' | 'term'; fix: string; note: string };

/** `fix` is given only where the correction is certain. */
export type Objection = { level: Level; text: string; suggestion: string; fix?: string };

/** A wrong number, unit or side. One that concerns a whole conclusion has no place. */
export type RuleMark = Objection & Partial<TextSpan>;

export type ProofMark = TypoMark | RuleMark;

/** Something that the reporting routine asks for. */
export type StandardItem = { text: string; suggestion: string };

export type ProofResult = { typos: TypoMark[]; units: RuleMark[]; sides: RuleMark[]; standard: StandardItem[] };

export const FIELD_LABELS: Readonly<Record<ReportField, string>> = {
  findings: '所见',
  impression: '诊断',
  exam: '检查项目',
};

const AROUND = 8;

export function spanIn(field: ReportField, text: string, start: number, length: number): TextSpan {
  const end = start + length;
  const [from, to] = [Math.max(0, start - AROUND), end + AROUND];
  const context = `${from > 0 ? '…' : ''}${text.slice(from, to)}${to < text.length ? '…' : ''}`;
  return { field, start, end, wrong: text.slice(start, end), context };
}

export const overlaps = (a: Pick<TextSpan, 'start' | 'end'>, b: Pick<TextSpan, 'start' | 'end'>) =>
  a.start < b.end && b.start < a.end;

/** Whether the one-click fix can mend a mark. */
export function isFixable(mark: ProofMark): mark is ProofMark & TextSpan & { fix: string } {
  return mark.fix !== undefined && (mark.field === 'findings' || mark.field === 'impression');
}
