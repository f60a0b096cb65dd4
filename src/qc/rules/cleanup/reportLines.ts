import { SENTENCE_END } from '#/qc/rules/report';
import { countCjk, pieces } from '#/qc/rules/wording';
import {
  afterHeading,
  breakBeforeSections,
  EXAM_H,
  EXAM_TITLE,
  findSections,
  HEADINGS,
  isHeaderField,
  type Section,
} from './headings';
import type { KeptLine } from './joinLines';
import { listMark, splitListItems } from './listItems';
import { normalizeOcr } from './normalizeOcr';
import { stripUi } from './residue';
import { breakAtBlanks } from './statementEnds';

/** Returns the part of a line that belongs to the report, or "". */
export type LineReader = (
  line: string,
  context: { continuesPrevious: boolean; previous: KeptLine | undefined; isInImpression: boolean },
) => string;

export function examOf(lines: readonly string[]): string {
  const title = lines.find(line => !isHeaderField(line)) ?? '';
  const labelled = lines.map(line => EXAM_H.exec(stripUi(line).replaceAll(' ', ''))?.[1]).find(Boolean);
  const exam = (labelled ?? (EXAM_TITLE.test(title) ? title : '')).split(/[，,。.…]/)[0]!;
  return countCjk(exam) >= 2 || /[A-Z]{2}/.test(exam) ? exam : '';
}

/** A time or a page number, which the photographed screen shows beside the report. */
const BESIDE_TEXT = /^[\d\s.:：/年月日页-]+$/;
/** Characters with which no new statement begins: a punctuation mark, a digit, or a sign before a digit. */
const CONTINUED_TEXT = /^(?:[，。；：、%/°）\d]|[.×*<>≤≥~+±-]\s*\d)/;

// The next two patterns are tested on the last character of a line, the line break and the line below.
/** A number that belongs to the words above. It isn't a list number: "第⏎3、4肋", "L4/⏎5、L5/S1", "胸⏎11、12椎体". */
const NUMBER_OF_LINE_ABOVE = /[第约为/、]\n|[颈胸腰骶]\n\d+(?:、\d+)*椎/;
/** A list number whose dot was lost or misread: "脂肪肝⏎2胆囊结石". "宫内孕⏎34周" (34 weeks) is excluded. */
const BARE_LIST_NUMBER = /[\u4e00-\u9fa5）%lm]\n\d{1,2}[，：:·]?\s*(?![次天周月年点])(?:[\u4e00-\u9fa5]|[CTLS]\d)/;

/** True if a line begins with something that the line above still needs: "约4⏎.6cm". */
function continuesLineAbove(line: string, previous: KeptLine | undefined): boolean {
  if (!previous || SENTENCE_END.test(previous.text) || BESIDE_TEXT.test(line) || !CONTINUED_TEXT.test(line))
    return false;
  const lineBreak = `${previous.text.slice(-1)}\n${line}`;
  const startsListItem = listMark(line) !== '' || BARE_LIST_NUMBER.test(lineBreak);
  return NUMBER_OF_LINE_ABOVE.test(lineBreak) || !startsListItem;
}

/** Counts a Chinese character as one and a half others, because it is wider. */
const widthOf = (text: string) => text.length + countCjk(text) / 2;

/** A part of a written line. Some lines contain several statements, for example the findings and a conclusion. */
type Statement = { text: string; isLastOnLine: boolean; lineWidth: number };

function statementsOf(writtenLine: string): Statement[] {
  const texts = pieces(breakBeforeSections(normalizeOcr(breakAtBlanks(writtenLine))), /\n/);
  const lineWidth = widthOf(texts.join(''));
  return texts.map((text, index) => ({ text, isLastOnLine: index === texts.length - 1, lineWidth }));
}

/** Returns the width from which a line counts as wrapped, or `Infinity` if a very long line shows unwrapped text. */
function minWidthOfWrappedLine(lineWidths: readonly number[]): number {
  const widest = Math.max(21, ...lineWidths);
  return widest > 90 ? Infinity : 0.75 * widest;
}

/** The first word of a line. Wrapping never splits such a word: "BI-RADS", "L4/5". */
const FIRST_WORD = /^[\w./%×-]*/;

/** Returns for each statement whether its line perhaps ended there only because the next word had no room. */
function findWrappedLineEnds(
  statementsOnPhoto: readonly Statement[],
  statementsOfReport: readonly Statement[],
): boolean[] {
  const lineEndsOfReport = statementsOfReport.filter(({ isLastOnLine }) => isLastOnLine);
  const minWidthOfWrapped = minWidthOfWrappedLine(lineEndsOfReport.map(({ lineWidth }) => lineWidth));
  return statementsOnPhoto.map(({ isLastOnLine, lineWidth }, index) => {
    const nextWord = FIRST_WORD.exec(statementsOnPhoto[index + 1]?.text ?? '')![0];
    const hadRoomForNextWord = lineWidth + widthOf(nextWord) < minWidthOfWrapped;
    return isLastOnLine && !hadRoomForNextWord;
  });
}

type ReportText = { lines: readonly string[]; mayBeWrapped: readonly boolean[]; read: LineReader };

function readSection(report: ReportText, name: 'findings' | 'impression', section: Section): KeptLine[] {
  const { start, end, hasHeading } = section;
  const kept: KeptLine[] = [];
  report.lines.slice(start, end).forEach((line, offset) => {
    const previous = kept.at(-1);
    const isExamTitle = !previous && EXAM_TITLE.test(line);
    const isAboveReport = !hasHeading && (isHeaderField(line) || isExamTitle);
    if (isAboveReport) return;
    const content = hasHeading && offset === 0 ? afterHeading(line, HEADINGS[name]) : line;
    const continuesPrevious = continuesLineAbove(content, previous);
    const text = report.read(content, { continuesPrevious, previous, isInImpression: name === 'impression' });
    if (!text) return;
    const lineIndex = start + offset;
    const mark = continuesPrevious ? '' : listMark(content);
    kept.push({ text, mark, lineIndex, mayBeWrapped: report.mayBeWrapped[lineIndex]! });
  });
  return kept;
}

/** Finds the lines of the findings and of the conclusions. `read` decides what is kept of each line. */
export function readLines(rawLines: readonly string[], read: LineReader) {
  const statements = rawLines.flatMap(statementsOf);
  const lines = statements.map(({ text }) => text);
  const sections = findSections(lines);
  const { findings, impression } = sections;
  const reportStatements = statements.slice(sections.start, sections.end);
  const report = { lines, mayBeWrapped: findWrappedLineEnds(statements, reportStatements), read };
  return {
    lines,
    findingsLines: readSection(report, 'findings', findings),
    impressionLines: impression ? splitListItems(readSection(report, 'impression', impression)) : [],
    hasHeadings: findings.hasHeading || impression !== null,
    sections,
  };
}
