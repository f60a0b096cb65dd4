/*
 * Turns the counts of a finished check into the Chinese summary sentence. Each helper writes one
 * clause, on proof marks, conclusions or findings, and returns empty text when it has nothing
 * fitting to say. `summarize` drops the empty clauses and joins the rest.
 */
import { deniesFindings, type ReportAnalysis } from '#/qc/rules/analysis/analyzeReport';
import type { ProofResult } from '#/qc/rules/proof/marks';
import type { RuleIssue } from './report';
import { clip } from './wording';

/** Returns the three lists of marks with their names. `errorCount` omits non-standard terms, which are no mistakes. */
export function proofLists({ typos, units, sides }: ProofResult) {
  return [
    { key: 'typos', name: '错别字', marks: typos, errorCount: typos.filter(({ kind }) => kind !== 'term').length },
    { key: 'units', name: '数据与单位', marks: units, errorCount: units.length },
    { key: 'sides', name: '左右侧', marks: sides, errorCount: sides.length },
  ] as const;
}

function proofSentence(proof: ProofResult): string {
  const found = proofLists(proof).flatMap(({ name, errorCount }) => (errorCount > 0 ? `${name} ${errorCount} 处` : []));
  return found.length > 0
    ? `精准核查发现${found.join('、')}，请先逐一改正`
    : '精准核查未发现错别字、数据单位和左右侧错误';
}

function conclusionsSentence({ pairs, unmatched, stats }: ReportAnalysis): string {
  const { items, supported, partial, none, unknown } = stats;
  // If the impression denies what the findings hold, no count of supported conclusions is given,
  // since it would read as praise.
  if (deniesFindings(pairs, unmatched)) return '';
  const onWrongSide = pairs.filter(pair => pair.wrongSide).length;
  // Must come before the next line, which would otherwise confirm conclusions that name the wrong
  // side.
  if (supported === items && onWrongSide > 0) return `诊断的 ${items} 项结论中 ${onWrongSide} 项需核对左右`;
  if (supported === items) return `诊断的 ${items} 项结论在所见中都能找到依据`;
  return [
    `诊断的 ${items} 项结论中 ${supported} 项有明确依据`,
    partial > 0 && `${partial} 项依据不够充分`,
    none > 0 && `${none} 项在所见中找不到描述`,
    unknown > 0 && `${unknown} 项请自行核对`,
  ]
    .filter(Boolean)
    .join('，');
}

function findingsSentence({ unmatched, stats }: ReportAnalysis): string {
  if (unmatched.length === 0) {
    // Says that all is covered only if there was something abnormal and no conclusion is partly
    // supported or unknown.
    return stats.abnormal > 0 && stats.partial + stats.unknown === 0 ? '所见中的异常都已在诊断中体现' : '';
  }
  const named = unmatched.slice(0, 2).map(({ finding }) => `「${clip(finding, 14)}」`);
  // The number includes the two that are named: with three unmatched findings it says "等 3 处".
  return `所见中${named.join('')}${unmatched.length > 2 ? `等 ${unmatched.length} 处` : ''}未进入诊断`;
}

export function summarize(analysis: ReportAnalysis, issues: readonly RuleIssue[], proof: ProofResult): string {
  if (analysis.stats.items === 0) return `${proofSentence(proof)}；诊断为空，无法核对所见与诊断的对应关系。`;
  // Counts `issues` alone. Units, sides and unmatched findings have clauses of their own.
  const urgent = issues.filter(({ level }) => level === 'high').length;
  const sentences = [
    proofSentence(proof),
    conclusionsSentence(analysis),
    findingsSentence(analysis),
    urgent > 0 && `另有 ${urgent} 处需要优先核对`,
  ];
  return `${sentences.filter(Boolean).join('；')}。`;
}
