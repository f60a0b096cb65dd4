/*
 * Turns the text in a desk form into the named parameters of a patient block. Each spec is
 * resolved on its own: its field must be filled in, open and free of blocking issues before the
 * text is mapped, replaced by an age or parsed as a number. A spec without a value is left out.
 */
import type { PatientBlock } from '#/agents/client/records';
import { round } from '#/tools/kit/round';
import { isBlocked, numeric } from './checks';
import { type DeskForm, inputKeys, type ParamSpec } from './deskForm';
import { type DeskValues, textAt } from './deskValues';
import { ageDays, openSet } from './genericDesk';
import { genericIssues } from './genericIssues';

const DAYS_A_YEAR = 365;

/** An infant's age keeps three decimals, or a newborn could not be told from a child of five months. */
function ageYears(deskForm: DeskForm, values: DeskValues, decimals = 0): number | undefined {
  const days = ageDays(deskForm, values);
  if (days === undefined) return undefined;
  return round(days / DAYS_A_YEAR, days < DAYS_A_YEAR ? Math.max(decimals, 3) : decimals);
}

/** The field whose visibility decides whether the value under a key counts. */
const ruleAnchor = (deskForm: DeskForm, key: string) =>
  deskForm.rules.get(key)?.field || deskForm.fields.find(field => inputKeys(field).includes(key))?.key || key;

export function genericParams(deskForm: DeskForm, values: DeskValues): PatientBlock['params'] {
  const open = openSet(deskForm, values);
  const issues = genericIssues(deskForm, values);

  function paramOf({ from = '', rule = from, requires, map, ...spec }: ParamSpec) {
    const raw = textAt(values, from);
    // `rule` only redirects the check for issues. Whether the field is open still depends on
    // `from`.
    if (!raw || !open.has(ruleAnchor(deskForm, from)) || isBlocked(issues, rule)) return undefined;
    if (requires && !textAt(values, requires)) return undefined;
    if (map) return map.get(raw);
    if (spec.ageYears) return ageYears(deskForm, values, spec.round);
    return numeric(raw) ? Number(raw) : undefined;
  }

  return Object.fromEntries(
    deskForm.paramSpecs.flatMap(spec => {
      const value = paramOf(spec);
      // If two specs share a name, the later one with a value wins, because `fromEntries`
      // overwrites the earlier entry.
      return spec.name && value !== undefined ? [[spec.name, value]] : [];
    }),
  );
}
