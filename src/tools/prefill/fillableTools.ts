import type { ClinicalTool } from '#/tools/types';
import type { Slot } from './fillSlots';
import { requiredInputs, slotsOf } from './slots';

/**
 * The inputs of a tool that a ward patient's values can fill. `needs` has the keys of all required inputs, if these
 * values can fill them all.
 */
export type FillableTool = { key: string; slots: readonly Slot[]; needs?: readonly string[] };

/** Lists the tools that a patient's values can fill. The build saves this list for the app. */
export function fillableTools(tools: Iterable<ClinicalTool>): FillableTool[] {
  return [...tools].flatMap(tool => {
    const slots = slotsOf(tool);
    if (slots.length === 0) return [];
    const requiredKeys = requiredInputs(tool).map(input => input.key);
    const canFillAll = !tool.interactive && requiredKeys.every(key => slots.some(slot => slot.input === key));
    return canFillAll ? { key: tool.key, slots, needs: requiredKeys } : { key: tool.key, slots };
  });
}
