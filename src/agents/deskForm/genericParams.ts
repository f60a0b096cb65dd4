import type { PatientValues } from '#/core/agents/client/records';
import { round } from '#/tools/kit/round';
import { isBlocked, numeric } from './checks';
import { type DeskForm, inputKeys, type ParamSpec } from './deskForm';
import { type DeskValues, textAt } from './deskValues';
import { ageYears, openSet } from './genericDesk';
import { genericIssues } from './genericIssues';

/** Doses and limits go by completed years. An infant's keep three decimals, or a newborn would be one of five months. */
function completedYears(years: number | undefined, decimals = 0): number | undefined {
  if (years === undefined) return undefined;
  if (years < 1) return round(years, Math.max(decimals, 3));
  return decimals ? round(years, decimals) : Math.floor(years);
}

/** The field whose visibility decides whether the value under a key counts. */
const ruleAnchor = (deskForm: DeskForm, key: string) =>
  deskForm.rules.get(key)?.field || deskForm.fields.find(field => inputKeys(field).includes(key))?.key || key;

export function genericParams(deskForm: DeskForm, values: DeskValues): PatientValues['params'] {
  const open = openSet(deskForm, values);
  const issues = genericIssues(deskForm, values);

  function paramOf({ from = '', rule = from, requires, map, ...spec }: ParamSpec) {
    const raw = textAt(values, from);
    if (!raw || !open.has(ruleAnchor(deskForm, from)) || isBlocked(issues, rule)) return undefined;
    if (requires && !textAt(values, requires)) return undefined;
    if (map) return map.get(raw);
    if (spec.ageYears) return completedYears(ageYears(deskForm, values), spec.round);
    return numeric(raw) ? Number(raw) : undefined;
  }

  return Object.fromEntries(
    deskForm.paramSpecs.flatMap(spec => {
      const value = paramOf(spec);
      return spec.name && value !== undefined ? [[spec.name, value]] : [];
    }),
  );
}
