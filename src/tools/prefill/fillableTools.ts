import type { ClinicalTool } from '#/tools/types';
import type { Slot } from './fillSlots';
import { requiredInputs, slotsOf } from './slots';

/**
 * A calculator with the inputs that the app can fill from a patient's record (`slots`). `requiredIfCalculable` has the
 * keys of the inputs that the calculator needs. It only exists if the app can fill all of them, and so can calculate
 * without the doctor.
 */
export type FillableTool = { key: string; slots: readonly Slot[]; requiredIfCalculable?: readonly string[] };

/** Lists the calculators that the app can fill from a patient's record, at least in part. The build saves this list. */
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
