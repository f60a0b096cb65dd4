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

/** A report's parts, with an account of what was taken out or changed. */
export type ReportParts = Report & {
  removedLines: string[];
  fixes: OcrFix[];
  masked: number;
  hasHeadings: boolean;
};

const ONE_CHARACTER = pattern()`^(?![${FRAMES}])[\u4e00-\u9fa5]$`;

/** The last characters of a wrapped sentence, too few to look like text and often the finding itself. */
function endsSentence(line: string, text: string, previous: KeptLine | undefined): boolean {
  if (!previous || SENTENCE_END.test(previous.text)) return false;
  return /^[\u4e00-\u9fa5]{2,3}$|[。；）]$/.test(text) || (previous.full && ONE_CHARACTER.test(line));
}

const recognisedLine: LineReader = (line, { carried, previous, concludes }) => {
  const text = stripTail(stripUi(carried ? line : stripHead(concludes ? stripListMark(line) : line)));
  // A conclusion may be as short as 脂肪肝, or an abbreviation after its number.
  const conclusion = countCjk(text) >= 2 || (listMark(line) !== '' && /[A-Z]{2}/.test(text));
  const readable =
    carried ||
    looksLikeText(text) ||
    criticalHits(text).length > 0 ||
    isTitle(text) ||
    endsSentence(line, text, previous) ||
    (concludes && conclusion);
  return readable ? text : '';
};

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
