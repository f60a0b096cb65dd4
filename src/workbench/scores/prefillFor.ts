import type { Person } from '#/bedside/critical/person';
import { PLAUSIBLE, within } from '#/bedside/numbers/decimal';
import { PATIENT_FORMS } from '#/generated/catalogueSummaries';
import { fillSlots, type Params, prefillText } from '#/tools/prefill/fillSlots';
import { suits } from '#/workbench/scores/suitability';

/** The values with which a tool opens from an answer, out of the parameters that went with its question. */
export function prefillFor(toolKey: string, params: Params | null | undefined, person?: Person): string {
  if (!params || !suits(toolKey, { age: within(params.age, PLAUSIBLE.age), ...person })) return '';
  const slots = PATIENT_FORMS.find(form => form.key === toolKey)?.slots ?? [];
  const underOwnKeys = slots.filter(slot => slot.input === slot.param);
  return prefillText(fillSlots(underOwnKeys, params));
}
