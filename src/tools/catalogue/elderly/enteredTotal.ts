import { number } from '#/tools/kit/fields';
import { num } from '#/tools/kit/read';
import { type Band, bandOf, line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

type TotalSpec = Omit<ClinicalTool, 'inputs' | 'compute' | 'interactive'> & {
  field: { label: string; placeholder: string };
  highest: number;
  /** The error text for a total that is no whole number from 0 to `highest`. */
  invalid: string;
  primary: string;
  bands: readonly Band[];
  interpret: string;
};

/** Returns a calculator for a scale that is filled in on paper. The doctor enters only its total. */
export function enteredTotal({
  field,
  highest,
  invalid,
  primary,
  bands,
  interpret,
  ...record
}: TotalSpec): ClinicalTool {
  return {
    ...record,
    inputs: [number('score', field.label, { placeholder: field.placeholder })],
    compute(v) {
      const total = num(v.score);
      if (!(Number.isInteger(total) && total >= 0 && total <= highest)) return { error: invalid };
      const { level, text } = bandOf(total, bands);
      return {
        primary: { label: primary, value: String(total), unit: `/${highest}` },
        level,
        lines: [line('Cue', text)],
        interpret,
      };
    },
  };
}
