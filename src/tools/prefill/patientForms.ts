import { applyZhFormLabels } from '#/tools/form/formTranslation';
import type { ClinicalTool } from '#/tools/types';
import type { Slot } from './fillSlots';
import { QUANTITIES } from './quantities';
import { type Aliases, requiredInputs, slotsOf } from './slots';

/** The other keys under which forms ask for a ward patient's parameters. */
export const INPUT_ALIASES: Aliases = {
  scr: 'cr',
  creatinine: 'cr',
  wt: 'weight',
  glucose: 'glu',
  heart_rate: 'hr',
  pulse: 'hr',
  resp_rate: 'rr',
  sao2: 'spo2',
};

/** What a ward patient can fill of a tool. `needs` is there when that is all the tool requires: those inputs' keys. */
export type PatientForm = { key: string; slots: readonly Slot[]; needs?: readonly string[] };

/** Worked out when the app is built, so that filling a form, or passing over it, loads no calculator. */
export function patientForms(tools: Iterable<ClinicalTool>): PatientForm[] {
  return Array.from(tools, applyZhFormLabels).flatMap(tool => {
    const slots = slotsOf(tool, INPUT_ALIASES);
    const needs = requiredInputs(tool).map(input => input.key);
    const computable = !tool.interactive && needs.every(key => slots.some(slot => slot.input === key));
    return slots.length > 0 ? { key: tool.key, slots, ...(computable && { needs }) } : [];
  });
}

/** Every number field that bears a parameter's key, and every sex select, with the verdict on it: for a reader to judge. */
export function fillablePairs(tools: Iterable<ClinicalTool>) {
  return Array.from(tools, applyZhFormLabels).flatMap(tool => {
    const filled = new Set(slotsOf(tool, INPUT_ALIASES).map(slot => slot.input));
    return tool.inputs
      .filter(({ key, type }) => key === 'sex' || (type === 'number' && QUANTITIES.has(INPUT_ALIASES[key] ?? key)))
      .map(({ key, label, unit = '' }) => ({ tool: tool.key, input: key, label, unit, filled: filled.has(key) }));
  });
}
