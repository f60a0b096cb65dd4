import { normalizeValsForCompute, pruneHiddenVals } from '#/tools/form/formEngine';
import { withCautions } from '#/tools/kit/result';
import { INPUT_ALIASES } from '#/tools/prefill/patientForms';
import { slotsOf } from '#/tools/prefill/slots';
import type { CalcSuccess, ClinicalTool, ToolValues } from '#/tools/types';
import { criticalHits } from './criticalHits';

/** Others, as a chronic hyponatraemia, are no emergency by their number alone, or are what the tool judges. */
const OUTWEIGHING: readonly string[] = ['sbp', 'ph', 'lactate', 'k', 'gcs', 'hb'];

/** A child's blood pressure without the age, and one measured under exertion. */
const OTHER_LIMITS: readonly string[] = ['aap_ped_htn', 'rate_pressure'];

/** A green result of a form that holds a critical value opens with it: the score is right, the calm is not. */
export function withCriticalValues(
  { key: toolKey, inputs }: Pick<ClinicalTool, 'key' | 'inputs'>,
  values: ToolValues,
  result: CalcSuccess,
): CalcSuccess {
  if ((result.level !== 'ok' && result.level !== 'low') || OTHER_LIMITS.includes(toolKey)) return result;
  const entered = normalizeValsForCompute(pruneHiddenVals(inputs, values), inputs);
  const slots = slotsOf({ key: toolKey, inputs }, INPUT_ALIASES);
  const hits = criticalHits(Object.fromEntries(slots.map(({ input, param }) => [param, entered[input]])));
  const cautions = hits
    .filter(({ key, level }) => level === 'critical' && OUTWEIGHING.includes(key))
    .map(({ text }) => ({ when: true, text: `${text}：先核实并处理` }));
  return withCautions(result, ...cautions);
}
