import type { VisionOcrResult } from '#/core/agents/client/reportQc';
import { compareOcr, type NumberMismatch, numberMismatch, type OcrCompare } from '#/qc/ocr/compare/compareOcr';
import type { OcrResult } from '#/qc/ocr/recognizer';
import { formatReport } from '#/qc/rules/report';

/** The service's text of a photograph (`ai`), how the phone read it differently, and the service's own remarks. */
export type Comparison = Required<Pick<VisionOcrResult, 'fixes' | 'dropped' | 'masked'>> & {
  ai: string;
  cmp: OcrCompare;
  mism: NumberMismatch;
};

export function compareReadings({ text: local, parts }: OcrResult, vision: VisionOcrResult): Comparison {
  if (!formatReport(vision).trim()) throw new Error('没有认出报告正文，输入框里的文字保持原样');
  // Takes the examination's name from what the phone has read, because the service sees only findings and conclusions.
  const ai = formatReport({ ...vision, exam: vision.exam || parts?.exam }).trim();
  const { fixes = [], dropped = 0, masked = 0 } = vision;
  return { ai, cmp: compareOcr(local, ai), fixes, dropped, masked, mism: numberMismatch(local, ai) };
}

export function comparisonFailure(message: string): string {
  if (!message) return '对照没有完成，输入框里的文字保持原样';
  if (message.includes('超时')) return '对照超时，输入框里的文字保持原样';
  return message.includes('保持原样') ? message : `${message}，输入框里的文字保持原样`;
}

/** Tells the doctor how much of the text has been replaced by the text that the service read in the photograph. */
export function fixNote({ whole, conflicts }: OcrCompare): string {
  if (whole) return '已按原图整段改成读图结果。请再看一眼，然后点开始质控。';
  const hasImportantChange = conflicts.some(({ num, side, neg }) => num || side || neg);
  return `已按原图改好 ${conflicts.length} 处${hasImportantChange ? '，其中有数字、左右或否定词' : ''}。请再看一眼，然后点开始质控。`;
}
