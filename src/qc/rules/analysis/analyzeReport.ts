/*
 * Compares the two texts of a report, findings and conclusions, in both directions. Each
 * conclusion is first matched with its evidence, then `remarksOn` judges this evidence beside that
 * of the other conclusions. The remarks supply the reasons, checks, praise and rewordings. In the
 * other direction, abnormal findings that no conclusion mentions get a level and advice. These
 * unmatched findings also limit the praise and may add an operation to the suggested wording.
 */
import { affirms } from '#/qc/rules/denial';
import type { Level, Report, RuleIssue } from '#/qc/rules/report';
import { clip, distinct } from '#/qc/rules/wording';
import { type Check, type Remark, remarksOn } from './agreement';
import { type Evidence, evidenceText, findEvidence, overlap, type PairStatus } from './evidence';
import { type FindingItem, parseFindings, parseImpression } from './items';
import { isMajorFinding, isMass, massesReported } from './masses';
import { AGGRAVATING, DESCRIPTOR_WORDS, MINOR_FINDING, MINOR_ONLY_ALONE } from './vocabulary';

export type EvidencePair = {
  impression: string;
  status: PairStatus;
  /**
   * Texts of the findings behind the status. Empty for "none" and for a conclusion that only
   * denies.
   */
  evidence: string[];
  reason: string;
  /** True if the conclusion only denies something, so that it needs no findings. */
  denies: boolean;
  /**
   * True for any check of the category 左右侧, so also if the conclusion says "both sides" and the
   * findings describe only one.
   */
  wrongSide: boolean;
};

/** An abnormal finding that no conclusion mentions. */
export type UnmatchedFinding = { finding: string; level: Level; advice: string };

export type ReportAnalysis = {
  pairs: EvidencePair[];
  unmatched: UnmatchedFinding[];
  checks: Check[];
  highlights: string[];
  /** A better wording of the report's conclusions, or empty if there is nothing to improve. */
  impressionSuggest: string;
  /**
   * `items` counts conclusions, and the four status counts add up to it. `abnormal` counts
   * findings instead. A conclusion that only denies counts as supported.
   */
  stats: { items: number; supported: number; partial: number; none: number; unknown: number; abnormal: number };
};

function reasonFor(evidence: Evidence, remarks: readonly Remark[]): string {
  const findings = evidenceText(evidence);
  // Must come before the status tests: a denial has the status "support" but no findings, and
  // would otherwise get the reason 所见有相应描述.
  if (evidence.denies) return '阴性结论，不需要阳性所见作依据';
  if (evidence.status === 'unknown') {
    return remarks.find(({ reason }) => reason)?.reason ?? '本机规则判断不了这项结论，请对照所见核对';
  }
  if (evidence.status === 'none') {
    return `所见中找不到对应描述${evidence.denial ? `，而且写着「${evidence.denial}」` : ''}`;
  }
  if (evidence.status === 'partial') {
    const { organ } = evidence.conclusion;
    return `所见只描述了${organ ? `${organ}的` : ''}「${clip(findings, 24)}」，缺少支持该诊断的${evidence.diseases[0]?.hint ?? '相应征象'}`;
  }
  const quotedWords = distinct(findings.match(DESCRIPTOR_WORDS) ?? []).slice(0, 4);
  // Without the filter, a missing quotation or a remark without a reason would leave a stray "；".
  const reasons = [quotedWords.join('、'), ...remarks.map(({ reason }) => reason)].filter(Boolean);
  return reasons.join('；') || '所见有相应描述';
}

function missingComparisonCheck(compare: string): RuleIssue {
  return {
    level: 'low',
    category: '完整性',
    text: `诊断做了前后对比（${clip(compare, 18)}），所见里没有对比描述`,
    suggestion: '所见相应病灶后补一句与前片的比较（如「较前片大致相仿」），读者更容易核对',
  };
}

function washoutChecks(items: readonly FindingItem[], impression: string): RuleIssue[] {
  const washout = items.find(({ text }) => /流出型|Ⅲ型曲线|III型曲线/.test(text));
  // Searches all conclusions together, so one response anywhere is enough. "BI-RADS 5类" counts as
  // a response, but "BI-RADS 3类" doesn't.
  if (!washout || /恶性|肿瘤|癌|转移|MT|RADS\D{0,6}[4-6]|活检|病理|警惕/.test(impression)) return [];
  const text = `所见「${clip(washout.text, 26)}」：强化曲线呈流出型，常提示恶性可能，诊断中没有回应`;
  const suggestion = '诊断中说明其意义（如「需警惕恶性，建议活检」），避免临床忽略';
  return [{ level: 'mid', category: '建议', text, suggestion }];
}

/** Returns the findings that a conclusion mentions, so that they don't count as forgotten. */
function mentionedFindings({ conclusion, status, items }: Evidence, masses: readonly FindingItem[]): FindingItem[] {
  const mentionedMasses = massesReported(conclusion, masses);
  // A conclusion mentions all findings that support it. For a mass, `massesReported` has stricter rules.
  if (status === 'support') return [...mentionedMasses, ...items.filter(item => !masses.includes(item))];
  const isMeasured = (text: string) => /\d\s*[cm]m/i.test(text);
  const isWordedDifferently = (text: string) => overlap(conclusion.text, text) < 2;
  // Without full support, the items are only the closest findings. A measured one with fewer than
  // two character pairs in common with the conclusion stays unmatched: "肝内见钙化灶约5mm" shares none
  // with "肝囊肿".
  const isSeparateLesion = (item: FindingItem) =>
    isMajorFinding(item) || (isMeasured(item.text) && isWordedDifferently(item.text));
  return [...mentionedMasses, ...items.filter(item => !isSeparateLesion(item))];
}

/** Says how serious it is that no conclusion mentions this finding, and what the doctor can do about it. */
function unmatchedFinding(item: FindingItem): UnmatchedFinding {
  // The order of the tests matters: a major finding gets "high" even if its text also mentions an
  // operation or fits a minor finding.
  const { text: finding, organ } = item;
  const adviseMentioning = (level: Level) => ({ finding, level, advice: '建议写入诊断，或在诊断中说明其意义' });
  const allowOmitting = (advice: string) => ({ finding, level: 'low' as const, advice });

  // The level "high" costs so many points that the report can't get the best grade, 优.
  if (isMajorFinding(item)) return adviseMentioning('high');
  const isAfterOperation = /术后|切除/.test(finding);
  if (isAfterOperation) return allowOmitting('肿瘤术后复查时，诊断中写明术后状态更完整，也便于对比复发或转移');
  const isLittlePelvicFluid = organ === '盆腔' && /少量|少许/.test(finding) && finding.includes('液');
  if (isLittlePelvicFluid)
    return allowOmitting('育龄女性盆腔少量积液多为生理性，可不写入诊断，或简写为「盆腔少量积液」');
  // Some findings are minor only on their own. An aggravating word takes this away, but only if
  // the text affirms it.
  const isAggravated = MINOR_ONLY_ALONE.test(finding) && affirms(finding, AGGRAVATING);
  const isMinorFinding = MINOR_FINDING.test(finding) && !isAggravated;
  if (isMinorFinding) return allowOmitting('临床意义不大时可不写入诊断，或并入相关诊断');
  return adviseMentioning('mid');
}

/** True if the report's conclusions only deny illnesses, although the findings describe something abnormal. */
export const deniesFindings = (pairs: readonly EvidencePair[], unmatched: readonly UnmatchedFinding[]) =>
  unmatched.length > 0 && pairs.every(({ denies }) => denies);

function highlightsOf(
  pairs: readonly EvidencePair[],
  unmatched: readonly UnmatchedFinding[],
  abnormal: readonly FindingItem[],
  remarks: readonly Remark[],
) {
  // Omitting findings of level "low" doesn't cost the praise, unless the conclusions do nothing
  // but deny.
  const omitsFinding = unmatched.some(({ level }) => level !== 'low') || deniesFindings(pairs, unmatched);
  // `every` is true for an empty list, so a report without conclusions needs the length test.
  const isSupported = pairs.length > 0 && pairs.every(({ status, wrongSide }) => status === 'support' && !wrongSide);
  const measured = abnormal.filter(({ text }) => /\d\s*[cm]m|HU|\d\s*\/\s*\d/.test(text));
  return distinct([
    ...(isSupported && !omitsFinding ? [`诊断的 ${pairs.length} 项结论在所见中都有对应依据，前后呼应清楚`] : []),
    ...remarks.flatMap(({ highlight }) => highlight ?? []),
    ...(measured.length >= 2 ? ['主要病灶给出了大小或 CT 值等测量数据'] : []),
  ]).slice(0, 4);
}

function suggestImpression(impression: string, remarks: readonly Remark[], unmatched: readonly UnmatchedFinding[]) {
  // Each rewording works on the result of the one before, so several nodule terms can change in
  // one suggestion.
  const reworded = remarks.reduce((text, { reword }) => reword?.(text) ?? text, impression);
  // If the conclusions forget an operation (术后) that the findings mention, the suggestion begins with the operation.
  const operation = unmatched.find(({ finding }) => finding.includes('术后'));
  // An operation can be unmatched although the conclusions mention 术后 elsewhere. Then nothing is
  // added.
  const addsOperation = operation && !reworded.includes('术后');
  const suggestion = (addsOperation ? `${operation.finding}。\n${reworded}` : reworded).trim();
  return suggestion === impression.trim() ? '' : suggestion;
}

/** Checks whether the findings support each conclusion, and whether a conclusion mentions each abnormal finding. */
export function analyzeReport({ findings = '', impression = '' }: Partial<Report>): ReportAnalysis {
  // Normal findings are kept too, because `findEvidence` searches them for denials such as
  // "胆囊未见结石".
  const items = parseFindings(findings);
  const abnormal = items.filter(item => item.abnormal);
  const conclusions = parseImpression(impression);
  const findingsCompare = /较前|与前|前片|对比|相仿|变化不大|增大|缩小|新发|新出现/.test(findings);
  // Takes only the first conclusion with a comparison, so that a report gets this objection at
  // most once.
  const unfoundedComparison = findingsCompare ? undefined : conclusions.find(({ compare }) => compare);

  // Must be complete before the judging starts, because `remarksOn` compares each conclusion with
  // the evidence of all others.
  const allEvidence = conclusions.map(conclusion => findEvidence(conclusion, items));
  const judged = allEvidence.map(evidence => {
    const { conclusion } = evidence;
    // Compares objects, not texts, so a second conclusion with the same wording still counts as
    // another one.
    const others = allEvidence.filter(other => other !== evidence);
    const remarks = remarksOn(evidence, findings, others);
    if (conclusion === unfoundedComparison) remarks.push({ check: missingComparisonCheck(conclusion.compare!) });
    return { evidence, remarks };
  });
  const pairs = judged.map(({ evidence, remarks }) => ({
    impression: evidence.conclusion.text,
    status: evidence.status,
    evidence: evidence.items.map(item => item.text),
    reason: reasonFor(evidence, remarks),
    denies: evidence.denies,
    wrongSide: remarks.some(({ check }) => check?.category === '左右侧'),
  }));
  const remarks = judged.flatMap(({ remarks }) => remarks);
  const masses = abnormal.filter(isMass);
  // The set recognises findings by identity. Evidence must therefore hold the same objects as
  // `items`: a copy would make a mentioned finding look forgotten.
  const mentioned = new Set(allEvidence.flatMap(evidence => mentionedFindings(evidence, masses)));
  const unmatched = abnormal.filter(item => !mentioned.has(item)).map(unmatchedFinding);
  const count = (status: PairStatus) => pairs.filter(pair => pair.status === status).length;

  return {
    pairs,
    unmatched,
    checks: [...remarks.flatMap(({ check }) => check ?? []), ...washoutChecks(items, impression)],
    highlights: highlightsOf(pairs, unmatched, abnormal, remarks),
    impressionSuggest: suggestImpression(impression, remarks, unmatched),
    stats: {
      items: pairs.length,
      supported: count('support'),
      partial: count('partial'),
      none: count('none'),
      unknown: count('unknown'),
      abnormal: abnormal.length,
    },
  };
}
