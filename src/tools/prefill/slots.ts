import type { ClinicalTool, ToolInput } from '#/tools/types';
import type { Slot } from './fillSlots';

type Form = Pick<ClinicalTool, 'inputs'>;

/** The code of an answer as the form spells it. */
const codeOf = ({ options = [] }: ToolInput, code: string) =>
  options.find(({ v }) => v.toUpperCase() === code)?.v ?? '';

/** The inputs of a form that a patient's values fill. Nothing is converted. */
export function slotsOf({ inputs }: Form): Slot[] {
  const hasCreatinineUnit = inputs.some(({ key }) => key === 'scrUnit');
  return inputs.flatMap(input => {
    const { key, param } = input;
    if (!param) return [];
    return {
      input: key,
      param,
      ...(param === 'sex' && { options: { M: codeOf(input, 'M'), F: codeOf(input, 'F') } }),
      ...(param === 'cr' && hasCreatinineUnit && { setsCreatinineUnit: true }),
    };
  });
}

/** The inputs that must have a value before the tool is computed unasked. */
export const requiredInputs = ({ inputs }: Form): ToolInput[] =>
  inputs.filter(input => !input.optional && input.key !== 'scrUnit');
