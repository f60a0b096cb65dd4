/*
 * Derives the patient parameters of a generic pack from its desk values, as the pack's
 * `paramSpecs` say. A value counts only if its field is open and no issue blocks it. It is then
 * looked up in a map, replaced by the age in years or read as a number. What doesn't count is left
 * out of the result.
 */
import type { PatientBlock } from '#/agents/client/records';
import { round } from '#/tools/kit/round';
import { isBlocked, numeric } from './checks';
import { type DeskValues, textAt } from './deskValues';
import { inputKeys, type ParamSpec, type PatientFieldPack } from './fieldPack';
import { ageDays, openSet } from './genericDesk';
import { genericIssues } from './genericIssues';

const DAYS_A_YEAR = 365;

/** An infant's age keeps three decimals, or a newborn could not be told from a child of five months. */
export function ageYears(pack: PatientFieldPack, values: DeskValues, decimals = 0): number | undefined {
  const days = ageDays(pack, values);
  if (days === undefined) return undefined;
  // 150 days give 150 / 365 = 0.411, where no decimals would give 0. From 365 days on, the
  // caller's `decimals` apply: 400 days give 1.
  return round(days / DAYS_A_YEAR, days < DAYS_A_YEAR ? Math.max(decimals, 3) : decimals);
}

/** The field whose visibility decides whether the value under a key counts. */
const ruleAnchor = (pack: PatientFieldPack, key: string) =>
  pack.rules.get(key)?.field || pack.fields.find(field => inputKeys(field).includes(key))?.key || key;

export function genericParams(pack: PatientFieldPack, values: DeskValues): PatientBlock['params'] {
  const open = openSet(pack, values);
  const issues = genericIssues(pack, values);

  function paramOf({ from = '', rule = from, requires, map, ...spec }: ParamSpec) {
    const raw = textAt(values, from);
    if (!raw || !open.has(ruleAnchor(pack, from)) || isBlocked(issues, rule)) return undefined;
    if (requires && !textAt(values, requires)) return undefined;
    if (map) return map.get(raw);
    // `raw` only shows that something was entered. The age itself comes from `ageDays`, because
    // the text needn't be a number of years.
    if (spec.ageYears) return ageYears(pack, values, spec.round);
    return numeric(raw) ? Number(raw) : undefined;
  }

  return Object.fromEntries(
    pack.paramSpecs.flatMap(spec => {
      // If two specs share a name, the later one that has a value wins.
      const value = paramOf(spec);
      return spec.name && value !== undefined ? [[spec.name, value]] : [];
    }),
  );
}
