import type { ClinicalTool, ToolInput } from '#/tools/types';
import type { Slot } from './fillSlots';

type Form = Pick<ClinicalTool, 'inputs'>;

/** Returns the form's own code for a sex, because some forms have "m" and others "M". */
const ownCode = ({ options = [] }: ToolInput, code: string) =>
  options.find(({ v }) => v.toUpperCase() === code)?.v ?? '';

/**
 * Returns the inputs that the app can fill from a patient's record. The values need no conversion, because these inputs
 * ask for the units in which the app keeps the values.
 */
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

/**
 * Returns the inputs that need a value before the app can calculate without the doctor. The unit of the creatinine
 * (`scrUnit`) is left out, because the app always fills it in together with the creatinine.
 */
export const requiredInputs = ({ inputs }: Form): ToolInput[] =>
  inputs.filter(input => !input.optional && input.key !== 'scrUnit');
