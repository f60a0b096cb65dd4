import { criticalHits } from '#/qc/rules/expert/critical';
import { type Report, SENTENCE_END } from '#/qc/rules/report';
import { countCjk, pieces } from '#/qc/rules/wording';
import { fixConfusions, type OcrFix } from './confusions';
import { deidentify } from './deidentify';
import { afterHeading, breakBeforeSections, EXAM_H, FIND_H, findSections, IMP_H, isHeaderField } from './headings';
import { breakAtBlanks, standApart } from './lineBreaks';
import { normalizeOcr } from './normalizeOcr';
import { looksLikeText, preStripTail, startsWithListNumber, stripHead, stripTail, stripUi } from './residue';

/** A report's parts, with an account of what was taken out or changed. */
export type ReportParts = Report & {
  removedLines: string[];
  fixes: OcrFix[];
  masked: number;
  hasHeadings: boolean;
};

type KeptLine = { text: string; numbered: boolean };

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

/** Without a heading, the header's fields can only be told by their words. */
function readSection(lines: readonly string[], heading: RegExp | null) {
  const kept: KeptLine[] = [];
  const removed: string[] = [];
  lines.forEach((line, at) => {
    const content = heading && at === 0 ? afterHeading(line, heading) : line;
    const carried = carriedOver(content, kept.at(-1));
    const text = stripTail(stripUi(carried ? content : stripHead(content)));
    // A conclusion may be as short as 脂肪肝.
    const readable =
      carried ||
      looksLikeText(text) ||
      criticalHits(text).length > 0 ||
      endsSentence(text, kept.at(-1)) ||
      (heading === IMP_H && countCjk(text) >= 2);
    if (readable && (heading || !isHeaderField(line)))
      kept.push({ text, numbered: !carried && startsWithListNumber(content) });
    else removed.push(line);
  });
  return { kept, removed };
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

/** One sentence a line. */
function joinImpression(lines: readonly KeptLine[]): string {
  const bare = isBareList(lines);
  return join(lines, (previous, { numbered }) => bare || numbered || SENTENCE_END.test(previous));
}

function mend(text: string) {
  const fixed = fixConfusions(text);
  return { ...deidentify(fixed.text), fixes: fixed.fixes };
}

/** Splits a pasted or recognised report into its parts and leaves header, signatures and screen residue behind. */
export function cleanReportText(text: string | null | undefined): ReportParts {
  const raw = (text ?? '').split('\n').map(preStripTail).map(breakAtBlanks).join('\n');
  const lines = pieces(breakBeforeSections(normalizeOcr(raw)), /\n/);
  const at = findSections(lines);
  const bodyStart = Math.max(at.findings, 0);
  const impressionStart = at.impression < 0 ? at.end : at.impression;

  const seen = readSection(lines.slice(bodyStart, impressionStart), at.findings < 0 ? null : FIND_H);
  const concluded = readSection(lines.slice(impressionStart, at.end), IMP_H);
  const findings = mend(joinFindings(seen.kept));
  const impression = mend(joinImpression(concluded.kept));

  return {
    exam: examOf(lines),
    findings: findings.text,
    impression: impression.text,
    removedLines: [...lines.slice(0, bodyStart), ...seen.removed, ...concluded.removed, ...lines.slice(at.end)],
    fixes: [...new Map([...findings.fixes, ...impression.fixes].map(fix => [`${fix.from}→${fix.to}`, fix])).values()],
    masked: findings.masked + impression.masked,
    hasHeadings: at.findings >= 0 || at.impression >= 0,
  };
}
