import { normalizeValsForCompute, pruneHiddenVals } from '#/tools/form/formEngine';
import { withCautions } from '#/tools/kit/result';
import type { CalcSuccess, ClinicalTool, ToolValues } from '#/tools/types';
import { criticalHits } from './criticalHits';
import type { Person } from './person';

/** Others, as a chronic hyponatraemia, are no emergency by their number alone, or are what the tool judges. */
const OUTWEIGHING: readonly string[] = ['sbp', 'bp', 'ph', 'lactate', 'k', 'gcs', 'hb'];

/**
 * A child's blood pressure without the age, one measured under exertion, and the potassium of a frozen patient in
 * arrest, which is part of the score and mustn't hold up the rewarming.
 */
const OTHER_LIMITS: readonly string[] = ['aap_ped_htn', 'rate_pressure', 'hope'];

/**
 * A green result of a form that holds a critical value opens with it: the score is right, the calm is not. Of the
 * `patient` the age counts in a form that doesn't ask for it.
 */
export function withCriticalValues(
  { key: toolKey, inputs }: Pick<ClinicalTool, 'key' | 'inputs'>,
  values: ToolValues,
  result: CalcSuccess,
  patient: Person = {},
): CalcSuccess {
  if ((result.level !== 'ok' && result.level !== 'low') || OTHER_LIMITS.includes(toolKey)) return result;
  const entered = normalizeValsForCompute(pruneHiddenVals(inputs, values), inputs);
  const params = Object.fromEntries(inputs.flatMap(({ key, param }) => (param ? [[param, entered[key]]] : [])));
  const hits = criticalHits({ ...params, ...patient, age: params.age || patient.age });
  const cautions = hits
    .filter(({ key, level }) => level === 'critical' && OUTWEIGHING.includes(key))
    .map(({ text }) => ({ when: true, text: `${text}：先核实并处理` }));
  return withCautions(result, ...cautions);
}
