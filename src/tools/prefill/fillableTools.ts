import type { ClinicalTool } from '#/tools/types';
import type { Slot } from './fillSlots';
import { requiredInputs, slotsOf } from './slots';

/**
 * The inputs of a tool that a ward patient's values can fill. `requiredIfCalculable` has the keys of all required
 * inputs. It is missing if the tool can't be calculated from these values alone.
 */
export type FillableTool = { key: string; slots: readonly Slot[]; requiredIfCalculable?: readonly string[] };

/** Lists the tools that a patient's values can fill. The build saves this list for the app. */
export function fillableTools(tools: Iterable<ClinicalTool>): FillableTool[] {
  return [...tools].flatMap(tool => {
    const slots = slotsOf(tool);
    if (slots.length === 0) return [];
    const requiredKeys = requiredInputs(tool).map(input => input.key);
    const canFillAll = requiredKeys.every(key => slots.some(slot => slot.input === key));
    const needsNoDoctor = canFillAll && !tool.interactive;
    return { key: tool.key, slots, ...(needsNoDoctor && { requiredIfCalculable: requiredKeys }) };
  });
}
