import { isTitle } from '#/qc/rules/analysis/inheritedSides';
import { criticalHits } from '#/qc/rules/expert/critical';
import { type Report, SENTENCE_END } from '#/qc/rules/report';
import { countCjk, pattern } from '#/qc/rules/wording';
import { fixConfusions, type OcrFix } from './confusions';
import { deidentify } from './deidentify';
import { joinFindings, joinImpression, type KeptLine } from './joinLines';
import { listMark, stripListMark } from './listItems';
import { examOf, type LineReader, readLines } from './reportLines';
import { FRAMES, looksLikeText, preStripTail, stripHead, stripTail, stripUi } from './residue';

/** A report's parts, and what the cleanup removed, corrected or masked. */
export type ReportParts = Report & {
  removedLines: string[];
  fixes: OcrFix[];
  masked: number;
  hasHeadings: boolean;
};

/** A line with one Chinese character. Excluded are characters such as 口, because they may be misread screen borders. */
const SINGLE_CHARACTER = pattern()`^(?![${FRAMES}])[\u4e00-\u9fa5]$`;

/** True if a short line ends the sentence of the line above. Such a line is kept, because it may hold the finding. */
function completesSentence(line: string, text: string, previous: KeptLine | undefined): boolean {
  if (!previous || SENTENCE_END.test(previous.text)) return false;
  return /^[\u4e00-\u9fa5]{2,3}$|[。；）]$/.test(text) || (previous.mayBeWrapped && SINGLE_CHARACTER.test(line));
}

const removeScreenText = (line: string) => stripTail(stripUi(line));

const readRecognisedLine: LineReader = (line, { continuesPrevious, previous, isInImpression }) => {
  if (continuesPrevious) return removeScreenText(line);
  const withoutListNumber = isInImpression ? stripListMark(line) : line;
  const text = removeScreenText(stripHead(withoutListNumber));
  const isNumberedAbbreviation = listMark(line) !== '' && /[A-Z]{2}/.test(text);
  // Accepts conclusions as short as 脂肪肝 (fatty liver) and "2. COPD".
  const mayBeConclusion = isInImpression && (countCjk(text) >= 2 || isNumberedAbbreviation);
  const isReportText =
    mayBeConclusion ||
    looksLikeText(text) ||
    criticalHits(text).length > 0 ||
    isTitle(text) ||
    completesSentence(line, text, previous);
  return isReportText ? text : '';
};

function correctAndMask(text: string) {
  const fixed = fixConfusions(text);
  return { ...deidentify(fixed.text), fixes: fixed.fixes };
}

/** Splits a photographed screen's text into the report's parts. Corrects misread words. Removes names and buttons. */
export function cleanReportText(text: string | null | undefined): ReportParts {
  const linesWithoutStrayEnds = (text ?? '').split('\n').map(preStripTail);
  const { lines, findingsLines, impressionLines, hasHeadings } = readLines(linesWithoutStrayEnds, readRecognisedLine);
  const findings = correctAndMask(joinFindings(findingsLines));
  const impression = correctAndMask(joinImpression(impressionLines));
  const keptIndexes = new Set([...findingsLines, ...impressionLines].map(({ lineIndex }) => lineIndex));
  const fixes = [...findings.fixes, ...impression.fixes];

  return {
    exam: examOf(lines),
    findings: findings.text,
    impression: impression.text,
    removedLines: lines.filter((_, index) => !keptIndexes.has(index)),
    fixes: [...new Map(fixes.map(fix => [`${fix.from}→${fix.to}`, fix])).values()],
    masked: findings.masked + impression.masked,
    hasHeadings,
  };
}
