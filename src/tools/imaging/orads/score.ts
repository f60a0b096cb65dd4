import type { TextPair, TextPicker } from '#/tools/imaging/bilingual';
import { type Choice, labelOf } from '#/tools/imaging/form';
import { num } from '#/tools/kit/read';
import type { ToolValues } from '#/tools/types';

/** 0 is an incomplete evaluation. */
export type Category = 0 | 1 | 2 | 3 | 4 | 5;

export type Scored = {
  s: Category;
  why: TextPair;
  /** The rule's own imaging advice, where that of the category does not fit. */
  img?: TextPair;
  extra?: readonly TextPair[];
};

export type OradsScore = Scored | { error: TextPair };

export const FEATURES_MISSING: OradsScore = { error: ['请完善征象选择', 'Complete the features'] };

/** In centimetres. */
export function sizeOf({ size }: ToolValues): number | undefined {
  return num(size) >= 0 ? num(size) : undefined;
}

/** What a label says before its explanation. */
export function shortName(choices: readonly Choice[], code: string | undefined, t: TextPicker): string {
  return (
    labelOf(choices, code, t)
      ?.split(/[：:（(]/)[0]
      ?.trim() ?? ''
  );
}
