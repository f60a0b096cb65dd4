import type { ClinicalTool } from '#/tools/types';
import type { Slot } from './fillSlots';
import { requiredInputs, slotsOf } from './slots';

/** What a ward patient can fill of a tool. `needs` is there when that is all the tool requires: those inputs' keys. */
export type FillableTool = { key: string; slots: readonly Slot[]; needs?: readonly string[] };

/** Worked out when the app is built, so that filling a form, or passing over it, loads no calculator. */
export function fillableTools(tools: Iterable<ClinicalTool>): FillableTool[] {
  return [...tools].flatMap(tool => {
    const slots = slotsOf(tool);
    const needs = requiredInputs(tool).map(input => input.key);
    const computable = !tool.interactive && needs.every(key => slots.some(slot => slot.input === key));
    return slots.length > 0 ? { key: tool.key, slots, ...(computable && { needs }) } : [];
  });
}
