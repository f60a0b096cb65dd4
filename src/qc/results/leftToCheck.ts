import { isFixable } from '#/qc/rules/proof/marks';
import type { RuleQcResult } from '#/qc/rules/ruleQc';

/** Counts the places of a report that the doctor still has to check, because the one-click fix doesn't correct them. */
export function countLeftToCheck({ proof, issues, unmatched, pairs }: RuleQcResult): number {
  const objections = [...proof.units.filter(mark => !isFixable(mark)), ...proof.sides, ...issues, ...unmatched];
  return (
    objections.filter(({ level }) => level !== 'low').length +
    pairs.filter(({ status }) => status === 'partial' || status === 'none').length
  );
}
