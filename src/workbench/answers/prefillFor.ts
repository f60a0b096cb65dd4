import { getClinicalTool } from '#/tools/catalogue/registry';
import { fillSlots, type Params, prefillText } from '#/tools/prefill/fillSlots';
import { slotsOf } from '#/tools/prefill/slots';

/** The values with which a tool opens from an answer, out of the parameters that went with its question. */
export function prefillFor(toolKey: string, params: Params | null | undefined): string {
  const tool = getClinicalTool(toolKey);
  return tool && params ? prefillText(fillSlots(slotsOf(tool), params)) : '';
}
