/*
 * Checks a report and gathers everything into one score, summary and list of marks. Typos are
 * first corrected in a copy, which the analysis and the expert rules read for its meaning, while
 * the proof reads the text as written. The faults then flow into two places: those with a place in
 * the text into `proof`, the others into `issues`. Both are filled step by step and must be
 * complete before the penalty and the summary are worked out.
 */
import { sum } from '#/core/values/numbers';
import { analyzeReport, type EvidencePair, type UnmatchedFinding } from '#/qc/rules/analysis/analyzeReport';
import type { ImpressionItem } from '#/qc/rules/analysis/items';
import { expertIssues } from '#/qc/rules/expert/expertIssues';
import { expertRevise } from '#/qc/rules/expert/expertRevise';
import type { ExpertIssue } from '#/qc/rules/expert/issue';
import { overlaps, type ProofResult, type RuleMark } from '#/qc/rules/proof/marks';
import { missingUnits, mixedUnits } from '#/qc/rules/proof/missingUnits';
import { proofReport } from '#/qc/rules/proof/proofReport';
import { withTyposCorrected } from '#/qc/rules/proof/typos';
import { formalIssues, missingParts } from './formalIssues';
import type { Report, RuleIssue } from './report';
import { summarize } from './summarize';

/** The result of the phone's own check of a report. */
export type RuleQcResult = {
  /** From 40 to 100. */
  score: number;
  grade: '优' | '良' | '中' | '差';
  summary: string;
  proof: ProofResult;
  /** The checked texts. The errors in `proof` are marked by their positions in these texts. */
  text: Pick<Report, 'findings' | 'impression'>;
  pairs: EvidencePair[];
  unmatched: UnmatchedFinding[];
  highlights: string[];
  issues: RuleIssue[];
  /**
   * Empty if there is nothing to suggest. The expert revision takes precedence over the suggestion
   * of the analysis.
   */
  impressionSuggest: string;
  mode: 'rule';
};

/**
 * Points taken from 100. Findings missing from the impression are charged at the `issue` rate. One
 * unsupported conclusion costs 12, which leaves 88 and the grade 良.
 */
const PENALTY_POINTS = {
  issue: { high: 12, mid: 6, low: 2 },
  pair: { none: 12, partial: 6, unknown: 0, support: 0 },
  typo: { typo: 4, term: 1 },
  unit: { high: 10, mid: 5, low: 1 },
  // 12 points, so that a report that may confuse left and right can't get the best grade, 优.
  side: { high: 12, mid: 12, low: 6 },
  standard: 1.5,
  /** Extra points for a severe problem from `expertIssues`, besides those above for a `unit`, `side` or `issue`. */
  severeExpertIssue: 16,
};

/**
 * Typos reach their limit of 24 points at the sixth, and `standard` its limit of 8 also at the
 * sixth entry (five cost 7.5). Units and sides have no limit.
 */
function proofPenalty({ typos, units, sides, standard }: ProofResult): number {
  return (
    Math.min(24, sum(typos.map(({ kind }) => PENALTY_POINTS.typo[kind]))) +
    sum(units.map(({ level }) => PENALTY_POINTS.unit[level])) +
    sum(sides.map(({ level }) => PENALTY_POINTS.side[level])) +
    Math.min(8, PENALTY_POINTS.standard * standard.length)
  );
}

function gradeOf(score: number): RuleQcResult['grade'] {
  if (score >= 90) return '优';
  if (score >= 75) return '良';
  return score >= 60 ? '中' : '差';
}

function buildProof(report: Report): ProofResult {
  const proof = proofReport(report);
  // Appends to the lists that `proofReport` returned, so the units are no longer sorted by
  // position as a whole.
  proof.units.push(...missingUnits(report.findings, proof.units));
  proof.standard.push(...mixedUnits(report.findings));
  return proof;
}

/**
 * A mark without a field fails the first test, so the default span 0 to 0 is never compared for
 * it.
 */
const isSideMarked = (conclusion: ImpressionItem, { sides }: ProofResult) =>
  sides.some(({ field, start = 0, end = 0 }) => field === 'impression' && overlaps({ start, end }, conclusion));

/**
 * A quote that stands in both texts is marked in the findings, at its first occurrence. A quote
 * found in neither gives a mark without a position.
 */
function spanOfQuote(quote: string, report: Report): Pick<RuleMark, 'field' | 'start' | 'end'> {
  const field = (['findings', 'impression'] as const).find(name => report[name].includes(quote));
  if (!field) return {};
  const start = report[field].indexOf(quote);
  return { field, start, end: start + quote.length };
}

/** Puts a wrong side or number into `proof`, to be marked in the text. Puts all other problems into `issues`. */
function addExpertIssue(issue: ExpertIssue, report: Report, proof: ProofResult, issues: RuleIssue[]) {
  const { type, severity, quote, problem, fix } = issue;
  const objection = { level: severity === 'high' ? 'high' : 'mid', text: problem, suggestion: fix } as const;
  const mark = { ...objection, ...spanOfQuote(quote, report), wrong: quote, context: quote };
  const [isAboutPlaceInBody, isAboutMeasurement] = [type === 'site', type === 'number'];
  if (isAboutPlaceInBody) proof.sides.push(mark);
  else if (isAboutMeasurement) proof.units.push(mark);
  else issues.push({ ...objection, category: type === 'mismatch' ? '一致性' : '完整性' });
}

/** Checks a report by fixed rules, without a network. */
export function ruleQc({ exam = '', findings = '', impression = '' }: Partial<Report>): RuleQcResult {
  const original = { exam, findings, impression };
  // The corrections keep every position, so spans found in `report` also fit `original`, whose
  // texts are returned.
  const report = withTyposCorrected(original);
  const analysis = analyzeReport(report);
  const expert = expertIssues(report, analysis);
  const revision = expertRevise(`检查所见：\n${report.findings}\n结论：\n${report.impression}`, report, expert);

  // Needs the text as written: in `report` the typos are already corrected and would not be
  // marked.
  const proof = buildProof(original);
  const issues = missingParts(report);
  for (const { wrongSideIn, ...check } of analysis.checks) {
    // The proof has already marked this conclusion's side. A second entry would cost another 12
    // points for the same mistake.
    if (wrongSideIn && isSideMarked(wrongSideIn, proof)) continue;
    if (check.category === '左右侧') proof.sides.push(check);
    else issues.push(check);
  }
  for (const issue of expert) addExpertIssue(issue, report, proof, issues);
  issues.push(...formalIssues(report));

  const severeProblems = expert.filter(({ severity }) => severity === 'high').map(({ problem }) => problem);
  // A severe expert problem counts twice, once in the list that `addExpertIssue` chose and once
  // here: a wrong number costs 10 + 16 = 26 points.
  const penalty =
    sum([...issues, ...analysis.unmatched].map(({ level }) => PENALTY_POINTS.issue[level])) +
    sum(analysis.pairs.map(({ status }) => PENALTY_POINTS.pair[status])) +
    proofPenalty(proof) +
    PENALTY_POINTS.severeExpertIssue * severeProblems.length;
  const score = Math.max(40, Math.round(100 - penalty));
  // Names at most two problems to keep the summary short, though all of them have been charged.
  const expertWarning = severeProblems.length > 0 ? [`专家复核：${severeProblems.slice(0, 2).join('；')}`] : [];
  const warnings = [...expertWarning, ...revision.notes];

  return {
    score,
    grade: gradeOf(score),
    summary: [...warnings, summarize(analysis, issues, proof)].join('。'),
    proof,
    text: { findings, impression },
    pairs: analysis.pairs,
    unmatched: analysis.unmatched,
    highlights: analysis.highlights,
    issues,
    impressionSuggest: revision.impression || analysis.impressionSuggest,
    mode: 'rule',
  };
}
