import type { ClinicalTool } from '#/tools/types';
import type { Slot } from './fillSlots';
import { requiredInputs, slotsOf } from './slots';

/**
 * The inputs of a tool that a ward patient's values can fill. `needs` has the keys of all required inputs, if these
 * values can fill them all.
 */
export type FillableTool = { key: string; slots: readonly Slot[]; needs?: readonly string[] };

/** Runs only when the app is built. So the app knows a tool's slots without loading its calculator. */
export function fillableTools(tools: Iterable<ClinicalTool>): FillableTool[] {
  return [...tools].flatMap(tool => {
    const slots = slotsOf(tool);
    const needs = requiredInputs(tool).map(input => input.key);
    const canFillAll = !tool.interactive && needs.every(key => slots.some(slot => slot.input === key));
    return slots.length > 0 ? { key: tool.key, slots, ...(canFillAll && { needs }) } : [];
  });
}
