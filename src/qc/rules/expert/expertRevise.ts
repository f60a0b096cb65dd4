/*
 * Turns high-severity issues into a marked-up copy of the report. Issues are sorted into
 * contradictions and omissions by the wording of their `problem`, and the findings quoted there
 * become the reason given in each placeholder. Contradicted conclusions are replaced; only if none
 * could be does a warning about omissions go above the conclusions. The result is then put back
 * into the full text.
 */
import { distinct, withoutWhitespace } from '#/qc/rules/wording';
import { impressionAllNegative } from './falseNegatives';
import type { ExpertIssue } from './issue';

/** The report with placeholders where the doctor must rewrite it. `impression` is empty if nothing was changed. */
export type ExpertRevision = { text: string; notes: string[]; impression: string };

type Rewrite = { impression: string; note: string };

/**
 * These patterns must match the messages that the checks write: if `contradictionIssue` worded its
 * prefix differently, its issues would no longer lead to a rewrite.
 */
const CONTRADICTION = /否定反转/;
const OMISSION = /危急征象未写入结论|阳性发现在结论中没有体现/;

const quotedFinding = ({ problem }: ExpertIssue) => /所见写「([^」]*)」/.exec(problem)?.[1] ?? '';

/** Quotes the findings that the report's conclusions contradict. */
function quoteFindings(issues: readonly ExpertIssue[]): string {
  // Issues without a quoted finding yield an empty string, which the length filter drops.
  const snippets = distinct(issues.map(quotedFinding).filter(({ length }) => length >= 2 && length <= 48)).slice(0, 2);
  return snippets.length > 0 ? `所见有「${snippets.join('」「')}」` : '所见有与结论矛盾的阳性描述';
}

function placeholder(basis: string, text: string): string {
  return `〔请核对：${basis}。原句「${withoutWhitespace(text).slice(0, 28)}」与所见矛盾，请医生改写。本站不代写诊断、分类和随访间隔〕`;
}

function replaceContradictions(impression: string, issues: readonly ExpertIssue[], basis: string): Rewrite | null {
  if (issues.length > 0 && impressionAllNegative(impression)) {
    return {
      impression: placeholder(basis, impression),
      note: '结论整段为阴性且与所见矛盾，修改稿已换成〔请核对〕，需医生改写后再签发',
    };
  }
  const quotes = distinct(issues.map(({ quote }) => quote)).filter(({ length }) => length >= 2);
  let revised = impression;
  let count = 0;
  // Longest first, because replacing a short quote inside a longer one would keep the longer one
  // from being found.
  for (const quote of quotes.sort((a, b) => b.length - a.length)) {
    // One occurrence splits the text into two parts. A quote that is missing or repeated is
    // skipped, since its place would be unclear.
    const occursOnce = revised.split(quote).length === 2;
    if (!occursOnce) continue;
    // A function as replacement keeps any `$` in the report text literal.
    revised = revised.replace(quote, () => placeholder(basis, quote));
    count++;
  }
  if (count === 0) return null;
  return { impression: revised, note: `结论中 ${count} 处与所见矛盾，修改稿已换成〔请核对〕，需医生改写后再签发` };
}

function warnAboutOmissions(impression: string, omissions: readonly ExpertIssue[], basis: string): Rewrite | null {
  if (omissions.length === 0) return null;
  return {
    impression: `〔请核对：${basis}，结论未按所见书写。请医生改写并置顶危急征象。本站不代写诊断、分类和随访间隔〕\n${impression}`,
    note: '结论未写上所见中的阳性或危急征象，修改稿已在结论前插入〔请核对〕',
  };
}

/** Puts a placeholder where a conclusion contradicts the findings, because only the doctor may write a diagnosis. */
export function expertRevise(
  text: string,
  { impression }: { impression: string },
  issues: readonly ExpertIssue[],
): ExpertRevision {
  // Searches from the end, because the findings may contain the same sentence as the conclusions.
  const impressionAt = text.lastIndexOf(impression);
  const severeIssues = issues.filter(({ severity }) => severity === 'high');
  const contradictions = severeIssues.filter(({ problem }) => CONTRADICTION.test(problem));
  const omissions = severeIssues.filter(({ problem }) => OMISSION.test(problem));
  const quotedFindings = quoteFindings([...contradictions, ...omissions]);
  const isWarnedAlready = text.includes('请核对');
  // An existing 请核对 in the text holds back only the omission warning, so that it isn't inserted
  // again; contradictions are still replaced.
  const rewrite =
    replaceContradictions(impression, contradictions, quotedFindings) ??
    (isWarnedAlready ? null : warnAboutOmissions(impression, omissions, quotedFindings));
  // An empty impression needs its own test, because `lastIndexOf('')` returns the text's length
  // and not -1.
  if (!impression || impressionAt < 0 || !rewrite) return { text, notes: [], impression: '' };
  return {
    text: text.slice(0, impressionAt) + rewrite.impression + text.slice(impressionAt + impression.length),
    notes: [rewrite.note],
    impression: rewrite.impression,
  };
}
