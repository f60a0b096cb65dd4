import { organOf, statesSomething } from '#/qc/rules/analysis/items';
import { criticalHits } from '#/qc/rules/expert/critical';
import { type Report, SENTENCE_END } from '#/qc/rules/report';
import { clip, countCjk, pieces, squash } from '#/qc/rules/wording';
import { fixConfusions, type OcrFix } from './confusions';
import { deidentify } from './deidentify';
import {
  afterHeading,
  breakBeforeSections,
  EXAM_H,
  FIND_H,
  findSections,
  IMP_H,
  isHeaderField,
  opensWith,
} from './headings';
import { breakAtBlanks, standApart } from './lineBreaks';
import { normalizeOcr, visiblePlaces } from './normalizeOcr';
import {
  looksLikeText,
  preStripTail,
  startsWithListNumber,
  stripHead,
  stripListMark,
  stripTail,
  stripUi,
} from './residue';

/** A report's parts, with an account of what was taken out or changed. */
export type ReportParts = Report & {
  removedLines: string[];
  fixes: OcrFix[];
  masked: number;
  hasHeadings: boolean;
};

/** `at` is its place among all the lines. */
type KeptLine = { text: string; numbered: boolean; at: number };

/** What is kept of a line, if anything. A `carried` one goes on from the `previous`. */
type LineReader = (
  line: string,
  where: { carried: boolean; previous: KeptLine | undefined; concludes: boolean },
) => string;

function examOf(lines: readonly string[]): string {
  const value = lines.map(line => EXAM_H.exec(stripUi(line).replaceAll(' ', ''))?.[1]).find(Boolean) ?? '';
  const exam = value.split(/[，,。.…]/)[0]!;
  return countCjk(exam) >= 2 ? exam : '';
}

/** The last characters of a wrapped sentence, too few to look like text and often the finding itself. */
function endsSentence(text: string, previous: KeptLine | undefined): boolean {
  return (
    previous !== undefined &&
    !SENTENCE_END.test(previous.text) &&
    /^[\u4e00-\u9fa5]{1,2}[\u4e00-\u9fa5。；]$/.test(text)
  );
}

/** A wrapped line may begin with the mark or the figure that the line before it still needs: "右侧第⏎3肋". */
function carriedOver(line: string, previous: KeptLine | undefined): boolean {
  if (!previous || /[，。；、？?！]$/.test(previous.text)) return false;
  return /^[，。；、]/.test(line) || (/[第约为]$/.test(previous.text) && /^\d/.test(line));
}

const recognisedLine: LineReader = (line, { carried, previous, concludes }) => {
  const text = stripTail(stripUi(carried ? line : stripHead(line)));
  // A conclusion may be as short as 脂肪肝, or an abbreviation after its number.
  const conclusion = countCjk(text) >= 2 || (startsWithListNumber(line) && /[A-Z]{2}/.test(text));
  const readable =
    carried ||
    looksLikeText(text) ||
    criticalHits(text).length > 0 ||
    endsSentence(text, previous) ||
    (concludes && conclusion);
  return readable ? text : '';
};

/** What a doctor has written is kept to the end of its line, unless it is only a rule or a button's label. */
const writtenLine: LineReader = (line, { carried }) => {
  if (carried) return line;
  return /[\u4e00-\u9fa5A-Za-z\dⅠ-ⅻ]/.test(stripUi(stripListMark(line))) ? stripListMark(line) : '';
};

/** Without a heading, the header's fields can only be told by their words. */
function readSection(lines: readonly string[], from: number, to: number, heading: RegExp | null, read: LineReader) {
  const kept: KeptLine[] = [];
  lines.slice(from, to).forEach((line, offset) => {
    if (!heading && isHeaderField(line)) return;
    const content = heading && offset === 0 ? afterHeading(line, heading) : line;
    const previous = kept.at(-1);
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
      if (keepsBreak(previous, line) || standApart(previous, line.text)) return `\n${line.text}`;
      return /[cm]m$/.test(previous) && /^[A-Z\d]/.test(line.text) ? ` ${line.text}` : line.text;
    })
    .join('');
}

const joinFindings = (lines: readonly KeptLine[]) =>
  join(lines, (previous, { numbered }) => numbered && !/[，。；、：]$/.test(previous));

/** One sentence a line. An abbreviation that fills its line has not been wrapped. */
function joinImpression(lines: readonly KeptLine[]): string {
  const bare = isBareList(lines);
  const ended = (previous: string) => SENTENCE_END.test(previous) || /^(?:[A-Z]+|SUV[ -~]*\d)$/.test(previous);
  return join(lines, (previous, { numbered }) => bare || numbered || ended(previous));
}

function readLines(raw: readonly string[], read: LineReader) {
  const lines = pieces(breakBeforeSections(normalizeOcr(raw.map(breakAtBlanks).join('\n'))), /\n/);
  const at = findSections(lines);
  const impressionStart = at.impression < 0 ? at.end : at.impression;
  return {
    lines,
    seen: readSection(lines, Math.max(at.findings, 0), impressionStart, at.findings < 0 ? null : FIND_H, read),
    concluded: readSection(lines, impressionStart, at.end, IMP_H, read),
    hasHeadings: at.findings >= 0 || at.impression >= 0,
    at,
  };
}

function mend(text: string) {
  const fixed = fixConfusions(text);
  return { ...deidentify(fixed.text), fixes: fixed.fixes };
}

/** Splits a recognised report into its parts, mends misreadings, and leaves header, signatures and residue behind. */
export function cleanReportText(text: string | null | undefined): ReportParts {
  const { lines, seen, concluded, hasHeadings } = readLines((text ?? '').split('\n').map(preStripTail), recognisedLine);
  const findings = mend(joinFindings(seen));
  const impression = mend(joinImpression(concluded));
  const kept = new Set([...seen, ...concluded].map(({ at }) => at));

  return {
    exam: examOf(lines),
    findings: findings.text,
    impression: impression.text,
    removedLines: lines.filter((_, at) => !kept.has(at)),
    fixes: [...new Map([...findings.fixes, ...impression.fixes].map(fix => [`${fix.from}→${fix.to}`, fix])).values()],
    masked: findings.masked + impression.masked,
    hasHeadings,
  };
}

/** The parts of a report as its doctor wrote them, typos and all. */
export function splitReport(written: string): Report & { hasHeadings: boolean } {
  const { lines, seen, concluded, hasHeadings } = readLines(written.split('\n'), writtenLine);
  return {
    exam: examOf(lines),
    findings: deidentify(joinFindings(seen)).text,
    impression: deidentify(joinImpression(concluded)).text,
    hasHeadings,
  };
}

/** Says so when the written text holds more than the one report that `splitReport` gives; else empty. */
export function beyondReport(written: string): string {
  const { lines, at } = readLines(written.split('\n'), writtenLine);
  if (lines.slice(at.impression < 0 ? at.end : at.impression).some(line => opensWith(line, FIND_H))) {
    return '输入框里不止一份报告。本机规则一次只能核对一份，下面的评分不代表全文，请分开质控。';
  }
  // A header speaks of organs too, but in labelled fields.
  const above = lines.slice(0, Math.max(at.findings, 0)).filter(line => /^[^:：]+。$/.test(line));
  const unread = [...above, ...lines.slice(at.end)].find(line => organOf(line) || statesSomething(line));
  return unread ? `「${clip(unread, 14)}」等文字在所见之前或落款之后，本机规则没有核对。` : '';
}

/** Findings and impression, each with the `origins` in the written text of its characters, blanks apart. */
export function locateBody(written: string) {
  const { lines, seen, concluded } = readLines(written.split('\n'), writtenLine);
  // The lines hold the written text's visible characters one for one, and what is kept of a line is its end.
  const places = visiblePlaces(written);
  const placesByLine = lines.map(line => places.splice(0, squash(line).length));
  const originsOf = (kept: readonly KeptLine[]) =>
    kept.flatMap(({ text, at }) => placesByLine[at]!.slice(-squash(text).length));
  return {
    findings: { text: joinFindings(seen), origins: originsOf(seen) },
    impression: { text: joinImpression(concluded), origins: originsOf(concluded) },
  };
}
