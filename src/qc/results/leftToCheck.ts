import { isFixable } from '#/qc/rules/proof/marks';
import type { RuleQcResult } from '#/qc/rules/ruleQc';

/** How many places of a report the doctor still has to check once all that is certain has been mended. */
export function countLeftToCheck({ proof, issues, unmatched, pairs }: RuleQcResult): number {
  const objections = [...proof.units.filter(mark => !isFixable(mark)), ...proof.sides, ...issues, ...unmatched];
  return (
    objections.filter(({ level }) => level !== 'low').length +
    pairs.filter(({ status }) => status === 'partial' || status === 'none').length
  );
}
