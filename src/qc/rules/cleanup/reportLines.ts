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
import type { KeptLine } from './joinLines';
import { listMark, splitListItems } from './listItems';
import { normalizeOcr } from './normalizeOcr';
import { stripUi } from './residue';
import { breakAtBlanks } from './statementEnds';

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
  return NEEDED_FIGURE.test(seam) || !(listMark(line) !== '' || BARE_LIST_NUMBER.test(seam));
}

/** A Chinese character is wider than others. */
const widthOf = (line: string) => line.length + countCjk(line) / 2;

/** From which width on a line may have been wrapped: none beside a paragraph of over 60 characters, which never was. */
function fullWidth(lines: readonly string[]): number {
  const longest = Math.max(21, ...lines.map(widthOf));
  return longest > 90 ? Infinity : 0.75 * longest;
}

/** What wrapping doesn't part: "BI-RADS", "L4/5". */
const FIRST_WORD = /^[\w./%×-]*/;

type Text = { lines: readonly string[]; isFull: (at: number) => boolean; read: LineReader };

/** Without a heading, the header's fields can only be told by their words. */
function readSection({ lines, isFull, read }: Text, from: number, to: number, heading: RegExp | null): KeptLine[] {
  const kept: KeptLine[] = [];
  lines.slice(from, to).forEach((line, offset) => {
    const previous = kept.at(-1);
    if (!heading && (isHeaderField(line) || (!previous && EXAM_TITLE.test(line)))) return;
    const content = heading && offset === 0 ? afterHeading(line, heading) : line;
    const carried = carriedOver(content, previous);
    const text = read(content, { carried, previous, concludes: heading === IMP_H });
    const at = from + offset;
    if (text) kept.push({ text, mark: carried ? '' : listMark(content), at, behind: 0, full: isFull(at) });
  });
  return kept;
}

export function readLines(raw: readonly string[], read: LineReader) {
  const rows = raw.map(line => pieces(breakBeforeSections(normalizeOcr(breakAtBlanks(line))), /\n/));
  const lines = rows.flat();
  const at = findSections(lines);
  // Of a row's parts only the last can go on below.
  const written = rows.flatMap(parts => parts.map((_, part) => (part === parts.length - 1 ? parts.join('') : '')));
  const full = fullWidth(written.slice(at.start, at.end));
  const isFull = (place: number) => widthOf(written[place] + FIRST_WORD.exec(lines[place + 1] ?? '')![0]) >= full;
  const text = { lines, isFull, read };
  return {
    lines,
    seen: readSection(text, Math.max(at.findings, 0), at.seenEnd, at.findings < 0 ? null : FIND_H),
    concluded: at.impression < 0 ? [] : splitListItems(readSection(text, at.impression, at.concludedEnd, IMP_H)),
    hasHeadings: at.findings >= 0 || at.impression >= 0,
    at,
  };
}
