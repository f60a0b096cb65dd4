import { affirmed } from '#/qc/rules/denial';
import type { Level, Report, RuleIssue } from '#/qc/rules/report';
import { clip, distinct } from '#/qc/rules/wording';
import { type Check, type Remark, remarksOn } from './agreement';
import { type Evidence, evidenceText, findEvidence, overlap, type PairStatus } from './evidence';
import { type FindingItem, parseFindings, parseImpression } from './items';
import { isMajorFinding, isMass, massesReported } from './masses';
import { DESCRIPTOR_WORDS, HEAVIER, MINOR_ALONE, MINOR_FINDING } from './vocabulary';

/** A conclusion and what it rests on. One that only `denies` rests on nothing and costs nothing. */
export type EvidencePair = {
  impression: string;
  status: PairStatus;
  evidence: string[];
  reason: string;
  denies: boolean;
  /** The findings that fit lie on another side than the conclusion names. */
  wrongSide: boolean;
};

/** An abnormal finding that no conclusion takes up. */
export type UnmatchedFinding = { finding: string; level: Level; advice: string };

export type ReportAnalysis = {
  pairs: EvidencePair[];
  unmatched: UnmatchedFinding[];
  checks: Check[];
  highlights: string[];
  /** Empty when there is nothing to improve. */
  impressionSuggest: string;
  stats: { items: number; supported: number; partial: number; none: number; unknown: number; abnormal: number };
};

function reasonFor(evidence: Evidence, remarks: readonly Remark[]): string {
  const seen = evidenceText(evidence);
  if (evidence.denies) return '阴性结论，不需要阳性所见作依据';
  if (evidence.status === 'unknown') {
    return remarks.find(({ reason }) => reason)?.reason ?? '本机规则判断不了这项结论，请对照所见核对';
  }
  if (evidence.status === 'none') {
    return `所见中找不到对应描述${evidence.denial ? `，而且写着「${evidence.denial}」` : ''}`;
  }
  if (evidence.status === 'partial') {
    const { organ } = evidence.conclusion;
    return `所见只描述了${organ ? `${organ}的` : ''}「${clip(seen, 24)}」，缺少支持该诊断的${evidence.diseases[0]?.hint ?? '相应征象'}`;
  }
  const descriptors = distinct(seen.match(DESCRIPTOR_WORDS) ?? []).slice(0, 4);
  return (
    [descriptors.join('、'), ...remarks.map(({ reason }) => reason)].filter(Boolean).join('；') || '所见有相应描述'
  );
}

function comparisonCheck(compare: string): RuleIssue {
  return {
    level: 'low',
    category: '完整性',
    text: `诊断做了前后对比（${clip(compare, 18)}），所见里没有对比描述`,
    suggestion: '所见相应病灶后补一句与前片的比较（如「较前片大致相仿」），读者更容易核对',
  };
}

function washoutChecks(items: readonly FindingItem[], impression: string): RuleIssue[] {
  const washout = items.find(({ text }) => /流出型|Ⅲ型曲线|III型曲线/.test(text));
  if (!washout || /恶性|肿瘤|癌|转移|MT|RADS\D{0,6}[4-6]|活检|病理|警惕/.test(impression)) return [];
  const text = `所见「${clip(washout.text, 26)}」：强化曲线呈流出型，常提示恶性可能，诊断中没有回应`;
  return [
    {
      level: 'mid',
      category: '建议',
      text,
      suggestion: '诊断中说明其意义（如「需警惕恶性，建议活检」），避免临床忽略',
    },
  ];
}

/**
 * The findings that a conclusion takes up. One word in common is support, and too little to account for a mass. What
 * doesn't support it is taken up when it has no size, or lies where the conclusion says.
 */
function takenUp({ conclusion, status, items }: Evidence, masses: readonly FindingItem[]): FindingItem[] {
  const slight = (item: FindingItem) =>
    !isMajorFinding(item) && (!/\d\s*[cm]m/i.test(item.text) || overlap(conclusion.text, item.text) >= 2);
  return [
    ...massesReported(conclusion, masses),
    ...items.filter(item => (status === 'support' ? !masses.includes(item) : slight(item))),
  ];
}

function adviseOn(item: FindingItem): UnmatchedFinding {
  const { text: finding, organ } = item;
  const major: UnmatchedFinding = { finding, level: 'mid', advice: '建议写入诊断，或在诊断中说明其意义' };
  // A report that passes over one is never 优.
  if (isMajorFinding(item)) return { ...major, level: 'high' };
  const minor = (advice: string): UnmatchedFinding => ({ finding, level: 'low', advice });
  if (/术后|切除/.test(finding)) return minor('肿瘤术后复查时，诊断中写明术后状态更完整，也便于对比复发或转移');
  if (organ === '盆腔' && /少量|少许/.test(finding) && finding.includes('液')) {
    return minor('育龄女性盆腔少量积液多为生理性，可不写入诊断，或简写为「盆腔少量积液」');
  }
  const outweighed = MINOR_ALONE.test(finding) && affirmed(finding, HEAVIER).length > 0;
  if (MINOR_FINDING.test(finding) && !outweighed) return minor('临床意义不大时可不写入诊断，或并入相关诊断');
  return major;
}

/** Conclusions that only deny rest on nothing, and agree with no finding that they pass over. */
export const deniesFindings = (pairs: readonly EvidencePair[], unmatched: readonly UnmatchedFinding[]) =>
  unmatched.length > 0 && pairs.every(({ denies }) => denies);

function praise(
  pairs: readonly EvidencePair[],
  unmatched: readonly UnmatchedFinding[],
  abnormal: readonly FindingItem[],
  remarks: readonly Remark[],
) {
  const passedOver = unmatched.some(({ level }) => level !== 'low') || deniesFindings(pairs, unmatched);
  const wrongSide = pairs.some(pair => pair.wrongSide);
  const allSupported = pairs.length > 0 && pairs.every(pair => pair.status === 'support') && !passedOver && !wrongSide;
  const measured = abnormal.filter(({ text }) => /\d\s*[cm]m|HU|\d\s*\/\s*\d/.test(text));
  return distinct([
    ...(allSupported ? [`诊断的 ${pairs.length} 项结论在所见中都有对应依据，前后呼应清楚`] : []),
    ...remarks.flatMap(({ highlight }) => highlight ?? []),
    ...(measured.length >= 2 ? ['主要病灶给出了大小或 CT 值等测量数据'] : []),
  ]).slice(0, 4);
}

function suggestImpression(impression: string, remarks: readonly Remark[], unmatched: readonly UnmatchedFinding[]) {
  const reworded = remarks.reduce((text, { reword }) => reword?.(text) ?? text, impression);
  const operated = unmatched.find(({ finding }) => finding.includes('术后'));
  const suggestion = (operated && !reworded.includes('术后') ? `${operated.finding}。\n${reworded}` : reworded).trim();
  return suggestion === impression.trim() ? '' : suggestion;
}

/** Does each conclusion rest on a finding, and does each abnormal finding reach a conclusion? */
export function analyzeReport({ findings = '', impression = '' }: Partial<Report>): ReportAnalysis {
  const items = parseFindings(findings);
  const abnormal = items.filter(item => item.abnormal);
  const conclusions = parseImpression(impression);
  const compares = /较前|与前|前片|对比|相仿|变化不大|增大|缩小|新发|新出现/.test(findings);
  const unfounded = compares ? undefined : conclusions.find(({ compare }) => compare);

  const found = conclusions.map(conclusion => findEvidence(conclusion, items));
  const weighed = found.map(evidence => {
    const { conclusion } = evidence;
    const others = found.filter(other => other !== evidence);
    const remarks = remarksOn(evidence, findings, others);
    if (conclusion === unfounded) remarks.push({ check: comparisonCheck(conclusion.compare!) });
    return { evidence, remarks };
  });
  const pairs = weighed.map(({ evidence, remarks }) => ({
    impression: evidence.conclusion.text,
    status: evidence.status,
    evidence: evidence.items.map(item => item.text),
    reason: reasonFor(evidence, remarks),
    denies: evidence.denies,
    wrongSide: remarks.some(({ check }) => check?.category === '左右侧'),
  }));
  const remarks = weighed.flatMap(({ remarks }) => remarks);
  const masses = abnormal.filter(isMass);
  const used = new Set(weighed.flatMap(({ evidence }) => takenUp(evidence, masses)));
  const unmatched = abnormal.filter(item => !used.has(item)).map(adviseOn);
  const count = (status: PairStatus) => pairs.filter(pair => pair.status === status).length;

  return {
    pairs,
    unmatched,
    checks: [...remarks.flatMap(({ check }) => check ?? []), ...washoutChecks(items, impression)],
    highlights: praise(pairs, unmatched, abnormal, remarks),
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
