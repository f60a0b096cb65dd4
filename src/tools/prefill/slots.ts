import type { ClinicalTool, ToolInput } from '#/tools/types';
import type { Slot } from './fillSlots';

type Form = Pick<ClinicalTool, 'inputs'>;

/** Returns a code in the form's own spelling: "m" or "M". */
const ownCode = ({ options = [] }: ToolInput, code: string) =>
  options.find(({ v }) => v.toUpperCase() === code)?.v ?? '';

/** Returns the inputs that a patient's values can fill. The values already have the right units. */
export function slotsOf({ inputs }: Form): Slot[] {
  const hasCreatinineUnit = inputs.some(({ key }) => key === 'scrUnit');
  return inputs.flatMap(input => {
    const { key, param } = input;
    if (!param) return [];
    return {
      input: key,
      param,
      ...(param === 'sex' && { options: { M: ownCode(input, 'M'), F: ownCode(input, 'F') } }),
      ...(param === 'cr' && hasCreatinineUnit && { setsCreatinineUnit: true }),
    };
  });
}

/** Returns the inputs that must have a value before the app calculates the tool by itself. */
export const requiredInputs = ({ inputs }: Form): ToolInput[] =>
  inputs.filter(input => !input.optional && input.key !== 'scrUnit');
