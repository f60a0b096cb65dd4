import type { PatientValues } from '#/core/agents/client/records';
import { round } from '#/tools/kit/round';
import { isBlocked, isNumeric } from './checks';
import { type DeskForm, inputKeys, type ParamSpec } from './deskForm';
import { type DeskValues, textAt } from './deskValues';
import { ageYears, openSet as visibleKeysOf } from './genericDesk';
import { genericIssues } from './genericIssues';

/** Rounds an age down to whole years. Below one year, decimals are kept, to tell a newborn from an older infant. */
function completedYears(years: number | undefined, decimals = 0): number | undefined {
  if (years === undefined) return undefined;
  if (years < 1) return round(years, Math.max(decimals, 3));
  return decimals ? round(years, decimals) : Math.floor(years);
}

/** Returns the key of the field into which a value is typed. A field can have two values: "bp" has `sbp` and `dbp`. */
const ruleAnchor = (deskForm: DeskForm, key: string) =>
  deskForm.rules.get(key)?.field || deskForm.fields.find(field => inputKeys(field).includes(key))?.key || key;

export function genericParams(deskForm: DeskForm, values: DeskValues): PatientValues['params'] {
  const visibleKeys = visibleKeysOf(deskForm, values);
  const issues = genericIssues(deskForm, values);

  function paramValue({ from: key = '', rule: checkKey = key, requires: neededKey, ...spec }: ParamSpec) {
    const typed = textAt(values, key);
    const fieldKey = ruleAnchor(deskForm, key);
    const lacksNeededValue = neededKey && !textAt(values, neededKey);
    const isSent = typed && visibleKeys.has(fieldKey) && !isBlocked(issues, checkKey) && !lacksNeededValue;
    if (!isSent) return undefined;
    if (spec.map) return spec.map.get(typed);
    if (spec.ageYears) return completedYears(ageYears(deskForm, values), spec.round);
    return isNumeric(typed) ? Number(typed) : undefined;
  }

  return Object.fromEntries(
    deskForm.paramSpecs.flatMap(spec => {
      const value = paramValue(spec);
      return spec.name && value !== undefined ? [[spec.name, value]] : [];
    }),
  );
}
