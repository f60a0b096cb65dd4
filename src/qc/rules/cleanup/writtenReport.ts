import { affirmsSomething } from '#/qc/rules/analysis/items';
import { organOf } from '#/qc/rules/analysis/organOf';
import type { Report } from '#/qc/rules/report';
import { clip, withoutWhitespace } from '#/qc/rules/wording';
import { deidentify } from './deidentify';
import { HEADINGS, opensWith } from './headings';
import { joinFindings, joinImpression, type KeptLine } from './joinLines';
import { stripListMark } from './listItems';
import { visiblePositions } from './normalizeOcr';
import { examOf, type LineReader, readLines } from './reportLines';
import { stripUi } from './residue';

/** Reads a line that the doctor typed or pasted. Drops lines without letters and copied labels of buttons. */
const readWrittenLine: LineReader = (line, { continuesPrevious }) => {
  if (continuesPrevious) return line;
  const text = stripListMark(line);
  return /[\u4e00-\u9fa5A-Za-z\dⅠ-ⅻ]/.test(stripUi(text)) ? text : '';
};

/** Splits a report into its parts. Typos stay as the doctor wrote them. */
export function splitReport(written: string): Report & { hasHeadings: boolean } {
  const { lines, findingsLines, impressionLines, hasHeadings } = readLines(written.split('\n'), readWrittenLine);
  return {
    exam: examOf(lines),
    findings: deidentify(joinFindings(findingsLines)).text,
    impression: deidentify(joinImpression(impressionLines)).text,
    hasHeadings,
  };
}

/** Returns a warning if the text contains more than the one report that `splitReport` reads. Otherwise returns "". */
export function otherReportsNotice(written: string): string {
  const { lines, sections } = readLines(written.split('\n'), readWrittenLine);
  const hasSecondFindings = lines.slice(sections.findings.end).some(line => opensWith(line, HEADINGS.findings));
  if (hasSecondFindings) {
    return '输入框里不止一份报告。本机规则一次只能核对一份，下面的评分不代表全文，请分开质控。';
  }
  // Above the report, looks only at whole sentences, because all other lines are its header: "检查部位：胸部" (part: chest).
  const isSentence = (line: string) => /^[^:：]+。$/.test(line);
  const sentencesAbove = lines.slice(0, sections.start).filter(isSentence);
  const linesBelow = lines.slice(sections.end);
  const unchecked = [...sentencesAbove, ...linesBelow].find(line => organOf(line) || affirmsSomething(line));
  return unchecked ? `「${clip(unchecked, 14)}」等文字在所见之前或落款之后，本机规则没有核对。` : '';
}

/** Returns findings and conclusions. `positions` tell where their visible characters stand in the written text. */
export function findingsAndImpressionIn(written: string) {
  const { lines, findingsLines, impressionLines } = readLines(written.split('\n'), readWrittenLine);
  const visibleLength = (text: string) => withoutWhitespace(text).length;
  const positions = visiblePositions(written);
  // `lines` and `written` have the same visible characters in the same order, so counting them gives the positions.
  const positionsOf = (keptLines: readonly KeptLine[]) =>
    keptLines.flatMap(({ text, lineIndex, charactersAfter = 0 }) => {
      const textToLineEnd = lines.slice(0, lineIndex + 1).join('');
      const end = visibleLength(textToLineEnd) - charactersAfter;
      return positions.slice(end - visibleLength(text), end);
    });
  return {
    findings: { text: joinFindings(findingsLines), positions: positionsOf(findingsLines) },
    impression: { text: joinImpression(impressionLines), positions: positionsOf(impressionLines) },
  };
}
