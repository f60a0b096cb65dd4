import type { TextPair, TextPicker } from '#/tools/imaging/bilingual';
import { type Choice, labelOf } from '#/tools/imaging/form';
import { num } from '#/tools/kit/read';
import type { ToolValues } from '#/tools/types';

/** An O-RADS category. 0 means that the evaluation was incomplete. */
export type Category = 0 | 1 | 2 | 3 | 4 | 5;

export type Scored = {
  category: Category;
  why: TextPair;
  /** Advice on imaging that replaces the general advice for the category. */
  imaging?: TextPair;
  notes?: readonly TextPair[];
};

export type OradsScore = Scored | { error: TextPair };

export const FEATURES_MISSING: OradsScore = { error: ['请完善征象选择', 'Complete the features'] };

export function sizeInCm({ size }: ToolValues): number | undefined {
  return num(size) >= 0 ? num(size) : undefined;
}

/** Returns the beginning of an answer's label, without the explanation. */
export function shortName(choices: readonly Choice[], code: string | undefined, t: TextPicker): string {
  return (
    labelOf(choices, code, t)
      ?.split(/[：:（(]/)[0]
      ?.trim() ?? ''
  );
}
