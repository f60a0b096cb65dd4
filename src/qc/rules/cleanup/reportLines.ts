import { isBareTitle } from '#/qc/rules/analysis/inheritedSides';
import { SENTENCE_END } from '#/qc/rules/report';
import { countCjk, pieces } from '#/qc/rules/wording';
import {
  afterHeading,
  breakBeforeSections,
  EXAM_H,
  EXAM_TITLE,
  FIND_H,
  findSections,
  IMP_H,
  isHeaderField,
} from './headings';
import { breakAtBlanks, standApart } from './lineBreaks';
import { normalizeOcr } from './normalizeOcr';
import { startsWithListNumber, stripUi } from './residue';

/** `at` is its place among all the lines. */
export type KeptLine = { text: string; numbered: boolean; at: number };

/** What is kept of a line, if anything. A `carried` one goes on from the `previous`. */
export type LineReader = (
  line: string,
  where: { carried: boolean; previous: KeptLine | undefined; concludes: boolean },
) => string;

export function examOf(lines: readonly string[]): string {
  const title = lines.find(line => !isHeaderField(line)) ?? '';
  const value =
    lines.map(line => EXAM_H.exec(stripUi(line).replaceAll(' ', ''))?.[1]).find(Boolean) ??
    (EXAM_TITLE.test(title) ? title : '');
  const exam = value.split(/[，,。.…]/)[0]!;
  return countCjk(exam) >= 2 || /[A-Z]{2}/.test(exam) ? exam : '';
}

/** A clock or a page number beside the text. */
const BESIDE_TEXT = /^[\d\s.:：/年月日页-]+$/;
/** No statement begins with a mark, a figure, or a sign before one. */
const REST = /^(?:[，。；：、%/°）\d]|[.×*<>≤≥~+±-]\s*\d)/;

// These begin with the last character of the line before.
/** No number of a list: "第⏎3、4肋", "L4/⏎5、L5/S1", "胸⏎11、12椎体". */
const NEEDED_FIGURE = /[第约为/、]\n|[颈胸腰骶]\n\d+(?:、\d+)*椎/;
/** Recognition may lose the mark behind a list's number or misread it: "脂肪肝⏎2胆囊结石", but not "宫内孕⏎34周". */
const BARE_LIST_NUMBER = /[\u4e00-\u9fa5）%lm]\n\d{1,2}[，：:·]?\s*(?![次天周月年点])(?:[\u4e00-\u9fa5]|[CTLS]\d)/;

/** A wrapped line may begin with what the line before it still needs: "约4⏎.6cm". */
function carriedOver(line: string, previous: KeptLine | undefined): boolean {
  if (!previous || SENTENCE_END.test(previous.text) || BESIDE_TEXT.test(line) || !REST.test(line)) return false;
  const seam = `${previous.text.slice(-1)}\n${line}`;
  return NEEDED_FIGURE.test(seam) || !(startsWithListNumber(line) || BARE_LIST_NUMBER.test(seam));
}

/** Without a heading, the header's fields can only be told by their words. */
function readSection(lines: readonly string[], from: number, to: number, heading: RegExp | null, read: LineReader) {
  const kept: KeptLine[] = [];
  lines.slice(from, to).forEach((line, offset) => {
    const previous = kept.at(-1);
    if (!heading && (isHeaderField(line) || (!previous && EXAM_TITLE.test(line)))) return;
    const content = heading && offset === 0 ? afterHeading(line, heading) : line;
    const carried = carriedOver(content, previous);
    const text = read(content, { carried, previous, concludes: heading === IMP_H });
    if (text) kept.push({ text, numbered: !carried && startsWithListNumber(content), at: from + offset });
  });
  return kept;
}

/** "脂肪肝⏎胆囊结石": no line ends a sentence, and none is long enough to have been wrapped or breaks off. */
function isBareList(lines: readonly KeptLine[]): boolean {
  return lines.every(
    ({ text, numbered }) =>
      !numbered && text.length < 20 && !/^[，。；、]|[第。；？?！，、及和与伴约见未无]$|RADS$/.test(text),
  );
}

/** Undoes the wrapping: a line break stays only between two statements that nothing else would keep apart. */
function join(lines: readonly KeptLine[], keepsBreak: (previous: string, line: KeptLine) => boolean): string {
  return lines
    .map((line, at) => {
      const previous = lines[at - 1]?.text;
      if (!previous) return line.text;
      if (
        isBareTitle(previous) ||
        isBareTitle(line.text) ||
        keepsBreak(previous, line) ||
        standApart(previous, line.text)
      )
        return `\n${line.text}`;
      return /[cm]m$/.test(previous) && /^[A-Z\d]/.test(line.text) ? ` ${line.text}` : line.text;
    })
    .join('');
}

export const joinFindings = (lines: readonly KeptLine[]) =>
  join(lines, (previous, { numbered }) => numbered && !/[，。；、：]$/.test(previous));

/** One sentence a line. An abbreviation that fills its line has not been wrapped. */
export function joinImpression(lines: readonly KeptLine[]): string {
  const bare = isBareList(lines);
  const ended = (previous: string) => SENTENCE_END.test(previous) || /^(?:[A-Z]+|SUV[ -~]*\d)$/.test(previous);
  return join(lines, (previous, { numbered }) => bare || numbered || ended(previous));
}

export function readLines(raw: readonly string[], read: LineReader) {
  const lines = pieces(breakBeforeSections(normalizeOcr(raw.map(breakAtBlanks).join('\n'))), /\n/);
  const at = findSections(lines);
  return {
    lines,
    seen: readSection(lines, Math.max(at.findings, 0), at.seenEnd, at.findings < 0 ? null : FIND_H, read),
    concluded: at.impression < 0 ? [] : readSection(lines, at.impression, at.concludedEnd, IMP_H, read),
    hasHeadings: at.findings >= 0 || at.impression >= 0,
    at,
  };
}
