import { normalizeValsForCompute, pruneHiddenVals } from '#/tools/form/formEngine';
import { withCautions } from '#/tools/kit/result';
import type { CalcSuccess, ClinicalTool, ToolValues } from '#/tools/types';
import { criticalHits } from './criticalHits';
import type { Person } from './person';

/**
 * The values that are an emergency in every calculator. A low sodium is left out, because it may be chronic. Other
 * values are left out, because the calculators judge them themselves.
 */
const URGENT_KEYS: readonly string[] = ['sbp', 'bp', 'ph', 'lactate', 'k', 'gcs', 'hb'];

/**
 * Calculators for which the usual limits are wrong, because they ask for a child's blood pressure, for the blood
 * pressure during exercise, or for the potassium of a hypothermic patient in cardiac arrest.
 */
const CALCULATORS_WITH_OTHER_LIMITS: readonly string[] = ['aap_ped_htn', 'rate_pressure', 'hope'];

/**
 * Adds a warning to a calculator's green result if one of the typed values is critical. Otherwise the green would look
 * like "all is well". If the calculator doesn't ask for the age, the age of `patient` decides which limits apply.
 */
export function withCriticalValues(
  { key: toolKey, inputs }: Pick<ClinicalTool, 'key' | 'inputs'>,
  values: ToolValues,
  result: CalcSuccess,
  patient: Person = {},
): CalcSuccess {
  const isGreen = result.level === 'ok' || result.level === 'low';
  if (!isGreen || CALCULATORS_WITH_OTHER_LIMITS.includes(toolKey)) return result;
  const entered = normalizeValsForCompute(pruneHiddenVals(inputs, values), inputs);
  const params = Object.fromEntries(inputs.flatMap(({ key, param }) => (param ? [[param, entered[key]]] : [])));
  const hits = criticalHits({ ...params, ...patient, age: params.age || patient.age });
  const cautions = hits
    .filter(({ key, level }) => level === 'critical' && URGENT_KEYS.includes(key))
    .map(({ text }) => ({ when: true, text: `${text}：先核实并处理` }));
  return withCautions(result, ...cautions);
}
