import { normalizeValsForCompute, pruneHiddenVals } from '#/tools/form/formEngine';
import { withCautions } from '#/tools/kit/result';
import type { CalcSuccess, ClinicalTool, ToolValues } from '#/tools/types';
import { criticalHits } from './criticalHits';
import type { Person } from './person';

/**
 * The values that are an emergency in any form. Others are left out, because the number alone isn't urgent (a chronic
 * low sodium), or because the form itself judges the value.
 */
const URGENT_KEYS: readonly string[] = ['sbp', 'bp', 'ph', 'lactate', 'k', 'gcs', 'hb'];

/**
 * Forms in which the usual limits are wrong. They ask for a child's blood pressure, for one during exercise, and for
 * the potassium of a frozen patient in cardiac arrest.
 */
const FORMS_WITH_OTHER_LIMITS: readonly string[] = ['aap_ped_htn', 'rate_pressure', 'hope'];

/**
 * Adds a warning to a green result if its form contains a critical value: the score is right, but the patient isn't
 * well. If the form doesn't ask for the age, the age of `patient` decides which limits apply.
 */
export function withCriticalValues(
  { key: toolKey, inputs }: Pick<ClinicalTool, 'key' | 'inputs'>,
  values: ToolValues,
  result: CalcSuccess,
  patient: Person = {},
): CalcSuccess {
  const isGreen = result.level === 'ok' || result.level === 'low';
  if (!isGreen || FORMS_WITH_OTHER_LIMITS.includes(toolKey)) return result;
  const entered = normalizeValsForCompute(pruneHiddenVals(inputs, values), inputs);
  const params = Object.fromEntries(inputs.flatMap(({ key, param }) => (param ? [[param, entered[key]]] : [])));
  const hits = criticalHits({ ...params, ...patient, age: params.age || patient.age });
  const cautions = hits
    .filter(({ key, level }) => level === 'critical' && URGENT_KEYS.includes(key))
    .map(({ text }) => ({ when: true, text: `${text}：先核实并处理` }));
  return withCautions(result, ...cautions);
}
