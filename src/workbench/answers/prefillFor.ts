import { PLAUSIBLE, within } from '#/bedside/numbers/decimal';
import { PATIENT_FORMS } from '#/generated/catalogueSummaries';
import { fillSlots, type Params, prefillText } from '#/tools/prefill/fillSlots';
import { suitsAge } from '#/workbench/scores/suitability';

/** The values with which a tool opens from an answer, out of the parameters that went with its question. */
export function prefillFor(toolKey: string, params: Params | null | undefined): string {
  if (!params || !suitsAge(toolKey, within(params.age, PLAUSIBLE.age))) return '';
  const slots = PATIENT_FORMS.find(form => form.key === toolKey)?.slots ?? [];
  const underOwnKeys = slots.filter(slot => slot.input === slot.param);
  return prefillText(fillSlots(underOwnKeys, params));
}
