/*
 * Checks a submitted report in two steps and yields a result after each. The text is scrubbed and
 * split first, and the rules then give a verdict from which both steps draw their issues. The
 * first result carries the rule issues and a revised text; after a pause, the second adds the
 * issues that stand in for the AI check and builds on the first one's revision. Helpers convert
 * findings to one issue shape, sort them and sum them up.
 */
import { scrubPhi } from '#/core/text/scrubber';
import { sleep } from '#/core/time/sleep';
import type { QcIssue, QcResult } from '#/qc/qcResult';
import { splitReport } from '#/qc/rules/cleanup/writtenReport';
import { expertIssues } from '#/qc/rules/expert/expertIssues';
import { expertRevise } from '#/qc/rules/expert/expertRevise';
import { applyProofFixes } from '#/qc/rules/proof/applyProofFixes';
import { withTyposCorrected } from '#/qc/rules/proof/typos';
import type { Level } from '#/qc/rules/report';
import { type RuleQcResult, ruleQc } from '#/qc/rules/ruleQc';
import { matches, pieces, toMm } from '#/qc/rules/wording';

// The demonstration service checks reports without a language model. Its quick check uses the app's own rules. Two more
// rules stand in for the AI check.

const AI_DELAY_MS = 1500;
/**
 * Maps the rules' levels to the app's severities. The order of the entries matters too, as
 * `mostSevereFirst` goes through them from first to last.
 */
const SEVERITIES = { high: 'high', mid: 'medium', low: 'low' };

type Remark = { level: Level; type: string; context?: string; text: string; suggestion: string };

/**
 * Renames a rule's fields to those of the app. A remark without context gets an empty quote.
 */
function issueFrom({ level, type, context: quote = '', text: problem, suggestion: fix }: Remark): QcIssue {
  return { severity: SEVERITIES[level], type, src: 'rule', unconfirmed: false, quote, problem, fix };
}

function ruleIssues({ proof, issues }: RuleQcResult): QcIssue[] {
  const typeOf = (category: string, text: string) => {
    // Checked before the category, so a critical finding stays "critical" even if its category is
    // 一致性.
    const isCriticalFinding = text.startsWith('危急');
    if (isCriticalFinding) return 'critical';
    return category === '一致性' ? 'mismatch' : 'missing';
  };
  return [
    ...issues.map(issue => issueFrom({ ...issue, type: typeOf(issue.category, issue.text) })),
    ...proof.sides.map(side => issueFrom({ ...side, type: 'side' })),
    ...proof.units.map(unit => issueFrom({ ...unit, type: 'number' })),
    ...proof.typos.map(({ kind, wrong, fix, note }) => {
      // Repeated punctuation arrives among the typos and is told apart by its note alone, so this
      // text must match the one the proofreading rules write.
      const isRepeatedMark = note === '标点重复';
      return issueFrom({
        level: kind === 'term' ? 'low' : 'mid',
        type: isRepeatedMark ? 'punct' : 'typo',
        context: wrong,
        text: note || '用字有误',
        suggestion: `改为「${fix}」`,
      });
    }),
  ];
}

/** Finds lobes of the lung that only the report's conclusion names, and findings that the conclusion leaves out. */
function issuesInPlaceOfAi({ text: { findings, impression }, unmatched }: RuleQcResult): QcIssue[] {
  // The set lists a lobe once even if the conclusion repeats it. Without any match, `match`
  // returns null, which gives an empty set. The comparison is literal: the findings must contain
  // the same words, such as 左肺上叶.
  const lobes = [...new Set(impression.match(/[左右]肺[上中下]叶/g))].filter(lobe => !findings.includes(lobe));
  // `issueFrom` marks each issue as coming from a rule, so the last step replaces `src` with "ai".
  // Unmatched findings of low level are dropped, and the others are marked as unconfirmed.
  return [
    ...lobes.map(lobe =>
      issueFrom({
        level: 'high',
        type: 'site',
        context: lobe,
        text: `结论写「${lobe}」，所见没有描述这一肺叶`,
        suggestion: '对照图像核对左右和肺叶',
      }),
    ),
    ...unmatched
      .filter(({ level }) => level !== 'low')
      .map(({ finding: context }) => ({
        ...issueFrom({
          level: 'mid',
          type: 'suggest',
          context,
          text: '这处所见没有写入结论',
          suggestion: '写入结论，或说明其意义',
        }),
        unconfirmed: true,
      })),
  ].map(found => ({ ...found, src: 'ai' }));
}

/**
 * Looks only at sentences that mention 结节. The first number may lack a unit and then takes that of
 * the second: 12×8mm gives (12 + 8) / 2 = 10 mm.
 */
function meanDiameters(findings: string): string[] {
  return pieces(findings, /[。；]/)
    .filter(sentence => sentence.includes('结节'))
    .flatMap(sentence => matches(sentence, /(\d+(?:\.\d+)?)([cm]m)?×(\d+(?:\.\d+)?)([cm]m)/g))
    .map(
      ([size, long, longUnit, short, shortUnit]) =>
        `结节 ${size}：平均径 ${(toMm(long!, longUnit ?? shortUnit) + toMm(short!, shortUnit)) / 2} mm`,
    );
}

/**
 * Issues of equal severity keep the order in which they came.
 */
const mostSevereFirst = (issues: readonly QcIssue[]) =>
  Object.values(SEVERITIES).flatMap(each => issues.filter(({ severity }) => severity === each));

/**
 * With three issues, one of them high, the text counts 3 and adds that 1 must be checked before
 * signing. Without a high one, that clause is left out.
 */
function summaryOf(issues: readonly QcIssue[]): string {
  const severeCount = issues.filter(({ severity }) => severity === 'high').length;
  if (issues.length === 0) return '没有发现需要修改的地方。';
  return `共发现 ${issues.length} 处问题${severeCount > 0 ? `，其中 ${severeCount} 处须在签发前核对` : ''}。`;
}

/** If only the report's conclusion names a lobe of the lung, adds 请核对 (please check) after the lobe's last mention. */
function askAboutUndescribedLobes(text: string, issues: readonly QcIssue[]): string {
  let revised = text;
  for (const { quote: lobe } of issues.filter(({ type }) => type === 'site')) {
    // The revision may have changed or removed the lobe's name. The result is then -1, and the
    // text stays as it is.
    const lastMention = revised.lastIndexOf(lobe);
    const end = lastMention + lobe.length;
    if (lastMention >= 0) revised = `${revised.slice(0, end)}〔请核对：所见未描述该肺叶〕${revised.slice(end)}`;
  }
  return revised;
}

/**
 * Scrubbing comes first, so that the later steps and both results work from the scrubbed text.
 * `redacted` reports the count.
 */
export async function* review(submitted: string): AsyncGenerator<QcResult> {
  const { text, count } = scrubPhi(submitted);
  const parts = splitReport(text);
  const verdict = ruleQc(parts);
  const issues = mostSevereFirst(ruleIssues(verdict));
  const ruleResult: QcResult = {
    phase: 'rule',
    aiPending: true,
    aiChecked: false,
    aiTimeout: false,
    examType: parts.exam,
    summary: summaryOf(issues),
    issues,
    revised: applyProofFixes(expertRevise(text, parts, expertIssues(withTyposCorrected(parts))).text).text,
    calc: meanDiameters(parts.findings),
    warnings: parts.hasHeadings ? [] : ['没有找到「所见」「结论」标题，全文按所见检查。'],
    notice: '',
    redacted: count,
  };
  // Yielded before the pause, so a caller can show the rule issues while `aiPending` is still
  // true.
  yield ruleResult;

  await sleep(AI_DELAY_MS);
  const aiFindings = issuesInPlaceOfAi(verdict);
  const allIssues = mostSevereFirst([...aiFindings, ...issues]);
  yield {
    ...ruleResult,
    phase: 'ai',
    aiPending: false,
    aiChecked: true,
    summary: summaryOf(allIssues),
    issues: allIssues,
    revised: askAboutUndescribedLobes(ruleResult.revised, aiFindings),
    notice: '演示服务没有接入模型，「AI 复核」由几条补充规则代替。',
  };
}
