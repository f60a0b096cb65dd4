import type { ClinicalTool, ToolInput } from '#/tools/types';
import type { Slot } from './fillSlots';

type Form = Pick<ClinicalTool, 'inputs'>;

/** Returns the form's own code for a sex, because some forms have "m" and others "M". */
const ownCode = ({ options = [] }: ToolInput, code: string) =>
  options.find(({ v }) => v.toUpperCase() === code)?.v ?? '';

/** Returns the inputs that a patient's values can fill. These values need no conversion of their units. */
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
