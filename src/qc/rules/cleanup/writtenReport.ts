import { affirmsSomething } from '#/qc/rules/analysis/items';
import { organOf } from '#/qc/rules/analysis/organOf';
import type { Report } from '#/qc/rules/report';
import { clip, withoutWhitespace } from '#/qc/rules/wording';
import { deidentify } from './deidentify';
import { FIND_H, opensWith } from './headings';
import { joinFindings, joinImpression, type KeptLine } from './joinLines';
import { stripListMark } from './listItems';
import { visiblePlaces } from './normalizeOcr';
import { examOf, type LineReader, readLines } from './reportLines';
import { stripUi } from './residue';

/** What a doctor has written is kept to the end of its line, unless it is only a rule or a button's label. */
const writtenLine: LineReader = (line, { carried }) => {
  if (carried) return line;
  return /[\u4e00-\u9fa5A-Za-z\dⅠ-ⅻ]/.test(stripUi(stripListMark(line))) ? stripListMark(line) : '';
};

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
export function otherReportsNotice(written: string): string {
  const { lines, at } = readLines(written.split('\n'), writtenLine);
  if (lines.slice(at.seenEnd).some(line => opensWith(line, FIND_H))) {
    return '输入框里不止一份报告。本机规则一次只能核对一份，下面的评分不代表全文，请分开质控。';
  }
  // A header speaks of organs too, but in labelled fields.
  const above = lines.slice(0, at.start).filter(line => /^[^:：]+。$/.test(line));
  const unread = [...above, ...lines.slice(at.end)].find(line => organOf(line) || affirmsSomething(line));
  return unread ? `「${clip(unread, 14)}」等文字在所见之前或落款之后，本机规则没有核对。` : '';
}

/** Findings and impression, each with the `origins` in the written text of its characters, blanks apart. */
export function locateBody(written: string) {
  const { lines, seen, concluded } = readLines(written.split('\n'), writtenLine);
  // The lines hold the written text's visible characters one for one, and only the end of a line is kept, or its parts.
  const places = visiblePlaces(written);
  const placesByLine = lines.map(line => places.splice(0, withoutWhitespace(line).length));
  const originsOf = (kept: readonly KeptLine[]) =>
    kept.flatMap(({ text, at, behind }) => {
      const end = placesByLine[at]!.length - behind;
      return placesByLine[at]!.slice(end - withoutWhitespace(text).length, end);
    });
  return {
    findings: { text: joinFindings(seen), origins: originsOf(seen) },
    impression: { text: joinImpression(concluded), origins: originsOf(concluded) },
  };
}
