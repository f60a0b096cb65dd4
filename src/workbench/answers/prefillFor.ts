import { PATIENT_FORMS } from '#/generated/catalogueSummaries';
import { fillSlots, type Params, prefillText } from '#/tools/prefill/fillSlots';

/** The values with which a tool opens from an answer, out of the parameters that went with its question. */
export function prefillFor(toolKey: string, params: Params | null | undefined): string {
  const slots = PATIENT_FORMS.find(form => form.key === toolKey)?.slots ?? [];
  const underOwnKeys = slots.filter(slot => slot.input === slot.param);
  return params ? prefillText(fillSlots(underOwnKeys, params)) : '';
}
